/*
 * Spawns the model of a bag and opens it by running one time value over its parts. SetTime works
 * out each part from its stored rest and not from where it is, so times can be set in any order
 * without errors adding up. SpawnView has to come before PlayAnimation, which moves the view found
 * there.
 */
#include "presentation/perks/GardenersBagBehaviour.h"

#include "engine/scene/ComponentType.h"

COMPONENT(View::GardenersBagViewBehaviour)
COMPONENT(View::GardenersBagBehaviour)

namespace View {

void GardenersBagViewBehaviour::Created() {
    for (const Motion& motion : motions) {
        const Transform& part = motion.part->transform;
        // Runs parallel to motions by index, so that list must not change afterwards.
        rests.push_back({part.GetLocalPosition(), part.GetLocalScale(), part.GetLocalRotation()});
    }
    SetTime(0);
}

void GardenersBagViewBehaviour::SetTime(float seconds) {
    for (std::size_t i = 0; i < motions.size(); ++i) {
        const Motion& motion = motions[i];
        // At a share of 0.5 a scale of 3 gives 1 + 2 * 0.5 = 2 times the rest, and a turn of 90
        // degrees gives 45.
        const float share = motion.curve.At(seconds);
        motion.part->transform.SetLocal(rests[i].position + motion.position * share,
                                        rests[i].rotation * FromEuler(motion.rotation * share),
                                        rests[i].scale * (Vec3(1) + (motion.scale - Vec3(1)) * share));
    }
}

void GardenersBagBehaviour::SpawnView(const TemplateAsset& model) {
    gardenersBagViewBehaviour =
        GetWorld().Instantiate(model->GetRoot(), &GetObject()).Get<GardenersBagViewBehaviour>();
}

void GardenersBagBehaviour::PlayAnimation() {
    // Runs from 0 to the duration within that same duration and linearly, so the value is the
    // elapsed seconds that the curves expect.
    GetWorld()
        .tweens
        .To(0.0f, openBagDuration, openBagDuration,
            [this](float seconds) { gardenersBagViewBehaviour->SetTime(seconds); })
        .SetEase(Ease::Linear)
        .Link(GetObject());
}

} // namespace View
