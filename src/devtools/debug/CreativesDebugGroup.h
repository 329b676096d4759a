#pragma once

#include "devtools/debug/DebugTab.h"
#include "devtools/debug/ToggleOptions.h"

namespace DebugElements {

/// For whoever records films of the game.
class CreativesDebugGroup final : public DebugGroup {
public:
    Ref<ShouldDisableUiOption> shouldDisableUiToggle;

    void Initialize() override;

private:
    BOOST_DESCRIBE_CLASS(CreativesDebugGroup, (DebugGroup), (shouldDisableUiToggle), (), ())
};

} // namespace DebugElements
