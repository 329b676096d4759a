/*
 * Takes a window through its states, from Created and Shown to Hiding and Hidden. Show blocks
 * input, plays the opening animations and ends in WindowShowed; Hide raises OnHide, may wait,
 * plays the closing animations and ends in FinishHide, which tells the listeners and destroys the
 * object. The player "opening" serves these steps, while "elements" plays animations that leave
 * the state alone. Created must run first, since the canvas and its rectangle are used unchecked
 * afterwards.
 */
#include "ui/windows/BaseWindow.h"

#include "engine/render/Camera.h"
#include "engine/ui/UiInput.h"
#include "foundation/device/TabletCanvasScaler.h"
#include "foundation/extensions/UnitObjectsExtensions.h"

namespace QorCommon {

void BaseWindow::Created() {
    if (!mainCanvas) mainCanvas = GetObject().GetOrAdd<Canvas>();
    if (!mainRectTransform) mainRectTransform = GetObject().GetOrAdd<RectTransform>();
    if (shouldUseTabletCanvasScaler) TabletCanvasScaler::Process(*mainCanvas);
}

void BaseWindow::Started() {
    isOpening = false;
    OnStart.Raise();
}

BaseAnimationList BaseWindow::Collect() const {
    BaseAnimationList found;
    for (const auto& entry : animations) {
        if (!entry) continue;
        for (BaseAnimation* animation : entry->GetObject().GetAll<BaseAnimation>())
            if (animation->IsRunning()) found.emplace_back(animation);
    }
    return found;
}

void BaseWindow::Show(const std::string& shownWindowPlacement) {
    ShowWindowPlacement = shownWindowPlacement;
    if (isNeedDisableTouchOnShow) inputBlock = GetWorld().uiInput.blocks.Block();
    GetObject().SetActive(true);
    PlayShow(opening, [this] {
        if (state != State::Created) return; // it is being hidden by now
        inputBlock.Lift();
        WindowShowed();
    });
}

void BaseWindow::PlayShow(AnimationPlayer& player, Callback callback) {
    if (!showAnimations) showAnimations = Collect();
    BaseAnimationList lasting;
    for (BaseAnimation* animation : GetLiving(*showAnimations))
        if (animation->ShowTime() > 0)
            lasting.emplace_back(animation);
        else
            animation->Show(true); // only left out, it would stay hidden
    player.Show(lasting, false, std::move(callback));
}

void BaseWindow::PlayHide(AnimationPlayer& player, Callback callback) {
    if (!hideAnimations) {
        hideAnimations = Collect();
        std::erase_if(*hideAnimations, [](const auto& animation) { return animation->HideTime() <= 0; });
    }
    player.Hide(*hideAnimations, false, std::move(callback));
}

void BaseWindow::SetAside(bool isAside) {
    if (state == State::Hiding || state == State::Hidden) return;
    if (isAside)
        elements.Hide(animations);
    else
        elements.Show(animations);
}

void BaseWindow::WindowShowed() {
    state = State::Shown;
    // The state is already Shown and the list already empty, so a callback that adds another has
    // it run at once and doesn't disturb this loop.
    for (const Callback& callback : std::exchange(showedCallbacks, {})) callback();
    OnShowed.Raise(*this);
}

void BaseWindow::AddShowedCallback(Callback callback) {
    if (state == State::Shown)
        callback();
    else
        showedCallbacks.push_back(std::move(callback));
}

void BaseWindow::HoldWhileOpen(Token block) {
    // Once hiding has begun nothing would clear the list before the end, so a late block isn't
    // kept.
    if (state == State::Created || state == State::Shown) heldBlocks.push_back(std::move(block));
}

void BaseWindow::Hide(Callback onComplete, const std::string& reason, bool isImmediate) {
    if (state == State::Hidden) {
        if (onComplete) onComplete();
        return;
    }
    if (onComplete) hiddenCallbacks.push_back(std::move(onComplete));
    if (isOpening) {
        // Put off until the opener has returned and isOpening is false. The callback is stored
        // already, hence the null. Naming BaseWindow keeps an override that led here from being
        // entered again.
        const auto hide = [this, reason, isImmediate] { BaseWindow::Hide(nullptr, reason, isImmediate); };
        GetWorld().tweens.Call(0, hide).Link(GetObject());
        return;
    }
    // A repeated hide skips this part, so the first reason stands and OnHide is raised once.
    if (state != State::Hiding) {
        state = State::Hiding;
        hideReason = reason;
        heldBlocks.clear();
        OnHide.Raise(*this);
        if (state == State::Hidden) return; // a listener was in a hurry
        // Must come before the delayed call below, which is linked to the same object and would be
        // killed with the rest.
        GetWorld().tweens.Kill(GetObject());
        if (isNeedDisableTouchOnHide) inputBlock = GetWorld().uiInput.blocks.Block();
        if (!isImmediate && delayForHide > 0) {
            GetWorld().tweens.Call(delayForHide, [this] { StartHide(); }).Link(GetObject());
            return;
        }
        if (!isImmediate) return StartHide();
        OnHideStarted();
    }
    // Also reached by an immediate hide while another is under way, which it cuts short.
    if (isImmediate) FinishHide();
}

void BaseWindow::StartHide() {
    PlayHide(opening, [this] { FinishHide(); });
    OnHideStarted();
}

void BaseWindow::FinishHide() {
    // After an immediate hide, a delayed or animated one may still arrive here; callbacks and
    // events must not run again.
    if (state == State::Hidden) return;
    state = State::Hidden;
    inputBlock.Lift();
    // With the state at Hidden, a callback that calls Hide again is answered at once. The object
    // still exists here and for the events that follow.
    for (const Callback& callback : std::exchange(hiddenCallbacks, {})) callback();
    WindowHided(hideReason);
    Dispose();
    GetObject().Destroy();
}

void BaseWindow::WindowHided(const std::string& reason) {
    OnHided.Raise(*this, true);
    OnHidedWithReason.Raise(*this, reason);
}

void BaseWindow::Destroyed() {
    // When the object is destroyed without a finished hide, this keeps a late FinishHide from
    // doing anything; the waiting callbacks don't run.
    state = State::Hidden;
    inputBlock.Lift();
    heldBlocks.clear();
    Dispose();
}

Vec2 BaseWindow::WorldToLocalScreenPointRelativeLB(Vec3 worldPosition) const {
    const Camera* camera = Camera::Main(GetWorld());
    // A viewport point of (0.5, 0.25) in a window of 1000 by 800 gives (500, 200). Without a main
    // camera the result is the corner.
    return camera ? Vec2(camera->WorldToViewport(worldPosition)) * CanvasTransform().GetSize() : Vec2(0);
}

Vec2 BaseWindow::ScreenToLBPoint(Vec2 screenPoint) const {
    // Half the size moves the origin from the middle to the corner: at 1000 by 800, (-500, -400)
    // becomes (0, 0).
    return CanvasTransform().ScreenToLocal(screenPoint) + CanvasTransform().GetSize() * 0.5f;
}

Vec2 BaseWindow::LBPointToRelativeCB(Vec2 localScreenPoint) const {
    // At a width of 1000, an x of 700 becomes 200; y is the same from both origins.
    return {localScreenPoint.x - CanvasTransform().GetSize().x * 0.5f, localScreenPoint.y};
}

} // namespace QorCommon
