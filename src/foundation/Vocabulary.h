#pragma once

/// The game speaks the words of the engine and of the house library without a prefix.
namespace Engine {}
namespace QorCommon {
using namespace Engine;
}
namespace Core::Updater {}
namespace Core {
using namespace QorCommon;
using namespace Updater;
} // namespace Core
namespace Game {
using namespace QorCommon;
using namespace Core::Updater;
} // namespace Game
namespace View {
using namespace QorCommon;
using namespace Core::Updater;
} // namespace View
namespace Level {
using namespace QorCommon;
using namespace Core::Updater;
} // namespace Level
namespace VortaConfigs {
using namespace QorCommon;
}
