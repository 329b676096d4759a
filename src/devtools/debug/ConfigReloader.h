#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "foundation/Vocabulary.h"

namespace DebugElements {

using namespace QorCommon;

/// Loads the game anew as soon as a configuration was fetched for it, and after a while without one.
class ConfigReloader final : public Component {
public:
    static constexpr float LONGEST_WAIT = 10;

    /// That of the running application; nothing happens where there is none.
    static void FetchAndReload();
    /// The same after a change between the delivered configuration and the local one.
    static void FetchAndReload(bool isFromNuviKit);
    /// What is fetched next has nothing of the presets that were loaded.
    static void ForgetPresets();

private:
    void Fetch();
    void Reload(const char* reason);

    bool isFetching = false;
    Subscription arrival;
};

} // namespace DebugElements
