/*
 * Runs groups of animations as a chain of callbacks. PlaySequence clears what is left of an
 * earlier run and enters PlayGroup, which waits out the group's delay and hands over to
 * StartGroup. Each animation that ends reports to Finish, and the last one of a group moves on to
 * the next index. The list of playing animations is both the count of what is still awaited and
 * the means to tell a late callback from a current one.
 */
#include "dormant/animations/BaseAnimationSequence.h"

COMPONENT(QorCommon::BaseAnimationSequence)

namespace QorCommon {

void BaseAnimationSequence::PlaySequence(Callback callback, bool isImmediately) {
    using Type = InvokeMethodType;
    if (shouldSetInBegin)
        for (const AnimationsGroup& group : animationSequence)
            for (const auto& [animation, type] : group.animations)
                if (animation && (type == Type::Show || type == Type::Play)) animation->TrySetInBegin();
    if (delayedStart) delayedStart->Kill();
    // The list is emptied before anything is stopped, so a callback that comes out of Stop finds
    // no entry in Finish and can't push the old round forward.
    for (const auto& playing : std::exchange(currentPlayingAnimations, {}))
        if (playing) playing->Stop(true);
    PlayGroup(0, callback, isImmediately);
}

void BaseAnimationSequence::PlayGroup(std::size_t index, const Callback& callback, bool isImmediately) {
    currentGroupIndex = index;
    Tweens& tweens = GetWorld().tweens;
    // An empty sequence lands here at index 0, so its callback runs at once.
    if (index >= animationSequence.size()) {
        if (callback) callback();
        // In the next frame, since a round may take no time at all.
        if (isLoop && !isImmediately)
            delayedStart = tweens.Call(0, [this] { PlaySequence(); }).SetUnscaled().Link(GetObject());
        return;
    }
    const float delay = animationSequence[index].delay;
    if (delay <= 0 || isImmediately) return StartGroup(callback, isImmediately);
    delayedStart =
        tweens.Call(delay, [this, callback] { StartGroup(callback, false); }).SetUnscaled().Link(GetObject());
}

void BaseAnimationSequence::StartGroup(const Callback& callback, bool isImmediately) {
    std::vector<AnimationInfo> entries;
    for (const AnimationInfo& entry : animationSequence[currentGroupIndex].animations)
        if (entry.animation && entry.invokeMethodType != InvokeMethodType::None) entries.push_back(entry);
    // A group without anything to play would never reach Finish and the sequence would stand
    // still, so it is passed over, though only after its delay.
    if (entries.empty()) return PlayGroup(currentGroupIndex + 1, callback, isImmediately);
    // All entries are listed before the first one starts. If an animation ended within its own
    // Show, a list filled bit by bit would be empty again and the next group would begin too
    // early.
    for (const AnimationInfo& entry : entries) currentPlayingAnimations.push_back(entry.animation);
    for (const auto& [animation, type] : entries) {
        const auto done = [this, playing = animation.Get(), callback, isImmediately] {
            Finish(playing, callback, isImmediately);
        };
        if (type == InvokeMethodType::Show)
            animation->Show(isImmediately, done);
        else if (type == InvokeMethodType::Hide)
            animation->Hide(isImmediately, done);
        else
            animation->Play(isImmediately, done);
    }
}

void BaseAnimationSequence::Finish(BaseAnimation* animation, const Callback& callback, bool isImmediately) {
    const auto found = std::ranges::find(currentPlayingAnimations, animation, &Ref<BaseAnimation>::Get);
    if (found == currentPlayingAnimations.end()) return; // the sequence has been started anew
    // One entry goes for each call: with two animations in the group, the first to end leaves one,
    // and only the second moves on.
    currentPlayingAnimations.erase(found);
    if (currentPlayingAnimations.empty()) PlayGroup(currentGroupIndex + 1, callback, isImmediately);
}

void BaseAnimationSequence::TrySetText(const std::string& info) {
    if (text) text->text = info;
}

} // namespace QorCommon
