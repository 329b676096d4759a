/*
 * Turns a separated text into whole numbers, skipping the parts that don't parse.
 */
#include "foundation/extensions/ListExtensions.h"

#include "foundation/extensions/StringExtensions.h"

#include <charconv>

namespace QorCommon {

std::vector<int> TryGetNumbersByString(std::string_view text, char separator, bool& isAllSuccess) {
    std::vector<int> numbers;
    isAllSuccess = true;
    // Empty parts count as failures: "1;;3" gives 1 and 3 with isAllSuccess false, and an empty
    // text gives no numbers and false.
    for (const std::string_view part : Split(text, {&separator, 1})) {
        int number = 0;
        const auto [rest, error] = std::from_chars(part.begin(), part.end(), number);
        if (error == std::errc() && rest == part.end())
            numbers.push_back(number);
        else
            isAllSuccess = false;
    }
    return numbers;
}

} // namespace QorCommon
