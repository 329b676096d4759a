#pragma once

#include "ui/buttons/CustomButton.h"

namespace QorCommon {

/// Lets a button be told apart in the reports. Each button of a window has one beside it.
class ButtonAnalyticPlacement final : public Component {
public:
    /// Of all of them.
    inline static Event<const std::string& /*buttonId*/> OnButtonClicked;
    static void ClearStaticEvent() { OnButtonClicked = {}; }

    /// What a screen is called in the reports: LevelFailedWindow is "level_failed".
    static std::string GetScreenName(const SceneObject& screen);

    /// Unless authored, the names of its screen and of its object: "level_failed_try_again".
    const std::string& ButtonId() const { return buttonId; }

    void Created() override;

private:
    std::string CreateId() const;

    std::string buttonId;
    Ref<CustomButton> customButton; // left out: that of its object
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(ButtonAnalyticPlacement, (), (), (), (buttonId, customButton))
};

} // namespace QorCommon
