/*
 * Runs a small game in which five tentacles idle around a pool, follow a held finger and carry
 * what they touch back to the octopus. In each Update the finger is read first, which may change
 * the arms' states, and then the arms are moved by state. LateUpdate runs the mesh updater that
 * the tentacles share. An arm goes from Idle to Reaching when a finger lands, and to Catching when
 * it lifts with a toy held, or straight back to Idle without one. Pages swaps this scene for the
 * page of motions by destroying one page object and building the next.
 */
#include "dormant/tentacles/HandTentacleBehaviour.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Shapes.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "foundation/effects/EffectGenerationInfo.h"
#include "foundation/sound/SoundManager.h"
#include "samples/Island.h"
#include "samples/TentacleFrames.h"

#include <array>

using namespace QorCommon;
using namespace Game::HandTentacles;

namespace {

constexpr float PoolRadius = 2.1f;
constexpr float Reach = 6; // from where a tentacle begins

/// Something in the grass that an octopus may like.
struct Toy {
    Ref<SceneObject> object;
    // The scale it was made with; Move shrinks the toy from this while it is pulled in.
    float size = 1;
    bool isHeld = false;
};

/// Waves its arms, reaches for the finger with the two nearest ones, and eats what they touch.
class Octopus final : public Component {
public:
    void Created() override {
        const Asset<Settings> settings = "samples/tentacle/tentacle";
        SceneObject& model = AddModel(GetWorld(), "octopus", {0, -0.35f, 0}, 1.15f);
        // The model is made in the world, so it is parented here to belong to the page that Pages
        // destroys. DropToy does the same with the toys.
        model.SetParent(&GetObject());
        head = model;
        for (int i = 0; i < int(arms.size()); ++i) AddArm(arms[std::size_t(i)], i, *settings);
        for (const char* toy : {"apple", "beach_ball", "mushroom"}) DropToy(toy);
    }
    void Update(float deltaTime) override {
        ReadFinger();
        // Covers a share of the remaining way per frame, about 1/15 at 60 frames a second. The
        // clamp keeps a frame longer than a quarter second from overshooting.
        liveliness += ((aim ? 1.0f : 0.0f) - liveliness) * Clamp01(4 * deltaTime);
        for (Arm& arm : arms) Move(arm, deltaTime);
    }
    // AddArm gave this one updater to all five tentacles, so a single run after Update has moved
    // them is enough.
    void LateUpdate(float) override { updater.Run(); }

private:
    enum class State { Idle, Reaching, Catching };
    struct Arm {
        Ref<SceneObject> start; // turned away from the head
        Ref<HandTentacleBehaviour> tentacle;
        State state = State::Idle;
        int number = 0;
        Toy* toy = nullptr; // what it holds
    };

    void AddArm(Arm& arm, int number, const Settings& settings) {
        // Five arms at 0, 72, 144, 216 and 288 degrees leave the widest gap towards the camera,
        // around 180, between the third and fourth.
        const float yaw = 72 * float(number); // the face stays free
        const Vec3 place = AngleAxis(yaw, Up) * Vec3(0, -0.25f, 0.85f);
        SceneObject& start = GetObject().AddChild("Start");
        start.transform.SetLocal(place, AngleAxis(yaw, Up), Vec3(1));
        SceneObject& object = GetObject().AddChild("Tentacle");
        object.transform.SetLocalPosition(place);
        object.Add<MeshRenderer>().materials = {"tentacle"};
        arm = {start, object.Add<HandTentacleBehaviour>(), State::Idle, number};
        arm.tentacle->Initialize(settings, updater);
        // Rest prepares the controller for idling before the first idle update, which poses the
        // arm at once, with no time passed.
        Rest(arm);
        arm.tentacle->UpdateToIdleAnimation(start.transform, 0, 0, true);
    }
    void Rest(Arm& arm) {
        arm.state = State::Idle;
        // The arm's number and a fifth per arm go along, so the arms can be told apart in their
        // idle motion.
        arm.tentacle->Controller().PrepareToIdle(0, arm.number, 1.0f / float(arms.size()));
    }

    /// Falls into the grass, away from the others.
    void DropToy(const std::string& model) {
        Vec3 place{0};
        const auto isTaken = [&](const Toy& toy) {
            // Height is dropped from the comparison, because a toy that is still falling already
            // claims its place on the ground. Empty slots claim nothing.
            return toy.object &&
                   glm::distance(toy.object->transform.GetPosition() * Vec3(1, 0, 1), place) < 2;
        };
        // Draws places until one fits: between 3.6 and 5.6 from the middle, at most 4.2 to either
        // side and 2 or more from the other toys. The outer limit keeps toys on the mown grass and
        // within Reach of the nearest arm.
        do {
            const float turn = random.Float(0, 360), away = random.Float(PoolRadius + 1.5f, 5.6f);
            place = AngleAxis(turn, Up) * Vec3(0, 0, away);
        } while (std::abs(place.x) > 4.2f || std::ranges::any_of(toys, isTaken));
        const float size = model == "apple" ? 1.7f : 1.0f;
        SceneObject& object = AddModel(GetWorld(), model.c_str(), place + Vec3(0, 9, 0), size);
        object.SetParent(&GetObject());
        GetWorld()
            .tweens
            .To(9.0f, 0.05f, 0.9f,
                [&object, place](float height) { object.transform.SetPosition(place + Vec3(0, height, 0)); })
            .SetEase(Ease::OutBounce)
            .Link(object);
        // There must be an empty slot, as the result is used unchecked. Three toys share three
        // slots, and Swallow empties one before it schedules the next drop.
        const auto free = std::ranges::find_if(toys, [](const Toy& toy) { return !toy.object; });
        *free = {object, size};
    }

