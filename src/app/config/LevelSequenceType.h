#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/enum.hpp>

namespace Game {

/// Each sequence of levels has its own number, its own order and its own saved progress.
enum class LevelSequenceType { None = 0, General = 20 };
BOOST_DESCRIBE_ENUM(LevelSequenceType, None, General)

} // namespace Game
