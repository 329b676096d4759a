#pragma once

#include "app/flow/RandomLevelDataCreator.h"
#include "app/flow/SequenceSavings.h"

namespace Game {

/// Goes through the levels as if each were won at once. What is drawn depends on the seed and the number
/// alone, so that a seed always brings the same levels.
class SequenceForecast final {
public:
    /// Begins where the player stands, and takes him along.
    SequenceForecast(GeneratorConfig config, std::uint64_t seed);

    int GetLevelNumber() const { return savings.GetCurrentLevelNumber(); }
    SequenceLevel ChooseLevel();
    void Win();

private:
    SequenceSavings savings;
    Generator generator;
    const std::uint64_t seed;
};

/// Puts the player before a level. Beyond the authored sequence it is the one that comes when all levels from
/// the first on were won. In the file his own place stays until the saved values are released.
void SkipToLevel(int number, const GeneratorConfig& config, std::uint64_t seed);

} // namespace Game
