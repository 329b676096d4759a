/*
 * Checks how work gets from other threads to the main one. Posted work runs when the main thread
 * calls RunPosted, and whoever wants a result waits until then. End releases those who wait, with
 * a default value, and work that throws is reported as text to the handler given to the service.
 */
#include "publisher-sdk/sdk/NKThreadService.h"

#include <gmock/gmock.h>

#include <atomic>

using NuviKitInternal::NKThreadService;

namespace {

struct NKThreadServiceTest : testing::Test {
    std::vector<std::string> errors;
    NKThreadService service{[this](const std::string& error) { errors.push_back(error); }};
};

TEST_F(NKThreadServiceTest, DoesAllWorkOnTheMainThread) {
    constexpr int Threads = 8, Rounds = 50;
    int done = 0, answered = 0; // without a lock: only the main thread touches them
    std::atomic<int> right = 0, ended = 0;
    std::vector<std::thread> threads;
    for (int i = 0; i < Threads; ++i)
        threads.emplace_back([&] {
            for (int round = 0; round < Rounds; ++round) {
                // Nothing waits for this increment. The count is still complete after the loop, as
                // the work posted next by the same thread is waited for and must not overtake it.
                service.RunOnMainThread([&] { ++done; });
                // The work counts itself and returns its round, so a thread that got the answer
                // meant for another would show up in the sum.
                right += service.RunOnMainThreadWithResult<int>([&] { return ++answered, round; }) == round;
            }
            // Raised after the last call that waits, so the main thread goes on with RunPosted
            // until nobody needs it.
            ++ended;
        });
    while (ended < Threads) service.RunPosted();
    for (std::thread& thread : threads) thread.join();
    EXPECT_EQ(done, Threads * Rounds);
    EXPECT_EQ(answered, Threads * Rounds);
    EXPECT_EQ(right, Threads * Rounds);
}

TEST_F(NKThreadServiceTest, LetsNobodyWaitForEver) {
    std::vector<std::thread> threads;
    std::atomic<int> sum = 0;
    for (int i = 0; i < 8; ++i)
        threads.emplace_back([&] { sum += service.RunOnMainThreadWithResult<int>([] { return 1; }); });
    // Nobody calls RunPosted here. Whether a thread asks before or after End, it must come back
    // with 0, and a sum of 0 shows that no work ran.
    service.End();
    for (std::thread& thread : threads) thread.join();
    EXPECT_EQ(sum, 0);
}

TEST_F(NKThreadServiceTest, GivesTheDefaultWhereTheWorkFails) {
    // The return type is written out because a lambda that just throws would be deduced as void.
    const auto fail = []() -> std::string { throw std::runtime_error("no connection"); };
    EXPECT_EQ(service.RunOnMainThreadWithResult<std::string>(fail), "");
    service.RunOnMainThread([&] { fail(); });
    EXPECT_THAT(errors, testing::ElementsAre(
                            "[RunOnMainThreadWithResult] exception: no connection",
                            testing::StartsWith("[RunOnMainThread] error: no connection, stacktrace: ")));
}

} // namespace
