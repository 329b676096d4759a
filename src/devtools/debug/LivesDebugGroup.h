/*
 * Controls with which a tester changes the lives: one more, one fewer, or a time without limit.
 */
#pragma once

#include "devtools/debug/DebugTab.h"
#include "ui/buttons/CustomButton.h"
#include "ui/controls/TextField.h"

namespace DebugElements {

class LivesDebugGroup final : public DebugGroup {
public:
    Ref<CustomButton> addLife, removeLife, addInfiniteLivesTime;
    Ref<TextField> addInfiniteLivesTimeInput; // seconds

    void Initialize() override;

private:
    // Initialize appends to these, so a second call would make each click count twice.
    std::vector<Subscription> clicks;
    BOOST_DESCRIBE_CLASS(LivesDebugGroup, (DebugGroup),
                         (addLife, removeLife, addInfiniteLivesTime, addInfiniteLivesTimeInput), (), ())
};

} // namespace DebugElements
