/*
 * Holds small components: a picture that changes by time, and a set of animations played through
 * one AnimationPlayer. Play, Show and Hide first refresh the animations if so configured, then
 * hand them to the player.
 */
#include "ui/elements/SmallElements.h"

#include "engine/scene/ComponentType.h"

COMPONENT(View::SpritesAnimatedImage)
COMPONENT(View::TapController)
COMPONENT(View::AnimatedElement)

namespace View {

void SpritesAnimatedImage::Update(float deltaTime) {
    timer += deltaTime;
    // With a delay of 0.1 and frames of 0.04, the picture changes in the third frame, at 0.12. The
    // surplus is dropped, and a long frame still moves on by one picture. The check for an empty
    // list also keeps the modulo below from dividing by zero.
    if (timer <= changeSpriteDelay || icons.empty()) return;
    timer = 0;
    index = (index + 1) % icons.size();
    image->sprite = icons[index];
}

void AnimatedElement::TryRecalculate() {
    if (!shouldRecalculateValuesEveryTime) return;
    for (const auto& animation : animations)
        if (animation) animation->RecalculateValues();
}

void AnimatedElement::Play(Callback callback) {
    TryRecalculate();
    player.Play(animations, std::move(callback));
}

void AnimatedElement::Show(Callback callback, float additionalDelay) {
    TryRecalculate();
    player.Show(animations, false, std::move(callback), additionalDelay);
}

void AnimatedElement::Hide(Callback callback, float additionalDelay) {
    TryRecalculate();
    player.Hide(animations, false, std::move(callback), additionalDelay);
}

} // namespace View
