#include "dormant/modules/EventBus.h"
#include "dormant/modules/Module.h"
#include "dormant/service/Actions.h"

#include <gtest/gtest.h>

#include <string>

using namespace Core;

namespace {

struct Wallet {
    std::string log;
};
struct Saving : ModelController<Wallet> {
    char name;
    Saving(Wallet& wallet, char name) : ModelController(wallet), name(name) {}
    void Dispose() override { model.log += name; }
};
struct Buying : ModelController<Wallet> {
    using ModelController::ModelController;
    void Dispose() override { model.log += 'b'; }
};
struct Shop : ModelModule<Wallet> {
    explicit Shop(Wallet& wallet) : ModelModule(wallet) {
        AddController(std::make_unique<Buying>(wallet));
        AddController(std::make_unique<Saving>(wallet, '1'));
        AddController(std::make_unique<Saving>(wallet, '2'));
    }
};

TEST(Module, FindsAndDisposesItsControllersInOrder) {
    Wallet wallet;
    Shop shop(wallet);
    // Several controllers may share a type. The lookup passes over Buying and returns the first
    // Saving that was added.
    EXPECT_EQ(shop.GetController<Saving>()->name, '1');
    struct Giving : ModelController<Wallet> {};
    // A type that was never added gives null instead of an error.
    EXPECT_EQ(shop.GetController<Giving>(), nullptr);
    shop.Dispose();
    // Controllers are disposed in the order they were added, not in reverse.
    EXPECT_EQ(wallet.log, "b12");
}

struct GameEvent {
    virtual ~GameEvent() = default;
};
struct CoinsChanged : GameEvent {
    int coins = 0;
};

TEST(EventBus, ReachesThoseWhoAskedForExactlyThatType) {
    EventBus<GameEvent> bus;
    std::string heard;
    auto first =
        bus.Subscribe<CoinsChanged>([&](const CoinsChanged& event) { heard += std::to_string(event.coins); });
    auto second = bus.Subscribe<CoinsChanged>([&](const CoinsChanged&) { heard += 'b'; });
    auto any = bus.Subscribe<GameEvent>([&](const GameEvent&) { heard += '?'; });
    CoinsChanged event;
    event.coins = 7;
    bus.Invoke(event);
    first.End();
    bus.Invoke(event);
    bus.Invoke<GameEvent>(event);
    // The first event gives "7b", and the second "b" because one listener has ended. The third is
    // passed as its base type and adds nothing: neither the listener for GameEvent nor the one for
    // CoinsChanged hears it.
    EXPECT_EQ(heard, "7bb");
}

TEST(InvokedAction, TellsWhichOneItWas) {
    InvokedAction action;
    const IAction<>* heard = nullptr;
    // The listener receives the action itself, so one handler can serve several actions and tell
    // them apart by address.
    const Subscription listening = action.OnAction.Subscribe([&](IAction<>& which) { heard = &which; });
    action.Invoke();
    EXPECT_EQ(heard, &action);
}

} // namespace
