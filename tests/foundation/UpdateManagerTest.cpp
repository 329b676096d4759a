/*
 * Checks in what order ManualUpdateManager runs its items and queued actions, and what a lock
 * holds back. Items append their names to a shared log, while the tests drive the frames by hand
 * and compare that log. Through its then hook an item can change the list while the manager is
 * going through it.
 */
#include "foundation/update/ManualUpdateManager.h"

#include <gtest/gtest.h>

#include <functional>
#include <iostream>
#include <string>

using namespace Core;

namespace {

/// Writes its name whenever it runs, then does what the test wants.
struct Item : IUpdate, ILateUpdate, IFixedUpdate {
    std::string& log;
    std::string name;
    bool isIndependent = false;
    std::function<void()> then = [] {};

    Item(std::string& log, std::string name) : log(log), name(std::move(name)) {}
    void Run() {
        log += name;
        then();
    }
    void CustomUpdate(float) override { Run(); }
    void CustomLateUpdate(float) override { Run(); }
    void CustomFixedUpdate(float) override { Run(); }
    bool IsIndependenceUpdate() const override { return isIndependent; }
};

struct UpdateManager : testing::Test {
    ManualUpdateManager manager;
    std::string log;
    Item a{log, "a"}, b{log, "b"}, c{log, "c"};

    void AddAll() {
        for (Item* item : {&a, &b, &c}) manager.AddToUpdate(*item);
    }
    std::string Step() {
        log.clear();
        manager.Update(0.02f, 0);
        return log;
    }
};

TEST_F(UpdateManager, RunsSixHundredFramesWithTwoLockers) {
    Item saw{log, " saw"}, menu{log, " menu"}, camera{log, " camera"}, body{log, " body"};
    menu.isIndependent = true;
    manager.AddToUpdate(saw);
    manager.AddToUpdate(menu);
    manager.AddToLateUpdate(camera);
    manager.AddToFixedUpdate(body);
    std::string events, story, last;
    auto changes = manager.OnLock().Subscribe([&](IUpdateManager& sender, bool isLocked) {
        events += &sender == &manager && isLocked ? 'L' : 'u';
    });

    Token window, levelEnd;
    for (int frame = 0; frame < 600; ++frame) {
        // The locks overlap from frame 200 to 300, and lifting window leaves levelEnd in force
        // until 400. Events come for the first lock and the last lift, hence "Lu".
        if (frame == 100) window = manager.LockUpdate();
        if (frame == 200) levelEnd = manager.LockUpdate();
        if (frame == 300) window.Lift();
        if (frame == 400) levelEnd.Lift();
        // Coming back puts saw at the end of the list, so from here menu runs before it.
        if (frame == 500) manager.RemoveFromUpdate(saw), manager.AddToUpdate(saw);
        log.clear();
        manager.FixedUpdate(0.02f);
        manager.Update(0.02f, frame);
        manager.LateUpdate(0.02f);
        if (log != last) story += "from frame " + std::to_string(frame) + ":" + log + "\n";
        last = log;
    }
    std::cout << story;
    EXPECT_EQ(story, "from frame 0: body saw menu camera\n"
                     "from frame 100: menu\n"
                     "from frame 400: body saw menu camera\n"
                     "from frame 500: body menu saw camera\n");
    EXPECT_EQ(events, "Lu");
}

TEST_F(UpdateManager, SkipsWhatLeftMeanwhileAndReachesWhatCame) {
    Item late{log, "d"};
    AddAll();
    // b leaves before its turn and is skipped, while d joins during the step and still runs in it:
    // "acd".
    a.then = [&] {
        manager.RemoveFromUpdate(a);
        manager.RemoveFromUpdate(b);
        manager.AddToUpdate(late);
    };
    EXPECT_EQ(Step(), "acd");
    EXPECT_EQ(Step(), "cd");
}

TEST_F(UpdateManager, RunsAnItemOnceThoughItLeavesAndComesBack) {
    AddAll();
    a.then = [&] { manager.RemoveFromUpdate(a), manager.AddToUpdate(a); };
    // After the first step the list reads c, a, b: a went behind c, then b behind a. Its new place
    // does not give a a second run in that step.
    c.then = [&] { manager.RemoveFromUpdate(b), manager.AddToUpdate(b); };
    EXPECT_EQ(Step(), "abc");
    EXPECT_EQ(Step(), "cab");
}

TEST_F(UpdateManager, RunsQueuedActionsAroundTheItemsEvenWhileLocked) {
    AddAll();
    const Token lock = manager.LockUpdate();
    manager.CallInEndOfUpdate([&] { log += "end"; });
    manager.CallInEndOfUpdate([&] { log += " of update"; });
    // Asked for at frame 10, this runs in the update of frame 11 and is gone by 12. The items stay
    // silent because of the lock.
    manager.CallInNextUpdate([&](float delta) { log += delta == 0.5f ? "next " : "?"; }, 10);
    manager.Update(0.5f, 10);
    manager.Update(0.5f, 11);
    manager.Update(0.5f, 12);
    EXPECT_EQ(log, "end of updatenext ");
}

TEST_F(UpdateManager, KeepsActionsWhoseFrameNeverCame) {
    manager.CallInNextUpdate([&](float) { log += "1"; }, 10);
    // Frame 11 is left out, so the first action waits. The update of frame 13 then runs both, in
    // the order they were queued.
    manager.Update(0, 12);
    EXPECT_EQ(log, "");
    manager.CallInNextUpdate([&](float) { log += "2"; }, 12);
    manager.Update(0, 13);
    EXPECT_EQ(log, "12");
}

} // namespace
