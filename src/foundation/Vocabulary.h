#pragma once

/// The game speaks the words of the engine, of the house library and of its units without a prefix.
namespace Engine {}
namespace QorCommon {
using namespace Engine;
}
namespace Core::Updater {}
namespace Core::Units {}
namespace Core {
using namespace QorCommon;
using namespace Updater;
using namespace Units;
} // namespace Core
namespace Game {
using namespace QorCommon;
using namespace Core::Updater;
using namespace Core::Units;
} // namespace Game
namespace View {
using namespace QorCommon;
using namespace Core::Updater;
using namespace Core::Units;
} // namespace View
namespace Level {
using namespace QorCommon;
using namespace Core::Updater;
using namespace Core::Units;
} // namespace Level
namespace VortaConfigs {
using namespace QorCommon;
using namespace Core::Units;
} // namespace VortaConfigs
