#pragma once

#include "engine/data/Records.h"
#include "engine/scene/Component.h"
#include "engine/scene/ComponentType.h"
#include "level-content/presets/ViewContracts.h"

/// A look that only says how its units are placed.
class TestView final : public Engine::Component, public Core::Units::IUnitViewTemplate {
public:
    using Vec3 = Engine::Vec3;

    struct Parts final : Core::Units::IUnitViewComponent,
                         View::Level::Presets::IGrassFieldView,
                         View::Level::Presets::IInsidePoints {
        explicit Parts(const std::vector<Vec3>& points) : points(points) {}
        void GoByAllPointsInPrefab(const std::function<void(int, const Engine::Mat4&)>& action,
                                   int pointsCount) const override {
            const int count =
                pointsCount < 0 ? int(points.size()) : std::min(pointsCount, int(points.size()));
            for (int i = 0; i < count; ++i) action(i, glm::translate(Engine::Mat4(1), points[i]));
        }
        const std::vector<Vec3>& points;
    };

    /// A variant that takes the colours of pictures.
    struct Painted final : Core::Units::IUnitOverrides,
                           Core::Units::IOverrideBehaviour,
                           View::Level::Presets::IGrassFieldVariant {
        const QorCommon::NameContainer& ShortName() const override { return name; }
        std::string FullName() const override { return "Painted"; }
        Core::Units::OverrideCategory Category() const override { return {}; }
        const Core::Units::IUnitUiData* OverrideUiData() const override { return nullptr; }
        const std::vector<Core::Units::IOverrideBehaviour*>& OverrideBehaviours() const override {
            return behaviours;
        }
        Core::Units::ComponentOverrideList CreateComponentsOverrides() const override { return {}; }
        bool CanApplyColorFromImagePreset() const override { return true; }

        QorCommon::NameContainer name{"Painted"};
        std::vector<Core::Units::IOverrideBehaviour*> behaviours{this};
    };

    Core::Units::UnitPlacementData placement;
    std::vector<Vec3> insidePoints;

    Engine::SceneObject& Object() const override { return GetObject(); }
    Engine::Body* Rigidbody() const override { return nullptr; }
    const std::vector<Engine::Collider*>& MainColliders() const override { return colliders; }
    Core::Units::Unit* ConnectedUnit() const override { return nullptr; }
    bool CanBeOccluded() const override { return false; }
    bool ShouldDespawnOnOcclusion() const override { return false; }
    bool ShouldDespawnOnOcclusionIfDynamic() const override { return false; }
    void Occluded(bool) override {}
    const std::vector<Core::Units::IUnitViewComponent*>& ViewComponents() const override {
        return components;
    }
    const QorCommon::NameContainer& Name() const override { return name; }
    const std::vector<Core::Units::IUnitOverrides*>& AvailableOverrides() const override { return variants; }
    const Core::Units::IUnitUiData* UnitUiData() const override { return nullptr; }
    QorCommon::OverridingType<float> GoalAmountViewCoefficient() const override { return {}; }
    bool ShouldEnableDynamicIfNear() const override { return false; }
    const Core::Units::UnitPlacementData& PlacementData() const override { return placement; }

private:
    std::vector<Engine::Collider*> colliders;
    Parts parts{insidePoints};
    Painted painted;
    std::vector<Core::Units::IUnitViewComponent*> components{&parts};
    std::vector<Core::Units::IUnitOverrides*> variants{&painted};
    QorCommon::NameContainer name{"Test"};

    BOOST_DESCRIBE_CLASS(TestView, (), (placement, insidePoints), (), ())
};
