#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/enum_to_string.hpp>
#include <string>
#include <string_view>
#include <vector>

/// Names in their several forms. Event names and stored keys are made with these, so the rules for letters
/// are the same on every device, whatever its language.
namespace QorCommon {

/// OutOfTime becomes out_of_time, Level12 level_12. Once white space, '-' or '.' has become an underscore, no
/// more are put between words: "Big TreeStump" becomes big_treestump.
std::string ToSnakeCase(std::string_view text);
template <class T>
requires std::is_enum_v<T> std::string ToSnakeCase(T value) {
    return ToSnakeCase(boost::describe::enum_to_string(value, std::to_string(int(value)).c_str()));
}
bool IsSnakeCase(std::string_view text);

/// Not more than a glance: no small letter first, no underscore, no blank.
bool IsPascalCase(std::string_view text);
/// go_to_menu becomes GoToMenu, with the separator between the words.
std::string ToPascalCase(std::string_view text, std::string_view betweenSeparator = "");
inline std::string ToPascalCaseWithSpace(std::string_view text) { return ToPascalCase(text, " "); }
/// HomeWindow becomes "Home Window".
std::string SetSeparatorToPascalCase(std::string_view text, char betweenSeparator = ' ');
std::string ToFirstUpperLetter(std::string_view text);

std::string ToUpper(std::string_view text);
std::string ToLower(std::string_view text);
/// Without any occurrence of the part.
std::string RemoveIgnoringCase(std::string_view text, std::string_view part);

/// The parts between any of these characters, empty ones too.
std::vector<std::string_view> Split(std::string_view text, std::string_view separators);
std::string Join(const std::vector<std::string>& parts, std::string_view separator);
/// Without the white space around it.
std::string_view Trimmed(std::string_view text);

/// 0 when the text is no such number.
int ToInt(std::string_view text);
float ToFloat(std::string_view text);

} // namespace QorCommon
