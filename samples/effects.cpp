/*
 * Shows twelve effects in a grid, each replayed by a timer of its own, and a ring on the ground
 * that runs through a cycle of four seconds. The sample gives each Repeater an effect and a first
 * delay, so that they don't all start together.
 */
#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/scene/World.h"
#include "foundation/effects/EffectGenerationInfo.h"
#include "samples/Island.h"
#include "screens/hud/RadiusArea.h"

#include <cmath>

using namespace QorCommon;

namespace {

/// Plays an effect again and again in its place.
class Repeater final : public Component {
public:
    TemplateAsset effect;
    float wait = 0;

    void Update(float deltaTime) override {
        wait -= deltaTime;
        if (wait > 0) return;
        // Set anew rather than added to, so a long frame gives one effect and not several to catch
        // up.
        wait = 2.4f;
        EffectGenerationInfo info;
        info.effect = effect;
        info.isFromPool = true;
        info.CreateAndPlayEffect(GetTransform().GetPosition(), {}, &GetObject());
    }
};

/// A ring on the ground that grows, goes and comes back.
class ShownArea final : public Component {
public:
    void Created() override {
        area = GetWorld()
                   .Instantiate(TemplateAsset("effects/radius_area")->GetRoot(), &GetObject())
                   .Get<View::RadiusArea>();
        area->Show();
    }
    void Update(float deltaTime) override {
        // Keeps the old time beside the new one, so that the steps below can tell which border
        // this frame has crossed.
        const float before = std::exchange(seconds, std::fmod(seconds + deltaTime, 4.0f));
        // Grows from 1 to 3 in two seconds, then holds that size until the cycle starts again.
        area->SetRadius(1 + std::min(seconds, 2.0f));
        if (before < 3 && seconds >= 3) area->Hide();
        // Time runs backwards only at the wrap: 3.9 plus 0.2 becomes 0.1.
        if (seconds < before) area->Show();
    }

private:
    Ref<View::RadiusArea> area;
    float seconds = 0;
};

} // namespace

SAMPLE(effects, "leaves, chips, sparks, smoke, drops and confetti") {
    const char* effects[] = {"leaves",  "petals",       "wood_chips", "stone_chips", "cut_grass", "dust",
                             "sparkle", "coin_glitter", "explosion",  "splash",      "confetti",  "smoke"};
    Island{{9, 11}}.Make(world);
    for (int i = 0; i < 12; ++i) {
        SceneObject& place = world.Create(effects[i]);
        // Three to a row: i = 7 stands in the middle column at x 0 and in the third row at z -3.5.
        place.transform.SetPosition({-3.6f + 3.6f * float(i % 3), 0, 5.5f - 4.5f * float(i / 3)});
        auto& repeater = place.Add<Repeater>();
        repeater.effect = std::string("effects/") + effects[i];
        // 5 and 12 share no factor, so the twelve delays all differ: 0, 1, 2, 0.6 and so on. They
        // split the 2.4 seconds of a round into even steps of 0.2.
        repeater.wait = 0.2f * float(i * 5 % 12); // something is always in the air
    }
    world.Create("Area").Add<ShownArea>();
    auto& camera = world.Create("Camera").Add<Camera>();
    camera.fieldOfView = 40;
    camera.GetTransform().SetPose({0, 21, -19}, FromEuler({48, 0, 0}));
}
