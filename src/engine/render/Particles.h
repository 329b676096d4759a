#pragma once

#include "engine/math/Curve.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Component.h"

#include <optional>
#include <vector>

namespace Engine {

/// From, to: each particle draws its own value between them.
struct Range {
    float from = 1, to = 1;
    BOOST_DESCRIBE_CLASS(Range, (), (from, to), (), ())
};

/// Many small pictures or meshes that fly, turn, grow and fade. Operations reach the systems below it too.
class ParticleSystem final : public Component {
public:
    /// A cone opens along the object's +z, a circle lies across it; from a point and a sphere they fly out to
    /// all sides.
    enum class Shape { Point, Sphere, Circle, Cone, Box };
    BOOST_DESCRIBE_NESTED_ENUM(Shape, Point, Sphere, Circle, Cone, Box)

    bool playsOnEnable = true;
    bool isLooping = false;
    float duration = 1; // how long it emits; a loop starts anew
    float startDelay = 0;
    int maxParticles = 100;
    float emissionPerSecond = 10, emissionPerDistance = 0;
    int burst = 0; // at the start of each round
    Range lifetime, speed, size, turn /* degrees */, spin /* degrees a second */;
    Color startColor, startColorTo; // between both
    Shape shape = Shape::Cone;
    float shapeRadius = 0.2f, shapeAngle = 25;
    Vec3 shapeBox{1};
    float gravity = 0, drag = 0;
    Vec3 force{0};
    Curve sizeOverLife;     // empty: constant
    Gradient colorOverLife; // empty: constant
    /// Particles stay behind when the system moves.
    bool isInWorldSpace = true;
    bool scalesWithObject = true;
    float bounce = 0.4f;
    /// Faces the camera with this picture, or is a mesh when one is named.
    Asset<Material> material;
    Asset<Mesh> mesh;
    /// Stretches along the flight, times the speed.
    float stretch = 0;

    void Play();
    void StopEmitting();
    void Stop(); // and clears
    void Clear();
    void Pause();
    /// At once, and from this system only.
    void Emit(int count);
    bool IsPlaying() const;
    bool IsPaused() const;
    /// Also while the last ones still fly.
    bool IsAlive() const;

    /// What a quality level or a growing saw multiplies.
    float rateMultiplier = 1, distanceRateMultiplier = 1;
    /// Particles bounce off the plane through this object, along its up.
    Ref<SceneObject> collisionPlane;

    struct Particle {
        Vec3 position{0}, velocity{0};
        float age = 0, lifetime = 1, size = 1, turn = 0, spin = 0;
        Color color;
    };
    const std::vector<Particle>& GetParticles() const { return particles; }

    void Enabled() override;
    void Update(float deltaTime) override;
    /// What begins in a frame is seen in it.
    void LateUpdate(float deltaTime) override;
    void Disabled() override;

private:
    template <class Call> void ForAllBelow(Call call);
    void Begin();
    void Move(float deltaTime);
    void EmitDue(float deltaTime, float moved);
    void EmitSome(float count);
    void EmitOne();

    std::vector<Particle> particles;
    enum class State { Stopped, Playing, Emptying, Paused } state = State::Stopped;
    float elapsed = 0, owed = 0;
    int roundsBegun = 0;
    Vec3 lastPosition{0};
    BOOST_DESCRIBE_CLASS(ParticleSystem, (),
                         (playsOnEnable, isLooping, duration, startDelay, maxParticles, emissionPerSecond,
                          emissionPerDistance, burst, lifetime, speed, size, turn, spin, startColor,
                          startColorTo, shape, shapeRadius, shapeAngle, shapeBox, gravity, drag, force,
                          sizeOverLife, colorOverLife, isInWorldSpace, scalesWithObject, bounce, material,
                          mesh, stretch),
                         (), ())
};

/// A ribbon that follows its object.
class Trail final : public Component {
public:
    float lifetime = 0.5f, width = 0.2f, endWidth = 0;
    Color color, endColor{1, 1, 1, 0};
    Asset<Material> material;

    void Clear() { points.clear(); }

    struct Point {
        Vec3 position;
        float age;
    };
    const std::vector<Point>& GetPoints() const { return points; }

    void Enabled() override;
    void LateUpdate(float deltaTime) override;
    void Disabled() override;

private:
    std::vector<Point> points;
    BOOST_DESCRIBE_CLASS(Trail, (), (lifetime, width, endWidth, color, endColor, material), (), ())
};

} // namespace Engine
