#pragma once

#include "engine/core/Event.h"
#include "engine/core/Token.h"
#include "engine/ui/Canvas.h"
#include "ui/animations/AnimationPlayer.h"

#include <optional>
#include <string>

namespace QorCommon {

/// Stands at the root of every window's template, beside its canvas.
///
/// A window is made for one show and destroys itself when it is hidden. While its animations run, UI input is
/// off.
class BaseWindow : public Component {
public:
    using Callback = std::function<void()>;
    static constexpr char CLOSE_BUTTON_REASON[] = "close_button";
    static constexpr char EMPTY_PLACEMENT[] = "empty";

    /// On its first frame, after the constructor of its controller.
    Event<> OnStart;
    Event<BaseWindow&> OnShowed;
    Event<BaseWindow&, bool> OnHided;
    /// It begins to hide; nothing has changed yet.
    Event<BaseWindow&> OnHide;
    Event<BaseWindow&, const std::string& /*reason*/> OnHidedWithReason;

    Ref<Canvas> mainCanvas;               // left out: that of its own object
    Ref<RectTransform> mainRectTransform; // the same
    /// An entry stands for all animations of its object.
    BaseAnimationList animations;
    bool isNeedDisableTouchOnShow = true;
    bool isNeedDisableTouchOnHide = true;
    float delayForHide = 0;
    bool shouldUseTabletCanvasScaler = true;

    std::string ShowWindowPlacement;

    /// The level stands still while it is open.
    virtual bool ShouldStopLevel() const = 0;

    virtual void Show(const std::string& shownWindowPlacement = EMPTY_PLACEMENT);
    /// The callback runs once, unless the window is destroyed before. Hiding it again while it hides adds a
    /// callback; an immediate hide then ends the one under way. While it is still being opened it waits until
    /// whoever opens it can hear of it, later in the same frame.
    virtual void Hide(Callback onComplete = nullptr, const std::string& reason = CLOSE_BUTTON_REASON,
                      bool isImmediate = false);

    /// Only the animations: it stays open, or closed, as it is. Those that ran when it was first shown, or
    /// first hidden, take part each time.
    void PlayShowAnimations(Callback callback = nullptr) { PlayShow(elements, std::move(callback)); }
    void PlayHideAnimations(Callback callback = nullptr) { PlayHide(elements, std::move(callback)); }

    /// Goes and comes back with all its animations: a window above, about as large, wouldn't cover it whole.
    void SetAside(bool isAside);

    /// At once where it is shown already.
    void AddShowedCallback(Callback callback);
    /// Keeps a block (the level stopped, a sound silent) until it begins to hide, or goes without.
    void HoldWhileOpen(Token block);

    RectTransform& CanvasTransform() const { return *mainRectTransform; }
    Canvas& MainCanvas() const { return *mainCanvas; }
    int SortingOrder() const { return mainCanvas->sortingOrder; }
    void SetSortingOrder(int order) { mainCanvas->sortingOrder = order; }

    // In units of the window, from its left bottom corner.
    Vec2 WorldToLocalScreenPointRelativeLB(Vec3 worldPosition) const;
    Vec2 ScreenToLBPoint(Vec2 screenPoint) const;
    /// From the left bottom corner to the middle of the bottom edge.
    Vec2 LBPointToRelativeCB(Vec2 localScreenPoint) const;

    void Created() override;
    void Started() override;
    void Destroyed() override;

protected:
    virtual void WindowShowed();
    virtual void OnHideStarted() {}
    virtual void WindowHided(const std::string& reason);
    /// Lets go of everything; may run twice.
    virtual void Dispose() {}

private:
    friend class WindowManager;
    enum class State { Created, Shown, Hiding, Hidden };
    BaseAnimationList Collect() const;
    void PlayShow(AnimationPlayer& player, Callback callback);
    void PlayHide(AnimationPlayer& player, Callback callback);
    void StartHide();
    void FinishHide();

    State state = State::Created;
    bool isOpening = true;
    std::optional<BaseAnimationList> showAnimations, hideAnimations;
    AnimationPlayer opening{*this}, elements{*this}; // the window as a whole, and what only plays meanwhile
    Token inputBlock;
    std::vector<Token> heldBlocks;
    std::vector<Callback> showedCallbacks, hiddenCallbacks;
    std::string hideReason;
    BOOST_DESCRIBE_CLASS(BaseWindow, (),
                         (mainCanvas, mainRectTransform, animations, isNeedDisableTouchOnShow,
                          isNeedDisableTouchOnHide, delayForHide, shouldUseTabletCanvasScaler),
                         (), ())
};

} // namespace QorCommon
