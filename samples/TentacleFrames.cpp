/*
 * Lays out seven motions of a tentacle in two columns and plays them side by side from one shared
 * moment. Created builds a set per name: a tube mesh, a dot per knot and a caption. Update then
 * moves the moment by clock or finger, writes the knots of that moment into the tubes, and puts
 * dots and captions where the knots and the camera say. The mesh updater runs last, so it works on
 * the knots of the same frame.
 */
#include "samples/TentacleFrames.h"

#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "samples/Island.h"

#include <cmath>

using namespace Engine;
using namespace Game::HandTentacles;

static constexpr float Size = 0.7f;

void TentacleFrames::Created() {
    SceneObject& labels = GetObject().AddChild("Names");
    labels.Add<Canvas>().receivesTouches = false;
    const char* const names[] = {"idle_calm",      "idle_lively", "reach_forward", "reach_right",
                                 "reach_backward", "reach_left",  "catch"};
    for (int i = 0; const char* name : names) {
        // Even numbers go left, odd ones right, and two share a row: the fourth name, i = 3, lands
        // at x 2.6 and z 7.4 - 4.4 = 3.
        Add(name, {i % 2 ? 2.6f : -2.6f, 0, 7.4f - 4.4f * float(i / 2)}, labels);
        ++i;
    }
}

void TentacleFrames::Add(const std::string& name, Vec3 place, SceneObject& labels) {
    const Asset<Animations::SplineFrames> authored = "samples/tentacle/frames/" + name;
    const Animations::SplineFrames frames =
        authored->Turned(1, name == "catch" ? -90 : 0); // seen from its side
    Set& set = sets.emplace_back(Set{{frames, {}, {}}, {}, {}, {}, AddText(labels, name, 34), place});
    set.name->GetRectTransform().SetAnchors(Vec2(0), Vec2(0));
    set.name->GetRectTransform().SetSizeDelta({400, 50});
    set.tube.knots = frames.frames.front();
    set.tube.tube = {.radius = 0.16f, .sides = 10, .isCapped = true};
    set.tube.segmentsPerUnit = 32;
    // The updater is handed the tube inside the set, so the sets must not move. A deque that grows
    // at its end leaves its elements where they are; a vector would not.
    updater.AddInfo(set.tube);
    auto& tube =
        GetObject().AddChild(name).Add<MeshRenderer>(set.tube.mesh, std::vector<Asset<Material>>{"tentacle"});
    // The height is dropped, so that the tube is centred and its side direction found on the
    // ground plane alone.
    const Vec3 way = (set.tube.knots.back() - set.tube.knots.front()) * Vec3(1, 0, 1);
    set.tube.left = glm::cross(Normalized(way), Up);
    // The middle of a motion stands in its place.
    tube.GetTransform().SetLocal(place - 0.5f * Size * way, NoRotation, Vec3(Size));
    set.tubeObject = tube.GetObject();
    for (std::size_t i = 0; i < set.tube.knots.size(); ++i) {
        set.dots.emplace_back(AddModel(GetWorld(), "coconut", place, 0.22f));
        set.dots.back()->SetParent(&GetObject());
    }
}

void TentacleFrames::Update(float deltaTime) {
    constexpr float Duration = 3;
    World& world = GetWorld();
    // Wraps round instead of stopping: 0.9 plus 0.6 seconds of 3 gives 1.1, which becomes 0.1.
    moment = std::fmod(moment + deltaTime / Duration, 1.0f);
    finger.Read(world.input);
    // The finger overrules the clock, and when it lifts, the motion goes on from there. A touch at
    // a quarter of the width shows moment 0.25.
    if (finger.place) moment = Clamp01(finger.place->x / world.graphics.screenSize.x);
    for (Set& set : sets) {
        set.frames.UpdatePositionsByAnimation(set.tube.knots, 0, set.frames.KnobsCount(), moment);
        // Knots are in the space of the tube, which is scaled and shifted, hence the way through
        // ToWorld. The 0.7 sets the dots beside the tube instead of inside it.
        for (std::size_t i = 0; i < set.dots.size(); ++i)
            set.dots[i]->transform.SetPosition(set.tubeObject->transform.ToWorld(set.tube.knots[i]) +
                                               Vec3(0.7f, 0, 0));
        const Vec3 below = Camera::Main(world)->WorldToScreen(set.place - Vec3(0, 0, 1.9f));
        set.name->GetTransform().SetPosition({Vec2(below), 0});
    }
    updater.Run();
}
