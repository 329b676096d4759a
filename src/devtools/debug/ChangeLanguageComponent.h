#pragma once

#include "ui/controls/Dropdown.h"

namespace DebugElements {

using namespace QorCommon;

/// Changes the language of the game to the one that is chosen.
class ChangeLanguageComponent final : public Component {
public:
    Ref<Dropdown> languagesDropdown;
    Ref<CustomButton> changeLanguageButton;

    void Created() override;

private:
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(ChangeLanguageComponent, (), (languagesDropdown, changeLanguageButton), (), ())
};

} // namespace DebugElements
