#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <string>

namespace View {

/// 12 345
std::string GetGroupedText(int number);
/// What it takes to win.
std::string GetRaceRules(const Color& levelsCountColor);

} // namespace View
