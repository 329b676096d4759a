#pragma once

#include "ui/windows/WindowController.h"

#include <memory>

namespace View {

/// The one window that its owner has open. Its controller stays until the next but one is opened, since it
/// mostly still runs when the window hides.
class OpenedWindow final {
public:
    bool IsOpen() const { return bool(hidden); }

    /// `onHidden` isn't called after `Close`.
    void Open(std::unique_ptr<IWindowController> controller, std::function<void()> onHidden = {}) {
        previous = std::exchange(current, std::move(controller));
        hidden = current->OnHidden.Subscribe([this, onHidden = std::move(onHidden)](IWindowController&) {
            hidden.End();
            if (onHidden) onHidden();
        });
    }
    /// `below` is set aside until the other one hides.
    void OpenInPlaceOf(BaseWindow& below, std::unique_ptr<IWindowController> controller) {
        below.SetAside(true);
        Open(std::move(controller), [below = Ref(below)] {
            if (below) below->SetAside(false);
        });
    }
    void Close(bool isImmediate = false) {
        if (!hidden) return;
        hidden.End();
        current->Hide(isImmediate);
        current->Dispose();
    }

private:
    std::unique_ptr<IWindowController> current, previous;
    Subscription hidden;
};

} // namespace View
