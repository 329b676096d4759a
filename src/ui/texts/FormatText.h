#pragma once

#include "foundation/Vocabulary.h"

#include <string>
#include <string_view>
#include <vector>

namespace QorCommon {

/// Puts values in place of {0}, {1}, … Whatever else is in braces stays as it is: translations may be wrong.
std::string FormatText(std::string_view pattern, const std::vector<std::string>& values);

} // namespace QorCommon
