#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <string>
#include <vector>

namespace View {

/// A text in the player's language, with the values in place of {0}, {1}, …
std::string GetRaceText(const char* key, const std::vector<std::string>& values);
/// 12 345
std::string GetGroupedText(int number);
/// What it takes to win.
std::string GetRaceRules(const Color& levelsCountColor);

} // namespace View
