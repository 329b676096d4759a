#pragma once

#include "app/flow/Generator.h"

#include <string>

namespace Game {

/// Chooses how a level is turned or mirrored when it comes again behind the authored sequence. The last
/// choice is stored, so that the same level stays as it was however often it is tried.
class RandomLevelDataCreator final {
public:
    static constexpr char SAVE_DATA_KEY[] = "saved_random_level_data";

    struct Data {
        std::string levelKey;
        RandomLevelData randomLevelData;
        BOOST_DESCRIBE_CLASS(Data, (), (levelKey, randomLevelData), (), ())
    };

    RandomLevelDataCreator(int pregeneratedLevelsCount, int randomLevelsCount)
        : pregeneratedLevelsCount(pregeneratedLevelsCount), randomLevelsCount(randomLevelsCount) {}

    RandomLevelData GetRandomLevelData(const GeneratorLevelData& generatorLevelData, int levelNumber) const;

private:
    int pregeneratedLevelsCount, randomLevelsCount;
};

/// What is played under a number.
struct SequenceLevel {
    GeneratorLevelData entry;
    RandomLevelData variant;
};
SequenceLevel ChooseLevel(Generator& generator, int levelNumber);

} // namespace Game
