/*
 * Lets coins fly into a counter in two ways, across the canvas or through the world in front of a
 * circling camera. CoinRain builds the camera, two flight controllers, the counter and a button
 * for each way. Both ways end in the callbacks of Count, which add up one shared sum, so the
 * counter shows what has landed and not what was sent.
 */
#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "samples/Controls.h"
#include "samples/Island.h"
#include "ui/flights/FlyValueUiController.h"

using namespace QorCommon;

namespace {

/// Circles over the island, and lets coins fly into a counter: over the picture, or through the world.
class CoinRain final : public Component {
public:
    void Created() override {
        SceneObject& eye = GetWorld().Create("Camera");
        camera = eye.Add<Camera>();
        worldFlights = eye.Add<FlyValueUiController>();
        worldFlights->animationCoinPrefab = TemplateAsset("samples/flights/coin_in_world");
        uiFlights = GetObject().Add<FlyValueUiController>();
        for (FlyValueUiController* flights : {worldFlights.Get(), uiFlights.Get()}) {
            FlyAnimationInfo& info = flights->flyAnimationInfo;
            info.animationsCoinsCount = 10;
            info.delayBetweenCoins = 0.06f;
            info.moveToStartFlyPositionAnimationInfo = {0.3f, 0};
            info.moveAnimationInfo = {0.7f, 0};
            // Comes after the line above, which assigns the whole info and would wipe the curve.
            // The curve starts slowly: at half the time a coin has gone 0.3 of the way.
            info.moveAnimationInfo.curve = Curve::Smooth({{0, 0}, {0.5f, 0.3f}, {1, 1}});
        }
        // The same kind of bend in two measures: canvas units here, world units below, hence 200
        // against 2.
        uiFlights->flyAnimationInfo.minBezierOffset = {-200, -50, 0};
        uiFlights->flyAnimationInfo.maxBezierOffset = {-50, 50, 0};
        worldFlights->flyAnimationInfo.minBezierOffset = {-2, 0, 0};
        worldFlights->flyAnimationInfo.maxBezierOffset = {-1, 1, 0};

        SceneObject& box = AddBox(GetObject(), "panel_dark", {880, -110}, {260, 100}).GetObject();
        counter = AddText(box, "0", 64);
        AddButton(GetObject(), "Over the picture", {300, -1800}, [this] { FlyOverPicture(); });
        AddButton(GetObject(), "Through the world", {780, -1800}, [this] { FlyThroughWorld(); });
        // Puts the camera on its circle at angle 0 before anything is launched, without waiting
        // for a frame.
        Update(0);
        FlyOverPicture();
    }
    // Turning both the offset and the view by the same angle keeps the camera 34 away from the
    // origin and looking at it. At 12 degrees per second a round takes 30 seconds.
    void Update(float deltaTime) override {
        angle += 12 * deltaTime;
        const Quat turn = FromEuler({42, angle, 0});
        camera->GetTransform().SetPose(turn * Vec3(0, 0, -34), turn);
    }

private:
    // The callback holds this component by pointer, so the component has to outlive the flights it
    // has started.
    CoinAnimationCallbacks Count() {
        return {.onEndFly = [this](int value) { counter->text = std::to_string(coins += value); }};
    }
    void FlyOverPicture() {
        // Made once and shared by later calls. The shapes take turns: the plain coin first, then
        // the one of the ring.
        static const TemplateAsset shapes[]{TemplateAsset("samples/flights/coin"),
                                            TemplateAsset("samples/flights/coin_of_ring")};
        const Vec3 middle = GetTransform().GetPosition();
        uiFlights->StartValueAnimation(middle, counter->GetTransform().GetPosition(), 100, Count(),
                                       {.valueItem = shapes[shape++ % 2]});
    }
    void FlyThroughWorld() {
        // Both ends lie 16 in front of the camera, the second near the upper right corner, by the
        // counter. They are worked out once at the start, while the camera turns on; that is why
        // it goes along as the frame.
        worldFlights->StartValueAnimation(camera->ViewportToWorld({0.5f, 0.45f, 16}),
                                          camera->ViewportToWorld({0.82f, 0.94f, 16}), 100, Count(),
                                          {.frame = camera->GetObject()});
    }

    Ref<Camera> camera;
    Ref<FlyValueUiController> uiFlights, worldFlights;
    Ref<Label> counter;
    float angle = 0;
    int coins = 0, shape = 0;
};

} // namespace

SAMPLE(flights, "a reward flies into its counter; a tap hurries it") {
    Island().Make(world);
    world.Create("Lawn").Add<Lawn>();
    SceneObject& canvas = world.Create("Canvas");
    // The canvas goes on before CoinRain, which fills this object with its box, text and buttons.
    ShowWhole(canvas.Add<Canvas>());
    canvas.Add<CoinRain>();
}
