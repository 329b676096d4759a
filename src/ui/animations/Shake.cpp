/*
 * Works out a list of peak angles that shrink towards zero, then plays it back as one tween on the
 * object's local Z rotation.
 */
#include "ui/animations/Shake.h"

#include "engine/core/Random.h"

#include <algorithm>
#include <vector>

namespace QorCommon {

Tween& ShakeRotation(SceneObject& object, float duration, float strength, int vibrato, float randomness) {
    // Each swing goes to the other side, a little less far than the one before, and the last one home.
    const int swings = std::max(2, int(std::round(float(vibrato) * duration)));
    // Holds swings + 1 angles, zero at both ends. With vibrato 10, duration 0.5, strength 10 and
    // randomness 0 there are 5 swings and the angles are 0, 8, -6, 4, -2, 0.
    std::vector<float> angles{0};
    for (int i = 1; i < swings; ++i) {
        const float fading = 1 - float(i) / float(swings);
        const float uneven = 1 - Random::Shared().Float(0, std::clamp(randomness, 0.0f, 180.0f) / 180);
        angles.push_back((i % 2 ? 1.0f : -1.0f) * strength * fading * uneven);
    }
    angles.push_back(0);

    Transform& transform = object.transform;
    const Quat rest = transform.GetLocalRotation();
    const auto turn = [&transform, rest, angles, swings](float share) {
        const float position = share * float(swings);
        // At share 1 the position equals swings, so the cap keeps to the last pair and the lerp
        // ends exactly on its closing 0.
        const auto swing = std::size_t(std::min(int(position), swings - 1));
        const float angle = std::lerp(angles[swing], angles[swing + 1], position - float(swing));
        transform.SetLocalRotation(rest * FromEuler({0, 0, angle}));
    };
    // Linear gives each swing the same time. The closure refers to the object's transform, hence
    // the link.
    return object.GetWorld()->tweens.Add(duration, turn).SetEase(Ease::Linear).Link(object);
}

} // namespace QorCommon
