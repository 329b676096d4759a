#pragma once

#include "engine/ui/Canvas.h"
#include "publisher-sdk/promotion/VideoPlayer.h"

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

/// Tells whether a promotion box is large enough to be seen on every screen.
class PromoBoxResizer final : public Engine::Component {
public:
    static constexpr float MinLogicalSize = 140, BaselineWidth = 320;

    bool overrideReferenceResolution = false;
    Engine::Vec2 overrideRes{1440, 2960};

    std::string status;

    void Recalculate();

private:
    BOOST_DESCRIBE_CLASS(PromoBoxResizer, (), (overrideReferenceResolution, overrideRes), (), ())
};
