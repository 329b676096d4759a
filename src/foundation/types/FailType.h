#pragma once

#include <boost/describe/enum.hpp>

namespace QorCommon {

/// Why a level was lost or left.
enum class FailType { None = 0, Bomb = 1, OutOfTime = 3, Restart = 4, ExitGame = 5, GoToMenu = 6 };
BOOST_DESCRIBE_ENUM(FailType, None, Bomb, OutOfTime, Restart, ExitGame, GoToMenu)

} // namespace QorCommon
