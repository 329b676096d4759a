#pragma once

#include "engine/scene/Template.h"
#include "ui/buttons/CustomButton.h"

namespace QorCommon::InGameConsole {

/// Opens the console when the button beside it is clicked.
class ShowConsoleButton final : public Component {
public:
    TemplateAsset consoleScreenPrefab{"windows/console"};

    void Created() override;

private:
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(ShowConsoleButton, (), (consoleScreenPrefab), (), ())
};

/// Puts all that was logged into a file when the button beside it is clicked.
class ShareLogsButton final : public Component {
public:
    void Created() override;

private:
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(ShareLogsButton, (), (), (), ())
};

} // namespace QorCommon::InGameConsole
