#pragma once

#include "ui/buttons/CustomButton.h"

namespace QorCommon {

/// A box with a tick, which a click sets and takes away.
class Toggle final : public Component {
public:
    /// The player clicked it.
    Event<bool> OnChanged;

    Ref<SceneObject> tick;

    bool IsOn() const { return isOn; }
    void SetOn(bool on);

    void Created() override;

private:
    bool isOn = false;
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(Toggle, (), (tick), (), ())
};

} // namespace QorCommon
