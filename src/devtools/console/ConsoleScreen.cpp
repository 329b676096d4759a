/*
 * Shows a copy of the stored logs in a scrolling list with a small pool of rows. Started takes the
 * copy and sizes the content for all entries; Update then creates rows as needed and gives them
 * the entries that belong at the current offset. Messages logged later don't appear, and clearing
 * empties the store as well as the copy.
 */
#include "devtools/console/ConsoleScreen.h"

#include "foundation/device/TabletCanvasScaler.h"

#include <algorithm>
#include <cmath>

COMPONENT(QorCommon::InGameConsole::ConsoleScreen)

namespace QorCommon::InGameConsole {

using QorApplication::Console::QorConsole;

void ConsoleScreen::Created() {
    TabletCanvasScaler::Process(*GetObject().Get<Canvas>());
    subscriptions.push_back(closeButton->OnClick.Subscribe([this](CustomButton&) { GetObject().Destroy(); }));
    subscriptions.push_back(clearButton->OnClick.Subscribe([this](CustomButton&) { Clear(); }));
}

void ConsoleScreen::Started() { FillScrollView(); }
void ConsoleScreen::Update(float) { ShowRows(); }

void ConsoleScreen::FillScrollView() {
    logs = QorConsole::Logs();
    rowHeight = consoleItemPrefab->GetRoot().Get<RectTransform>()->GetSizeDelta().y;
    area->content->SetSizeDelta({0, rowHeight * float(logs.size())});
    area->ScrollTo(area->content->GetSize().y);
}

void ConsoleScreen::ShowRows() {
    // One row more than fits, as a scrolled list cuts a row at both ends: 600 over 100 gives 6 + 1
    // = 7.
    const auto wanted = std::size_t(std::ceil(area->GetVisibleHeight() / rowHeight)) + 1;
    while (consoleItems.size() < std::min(wanted, logs.size())) {
        SceneObject& object =
            GetWorld().Instantiate(consoleItemPrefab->GetRoot(), &area->content->GetObject());
        // No entry has the index logs.size(), so a new row is filled on its first pass.
        consoleItems.push_back({object.Get<ConsoleItem>(), logs.size()});
        subscriptions.push_back(consoleItems.back().item->OnChoose.Subscribe(
            [this](const std::string& stackTrace, const std::string& message) {
                NewItem_OnChoose(stackTrace, message);
            }));
    }
    const auto above = std::size_t(std::max(area->GetOffset() / rowHeight, 0.0f));
    // There are never more rows than logs, so the subtraction can't wrap below zero; with no logs
    // both are 0 and the loop is skipped.
    const std::size_t first = std::min(above, logs.size() - consoleItems.size());
    for (std::size_t log = first; log < first + consoleItems.size(); ++log) {
        // An entry keeps its row while it stays in range: with 7 rows, moving first from 0 to 1
        // refills only row 0, from entry 0 to entry 7.
        Row& row = consoleItems[log % consoleItems.size()];
        if (std::exchange(row.shownLog, log) == log) continue;
        row.item->SetUp(logs[log]);
        row.item->GetRectTransform().SetAnchoredPosition({0, -rowHeight * float(log)});
    }
}

void ConsoleScreen::Clear() {
    for (const Row& row : consoleItems) row.item->GetObject().Destroy();
    consoleItems.clear();
    logs.clear();
    area->content->SetSizeDelta(Vec2(0));
    area->ScrollTo(0);
    QorConsole::ClearLogs();
}

void ConsoleScreen::NewItem_OnChoose(const std::string& stacktraceMessage, const std::string& bodyMessage) {
    messageText->text = bodyMessage;
    stacktraceText->text = stacktraceMessage;
    constexpr float Gap = 16;
    float height = 0;
    for (const Ref<Label>& label : {messageText, stacktraceText}) {
        RectTransform& rect = label->GetRectTransform();
        const float own = label->GetPreferredHeight(rect.GetSize().x);
        // The trace goes under the message: heights of 40 and 100 put it at -56 and make the
        // content 172 high.
        rect.SetAnchoredPosition({rect.GetAnchoredPosition().x, -height});
        rect.SetSizeDelta({rect.GetSizeDelta().x, own});
        height += own + Gap;
    }
    details->content->SetSizeDelta({0, height});
    details->ScrollTo(0);
}

} // namespace QorCommon::InGameConsole
