/*
 * Drives one advertisement from a clock that only grows: Show picks the kind and wires the
 * buttons, then Update works out the bar, countdown, reward and closing from the time so far. Each
 * way out leads through Close, which hands hasReward to the caller.
 */
#include "publisher-sdk/native/Advertisement.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/World.h"
#include "foundation/device/TabletCanvasScaler.h"

#include <cmath>

COMPONENT(NuviKitInternal::Advertisement)

namespace NuviKitInternal {

using namespace Engine;

static constexpr float SecondsUntilCross = 3, InterstitialSeconds = 8, RewardedSeconds = 10, SecondsOfJoy = 3;

void Advertisement::Created() { QorCommon::TabletCanvasScaler::Process(*GetObject().GetBelow<Canvas>()); }

void Advertisement::Show(NativeScreens::AdKind newKind, int number, NativeScreens::AdClosed onClosed) {
    kind = newKind;
    closed = std::move(onClosed);
    // Wraps around: with 3 guests, number 4 shows guests[1]. An empty list skips the loop, and so
    // the division by its size.
    for (std::size_t i = 0; i < guests.size(); ++i)
        guests[i]->SetActive(i == std::size_t(number) % guests.size());
    if (IsRewarded()) text->key = "ad_reward_text";
    closeButton->OnClick
        .Subscribe([this] {
            if (cross->IsActiveSelf()) Close();
        })
        .Detach();
    continueButton->OnClick.Subscribe([this] { Close(); }).Detach();
    Update(0);
}

void Advertisement::Update(float deltaTime) {
    time += deltaTime;
    MoveStage(deltaTime);
    const float length = IsRewarded() ? RewardedSeconds : InterstitialSeconds;
    bar->fill = time / length;
    // At 0.5 seconds an interstitial has 2.5 to wait and shows 3. A rewarded one has its cross at
    // once, but closing early brings no reward.
    const float wait = IsRewarded() ? 0 : SecondsUntilCross - time;
    secondsLeft->text = std::to_string(int(std::ceil(wait)));
    if (wait <= 0 && !cross->IsActiveSelf()) {
        secondsLeft->GetObject().SetActive(false);
        LetIn(*cross);
    }
    if (time >= length && IsRewarded() && !hasReward) GiveReward();
    // An interstitial closes itself after 8 seconds, a rewarded one after 10 + 3 = 13.
    if (time >= length + (IsRewarded() ? SecondsOfJoy : 0)) Close();
}

void Advertisement::MoveStage(float deltaTime) {
    constexpr float Swing = 25, SecondsForSwing = 9, SawTurn = 300; // degrees
    stage->transform.SetLocalRotation(FromEuler({0, Swing * std::sin(time * 2 * Pi / SecondsForSwing), 0}));
    saw->transform.SetLocalRotation(saw->transform.GetLocalRotation() * AngleAxis(SawTurn * deltaTime, Up));
}

void Advertisement::GiveReward() {
    hasReward = true;
    text->key = "ad_reward_done";
    LetIn(*tick);
    LetIn(continueButton->GetObject());
    confetti->PlayEffect(false);
}

void Advertisement::LetIn(SceneObject& object) {
    object.SetActive(true);
    const auto grow = [&object](float scale) { object.transform.SetLocalScale(Vec3(scale)); };
    grow(0);
    GetWorld().tweens.To(0.0f, 1.0f, 0.35f, grow).SetEase(Ease::OutBack).Link(object);
}

void Advertisement::Close() {
    // Emptied before the call, so later frames or a second press find nothing to call.
    if (const auto close = std::exchange(closed, nullptr)) close(hasReward);
}

} // namespace NuviKitInternal
