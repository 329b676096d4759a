/*
 * Plays through the general sequence without a level scene, using the same savings and generator
 * classes as real play. `ChooseLevel` picks what comes under the current number, and `Win` moves
 * on. Both work on the player's stored record, so whoever wants it kept must hold the key first,
 * as `SkipToLevel` does.
 */
#include "app/flow/SequenceForecast.h"

#include "engine/core/Random.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

namespace Game {

namespace {
constexpr char SavingKey[] = "sequence_saving_general";
}

SequenceForecast::SequenceForecast(GeneratorConfig config, std::uint64_t seed)
    : savings(SavingKey, LevelSequenceType::General), generator(savings, std::move(config)), seed(seed) {}

SequenceLevel SequenceForecast::ChooseLevel() {
    // Seed 3 at level 5 gives 3 * 2^32 + 5. Only the lower 32 bits of the seed survive the shift.
    // The object must live until the choice is made.
    const OwnDraws draws(seed << 32 | std::uint64_t(GetLevelNumber()));
    return Game::ChooseLevel(generator, GetLevelNumber());
}

void SequenceForecast::Win() {
    generator.ResetRandomSavings(GetLevelNumber());
    savings.SetCurrentLevelNumber(GetLevelNumber() + 1);
}

void SkipToLevel(int number, const GeneratorConfig& config, std::uint64_t seed) {
    SavedValues& player = CustomPlayerPrefs::GetStore();
    const auto keys = {SavingKey, RandomLevelDataCreator::SAVE_DATA_KEY};
    for (const char* key : keys) player.Hold(key);
    // Within the authored levels the number alone is changed; the rest of the record stays.
    if (number <= int(config.levelSequence.size()))
        return SequenceSavings(SavingKey, LevelSequenceType::General).SetCurrentLevelNumber(number);
    // Deleted before the forecast is made, because its savings read the record in their
    // constructor.
    for (const char* key : keys) player.Delete(key);
    SequenceForecast forecast(config, seed);
    while (forecast.GetLevelNumber() < number) {
        forecast.ChooseLevel();
        forecast.Win();
    }
    // The loop ends before the target has been chosen. For 53 it wins up to 52, and this call
    // settles 53 itself.
    forecast.ChooseLevel();
}

} // namespace Game
