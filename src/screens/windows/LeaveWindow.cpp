/*
 * Fills the leave window and connects its buttons. The list of things at stake decides the view:
 * an empty list gives a plain question, a filled one gives the title about losing and a row of
 * items. Close buttons merely hide the window, while the leave button hides it and then reports to
 * the caller.
 */
#include "screens/windows/LeaveWindow.h"

#include "foundation/service/ApiService.h"

COMPONENT(View::LeaveWindow)

namespace View {

void LeaveWindow::SetupView(const LoseItemTypes& loseItemTypes, bool isInfiniteLives) {
    const bool isNothingToLose = loseItemTypes.empty();
    titleText->text = ApiService::Instance()->GetLocalizedString(isNothingToLose ? "are_you_sure_to_quit"
                                                                                 : "you_will_lose");
    // The row and the group for nothing to lose exclude each other; the sign for infinite lives is
    // independent of both.
    loseItemsLayout->GetObject().SetActive(!isNothingToLose);
    nothingToLoseGroup->SetActive(isNothingToLose);
    infiniteLivesSign->SetActive(isInfiniteLives);
    if (!isNothingToLose) loseItemsLayout->CreateLoseItems(loseItemTypes);
}

LeaveWindowController::LeaveWindowController(WindowManager& windowManager, const LoseItemTypes& loseItemTypes,
                                             bool isInfiniteLives, std::function<void()> onLeave)
    : WindowController(windowManager) {
    window->SetupView(loseItemTypes, isInfiniteLives);
    // Every close button gets its own subscription, so the number of them is free.
    for (const auto& button : window->closeButtons)
        clicks.push_back(button->OnClick.Subscribe([this](CustomButton&) { Hide(); }));
    clicks.push_back(
        window->leaveButton->OnClick.Subscribe([this, onLeave = std::move(onLeave)](CustomButton&) {
            Hide();
            onLeave();
        }));
}

void LeaveWindowController::Dispose() {
    WindowController::Dispose();
    clicks.clear();
}

} // namespace View
