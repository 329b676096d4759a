#pragma once

#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "foundation/Vocabulary.h"

namespace View {

/// The model of a bag, of whose parts each moves along its own curve while it opens.
class GardenersBagViewBehaviour final : public Component {
public:
    /// Where the curve is 1 the part is moved, turned and scaled by this much; where it is 0, as authored.
    struct Motion {
        Ref<SceneObject> part;
        Curve curve; // over seconds
        Vec3 position{0}, rotation{0}, scale{1};
        BOOST_DESCRIBE_CLASS(Motion, (), (part, curve, position, rotation, scale), (), ())
    };
    std::vector<Motion> motions;
    /// Where the seeds come out.
    Ref<SceneObject> seedTransform;

    void SetTime(float seconds);
    void Created() override;

private:
    struct Rest {
        Vec3 position, scale;
        Quat rotation;
    };
    std::vector<Rest> rests; // of the parts of the motions
    BOOST_DESCRIBE_CLASS(GardenersBagViewBehaviour, (), (motions, seedTransform), (), ())
};

/// The bag that flies in at the start of a level.
class GardenersBagBehaviour final : public Component {
public:
    float openBagDuration = 0.9f, spawnDuration = 0.45f; // seconds, and after how many the seeds shoot out

    void SpawnView(const TemplateAsset& model);
    void PlayAnimation();
    Vec3 SpawnPosition() const { return gardenersBagViewBehaviour->seedTransform->transform.GetPosition(); }

private:
    Ref<GardenersBagViewBehaviour> gardenersBagViewBehaviour;
    BOOST_DESCRIBE_CLASS(GardenersBagBehaviour, (), (openBagDuration, spawnDuration), (), ())
};

} // namespace View