    void ReadFinger() {
        finger.Read(GetWorld().input);
        // Taken before aim changes, so that landing and lifting can be told from holding.
        // ChooseArms runs once per touch and needs aim to be set already; LetGo runs once when the
        // finger is gone.
        const bool wasReaching = aim.has_value();
        if (finger.place) aim = FindGround(*finger.place);
        if (finger.place && !wasReaching) ChooseArms();
        if (finger.place || !wasReaching) return;
        aim.reset();
        LetGo();
    }
    // Follows the ray through the pixel down to a height of 0.2, using two points on it at depths
    // 1 and 2. If near.y is 20 and far.y is 19, the factor is 19.8, so the result lies 19.8 such
    // steps from near. The camera has to look downwards, or the ray would not get there.
    Vec3 FindGround(Vec2 pixel) {
        const Camera& camera = *Camera::Main(GetWorld());
        const Vec2 place = pixel / GetWorld().graphics.screenSize;
        const Vec3 near = camera.ViewportToWorld({place, 1}), far = camera.ViewportToWorld({place, 2});
        return near + (far - near) * ((near.y - 0.2f) / (near.y - far.y));
    }

    /// The two that have the shortest way.
    void ChooseArms() {
        std::vector<Arm*> nearest;
        // Arms that are still pulling in a toy are passed over, so fewer than two may answer, or
        // none.
        for (Arm& arm : arms)
            if (arm.state == State::Idle) nearest.push_back(&arm);
        std::ranges::sort(nearest, {}, [&](const Arm* arm) {
            return glm::distance(*aim, arm->start->transform.GetPosition());
        });
        if (nearest.size() > 2) nearest.resize(2);
        for (std::size_t i = 0; i < nearest.size(); ++i) {
            nearest[i]->state = State::Reaching;
            nearest[i]->tentacle->Controller().PrepareCatchAnimation();
            // Different factors keep the two arms from moving alike towards the same point.
            nearest[i]->tentacle->Controller().SetCatchAnimationOffsetFactor(i == 0 ? 0.25f : 0.75f);
        }
    }
    void LetGo() {
        for (Arm& arm : arms) {
            // Idle arms have nothing to end, and arms already catching must finish with their toy.
            if (arm.state != State::Reaching) continue;
            arm.tentacle->Controller().StopSuctionAnimation();
            if (!arm.toy) {
                Rest(arm);
                continue;
            }
            arm.state = State::Catching;
            // Starts from where the tip is now, so the arm pulls back without a jump.
            arm.tentacle->StartFinalCatchAnimation(arm.start->transform, arm.tentacle->TipPosition());
        }
    }

    void Move(Arm& arm, float deltaTime) {
        const Transform& start = arm.start->transform;
        HandTentacleBehaviour& tentacle = *arm.tentacle;
        tentacle.Controller().UpdateSuctionAnimation(deltaTime);
        if (arm.state == State::Idle) return tentacle.UpdateToIdleAnimation(start, deltaTime, liveliness);
        if (arm.state == State::Reaching) {
            // Here aim has a value: arms are Reaching just between ChooseArms and LetGo, and
            // ReadFinger ran earlier in this Update.
            const Vec3 way = *aim - start.GetPosition();
            const float length = glm::length(way);
            tentacle.UpdateCatchPositions(
                start, start.GetPosition() + way * (std::min(length, Reach) / std::max(length, 0.01f)),
                deltaTime);
            TouchToys(arm);
            return;
        }
        // What remains is Catching, which LetGo sets for arms with a toy, so arm.toy is not null
        // below.
        const float done = tentacle.UpdateFinalCatchAnimation(start, deltaTime);
        arm.toy->object->transform.SetPosition(tentacle.TipPosition());
        // The square makes the toy shrink late: halfway it still has 0.825 of its size, at the end
        // 0.3.
        arm.toy->object->transform.SetLocalScale(Vec3(arm.toy->size * (1 - 0.7f * done * done)));
        if (done >= 1) Swallow(arm);
    }
    void TouchToys(Arm& arm) {
        // One toy per arm, and isHeld keeps the second arm from taking the same one. The toy is
        // merely marked here; it starts to move once the arm is Catching.
        if (arm.toy) return;
        for (Toy& toy : toys) {
            if (!toy.object || toy.isHeld) continue;
            const Vec3 middle = toy.object->transform.GetPosition() + Vec3(0, 0.3f, 0);
            if (glm::distance(middle, arm.tentacle->TipPosition()) > 0.75f) continue;
            toy.isHeld = true;
            arm.toy = &toy;
            arm.tentacle->Controller().StartSuctionAnimation();
            return;
        }
    }
    void Swallow(Arm& arm) {
        EffectGenerationInfo splash;
        splash.effect = "effects/splash";
        splash.isFromPool = true;
        splash.CreateAndPlayEffect(arm.toy->object->transform.GetPosition(), {}, &GetObject());
        PlaySound("splash");
        // Position and name have to be read before Destroy. The name is handed to DropToy as the
        // model to drop again.
        const std::string eaten = arm.toy->object->name;
        // Clears the arm's pointer and resets the slot it pointed to, which also drops isHeld and
        // makes the slot free for DropToy.
        arm.toy->object->Destroy();
        *std::exchange(arm.toy, nullptr) = {};
        Rest(arm);
        GetWorld()
            .tweens
            .To(0.0f, 1.0f, 0.5f,
                [this](float t) {
                    // A wobble that fades out: at t = 0.25 squash is 0.165, so the head is wider
                    // and flatter, at 0.75 it is -0.055, and at 1 it is 0, which restores the
                    // model's scale of 1.15.
                    const float squash = 0.22f * std::sin(t * 2 * Pi) * (1 - t);
                    head->transform.SetLocalScale(1.15f * Vec3(1 + squash, 1 - squash, 1 + squash));
                })
            .Link(*head);
        GetWorld().tweens.Call(0.7f, [this, eaten] { DropToy(eaten); }).Link(GetObject());
    }

