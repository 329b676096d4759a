#pragma once

#include "devtools/console/ConsoleItem.h"
#include "engine/scene/Template.h"
#include "ui/buttons/CustomButton.h"
#include "ui/controls/ScrollArea.h"

namespace QorCommon::InGameConsole {

/// Lists what had been logged when it was opened, the last at the bottom, and shows the message that is
/// touched with the whole way that led to it.
class ConsoleScreen final : public Component {
public:
    Ref<ScrollArea> area, details;
    TemplateAsset consoleItemPrefab;
    Ref<Label> messageText, stacktraceText;
    Ref<CustomButton> closeButton, clearButton;

    void Created() override;
    void Started() override;
    void Update(float deltaTime) override;

private:
    void FillScrollView();
    /// There are only as many rows as can be seen: each shows one message after another.
    void ShowRows();
    void Clear();
    void NewItem_OnChoose(const std::string& stacktraceMessage, const std::string& bodyMessage);

    struct Row {
        ConsoleItem* item;
        std::size_t shownLog;
    };
    std::vector<QorApplication::Console::Log> logs;
    std::vector<Row> consoleItems;
    float rowHeight = 0;
    std::vector<Subscription> subscriptions;
    BOOST_DESCRIBE_CLASS(ConsoleScreen, (),
                         (area, details, consoleItemPrefab, messageText, stacktraceText, closeButton,
                          clearButton),
                         (), ())
};

} // namespace QorCommon::InGameConsole
