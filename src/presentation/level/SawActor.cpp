/*
 * Takes over the saw's model for staged moves. The constructor stores the model's rest transform,
 * switches its own animation off and starts an endless tween, whose Step writes the model from the
 * pose. Jump, Lean and RunDown only tween fields of that pose, so they can overlap without
 * fighting over the transform. LetGo ends the tweens and puts back the rest transform, the tint
 * and the animation.
 */
#include "presentation/level/SawActor.h"

#include "presentation/units/saw/JoltUnitComponentBehaviour.h"
#include "presentation/units/saw/PlayerSawAnimationBehaviour.h"

namespace View::Level {

namespace {
constexpr float Width = 1.4f; // of a model that isn't scaled
}

SawActor::SawActor(Units::UnitBehaviour& view) : view(view), model(view.visualTransform) {
    // Ended before the rest transform is read, so that the rest isn't taken in the middle of a
    // jolt.
    if (auto* jolt = view.GetObject().Get<Units::JoltUnitComponentBehaviour>()) jolt->End();
    const Transform& rest = model->transform;
    restPosition = rest.GetLocalPosition();
    restScale = rest.GetLocalScale();
    restRotation = rest.GetLocalRotation();
    if (auto* animation = view.GetObject().Get<Units::PlayerSawAnimationBehaviour>()) {
        // The speed is carried over, so that the blade doesn't change its pace when the actor
        // takes over.
        pose.spinSpeed = animation->CurrentSpeed();
        animation->SetEnabled(false);
    }
    // The endless tween serves as this class's update. It is kept with the others, so LetGo stops
    // it too.
    Keep(view.GetWorld().tweens.Add(1, [this](float) { Step(); }).SetLoops(-1).Link(*model));
}

void SawActor::Step() {
    pose.spin += pose.spinSpeed * view->GetWorld().clock.Delta();
    const float lean = pose.lean * DegreesToRadians;
    const float height =
        (pose.height + 0.45f * std::abs(std::sin(lean))) * Width; // its rim stays above the ground
    // Applied from right to left: the blade spins around its own axis first and is tilted
    // afterwards, so the direction of the lean doesn't go round with the spin.
    const Quat turn = AngleAxis(pose.overturn, Right) * AngleAxis(pose.lean, Forward);
    // A flatness of 0.2 makes the model 0.8 times as high and 1.1 times as wide.
    const Vec3 scale(1 + 0.5f * pose.flatness, 1 - pose.flatness, 1 + 0.5f * pose.flatness);
    model->transform.SetLocal(restPosition + Vec3(0, height, 0),
                              turn * AngleAxis(pose.spin, Up) * restRotation, restScale * scale);
}

Tween& SawActor::Move(float Pose::*value, float to, float seconds) {
    Tween& tween = view->GetWorld().tweens.To(pose.*value, to, seconds,
                                              [this, value](float moved) { pose.*value = moved; });
    Keep(tween.Link(*model));
    return tween;
}

void SawActor::Jump(float height, float seconds, float turnsOver) {
    Tweens& world = view->GetWorld().tweens;
    const auto fly = [this, height, turnsOver](float share) {
        // A parabola that is 0 at both ends and reaches the full height halfway, where 4 * 0.5 *
        // 0.5 is 1.
        pose.height = height * 4 * share * (1 - share);
        pose.overturn = 360 * turnsOver * share;
    };
    const auto land = [this](float share) {
        pose.flatness = 0.35f * std::sin(share * 3.14159f) * (1 - share);
    };
    Keep(world.Add(seconds, fly).SetEase(Ease::Linear).Link(*model));
    // Delayed by the flight, so the squash begins on touching down. Halfway through, the flatness
    // is 0.35 * 1 * 0.5 = 0.175, and it fades to 0.
    Keep(world.Add(0.45f, land).SetEase(Ease::Linear).SetDelay(seconds).Link(*model));
}

void SawActor::Lean(float degrees, float seconds, Ease ease, float delay) {
    Move(&Pose::lean, degrees, seconds).SetEase(ease).SetDelay(delay);
}

void SawActor::RunDown(float seconds) { Move(&Pose::spinSpeed, 0, seconds).SetEase(Ease::OutQuad); }

void SawActor::Paint(const Color& tint) {
    view->View().ForByAllRenderers(
        [&](Units::SimpleRendererObject& renderer) { renderer.Renderer().look.tint = tint; });
}

void SawActor::LetGo() {
    // The list is emptied before the loop, so a second call, such as the destructor's, finds no
    // tweens to kill.
    for (const auto& tween : std::exchange(tweens, {}))
        if (tween) tween->Kill();
    // The saw may be gone before its actor; then there is nothing to restore.
    if (!view || !model) return;
    model->transform.SetLocal(restPosition, restRotation, restScale);
    Paint(Color());
    if (auto* animation = view->GetObject().Get<Units::PlayerSawAnimationBehaviour>())
        animation->SetEnabled(true);
}

} // namespace View::Level
