/*
 * Finds the level for a number and, if it isn't in its authored place, the variant it is played
 * in. The generator picks the level first; its key then decides whether the stored variant still
 * applies or a new one is drawn and stored. There is a single stored record, so a new draw
 * replaces the previous one.
 */
#include "app/flow/RandomLevelDataCreator.h"

#include "foundation/extensions/ListExtensions.h"
#include "foundation/prefs/SavedObjects.h"

namespace Game {

RandomLevelData RandomLevelDataCreator::GetRandomLevelData(const GeneratorLevelData& level,
                                                           int levelNumber) const {
    const RandomLevelRemoteInfo& info = level.randomLevelRemoteInfo;
    std::vector<RandomLevelType> candidates = info.availableRandomTypes;

    const Data saved = CustomPlayerPrefs::GetObjectValue<Data>(SAVE_DATA_KEY);
    const RandomLevelType savedType = saved.randomLevelData.randomLevelType;
    // The stored variant is reused only for the same level, and only while its type is still among
    // the allowed ones. `None` passes without being listed, since the code below may have chosen
    // it by itself.
    if (saved.randomLevelData.isRandomLevel && saved.levelKey == level.levelKey.key &&
        (savedType == RandomLevelType::None || std::ranges::count(candidates, savedType)))
        return saved.randomLevelData;

    // A repeated level within the authored numbers gets the default variant, and nothing is stored
    // for it.
    if (randomLevelsCount < 1 || levelNumber <= pregeneratedLevelsCount) return {};

    // Once all levels were drawn, they may also come unchanged.
    const bool isFirstPass = levelNumber - pregeneratedLevelsCount <= randomLevelsCount;
    // With 100 authored and 40 random levels, 101 to 140 are the first pass; from 141 on `None`
    // joins the candidates, once at most.
    if (!isFirstPass && !std::ranges::count(candidates, RandomLevelType::None))
        candidates.push_back(RandomLevelType::None);

    RandomLevelData variant{.isRandomLevel = true,
                            .randomLevelType = RandomValue(candidates),
                            .overrideTimer = info.overrideTimer};
    // A rotation needs an angle to choose from; without one the type falls back to `None` before
    // it is stored.
    if (variant.randomLevelType == RandomLevelType::RotateByY) {
        if (info.availableRotateYAngles.empty()) variant.randomLevelType = RandomLevelType::None;
        variant.yRotateAngle = RandomValue(info.availableRotateYAngles);
    }
    CustomPlayerPrefs::SetObjectValue(SAVE_DATA_KEY,
                                      Data{.levelKey = level.levelKey.key, .randomLevelData = variant});
    return variant;
}

SequenceLevel ChooseLevel(Generator& generator, int levelNumber) {
    bool isRandomLevel = false;
    SequenceLevel level{generator.GetLevelDataByNumber(levelNumber, isRandomLevel), {}};
    // Built after the generator was asked, because that call sets `isRandomLevel`.
    const RandomLevelDataCreator variants(generator.PregeneratedLevelsCount(),
                                          generator.AllAvailableRandomsLevelsCount());
    if (isRandomLevel) level.variant = variants.GetRandomLevelData(level.entry, levelNumber);
    return level;
}

} // namespace Game
