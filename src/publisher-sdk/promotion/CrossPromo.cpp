#include "publisher-sdk/promotion/CrossPromo.h"

#include "engine/scene/ComponentType.h"
#include "publisher-sdk/sdk/NuviKit.h"

#include <cmath>

COMPONENT(CrossPromo)
COMPONENT(PromoBoxResizer)

void CrossPromo::Created() {
    if (!button) button = GetObject().Get<Engine::Clickable>();
    GetObject().SetActive(false);
}

void CrossPromo::Enabled() {
    if (videoPlayer)
        errors = videoPlayer->errorReceived.Subscribe([](const std::string& message) {
            if (NuviKit::Instance()) NuviKit::Instance()->crossPromo.HandleVideoError(message);
        });
}

void CrossPromo::Show() {
    NuviKitInternal::CrossPromoService& service = NuviKit::Instance()->crossPromo;
    service.Show(&GetObject(), button.Get(), videoPlayer.Get());
    if (text) text->text = service.GetShownTitle();
}

void CrossPromo::Hide() { NuviKit::Instance()->crossPromo.Hide(); }

void PromoBoxResizer::Recalculate() {
    const auto* rect = GetObject().Get<Engine::RectTransform>();
    if (!rect) {
        status = "RectTransform not found";
        return;
    }
    const auto text = [](float number) { return std::to_string(int(number)); };
    const auto* canvas = GetObject().GetAbove<Engine::Canvas>();
    const Engine::Vec2 reference = overrideReferenceResolution ? overrideRes
                                   : canvas                    ? canvas->referenceSize
                                                               : Engine::Vec2(1440, 2960);
    const char* source = overrideReferenceResolution ? "override"
                         : canvas                    ? "Canvas"
                                                     : "fallback (1440×2960)";
    const float needed = std::ceil(reference.x * MinLogicalSize / BaselineWidth - 0.25f);
    const Engine::Vec2 size = glm::floor(rect->GetSize() + 0.25f);
    status = "Ref " + text(reference.x) + "×" + text(reference.y) + " (" + source + ") | need ≥ " +
             text(needed) + " px | current " + text(size.x) + "×" + text(size.y) + " px | " +
             (std::min(size.x, size.y) < needed ? "TOO SMALL" : "OK");
}
