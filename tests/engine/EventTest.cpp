/*
 * Checks events, object references and blocks where lifetimes get difficult: handlers that end
 * subscriptions, raise again or destroy the event that is calling them. Most tests collect letters
 * or sums, so that order and number of calls show in one comparison. Subscriptions are held in
 * variables for as long as they should last.
 */
#include "engine/core/Event.h"

#include "engine/core/Object.h"
#include "engine/core/Token.h"

#include <gtest/gtest.h>

#include <memory>
#include <string>

using namespace Engine;

namespace {

TEST(Event, RunsInOrderOverASnapshot) {
    Event<> event;
    std::string ran;
    // Declared before the handlers, because the first one refers to both. They are still empty
    // when it is subscribed.
    Subscription late, second;
    auto first = event.Subscribe([&] {
        ran += 'a';
        second.End();                                           // removed meanwhile: skipped
        if (!late) late = event.Subscribe([&] { ran += 'd'; }); // added meanwhile: waits
    });
    second = event.Subscribe([&] { ran += 'b'; });
    auto third = event.Subscribe([&] { ran += 'c'; });
    event.Raise();
    EXPECT_EQ(ran, "ac");
    event.Raise();
    // The second round adds a, c and d: b stays ended, and d has joined at the end.
    EXPECT_EQ(ran, "acacd");
}

TEST(Event, SenderMayDieWhileItRaises) {
    auto event = std::make_unique<Event<int>>();
    int sum = 0;
    auto a = event->Subscribe([&](int v) {
        sum += v;
        event.reset();
    });
    auto b = event->Subscribe([&](int v) { sum += 10 * v; });
    event->Raise(1);
    // The event is gone after the first handler, so the second must not run; otherwise the sum
    // would be 11.
    EXPECT_EQ(sum, 1);
}

TEST(Event, LastSubscriptionMayEndWithItsHandler) {
    auto event = std::make_unique<Event<>>();
    auto own = std::make_shared<Subscription>();
    const std::weak_ptr<Subscription> watched = own;
    *own = event->Subscribe([&event, own] { event.reset(); });
    // Now only the handler owns its subscription. Destroying the event destroys the handler, and
    // with it the subscription, in the middle of the call.
    own.reset();
    event->Raise();
    EXPECT_TRUE(watched.expired());
}

TEST(Event, HandlerMayEndItselfAndRaiseAgain) {
    Event<int> event;
    int calls = 0;
    Subscription self;
    self = event.Subscribe([&](int depth) {
        ++calls;
        // Raises before it ends itself, so the inner rounds still find it: depths 0 to 3 make four
        // calls. End is then called four times, and repeating it does no harm.
        if (depth < 3) event.Raise(depth + 1);
        self.End();
    });
    event.Raise(0);
    EXPECT_EQ(calls, 4);
    EXPECT_EQ(event.Count(), 0);
}

TEST(Ref, ReadsAsMissingOnceTheObjectIsGone) {
    struct Contract {
        virtual ~Contract() = default;
    };
    struct Thing : Object, Contract {};
    auto thing = std::make_unique<Thing>();
    Ref<Thing> ref = thing.get();
    // Contract knows nothing of Object, so the reference has to learn from the Thing whether it is
    // still alive.
    Ref<Contract> contract = thing.get();
    EXPECT_EQ(contract.Get(), thing.get());
    thing->Forget();
    // Both references are empty from Forget on, though the memory is only freed below.
    EXPECT_FALSE(ref);
    EXPECT_FALSE(contract);
    thing.reset();
    Thing reused; // takes the freed slot
    EXPECT_FALSE(ref);
}

TEST(Blocks, LiftWithTheirLastToken) {
    Blocks blocks;
    std::string heard;
    auto subscription = blocks.OnChanged.Subscribe([&](bool blocked) { heard += blocked ? 'B' : 'f'; });
    Token a = blocks.Block();
    {
        Token b = blocks.Block();
        // The other token still holds, so nothing changes and nothing is told. The end of the
        // scope lifts that one too, and only then is the f heard.
        a.Lift();
        EXPECT_TRUE(blocks.IsBlocked());
    }
    EXPECT_EQ(heard, "Bf");
}

} // namespace
