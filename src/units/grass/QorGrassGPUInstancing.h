#pragma once

#include "engine/render/InstanceBatch.h"
#include "engine/scene/Component.h"
#include "units/grass/BladeGrid.h"

#include <memory>

namespace TalvexGrass {

/// A field of grass, drawn at once: it is cut blade by blade and bends away from what passes. Only blades
/// that were touched, or still rise again, cost anything.
class QorGrassGPUInstancing final : public Component, public IGrass {
public:
    /// Once for each blade that falls: its pose, its index, where the cutter is (the zero vector when all are
    /// cut at once) and its seed.
    Event<const Mat4&, int, Vec3, float> OnCut;

    Asset<Mesh> grassMesh;
    std::vector<Asset<Material>> grassMaterials;
    bool shouldDrawIfCut = true;                  // as stubble
    float bendDirectionMagnitudeThreshold = 0.4f; // a stronger push bends a blade fast
    float bendDownSpeed = 10, straightenSpeed = 1;
    float bendingStiffness = 0; // the share of a push that a blade resists
    float cutHeightTarget = -0.1f;
    float gridCellSize = 2;
    int interactionUpdateRate = 1; // blades move in every n-th frame
    bool castsShadow = false;
    bool useDynamicShadows = true;
    float windMultiplier = 1;

    /// The blades stand in the world, not against the object. Does nothing while there are blades.
    void InitializeByPregenerated(const std::vector<Vec3>& positions, const std::vector<Vec3>& scales,
                                  const std::vector<Quat>& rotations, const Engine::Bounds& bounds,
                                  bool shouldDrawIfCut);
    /// Lets go of the blades; others may follow.
    void Dispose();

    // For the field's users; it neither bends nor cuts by itself.
    std::vector<const IGrassBender*> benders;
    std::vector<const IGrassCutter*> cutters;

    bool Cut(const IGrassCutter& cutter) override;
    void CutAll() override;
    void Bend(const IGrassBender& bender) override;
    void RestoreAlive(const std::vector<bool>& alive) override;
    int StartCount() const override { return int(blades.size()); }
    int CurrentCount() const override { return standingCount; }
    Engine::Bounds Bounds() const override { return bounds; }
    bool IsGrassAlive(int index) const override;

    Vec3 GetGrassPosition(int index) const;
    /// Of the blades that stand; the object's own when none does.
    Vec3 MiddlePosition() const;

    /// False for a field that nobody sees: it is not drawn, and its blades keep still.
    bool IsUpdateAvailable() const { return isUpdateAvailable; }
    void SetUpdateAvailable(bool isAvailable);
    /// By blade; those beyond the list keep their own.
    void SetInstanceColors(const std::vector<Color>& colors);
    void ClearInstanceColors();
    void SetWindMultiplier(float multiplier);

    void Enabled() override { Show(); }
    void LateUpdate(float deltaTime) override;
    void Disabled() override { Show(); }

private:
    static constexpr std::uint32_t Still = ~0u;
    struct Blade {
        Vec2 root;                      // x, z
        std::uint32_t index;            // in the lists that the field was made from
        std::uint32_t movement = Still; // its place among the movements
        bool stands = true;
    };
    struct Movement {
        std::uint32_t blade;
        Vec2 push{0}; // of this frame
    };

    void Show();
    void FollowMower(Vec2 place);
    void Fell(std::uint32_t place, Vec3 interactPosition, float brightness);
    void LayDown(std::uint32_t place, float brightness);
    /// False once the blade stands still.
    bool Ease(const Movement& movement, float deltaTime);

    BladeGrid grid;
    std::vector<Blade> blades;         // in the grid's order, like the batch
    std::vector<std::uint32_t> places; // in that order, by index
    std::vector<Movement> movements;
    std::unique_ptr<InstanceBatch> batch;
    Engine::Bounds bounds;
    Vec2 mowedAt{0}, mowingWay{0, 1};
    int standingCount = 0;
    bool isUpdateAvailable = true;

    BOOST_DESCRIBE_CLASS(QorGrassGPUInstancing, (),
                         (grassMesh, grassMaterials, shouldDrawIfCut, bendDirectionMagnitudeThreshold,
                          bendDownSpeed, straightenSpeed, bendingStiffness, cutHeightTarget, gridCellSize,
                          interactionUpdateRate, castsShadow, useDynamicShadows, windMultiplier),
                         (), ())
};

} // namespace TalvexGrass
