/*
 * Plays a component's animations to show or hide it, blocking touches from Show until Hide has
 * finished, if asked to.
 */
#include "dormant/transitions/Transition.h"

#include "engine/ui/UiInput.h"

COMPONENT(QorCommon::Transition)

namespace QorCommon {

void Transition::Show(Callback callback) {
    if (isNeedDisableTouches) inputBlock = GetWorld().uiInput.blocks.Block();
    animationPlayer.Show(animations, false, std::move(callback));
}

void Transition::Hide(Callback callback) {
    animationPlayer.Hide(animations, false, [this, self = Ref(*this), callback = std::move(callback)] {
        if (callback) callback();
        // The callback may destroy this transition, so the reference is checked before the member
        // is touched.
        if (self) inputBlock.Lift();
    });
}

void Transition::Play(Callback shownCallback) {
    Show([this, shownCallback = std::move(shownCallback)] {
        if (shownCallback) shownCallback();
        Hide();
    });
}

} // namespace QorCommon
