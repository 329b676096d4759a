/*
 * Spawns the presents around the saw and stages the bag that brings them. Presents from a lose
 * streak only get the grass around them cut; those from the bag are hidden first and appear
 * through a chain of timed calls, from ShowBag over LaunchSeeds and GrowPresent to StopAnimation.
 * The list of hidden presents and the count of those still growing carry the state along this
 * chain. Input stays blocked until the last present is done, and only then do the waiting calls
 * run.
 */
#include "presentation/perks/LevelGardenersBagItemsViewController.h"

#include "app/level/Level.h"
#include "engine/ui/UiInput.h"
#include "presentation/level/CameraController.h"
#include "presentation/units/feedback/ShowByScaleUnitComponentBehaviour.h"
#include "units/grass/GrassZoneCuttingBendingSystem.h"
#include "units/systems/SystemsContainer.h"

namespace View::Level {

using Units::ShowByScaleUnitComponentBehaviour, Units::UnitBehaviour;

namespace {

void SetTouchable(const UnitBehaviour& present, bool isTouchable) {
    for (Collider* collider : present.MainColliders()) collider->SetEnabled(isTouchable);
}

/// Along the curve through the middle one's pull.
Vec3 Bend(Vec3 start, Vec3 pull, Vec3 end, float t) {
    // A quadratic Bézier curve: halfway it takes a quarter of each end and half of the pull. With
    // both ends at height 0 and the pull at 3.5, the top lies at 1.75.
    return glm::mix(glm::mix(start, pull, t), glm::mix(pull, end, t), t);
}

} // namespace

void LevelGardenersBagItemsViewController::Initialize(Game::Level& newLevel) {
    level = &newLevel;
    for (const auto& group : level->unitsGroups) {
        if (perks.IsFromGardenersBag(group->unitsGroupConfig))
            std::ranges::copy(SpawnPresents(*group), std::back_inserter(hidden));
        else if (perks.IsFromLoseStreak(group->unitsGroupConfig))
            for (const Present& present : SpawnPresents(*group)) CutGrassAround(*present);
    }
    if (!hidden.empty()) StartAnimation();
}

std::vector<LevelGardenersBagItemsViewController::Present>
LevelGardenersBagItemsViewController::SpawnPresents(const Game::UnitsGroup& group) {
    std::vector<Present> presents;
    for (Unit* unit : group.LeftUnits()) {
        unitFactory.SpawnViewFor(*unit);
        // A unit that has no such view after spawning is left out.
        if (auto* view = UnitBehaviour::Of(unit)) presents.push_back(*view);
    }
    return presents;
}

void LevelGardenersBagItemsViewController::StartAnimation() {
    World& world = camera.GetWorld();
    stage = world.Create("GardenersBag");
    // Held until StopAnimation or Dispose lifts it, so each way through the animation has to reach
    // one of them.
    inputBlock = world.uiInput.blocks.Block();
    OnStartAnimation.Raise();
    // Presents that can't grow leave the list and stay visible and touchable. The loop below and
    // GrowPresent use the behaviour without a check and rely on this.
    std::erase_if(hidden, [](const Present& present) {
        return !present->GetObject().Get<ShowByScaleUnitComponentBehaviour>();
    });
    for (const Present& present : hidden) {
        SetTouchable(*present, false);
        present->GetObject().Get<ShowByScaleUnitComponentBehaviour>()->HideImmediate();
    }
    world.tweens.Call(config.showGardenersBagAnimationConfig.delayForShow, [this] { ShowBag(); })
        .Link(*stage);
}

/// It hangs on the camera, which is still on its way to the saw.
void LevelGardenersBagItemsViewController::ShowBag() {
    const auto& show = config.showGardenersBagAnimationConfig;
    World& world = camera.GetWorld();
    SceneObject& object = world.Instantiate(config.bagBehaviourPrefab->GetRoot(), &camera.GetObject());
    object.transform.SetEulerAngles(config.bagRotation);
    bag = object.Get<GardenersBagBehaviour>();
    bag->SpawnView(config.GetBagViewPrefabForLevel(perks.GardenersBagLevel()));

    const Camera& lens = camera.MainCamera();
    // Half of what the camera sees at the bag's distance: at 60 degrees, an aspect of 0.5 and a
    // distance of 6 it is about 1.73. The bag then starts 1.8 times as far out, at 3.12, and at a
    // speed of 9.7 arrives after 0.32 seconds.
    const float halfWidth =
        show.distanceFromCamera * std::tan(glm::radians(lens.fieldOfView) / 2) * lens.aspect;
    const Vec3 centre(0, show.yHeightFromCamera, show.distanceFromCamera);
    const Vec3 outside(1.8f * halfWidth, 0, 0);
    const float arrival = outside.x / show.moveToCenterSpeed;
    // The object is itself a reference, so the inner lambda still refers to the scene object after
    // this method has returned.
    const auto move = [&](Vec3 from, Vec3 to, float duration, const Curve& curve) -> Tween& {
        return world.tweens
            .To(from, to, duration, [&object](Vec3 place) { object.transform.SetLocalPosition(place); })
            .SetEase(curve)
            .Link(object);
    };
    object.transform.SetLocalPosition(centre - outside);
    move(centre - outside, centre, arrival, show.moveToCenterCurve);
    for (const auto* sound : {&show.showBagSound, &show.openBagSound}) sounds.push_back(PlaySound(*sound));

    // The bag opens a little before it arrives, but not before 0. With an arrival at 0.32 and a
    // lead of 0.1 it opens at 0.22; a spawnDuration of 0.45 sends the seeds at 0.67, and an
    // openBagDuration of 0.9 lets the bag leave at 1.12.
    const float opening = std::max(0.0f, arrival - show.startPlayAnimationBeforeMovetoCenterSeconds);
    world.tweens.Call(opening, [this] { bag->PlayAnimation(); }).Link(object);
    world.tweens.Call(opening + bag->spawnDuration, [this] { LaunchSeeds(); }).Link(object);
    move(centre, centre + outside, show.moveAwayDuration, show.moveAwayCurve)
        .SetDelay(opening + bag->openBagDuration)
        .OnComplete([&object] { object.Destroy(); });
}

void LevelGardenersBagItemsViewController::LaunchSeeds() {
    growing = int(hidden.size());
    // Without presents nothing would count growing down to 0, so the animation has to be ended
    // here.
    if (hidden.empty()) return StopAnimation();
    // The addresses are compared to find the last element, which alone plays the sound for all.
    for (const Present& present : hidden) LaunchSeed(present, &present == &hidden.back());
}

void LevelGardenersBagItemsViewController::LaunchSeed(const Present& present, bool isLast) {
    const SeedFlightConfig& flight = config.showGardenersBagAnimationConfig.seedFlightConfig;
    World& world = camera.GetWorld();
    const Vec3 start = bag->SpawnPosition(), end = present->GetTransform().GetPosition();
    const Vec3 pull = (start + end) / 2.0f + flight.controlPointOffset;
    SceneObject& seed = world.Instantiate(flight.seedPrefab->GetRoot(), &*stage);
    seed.transform.SetPosition(start);
    world.tweens
        .Add(flight.flightDuration,
             [=, &seed](float t) {
                 // This is the curve's direction at t, without its factor of 2, so the seed's Up
                 // points along its flight.
                 const Vec3 way = glm::mix(pull - start, end - pull, t);
                 seed.transform.SetPose(Bend(start, pull, end, t), FromTo(Up, way));
             })
        .SetEase(flight.flightCurve)
        .Link(seed)
        .OnComplete([&seed] { seed.Destroy(); });
    // Linked to the stage because the seed is destroyed at the end of its flight, before this call
    // is due.
    world.tweens
        .Call(flight.flightDuration + flight.disappearDelay,
              [this, present, end, isLast] {
                  const auto& show = config.showGardenersBagAnimationConfig;
                  show.seedFlightConfig.disappearEffect.CreateAndPlayEffect(end, {}, &*stage);
                  if (isLast) sounds.push_back(PlaySound(show.showItemsSound));
                  GrowPresent(present);
              })
        .Link(*stage);
}

// The present may be gone by the time its seed lands. It then gets a duration of 0 but is still
// counted, because growing would otherwise stay above 0 and the input blocked.
void LevelGardenersBagItemsViewController::GrowPresent(const Present& present) {
    float duration = 0;
    if (present && present->ConnectedUnit()) {
        CutGrassAround(*present);
        auto* growth = present->GetObject().Get<ShowByScaleUnitComponentBehaviour>();
        growth->TryShow(nullptr);
        duration = growth->ShowDuration();
    }
    camera.GetWorld()
        .tweens
        .Call(duration,
              [this, present] {
                  if (present && present->ConnectedUnit()) SetTouchable(*present, true);
                  if (--growing == 0) StopAnimation();
              })
        .Link(*stage);
}

void LevelGardenersBagItemsViewController::StopAnimation() {
    hidden.clear();
    inputBlock.Lift();
    OnStopAnimation.Raise();
    // The list is taken out first, so a call that adds another one doesn't change what is being
    // walked through.
    for (const auto& call : std::exchange(waiting, {})) call();
}

void LevelGardenersBagItemsViewController::CallAfterAnimation(std::function<void()> call) {
    // With no animation running, the call is made at once, so callers needn't check for
    // themselves.
    if (!IsAnimationStarted()) return call();
    waiting.push_back(std::move(call));
}

void LevelGardenersBagItemsViewController::Dispose() {
    // The bag hangs on the camera and not on the stage, so it has to be destroyed separately. The
    // timed calls are linked to these two objects and end with them; calls still waiting are
    // dropped, not made.
    if (bag) bag->GetObject().Destroy();
    if (stage) stage->Destroy();
    hidden.clear();
    waiting.clear();
    for (SoundHandle& sound : sounds) StopSound(sound);
    inputBlock.Lift();
}

void LevelGardenersBagItemsViewController::CutGrassAround(const UnitBehaviour& present) {
    // The zone grows with the present's x scale: a radius of 2 at a scale of 1.5 cuts 3 wide.
    for (const DeadZoneConfig& zone : present.placement.deadCuttingZonesConfigs)
        CutGrass(present.GetTransform().ToWorld(zone.offset),
                 zone.radius * present.GetTransform().GetLocalScale().x);
}

/// As if the saw had been there.
void LevelGardenersBagItemsViewController::CutGrass(Vec3 centre, float radius) {
    const auto* mower = level->systemsContainer.GetSystem<GrassZoneCuttingBendingSystem>();
    auto* saw = level->GetPlayerUnit()->GetUnitComponent<CuttingUnitComponent>();
    if (!mower || !saw) return;
    for (const auto& group : level->unitsGroups)
        for (Unit* unit : group->LeftUnits()) {
            auto* field = unit->GetUnitComponent<CuttableZoneUnitComponent>();
            if (!field) break; // nor are the others of its group
            // How far the centre lies outside the field's box on each axis; height is ignored.
            // With a field at x 5, an extent of 2 and a cut at 0 it is 3, so a radius of 2.5 skips
            // the field.
            const Vec3 away = glm::abs(field->Bounds().center - centre) - field->Bounds().extents;
            if (std::max(away.x, away.z) > radius) continue;
            unitFactory.SpawnViewFor(*unit); // blades fall only where they are seen
            mower->CutWithCustomRadius(*saw, *field, radius, centre);
        }
}

} // namespace View::Level
