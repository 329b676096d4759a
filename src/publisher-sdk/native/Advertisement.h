#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "foundation/effects/EffectHandler.h"
#include "publisher-sdk/native/NativeScreens.h"
#include "publisher-sdk/native/NativeText.h"

namespace NuviKitInternal {

/// An advertisement, in a world of its own: toys on a little stage, and what a phone shows over it.
class Advertisement final : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> stage, saw;
    std::vector<Engine::Ref<Engine::SceneObject>> guests; // who stand on the stage in turn

    Engine::Ref<Engine::Clickable> closeButton, continueButton;
    Engine::Ref<Engine::Label> secondsLeft; // until the cross takes its place
    Engine::Ref<Engine::SceneObject> cross, tick;
    Engine::Ref<QorCommon::EffectHandler> confetti;
    Engine::Ref<NativeText> text;
    Engine::Ref<Engine::Image> bar;

    /// Each number brings the next guests.
    void Show(NativeScreens::AdKind newKind, int number, NativeScreens::AdClosed onClosed);

    void Created() override;
    void Update(float deltaTime) override;

private:
    bool IsRewarded() const { return kind == NativeScreens::AdKind::Rewarded; }
    void MoveStage(float deltaTime);
    void GiveReward();
    /// Comes in with a little bounce.
    void LetIn(Engine::SceneObject& object);
    void Close();

    NativeScreens::AdKind kind = NativeScreens::AdKind::Interstitial;
    NativeScreens::AdClosed closed;
    float time = 0;
    bool hasReward = false;
    BOOST_DESCRIBE_CLASS(Advertisement, (),
                         (stage, saw, guests, closeButton, continueButton, secondsLeft, cross, tick, confetti,
                          text, bar),
                         (), ())
};

} // namespace NuviKitInternal
