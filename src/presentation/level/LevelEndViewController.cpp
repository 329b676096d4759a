/*
 * Plays the scenes after a win, a loss or a revival. Win and Lose first take hold of the saw and
 * note its place, around which the effects are then set. Delayed steps run as tweens under one
 * shared id, so that LetGo can cancel them together before a new scene or on disposal.
 */
#include "presentation/level/LevelEndViewController.h"

#include "app/level/Level.h"
#include "engine/core/Random.h"
#include "foundation/sound/SoundManager.h"
#include "presentation/level/CameraController.h"
#include "units/components/HealthComponent.h"

namespace View::Level {

namespace {

constexpr char TweensId[] = "level_end";
constexpr float RingTime = 0.6f; // seconds, to the farthest shore

/// From the place to the farthest corner of the land.
float GetReach(const Bounds& land, Vec3 place) {
    // On each axis the farther of the two edges counts: with land from -10 to 10 and the place at
    // 4, that is 14. Height is left out.
    const Vec3 way = glm::max(glm::abs(land.Min() - place), glm::abs(land.Max() - place));
    // SendRing divides by this, so it never falls below 1.
    return std::max(1.0f, glm::length(Vec2(way.x, way.z)));
}

EffectGenerationInfo Describe(const TemplateAsset& effect) {
    EffectGenerationInfo info;
    info.effect = effect;
    info.isFromPool = true;
    return info;
}

} // namespace

bool LevelEndViewController::TakeSaw() {
    // Cancels what is still pending, such as the delayed reset in Revive, which would otherwise
    // take away the new actor.
    LetGo();
    auto* view = Units::UnitBehaviour::Of(level->GetPlayerUnit());
    if (!view || !view->visualTransform) return false;
    saw.emplace(*view);
    place = view->GetTransform().GetPosition();
    return true;
}

void LevelEndViewController::Win() {
    if (!TakeSaw()) return;
    saw->Jump(1, 0.7f, 1);
    SendRing();
    ThrowConfetti();
    BringCameraNearer();
}

void LevelEndViewController::SendRing() {
    constexpr int Tries = 150;
    const float reach = GetReach(island.land, place);
    // The reach serves as the scale, so the ring's size follows the land.
    Play(config.ring, {0, 0.3f, 0}, 0, reach);
    Random& random = Random::Shared();
    for (int i = 0; i < Tries; ++i) {
        const float x = random.Float(island.land.Min().x, island.land.Max().x);
        const float z = random.Float(island.land.Min().z, island.land.Max().z);
        const Vec3 point(x, 0, z);
        // The land's bounds are a rectangle, so points off the ground are skipped and fewer than
        // 150 effects may appear. Undo leads the point back to the ground as authored.
        if (!island.ground.Contains(island.variant.Undo(point))) continue;
        // Proportional to the distance: with a reach of 12, a point 6 away waits 0.3 seconds.
        const float delay = RingTime * glm::length(Vec2(x - place.x, z - place.z)) / reach;
        if (i % 2) {
            Play(config.petals, point - place, delay);
            continue;
        }
        // Not through Play, because the new effect still has to be coloured.
        After(delay, [this, point] {
            auto* effect = Describe(config.clippings).CreateAndPlayEffect(point, {}, &effectsParent);
            if (effect) effect->SetColor(Lerp(island.color, Color(), 0.45f));
        });
    }
}

void LevelEndViewController::ThrowConfetti() {
    const Vec3 right = camera.GetTransform().GetRight();
    // Without its height the view direction lies flat, so the camera's tilt doesn't lift or sink
    // the confetti.
    const Vec3 behind = Normalized(camera.GetTransform().GetForward() * Vec3(1, 0, 1));
    Play(config.confetti, right * -2.6f, 0.3f, 1.5f);
    Play(config.confetti, right * 2.6f, 0.8f, 1.5f);
    Play(config.confetti, behind * 2.6f, 1.3f, 1.5f);
}

void LevelEndViewController::BringCameraNearer() {
    static const TweenAnimationInfo timing{1.6f, Ease::InOutSine};
    // A fifth of the way is added to the offset: from 30 units away, the camera comes 6 nearer.
    const Vec3 way = place - camera.GetTransform().GetPosition();
    camera.SetCameraOffset(camera.GetCameraOffset() + way * 0.2f, false, &timing);
}

void LevelEndViewController::Lose() {
    if (!TakeSaw()) return;
    const auto* health = level->GetPlayerUnit()->GetUnitComponent<HealthComponent>();
    // A killed saw is blackened and smokes; a loss with the saw still alive only lets it run down
    // and tip over.
    if (health && health->IsKilled()) {
        saw->Paint(config.soot);
        saw->Jump(1.6f, 0.5f);
        saw->Lean(-17, 0.5f, Ease::OutQuad);
        saw->RunDown(0.5f);
        After(0.5f, [this] {
            smoke = Describe(config.smoke).CreateAndPlayLoopingEffect(true, place, {}, &effectsParent);
        });
        return;
    }
    saw->RunDown(1.2f);
    Play(config.cough, {0, 0.5f, 0}, 0.5f);
    Play(config.cough, {0, 0.5f, 0}, 1);
    saw->Lean(14, 0.5f, Ease::OutBounce, 0.9f);
}

void LevelEndViewController::Revive() {
    if (!saw) return;
    if (smoke) smoke->StopWithDestroy();
    PlaySound(config.reviveSound);
    Play(config.recovery, {0, 0.2f, 0}, 0);
    saw->Paint(Color());
    saw->Lean(0, 0.45f, Ease::OutBack);
    // Later than the 0.45 seconds of the lean, so that the saw is upright before it is let go.
    After(0.5f, [this] { saw.reset(); });
}

void LevelEndViewController::Dispose() {
    LetGo();
    level = nullptr;
}

void LevelEndViewController::LetGo() {
    camera.GetWorld().tweens.Kill(TweensId);
    saw.reset();
}

void LevelEndViewController::Play(const TemplateAsset& effect, Vec3 offset, float delay, float scale) {
    // The effect is held by reference until the delay is over, so it must outlive the call;
    // callers pass members of config.
    After(delay, [this, &effect, offset, scale] {
        if (auto* played = Describe(effect).CreateAndPlayEffect(place + offset, {}, &effectsParent))
            played->GetTransform().SetLocalScale(Vec3(scale));
    });
}

// Actions use this controller, so they must have run or been cancelled by LetGo before it is
// destroyed.
void LevelEndViewController::After(float seconds, std::function<void()> action) {
    camera.GetWorld().tweens.Call(seconds, std::move(action)).SetId(TweensId);
}

} // namespace View::Level
