#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <functional>

namespace View {

/// Something that the main menu shows by itself, when its turn has come.
class IMainMenuAnimationController {
public:
    /// It wants to be shown; may be raised at any time, also in a level.
    Event<IMainMenuAnimationController&> OnAddToQueue;

    virtual ~IMainMenuAnimationController() = default;
    /// Nothing can be touched while it is shown, and a tap skips it. False for a window.
    virtual bool IsAnimation() const = 0;
    /// Calls back once, when it is over; at once where there is nothing to show any more.
    virtual void Show(std::function<void()> callback) = 0;
    /// The menu is being left.
    virtual void ForceHide() {}
    /// When the application starts, and whenever a menu has opened: what is due by then asks to be shown.
    virtual void Initialize() {}
    virtual void MenuSceneLoaded() {}
};

} // namespace View
