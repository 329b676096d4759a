#pragma once

#include "app/level/Level.h"

namespace Game {

/// Counts a level's time down, from the player's first touch on. A level whose time is 0 or less has no
/// limit.
class LevelTimerController final : public ILevelController, private IUpdate {
public:
    /// Once each time that the time runs out; more time may let it run again.
    Event<> OnTimeEnd;

    /// Seconds left; slightly below 0 when the last frame was longer than the rest.
    float CurrentTime() const { return currentTime; }
    /// As configured; added time doesn't change it.
    float FullTime() const { return fullTime; }
    bool IsTimeLimited() const { return fullTime > 0; }

    void AddTime(int addedSeconds);
    /// After the time has run out: there is always enough left to go on.
    void ReviveWithTime(int addedSeconds);
    /// The time stands still while any such token lives.
    Token Block() { return blocks.Block(); }

    void Initialize(Level& level) override;
    void Stop() override { levelStop = Block(); }
    void Resume() override { levelStop.Lift(); }
    void Dispose() override;

private:
    void CustomUpdate(float deltaTime) override;

    Level* level = nullptr;
    float currentTime = 0, fullTime = 0;
    Blocks blocks;
    Token levelStop;
    Subscription input;
};

} // namespace Game
