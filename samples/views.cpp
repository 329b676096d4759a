/*
 * Plays three sample levels and leads the saw through them along a fixed route. The samples all go
 * through PlayTour, which creates the playground, starts the level and adds a component that
 * raises the playground's input events frame by frame, as a player's steering would. The first
 * sample then walks over the level's units and puts hearts over its crates.
 */
#include "engine/run/Input.h"
#include "engine/run/Sample.h"
#include "presentation/announcers/InGameHealthBar.h"
#include "samples/Playground.h"
#include "units/components/HealthComponent.h"

using namespace Engine;

namespace {

/// Steers the saw up and down the rows, until the player does.
class Tour final : public Component {
public:
    Ref<Playground> playground;
    const Core::Units::Unit* saw = nullptr;

    void Update(float) override {
        if (!GetWorld().input.GetTouches().empty()) return SetEnabled(false);
        const Vec3 way = (path[next] - saw->transform.Position()) * Vec3(1, 0, 1);
        if (glm::length(way) > 0.4f) return playground->OnInput.Raise(Normalized(way), 1);
        // A corner counts as reached within 0.4, and that frame steers nowhere. After the eleventh
        // the input is released and the tour ends, so path[next] isn't read past the end.
        if (++next < path.size()) return;
        playground->OnInputUp.Raise();
        SetEnabled(false);
    }

private:
    const std::vector<Vec3> path{{9, 0, -13},   {9, 0, -7.8f}, {-9, 0, -7.8f}, {-9, 0, -2.6f},
                                 {9, 0, -2.6f}, {9, 0, 2.6f},  {-9, 0, 2.6f},  {-9, 0, 7.8f},
                                 {9, 0, 7.8f},  {9, 0, 15.5f}, {-9, 0, 15.5f}};
    std::size_t next = 0;
};

/// One of three hearts over the thing fades with each third of its health.
void AddHearts(World& world, Core::Units::Unit& unit) {
    static const TemplateAsset prefab("samples/health/bar");
    auto& bar = *world.Instantiate(prefab->GetRoot()).Get<View::Level::InGameHealthBar>();
    bar.GetTransform().SetPosition(unit.transform.Position() + Up * 2.3f);
    bar.Show(3);
    unit.GetUnitComponent<Core::Units::HealthComponent>()
        ->OnHealthChanged
        .Subscribe([hearts = bar.HealthViews()](Core::Units::HealthComponent& health, auto*, bool) mutable {
            // The mutable lambda keeps its own list, so a heart that went doesn't come back. With
            // three hearts and a default health of 9 they go at 6, 3 and 0, and the loop takes
            // several at once after a big hit.
            const auto isLost = [&] {
                return !hearts.empty() &&
                       3 * health.HealthCount() <= int(hearts.size() - 1) * health.DefaultHealthCount();
            };
            for (; isLost(); hearts.pop_back()) hearts.back()->HideHealth();
        })
        .Detach();
}

Playground& PlayTour(World& world, const char* level) {
    auto& playground = world.Create("Playground").Add<Playground>();
    auto& tour = playground.GetObject().Add<Tour>();
    tour.playground = playground;
    tour.saw = &playground.Play(level);
    return playground;
}

} // namespace

SAMPLE(views, "everything that a level can hold, and a saw that cuts it") {
    for (Core::Units::Unit* unit : PlayTour(world, "samples/views").GetUnits())
        if (unit->ViewPrefab()->Name().SnakeCaseName() == "crate") AddHearts(world, *unit);
}

SAMPLE(harvest, "the same for what grows in fields, gardens and woods") {
    PlayTour(world, "samples/harvest");
}

SAMPLE(built, "the same for what people built, and for everybody with a face") {
    PlayTour(world, "samples/built");
}
