#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "samples/Island.h"

#include <cmath>

using namespace Engine;

namespace {

/// Turns its object about its own vertical.
class Turning final : public Component {
public:
    float speed = 90; // degrees a second
    void Update(float deltaTime) override {
        Transform& transform = GetTransform();
        transform.SetLocalRotation(transform.GetLocalRotation() * AngleAxis(speed * deltaTime, Up));
    }

private:
    BOOST_DESCRIBE_CLASS(Turning, (), (speed), (), ())
};

/// Lifts and lowers its object around the height that it was placed at.
class Bobbing final : public Component {
public:
    float height = 0.5f, seconds = 2, start = 0; // the start is a share of the round
    void Started() override { rest = GetTransform().GetLocalPosition(); }
    void Update(float) override {
        const double round = GetWorld().clock.Time() / seconds + start;
        GetTransform().SetLocalPosition(rest + Up * (height * float(std::sin(round * 2 * Pi))));
    }

private:
    Vec3 rest{0};
    BOOST_DESCRIBE_CLASS(Bobbing, (), (height, seconds, start), (), ())
};

} // namespace

COMPONENT(Turning)
COMPONENT(Bobbing)

SAMPLE(objects, "a tree of moving parts, built from a template") {
    auto& lawn = world.Create("Lawn").Add<Lawn>();
    lawn.island.halfSize = {8, 8};
    lawn.island.Make(world);
    lawn.taken.emplace_back(0, 0, 6);
    const TemplateAsset carousel = "samples/carousel";
    if (carousel) world.Instantiate(carousel->GetRoot());

    SceneObject& eye = world.Create("Camera");
    eye.transform.SetPose({0, 17, -21}, FromEuler({36, 0, 0}));
    eye.Add<Camera>().fieldOfView = 50;
}
