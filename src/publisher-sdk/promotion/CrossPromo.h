#pragma once

#include "engine/ui/Canvas.h"
#include "publisher-sdk/promotion/VideoPlayer.h"

#include <cmath>

namespace Engine {
class Clickable;
}

/// The box in which promoted applications are shown. It is hidden until `Show`.
class CrossPromo final : public Engine::Component {
public:
    Engine::Ref<Engine::Label> text; // the application's name
    Engine::Ref<NuviKitInternal::VideoPlayer> videoPlayer;
    Engine::Ref<Engine::Clickable> button; // left out: that of its object

    /// Nothing is seen where there is nothing to promote.
    void Show();
    void Hide();

    void Created() override;
    void Enabled() override;
    void Disabled() override { errors.End(); }

private:
    Engine::Subscription errors;
    BOOST_DESCRIBE_CLASS(CrossPromo, (), (text, videoPlayer, button), (), ())
};

/// Sees to it that a promotion box is large enough on every screen.
class PromoBoxResizer final : public Engine::Component {
public:
    static constexpr float MinLogicalSize = 140, BaselineWidth = 320;

    bool autoResizeOnAdd = true; // to the least size, as soon as it is there
    bool increase = true;        // only if that makes it larger
    bool overrideReferenceResolution = false;
    Engine::Vec2 overrideRes{1440, 2960};

    // What came of the last check
    Engine::Vec2 refRes{0}; // the size that its screen is laid out for
    std::string refSource;  // where that comes from
    float minPx = 0;        // the least length of a side
    std::string status;
    bool wasResized = false;

    void Created() override;
    void Recalculate();

private:
    float NeededSize() const { return std::ceil(minPx - 0.25f); }

    BOOST_DESCRIBE_CLASS(PromoBoxResizer, (),
                         (autoResizeOnAdd, increase, overrideReferenceResolution, overrideRes), (), ())
};
