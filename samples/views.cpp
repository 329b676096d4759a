#include "engine/run/Input.h"
#include "engine/run/Sample.h"
#include "samples/Playground.h"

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

void PlayTour(World& world, const char* level) {
    auto& playground = world.Create("Playground").Add<Playground>();
    auto& tour = playground.GetObject().Add<Tour>();
    tour.playground = playground;
    tour.saw = &playground.Play(level);
}

} // namespace

SAMPLE(views, "everything that a level can hold, and a saw that cuts it") {
    PlayTour(world, "samples/views");
}

SAMPLE(harvest, "the same for what grows in fields, gardens and woods") {
    PlayTour(world, "samples/harvest");
}

SAMPLE(built, "the same for what people built, and for everybody with a face") {
    PlayTour(world, "samples/built");
}
