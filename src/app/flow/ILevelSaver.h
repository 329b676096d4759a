#pragma once

#include <vector>

namespace Game {

/// What is remembered of a level until another one is played.
class ILevelSaver {
public:
    virtual ~ILevelSaver() = default;
    /// The places, in the order of creation, of the bombs that killed the player: they stay away.
    virtual const std::vector<int>& DisableKillingUnitIndices() const = 0;
    virtual void AddDisableKillingUnitIndices(int index) = 0;
};

} // namespace Game
