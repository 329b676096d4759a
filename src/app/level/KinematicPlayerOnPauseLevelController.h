#pragma once

#include "app/level/Level.h"

namespace Game {

/// While the level rests nothing pushes the player.
class KinematicPlayerOnPauseLevelController final : public ILevelController {
public:
    void Initialize(Level& level) override {
        player = level.GetPlayerUnit();
        player->rigidbody.SetKinematic(level.IsStopped());
    }
    void Stop() override { player->rigidbody.SetKinematic(true); }
    void Resume() override { player->rigidbody.SetKinematic(false); }

private:
    Unit* player = nullptr;
};

} // namespace Game
