#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// The shortest text that reads back to the same number, with a point whatever the device's language: 0.1,
/// -5, 1E+20.
std::string NumberText(double number);
std::string NumberText(float number);
/// Nothing unless the whole text is a finite number. A lone comma counts as the point, as people in many
/// countries type it.
std::optional<double> ReadNumber(std::string_view text);

} // namespace Engine
