/*
 * Stands in for a unit's look in tests: a test fills insidePoints, and the view component hands
 * them out as transforms. One variant accepts picture colours, the other carries a distance
 * override of 2. The view keeps pointers and a reference to its own members, so it must stay where
 * it was built.
 */
#pragma once

#include "engine/scene/ComponentType.h"
#include "level-content/presets/ViewContracts.h"
#include "tests/units/LevelRun.h"
#include "units/core/CreatorOverrides.h"

/// A look that only says how its units are placed.
class TestView final : public Core::Units::TestView {
public:
    using Vec3 = Engine::Vec3;

    struct Parts final : Core::Units::IUnitViewComponent,
                         View::Level::Presets::IGrassFieldView,
                         View::Level::Presets::IInsidePoints {
        explicit Parts(const std::vector<Vec3>& points) : points(points) {}
        void GoByAllPointsInPrefab(const std::function<void(int, const Engine::Mat4&)>& action,
                                   int pointsCount) const override {
            // A negative count means all points, and a count above the number of points is cut to
            // it: 5 asked of 3 gives 3.
            const int count =
                pointsCount < 0 ? int(points.size()) : std::min(pointsCount, int(points.size()));
            for (int i = 0; i < count; ++i) action(i, glm::translate(Engine::Mat4(1), points[i]));
        }
        // Refers to the owner's list instead of a copy, so points added after construction are
        // seen.
        const std::vector<Vec3>& points;
    };

    /// A variant that takes the colours of pictures.
    struct Painted final : Core::Units::TestVariant,
                           Core::Units::IOverrideBehaviour,
                           View::Level::Presets::IGrassFieldVariant {
        Painted() : TestVariant("Painted", {}) {}
        const std::vector<Core::Units::IOverrideBehaviour*>& OverrideBehaviours() const override {
            return behaviours;
        }
        bool CanApplyColorFromImagePreset() const override { return true; }

        std::vector<Core::Units::IOverrideBehaviour*> behaviours{this};
    };

    std::vector<Vec3> insidePoints;

    TestView() {
        name = QorCommon::NameContainer("Test");
        viewComponents = {&parts};
        sparse.changes = {std::make_shared<Core::Units::GrassFieldDistanceOverride>(2.0f)};
        variants = {&painted, &sparse};
    }

private:
    Parts parts{insidePoints};
    Painted painted;
    Core::Units::TestVariant sparse{"Sparse", {}}; // its blades stand further apart

    BOOST_DESCRIBE_CLASS(TestView, (Core::Units::TestView), (insidePoints), (), ())
};
