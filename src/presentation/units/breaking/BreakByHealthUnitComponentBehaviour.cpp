/*
 * Turns loss of health into broken parts. On connecting, full health is divided into a falling
 * queue of thresholds, and parts that were lost earlier are broken silently. Each loss of health
 * then pops the thresholds it has reached and breaks one cutting part for each, or all the rest at
 * the last one. Meanwhile Update lets the object sink towards a depth that follows the health.
 */
#include "presentation/units/breaking/BreakByHealthUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "foundation/extensions/FloatExtensions.h"
#include "foundation/sound/SoundManager.h"
#include "level-content/presets/ViewContracts.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/TooBig.h"

#include <cmath>

COMPONENT(View::Units::BreakByHealthUnitComponentBehaviour)

namespace View::Units {

void BreakByHealthUnitComponentBehaviour::OnInitialize() {
    healthCountForBrokeParts.clear();
    if (!breakableObjectPrefab) return;
    controller = std::make_unique<Units::BreakableObjectController>(
        UnitBehaviour(),
        BreakableObjectController::Settings{breakableObjectPrefab, overridingBreakConfig,
                                            breakableObjectLayer},
        true);
    currentYOffset = SinkOffset();
    // Needs the controller, through which it breaks the parts that are already lost.
    FillThresholds();
    Listen(ConnectedUnitComponent().OnHealthChanged.Subscribe(
        [this](HealthComponent&, Unit* who, bool isIncreased) {
            if (!isIncreased) HealthComponent_OnHealthChanged(who);
        }));
}

/// Falling to each of these breaks a part, falling to the last one all the rest.
void BreakByHealthUnitComponentBehaviour::FillThresholds() {
    const auto& breakable = *breakableObjectPrefab->GetRoot().Get<BreakableObject>();
    const int cutting = int(breakable.partsToBreakWhileCutting.size());
    // One step for each cutting part, and one more if other parts remain for the end or there are
    // no cutting parts. 3 cutting parts of 5 give 4 steps, 3 of 3 give 3, so there is at least
    // one.
    const int steps = cutting + (cutting != int(breakable.AllBreakingParts().size()) || cutting == 0);
    auto& health = ConnectedUnitComponent();
    const auto full = float(health.DefaultHealthCount());
    int broken = 0;
    for (int i = 0; i + 1 < steps; ++i) {
        // With full health 10 and 4 steps this gives 10, 8 (from 7.5) and 5, and the 0 is added
        // after the loop. As the first equals full health, the first loss already breaks a part.
        const int threshold = int(std::ceil(full - full / float(steps) * float(i)));
        // A stored count wins over the health. Without one the comparison is strict, so a unit at
        // full health starts whole.
        if (health.brokenParts ? i < *health.brokenParts : health.HealthCount() < threshold) {
            controller->BrokeCuttingPartImmediate();
            ++broken;
        } else {
            healthCountForBrokeParts.push_back(threshold);
        }
    }
    // Written even when it is 0, because the health handler increments the value inside.
    health.brokenParts = broken;
    healthCountForBrokeParts.push_back(0);
}

void BreakByHealthUnitComponentBehaviour::HealthComponent_OnHealthChanged(Unit* who) {
    const int health = ConnectedUnitComponent().HealthCount();
    const bool bearsFruit = UnitBehaviour().GetViewComponent<Level::Presets::IInsidePoints>();
    // Thresholds passed during an ignored hit stay queued, and the next hit that counts breaks
    // their parts too. At zero health the size no longer matters.
    if (health > 0 && !bearsFruit && IsTooBig(*ConnectedUnit(), who)) return;
    const Vec3 place = who ? who->transform.Position() : GetTransform().GetPosition();
    // One hit can pass several thresholds: with 10, 8, 5, 0 queued, a fall to 5 breaks three
    // parts. A fall to 0 breaks everything in the first round and empties the queue.
    while (!healthCountForBrokeParts.empty() && healthCountForBrokeParts.front() >= health) {
        healthCountForBrokeParts.pop_front();
        if (health != 0 && !healthCountForBrokeParts.empty()) {
            controller->BrokeCuttingPart(place);
            ++*ConnectedUnitComponent().brokenParts;
        } else {
            controller->BrokeAllParts(place);
            healthCountForBrokeParts.clear();
        }
        PlaySound(breakPartSound);
    }
}

float BreakByHealthUnitComponentBehaviour::SinkOffset() const {
    const auto& health = ConnectedUnitComponent();
    if (health.DefaultHealthCount() <= 0) return 0;
    // With an offset of -2 and health 3 of 4 this is -2 * 0.25 = -0.5.
    return moveYOffsetWhileCutting *
           Clamp01(1 - float(health.HealthCount()) / float(health.DefaultHealthCount()));
}

void BreakByHealthUnitComponentBehaviour::Update(float deltaTime) {
    auto* breakable = controller ? controller->BreakableObjectInstance() : nullptr;
    if (!breakable || !ConnectedUnit()) return;
    const float step = moveSpeed * deltaTime;
    // Moves by at most one step and lands exactly on the target. moveSpeed must not be negative,
    // as the lower bound of the clamp would exceed the upper.
    currentYOffset += std::clamp(SinkOffset() - currentYOffset, -step, step);
    breakable->GetTransform().SetLocalPosition(Up * currentYOffset);
}

} // namespace View::Units
