/*
 * Simulates particle systems and trails on the processor and lists them in the world's graphics
 * while they are enabled. Each Update first moves what already flies, then emits what time,
 * distance and bursts have made due. Fractions of a particle are carried over in `owed`, so that
 * rates hold at each frame length. A system that stops emitting passes through Emptying, where its
 * particles fly on, and becomes Stopped once none is left. A trail instead gathers its points in
 * LateUpdate and drops them by age.
 */
#include "engine/render/Particles.h"

#include "engine/core/Random.h"
#include "engine/render/Graphics.h"
#include "engine/scene/ComponentType.h"

#include <algorithm>
#include <cmath>

COMPONENT(Engine::ParticleSystem)
COMPONENT(Engine::Trail)

namespace Engine {

namespace {

constexpr float Gravity = -9.81f;

/// Apart from the shared source: how much is drawn must not change what happens.
Random& Draws() {
    // One source with a fixed seed serves all systems, so each system's draws shift those of the
    // others.
    static Random random(7);
    return random;
}

float Draw(const Range& range) { return Draws().Float(range.from, range.to); }

// Height and turn drawn evenly spread the directions evenly over the sphere, without crowding at
// the poles. A height of 0.6 leaves 0.8 across, which gives length 1. The maximum keeps rounding
// from handing a negative number to the root.
Vec3 DrawDirection() {
    const float turn = Draws().Float(0, 2 * Pi), height = Draws().Float(-1, 1);
    const float across = std::sqrt(std::max(0.0f, 1 - height * height));
    return {across * std::cos(turn), height, across * std::sin(turn)};
}

} // namespace

template <class Call> void ParticleSystem::ForAllBelow(Call call) {
    for (ParticleSystem* system : GetObject().GetAllBelow<ParticleSystem>()) call(*system);
}

// A paused system goes on with its old clock; a stopped or emptying one begins anew, while
// particles still in flight stay.
void ParticleSystem::Play() {
    ForAllBelow([](ParticleSystem& system) {
        if (system.state == State::Playing) return;
        if (system.state != State::Paused) system.Begin();
        system.state = State::Playing;
    });
}

void ParticleSystem::Begin() {
    elapsed = 0;
    owed = 0;
    roundsBegun = 0;
    // Otherwise the way from where it last played would count as moved and emit a heap of
    // particles by distance.
    lastPosition = GetTransform().GetPosition();
}

// A paused system becomes Emptying too, so its hanging particles fly on and die.
void ParticleSystem::StopEmitting() {
    ForAllBelow([](ParticleSystem& system) {
        if (system.state != State::Stopped) system.state = State::Emptying;
    });
}

void ParticleSystem::Stop() {
    ForAllBelow([](ParticleSystem& system) {
        system.state = State::Stopped;
        system.particles.clear();
    });
}

void ParticleSystem::Clear() {
    ForAllBelow([](ParticleSystem& system) { system.particles.clear(); });
}

void ParticleSystem::Pause() {
    ForAllBelow([](ParticleSystem& system) {
        if (system.state == State::Playing) system.state = State::Paused;
    });
}

// Leaving Stopped is what makes Update move these particles; it stops the system again when the
// last has gone. On a paused system they hang still until it plays. At low quality the count is
// halved: with nothing owed, 3 gives one particle and leaves half of one owed.
void ParticleSystem::Emit(int count) {
    if (state == State::Stopped) state = State::Emptying;
    EmitSome(float(count));
}

bool ParticleSystem::IsPlaying() const { return state == State::Playing; }
bool ParticleSystem::IsPaused() const { return state == State::Paused; }
bool ParticleSystem::IsAlive() const { return state != State::Stopped; }

void ParticleSystem::Enabled() {
    GetWorld().graphics.particles.push_back(this);
    if (!playsOnEnable || state == State::Playing) return;
    Begin();
    state = State::Playing;
}

void ParticleSystem::Disabled() {
    std::erase(GetWorld().graphics.particles, this);
    particles.clear();
    state = State::Stopped;
}

// Moving comes before emitting, so a new particle is first seen where it was born. The position is
// noted while emptying too.
void ParticleSystem::Update(float deltaTime) {
    if (state == State::Stopped || state == State::Paused) return;
    Move(deltaTime);
    const Vec3 position = GetTransform().GetPosition();
    const float moved = glm::distance(position, lastPosition);
    lastPosition = position;
    if (state == State::Playing) EmitDue(deltaTime, moved);
    if (state == State::Emptying && particles.empty()) state = State::Stopped;
}

// Catches a system that was started after its own Update had run: the first burst comes now. Zero
// time and distance keep anything from being counted twice.
void ParticleSystem::LateUpdate(float) {
    if (state == State::Playing && roundsBegun == 0) EmitDue(0, 0);
}

void ParticleSystem::EmitDue(float deltaTime, float moved) {
    elapsed += deltaTime;
    const float emitted = elapsed - startDelay;
    if (emitted < 0) return;
    // Rounds are counted from the clock, so a long frame makes up the bursts it skipped: with a
    // duration of 2, a loop at 5 seconds has begun 1 + 2 = 3 rounds. The minimum avoids division
    // by zero.
    const int rounds = isLooping ? 1 + int(emitted / std::max(duration, 0.01f)) : 1;
    for (; roundsBegun < rounds; ++roundsBegun) EmitSome(float(burst));
    EmitSome(emissionPerSecond * rateMultiplier * deltaTime +
             emissionPerDistance * distanceRateMultiplier * moved);
    if (!isLooping && emitted >= duration) state = State::Emptying;
}

// Ten a second at 60 frames a second adds about 0.17 a frame, so one particle comes about every
// sixth frame. The debt also falls when EmitOne finds the system full, so nothing is saved up for
// later.
void ParticleSystem::EmitSome(float count) {
    owed += GetWorld().graphics.quality == Quality::Low ? count / 2 : count;
    for (; owed >= 1; --owed) EmitOne();
}

void ParticleSystem::EmitOne() {
    if (int(particles.size()) >= maxParticles) return;
    Particle particle;
    Vec3 direction = Forward;
    switch (shape) {
    case Shape::Point: direction = DrawDirection(); break;
    case Shape::Sphere:
        direction = DrawDirection();
        // The cube root fills the ball evenly: a draw of 0.125 lands at half the radius, within
        // which lies an eighth of the volume.
        particle.position = direction * shapeRadius * std::cbrt(Draws().Float());
        break;
    case Shape::Circle: {
        const float turn = Draws().Float(0, 2 * Pi);
        direction = {std::cos(turn), std::sin(turn), 0};
        particle.position = direction * shapeRadius;
        break;
    }
    case Shape::Cone: {
        const Vec2 place = Draws().InsideDisc();
        // The same place sets both start and lean, so particles from the middle fly straight and
        // those at the rim lean most. At 45 degrees the tangent is 1, and a place of (1, 0) flies
        // along (0.71, 0, 0.71). The limit keeps the tangent from running away at 90.
        const float spread = std::tan(std::min(shapeAngle, 89.0f) * DegreesToRadians);
        direction = glm::normalize(Vec3(place * spread, 1));
        particle.position = Vec3(place * shapeRadius, 0);
        break;
    }
    case Shape::Box:
        for (int i = 0; i < 3; ++i) particle.position[i] = shapeBox[i] * Draws().Float(-0.5f, 0.5f);
        break;
    }
    particle.velocity = direction * Draw(speed);
    particle.lifetime = std::max(Draw(lifetime), 0.01f);
    particle.size = Draw(size);
    particle.turn = Draw(turn);
    particle.spin = Draw(spin);
    particle.color = Lerp(startColor, startColorTo, Draws().Float());
    // The object's transform is applied once, at birth; afterwards the particle no longer depends
    // on it. Otherwise position and velocity stay in the object's own space.
    if (isInWorldSpace) {
        const Transform& t = GetTransform();
        const Vec3 scale = scalesWithObject ? t.GetScale() : Vec3(1);
        particle.position = t.GetPosition() + t.GetRotation() * (particle.position * scale);
        particle.velocity = t.GetRotation() * (particle.velocity * scale);
        particle.size *= scale.x;
    }
    particles.push_back(particle);
}

void ParticleSystem::Move(float deltaTime) {
    const Vec3 push = force + Vec3(0, Gravity * gravity, 0);
    // The exponential makes drag independent of the frame rate: two half steps slow by the same
    // factor as one whole step.
    const float kept = std::exp(-drag * deltaTime);
    // The plane is given in world space, so only particles that live there can be compared with
    // it.
    const SceneObject* floor = isInWorldSpace ? collisionPlane.Get() : nullptr;
    for (Particle& particle : particles) {
        particle.age += deltaTime;
        particle.velocity = (particle.velocity + push * deltaTime) * kept;
        particle.position += particle.velocity * deltaTime;
        particle.turn += particle.spin * deltaTime;
        if (!floor) continue;
        const Vec3 up = floor->transform.GetUp();
        const float height = glm::dot(particle.position - floor->transform.GetPosition(), up);
        const float sinking = glm::dot(particle.velocity, up);
        if (height >= 0) continue;
        particle.position -= up * height;
        // Takes away the fall and adds its share back upwards: sinking at −2 with a bounce of 0.5
        // adds 3 and leaves +1. A particle that already rises is left alone, or it would be turned
        // back down.
        if (sinking < 0) particle.velocity -= up * sinking * (1 + bounce);
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

void Trail::Enabled() { GetWorld().graphics.trails.push_back(this); }

void Trail::Disabled() {
    std::erase(GetWorld().graphics.trails, this);
    points.clear();
}

void Trail::LateUpdate(float deltaTime) {
    for (Point& point : points) point.age += deltaTime;
    std::erase_if(points, [&](const Point& point) { return point.age >= lifetime; });
    // The last point is the object's own place; it stays behind as soon as it is far enough from the one
    // before.
    const Vec3 place = GetTransform().GetPosition();
    const std::size_t count = points.size();
    // Compared with the point before the last, since the last one moves along with the object.
    // Below two points there is none, and `count - 2` would wrap around.
    const bool isNear = count >= 2 && glm::distance(points[count - 2].position, place) < width / 4;
    if (isNear)
        points.back() = {place, 0};
    else
        points.push_back({place, 0});
}

} // namespace Engine
