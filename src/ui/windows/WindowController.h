#pragma once

#include "ui/windows/WindowManager.h"

namespace View {

/// The logic of an open window; whoever made it disposes it.
class IWindowController {
public:
    /// The window begins to hide.
    Event<IWindowController&> OnHidden;

    virtual ~IWindowController() = default;
    virtual void Hide(bool isImmediate = false) = 0;
    /// Neither hides nor destroys the window. May run twice.
    virtual void Dispose() = 0;
};

/// Opens a T when it is made.
template <class T> class WindowController : public IWindowController {
public:
    explicit WindowController(WindowManager& windowManager)
        : window(windowManager.Show<T>()), windowManager(windowManager) {
        if (!window) return;
        hiding = window->OnHide.Subscribe([this](BaseWindow&) { OnHidden.Raise(*this); });
        starting = window->OnStart.Subscribe([this] { OnStart(); });
    }

    void Hide(bool isImmediate = false) override {
        if (window) window->Hide(nullptr, BaseWindow::CLOSE_BUTTON_REASON, isImmediate);
    }
    void Dispose() override {
        hiding.End();
        starting.End();
    }

protected:
    /// On the window's first frame.
    virtual void OnStart() {}

    const Ref<T> window;
    WindowManager& windowManager;

private:
    Subscription hiding, starting;
};

} // namespace View
