#pragma once

/// The game speaks the engine's words without a prefix.
namespace Engine {}
namespace Core {
using namespace Engine;
}
namespace Game {
using namespace Engine;
}
namespace View {
using namespace Engine;
}
namespace Level {
using namespace Engine;
}
namespace QorCommon {
using namespace Engine;
}
namespace VortaConfigs {
using namespace Engine;
}
