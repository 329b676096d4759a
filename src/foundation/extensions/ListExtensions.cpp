#include "foundation/extensions/ListExtensions.h"

#include <charconv>

namespace QorCommon {

std::vector<int> TryGetNumbersByString(std::string_view text, char separator, bool& isAllSuccess) {
    std::vector<int> numbers;
    isAllSuccess = true;
    for (std::size_t begin = 0; begin <= text.size();) {
        const std::size_t end = std::min(text.find(separator, begin), text.size());
        int number = 0;
        const auto [rest, error] = std::from_chars(text.data() + begin, text.data() + end, number);
        if (error == std::errc() && rest == text.data() + end)
            numbers.push_back(number);
        else
            isAllSuccess = false;
        begin = end + 1;
    }
    return numbers;
}

} // namespace QorCommon