    TentaclesMeshUpdater updater;
    std::array<Arm, 5> arms;
    std::array<Toy, 3> toys;
    Ref<SceneObject> head;
    Random random{3};
    FirstFinger finger;
    std::optional<Vec3> aim; // on the ground below it
    float liveliness = 0;
};

void AddPool(SceneObject& page) {
    std::vector<Vec2> shore;
    for (int i = 0; i < 48; ++i) {
        const float turn = 2 * Pi * float(i) / 48;
        shore.push_back(PoolRadius * Vec2(std::cos(turn), std::sin(turn)));
    }
    const std::vector<Ring> rings{{-PoolRadius, 0.06f, {}, 3}, {-0.3f, 0.06f, {}, 0.3f}, {0, 0.06f, {}, 0}};
    page.AddChild("Water")
        .Add<MeshRenderer>(std::make_shared<Mesh>(MakeBands(shore, rings)),
                           std::vector<Asset<Material>>{"water"})
        .castsShadow = false;
    Random random(2);
    constexpr int Rocks = 17;
    for (int i = 0; i < Rocks; ++i) {
        const float size = random.Float(0.5f, 0.8f), turn = random.Float(0, 360);
        // Seventeen rocks, about 21 degrees apart, hide the edge of the water. At a radius of 2.2
        // their middles are some 0.81 from each other.
        const Vec3 place = AngleAxis(360 * float(i) / Rocks, Up) * Vec3(0, -0.1f, PoolRadius + 0.1f);
        AddModel(*page.GetWorld(), "rock", place, size, turn).SetParent(&page);
    }
}

/// Turns from the octopus to its motions, and back.
class Pages final : public Component {
public:
    void Created() override {
        ShowWhole(GetObject().Add<Canvas>());
        AddButton(GetObject(), "Motions", {540, -1840}, [this] { Open(!isMotions); });
        Open(false);
    }

private:
    void Open(bool motions) {
        isMotions = motions;
        if (page) page->Destroy();
        page = GetWorld().Create("Page");
        auto& lawn = page->Add<Lawn>();
        // The lawn keeps this function after Open returns, so motions is captured by value. With
        // the octopus, the mown patch has a wavy edge between 6.3 and 6.9 from the middle.
        lawn.shape = [motions](Vec2 place, const Quat&, Instance& tuft) {
            if (motions || glm::length(place) < 6.6f + 0.3f * std::sin(place.x * 2)) tuft.bend.y = 0; // mown
        };
        if (motions) {
            page->Add<TentacleFrames>();
            return;
        }
        // Reaches 0.45 beyond the water, past the middles of the rocks at 2.2.
        lawn.taken = {{0, 0, PoolRadius + 0.45f}};
        AddPool(*page);
        page->Add<Octopus>();
    }

    Ref<SceneObject> page;
    bool isMotions = false;
};

} // namespace

SAMPLE(tentacle, "an octopus that reaches for the finger, and eats what it touches") {
    Island().Make(world);
    auto& camera = world.Create("Camera").Add<Camera>();
    camera.fieldOfView = 36;
    // From 21 up and 16 back the slope to the middle of the pool is about 53 degrees, so the
    // camera looks straight at it. Moving it means changing the angle too.
    camera.GetTransform().SetPose({0, 21, -16}, FromEuler({53, 0, 0}));
    world.Create("Pages").Add<Pages>();
}
