/*
 * Splits a reward among items and flies them to a target, with several flights possible at once.
 * StartValueAnimation sets up a Flight and creates its first item; Update adds the rest in
 * intervals and speeds up a flight that was tapped. Fly launches an item, and the arrival of the
 * last one leads to End after a delay. The delayed calls hold references to their Flight, so it
 * must stay in the list until it is over and its items are gone.
 */
#include "ui/flights/FlyValueUiController.h"

#include "engine/run/Input.h"
#include "engine/ui/UiInput.h"

#include <algorithm>

COMPONENT(QorCommon::FlyValueUiController)

namespace QorCommon {

void FlyValueUiController::StartValueAnimation(Vec3 startCoinPosition, Vec3 endCoinPosition, int reward,
                                               CoinAnimationCallbacks callbacks,
                                               ValueFlightSettings settings) {
    const FlyAnimationInfo info = settings.flyAnimationInfo.value_or(flyAnimationInfo);
    // Never more items than the reward has units, so a reward of 3 with 10 coins configured makes
    // 3 items of 1 each. With nothing to fly, the end is reported at once and the input isn't
    // blocked.
    const int count = std::min(info.animationsCoinsCount, reward);
    if (count <= 0) {
        if (callbacks.animationEnded) callbacks.animationEnded();
        return;
    }
    if (const SceneObject* frame = settings.frame.Get()) {
        startCoinPosition = frame->transform.ToLocal(startCoinPosition);
        endCoinPosition = frame->transform.ToLocal(endCoinPosition);
    }
    // A std::list keeps its elements in place when others are added or removed, which the
    // references captured below rely on.
    Flight& flight = flights.emplace_back(Flight{std::move(settings), info, std::move(callbacks),
                                                 startCoinPosition, endCoinPosition, reward, count});
    if (flight.settings.isNeedDisableInput) flight.inputBlock = GetWorld().uiInput.blocks.Block();
    CreateItems(flight);
}

void FlyValueUiController::Update(float deltaTime) {
    // Being over isn't enough: items still on their way call back into their flight.
    flights.remove_if([](const Flight& flight) { return flight.isOver && CountLeft(flight) == 0; });
    for (Flight& flight : flights) {
        // Once set, this stays set, so one tap hurries the flight to its end, including items not
        // yet created.
        if (flight.settings.canSpeedUpOnTouch && GetWorld().input.WentDown()) flight.isHurried = true;
        flight.wait -= deltaTime;
        if (flight.isHurried || flight.wait <= 0) CreateItems(flight);
        if (flight.isHurried) Hurry(flight);
    }
}

int FlyValueUiController::CountLeft(const Flight& flight) {
    return int(std::ranges::count_if(flight.items, [](const auto& item) { return bool(item); }));
}

void FlyValueUiController::CreateItems(Flight& flight) {
    // Usually makes one item and returns to wait for the next. A hurried flight, or one without a
    // delay between coins, gets its remaining items in one go.
    while (int(flight.items.size()) < flight.count) {
        const int index = int(flight.items.size());
        const ValueItem& item = CreateItem(flight);
        GetWorld()
            .tweens.Call(flight.info.delayForStartFly, [this, &flight, index] { Fly(flight, index); })
            .SetUnscaled()
            .Link(item.GetObject());
        flight.wait = flight.info.delayBetweenCoins;
        if (!flight.isHurried && flight.wait > 0) return;
    }
}

/// The last one carries what the division leaves.
ValueItem& FlyValueUiController::CreateItem(Flight& flight) {
    const TemplateAsset& prefab = flight.settings.valueItem ? flight.settings.valueItem : animationCoinPrefab;
    ValueItem& item = *GetWorld().Instantiate(prefab->GetRoot(), &GetObject()).Get<ValueItem>();
    flight.items.emplace_back(item);
    // A reward of 10 in 3 items gives 3, 3 and 4, so the values add up to the reward exactly.
    const int share = flight.reward / flight.count;
    const bool isLast = int(flight.items.size()) == flight.count;
    const int value = isLast ? flight.reward - share * (flight.count - 1) : share;
    item.Initialize(flight.start, flight.info, value, flight.settings.frame.Get());
    if (flight.callbacks.onInitialized) flight.callbacks.onInitialized(value, item);
    return item;
}

void FlyValueUiController::Hurry(Flight& flight) {
    for (int index = 0; index < int(flight.items.size()); ++index)
        if (const auto& item = flight.items[std::size_t(index)]) {
            // Launches the item without waiting for delayForStartFly. As this runs in each update
            // of a hurried flight, StartAnimation can be called more than once for the same item.
            Fly(flight, index);
            item->SpeedUp(flyAnimationInfo.coinsFlySpeedMultiply);
        }
}

void FlyValueUiController::Fly(Flight& flight, int index) {
    flight.items[std::size_t(index)]->StartAnimation(
        flight.end, flight.callbacks.onStartFly, [this, &flight, index](int value) {
            if (flight.callbacks.onEndFly) flight.callbacks.onEndFly(value);
            // The item created last decides the end, whether or not earlier ones have arrived.
            if (index < flight.count - 1) return;
            GetWorld()
                .tweens.Call(flight.info.delayAfterAnimation, [this, &flight] { End(flight); })
                .SetUnscaled()
                .Link(GetObject());
        });
}

/// The others may still be on their way: they go on, and tell so.
void FlyValueUiController::End(Flight& flight) {
    flight.isOver = true;
    flight.inputBlock.Lift();
    // The input is released before the callback runs. Taking the callback out of the flight first
    // means that it can't be called twice.
    if (const auto ended = std::exchange(flight.callbacks.animationEnded, nullptr)) ended();
}

} // namespace QorCommon
