/*
 * Plays a loop of 20 seconds in which a saw crosses a row of blades that drop as it passes and
 * grow back. Positions and heights follow from time alone, and LateUpdate reports the pixels that
 * the strip covers.
 */
#include "publisher-sdk/native/Banner.h"

#include "engine/render/Graphics.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/World.h"
#include "foundation/device/TabletCanvasScaler.h"

#include <cmath>

COMPONENT(NuviKitInternal::Banner)

namespace NuviKitInternal {

using namespace Engine;

void Banner::Created() {
    QorCommon::TabletCanvasScaler::Process(*GetObject().Get<Canvas>());
    blades.push_back(blade.Get());
    LateUpdate(0);
}

void Banner::Disabled() { GetWorld().graphics.CoverBelow(0); }

void Banner::PlantRow(float width) {
    constexpr float Distance = 76;
    const Vec2 first = blade->Get<RectTransform>()->GetAnchoredPosition();
    // With the first blade at 0 and a width of 200, blades stand at 0, 76, 152 and 228. A wider
    // strip later adds to the row.
    while (first.x + Distance * float(blades.size() - 1) < width) {
        SceneObject& next = GetWorld().Instantiate(*blade, blade->GetParent());
        next.Get<RectTransform>()->SetAnchoredPosition(first + Vec2(Distance * float(blades.size()), 0));
        blades.push_back(&next);
    }
}

void Banner::Update(float deltaTime) {
    constexpr float Round = 20, Start = 11, Roll = 5, Regrowth = 3; // seconds
    time = std::fmod(time + deltaTime, Round);
    const float width = strip->GetSize().x, margin = saw->GetSize().x;
    PlantRow(width);
    // The saw's path turned round: when it reaches x. With width 400 and margin 100, x = 200 is
    // reached at 13.5.
    const auto getTime = [&](float x) { return Start + Roll * (x + margin) / (width + 2 * margin); };
    const float x = Lerp(-margin, width + margin, Clamp01((time - Start) / Roll));
    saw->SetAnchoredPosition({x, saw->GetAnchoredPosition().y});
    saw->GetTransform().SetLocalRotation(AngleAxis(-360 * x / (Pi * margin), Forward));
    for (SceneObject* grown : blades) {
        const float sinceCut = time - getTime(grown->Get<RectTransform>()->GetAnchoredPosition().x);
        // A cut blade stays down for 0.45 seconds and is whole after 3.45, so one cut at 16 is
        // ready before the round ends.
        const float height = sinceCut < 0 ? 1 : Clamp01(sinceCut / Regrowth - 0.15f);
        grown->transform.SetLocalScale({1, Evaluate(Ease::OutQuad, height), 1});
    }
}

void Banner::LateUpdate(float) {
    const float pixels = strip->GetSize().y * GetObject().Get<Canvas>()->GetScaleFactor();
    GetWorld().graphics.CoverBelow(pixels);
}

} // namespace NuviKitInternal
