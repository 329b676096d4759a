/*
 * Two components for a promotion box. The first hides its object when created and hands itself,
 * its button and its player to the kit's cross promotion service, which decides whether the box
 * appears. The second measures the box against the width its root canvas is laid out for, and may
 * resize it once, on creation.
 */
#include "publisher-sdk/promotion/CrossPromo.h"

#include "engine/scene/ComponentType.h"
#include "publisher-sdk/sdk/NuviKit.h"

COMPONENT(CrossPromo)
COMPONENT(PromoBoxResizer)

void CrossPromo::Created() {
    if (!button) button = GetObject().Get<Engine::Clickable>();
    GetObject().SetActive(false);
}

// The subscription lasts from here to Disabled. The kit is looked up at each error, because it may
// be gone by then.
void CrossPromo::Enabled() {
    if (videoPlayer)
        errors = videoPlayer->errorReceived.Subscribe([](const std::string& message) {
            if (NuviKit::Instance()) NuviKit::Instance()->crossPromo.HandleVideoError(message);
        });
}

void CrossPromo::Show() {
    NuviKitInternal::CrossPromoService& service = NuviKit::Instance()->crossPromo;
    service.Show(&GetObject(), button.Get(), videoPlayer.Get());
    // The title is read after the service has moved on to its next line; before that it would be
    // the previous one.
    if (text) text->text = service.GetShownTitle();
}

void CrossPromo::Hide() { NuviKit::Instance()->crossPromo.Hide(); }

void PromoBoxResizer::Created() {
    // The first call sets minPx, on which NeededSize rests; the second, after the resizing, brings
    // the status up to date.
    Recalculate();
    auto* rect = GetObject().Get<Engine::RectTransform>();
    if (!rect || !autoResizeOnAdd) return;
    const Engine::Vec2 size = rect->GetSize(), least(NeededSize());
    // With 630 needed, a box of 800×500 becomes 800×630 if it may only grow, otherwise 630×630.
    const Engine::Vec2 newSize = increase ? glm::max(size, least) : least;
    if (newSize == size) return;
    rect->SetSize(newSize);
    wasResized = true;
    Recalculate();
}

void PromoBoxResizer::Recalculate() {
    const auto* rect = GetObject().Get<Engine::RectTransform>();
    if (!rect) {
        status = "RectTransform not found";
        return;
    }
    // Canvases may be nested; the climb ends at the root, whose reference size counts.
    const auto* canvas = GetObject().GetAbove<Engine::Canvas>();
    while (canvas && !canvas->IsRoot()) canvas = canvas->GetObject().GetParent()->GetAbove<Engine::Canvas>();
    refRes = overrideReferenceResolution ? overrideRes
             : canvas                    ? canvas->referenceSize
                                         : Engine::Vec2(1440, 2960);
    refSource = overrideReferenceResolution ? "override" : canvas ? "Canvas" : "fallback (1440×2960)";
    // A width of 1080 gives 1080 * 140 / 320 = 472.5, so NeededSize is 473.
    minPx = refRes.x * MinLogicalSize / BaselineWidth;

    const auto text = [](float number) { return std::to_string(int(number)); };
    // A quarter of a pixel is forgiven: a side of 472.8 counts as 473.
    const Engine::Vec2 size = glm::floor(rect->GetSize() + 0.25f);
    status = "Ref " + text(refRes.x) + "×" + text(refRes.y) + " (" + refSource + ") | need ≥ " +
             text(NeededSize()) + " px | current " + text(size.x) + "×" + text(size.y) + " px | " +
             (std::min(size.x, size.y) < NeededSize() ? "TOO SMALL" : "OK");
}
