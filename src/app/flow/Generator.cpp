/*
 * Finds the level for a level number: the authored one while the sequence lasts, then an inserted
 * or a random one. Random levels come from packs, one for each difficulty, which are drawn empty
 * before a level repeats. The current choice is kept in saveData and returned again until
 * ResetRandomSavings clears it, so asking twice gives the same level. Changes to saveData are
 * saved along the way, so that used levels and the current choice outlast a restart.
 */
#include "app/flow/Generator.h"

#include "engine/core/Log.h"
#include "foundation/extensions/ListExtensions.h"

#include <boost/describe/enum_to_string.hpp>
#include <numeric>

namespace Game {

namespace {
// Gives null for a place outside the list. Saved indexes rely on this: -1 stands for no choice,
// and a changed configuration may have made a list shorter.
template <class T> const T* At(const std::vector<T>& list, int index) {
    return index >= 0 && std::size_t(index) < list.size() ? &list[std::size_t(index)] : nullptr;
}

/// The places in a list that are not among the used ones.
template <class T> std::vector<int> FindUnused(const std::vector<T>& list, const std::vector<int>& used) {
    std::vector<int> left(list.size());
    std::iota(left.begin(), left.end(), 0);
    std::erase_if(left, [&](int index) { return std::ranges::count(used, index) > 0; });
    return left;
}
} // namespace

Generator::Generator(IGeneratorSavings& savings, GeneratorConfig given)
    : savings(savings), config(std::move(given)), saveData(savings.Load()) {
    // The savings hold just the flag, not the added levels. They must be appended again at each
    // start, or saved insertion indexes would point past the end of the list.
    if (saveData.isAllInsertLevelsCompletedOnce) AddBonusLevelsToInsertions();
    for (int i = 0; i < PregeneratedLevelsCount(); ++i)
        if (At(config.levelSequence, i)->difficulty == DifficultyType::Bonus)
            lastPregeneratedBonusLevelNumber = i + 1;
    CreatePacks();
}

void Generator::CreatePacks() {
    for (const GeneratorLevelData& level : config.levelSequence) {
        if (level.difficulty == DifficultyType::None || level.randomLevelRemoteInfo.isDisabledInRandom)
            continue;
        if (!FindPack(level.difficulty)) randomLevelPacks.push_back({level.difficulty, {}, {}});
        // Looked up again, because the push_back above may have moved the packs in memory.
        FindPack(level.difficulty)->levels.push_back(level);
    }
    for (RandomLevelPack& pack : randomLevelPacks) {
        pack.Refill();
        RemoveUsed(pack);
    }
}

/// The configuration may have changed since the used places were noted.
void Generator::RemoveUsed(RandomLevelPack& pack) {
    const UsedLevels* used = saveData.GetUsedLevels(pack.difficulty);
    if (!used) return;
    pack.left = FindUnused(pack.levels, used->usedIndexes);
    // The second test catches used places that no longer exist. With three levels and 0, 1 and 7
    // noted as used, place 2 is still left, yet three uses for three levels count as a finished
    // pass.
    if (!pack.left.empty() && used->usedIndexes.size() != pack.levels.size()) return;

    Log::Info("All levels are used for " +
              std::string(boost::describe::enum_to_string(pack.difficulty, "an unknown")) +
              " difficulty. Clearing...");
    pack.Refill();
    saveData.RemoveUsedLevels(pack.difficulty);
    savings.Save(saveData);
}

void Generator::RandomLevelPack::Refill() { left = FindUnused(levels, {}); }

void Generator::AddBonusLevelsToInsertions() {
    // The bonus levels go behind the existing entries, so indexes that are already saved keep
    // their meaning.
    std::ranges::copy_if(config.levelSequence, std::back_inserter(config.insertionRandomLevels.levelDatas),
                         [](const auto& level) { return level.difficulty == DifficultyType::Bonus; });
}

Generator::RandomLevelPack* Generator::FindPack(DifficultyType difficulty) {
    const auto found = std::ranges::find(randomLevelPacks, difficulty, &RandomLevelPack::difficulty);
    return found == randomLevelPacks.end() ? nullptr : &*found;
}

// Counts whole packs, including levels already used. A difficulty that stands twice in the
// rotation counts once, since the loop goes over the packs.
int Generator::AllAvailableRandomsLevelsCount() const {
    int count = 0;
    for (const RandomLevelPack& pack : randomLevelPacks)
        if (std::ranges::count(config.randomLevelsDifficulties, pack.difficulty))
            count += int(pack.levels.size());
    return count;
}

GeneratorLevelData Generator::GetLevelDataByNumber(int levelNumber, bool& isRandomLevel) {
    const GeneratorLevelData* authored = At(config.levelSequence, levelNumber - 1);
    isRandomLevel = !authored;
    if (authored) return *authored;
    if (const GeneratorLevelData* random = GetCurrentRandomLevel(levelNumber)) return *random;
    if (config.levelSequence.empty()) return {};
    // The last resort when no random level can be had: the authored sequence starts over. With 10
    // levels, number 13 gives 12 % 10 = 2, the third level.
    return config.levelSequence[std::size_t(std::max(levelNumber - 1, 0)) % config.levelSequence.size()];
}

// A choice already made comes first, so this draws just when neither saved index leads to a level.
// An insertion that is due goes before the rotation of difficulties.
const GeneratorLevelData* Generator::GetCurrentRandomLevel(int levelNumber) {
    if (config.randomLevelsDifficulties.empty()) return nullptr;
    if (const auto* level = At(InsertRandomLevels(), saveData.currentInsertRandomLevelIndex)) return level;
    if (const RandomLevelPack* pack = FindPack(saveData.currentRandomLevelDifficulty))
        if (const auto* level = At(pack->levels, saveData.currentRandomLevelIndex)) return level;
    if (const auto* level = TryInsertLevel(levelNumber)) return level;
    return GetNextRandomLevel();
}

const GeneratorLevelData* Generator::TryInsertLevel(int levelNumber) {
    const int interval = config.insertionRandomLevels.everyLevelAfterLastBonus;
    const int base =
        lastPregeneratedBonusLevelNumber > 0 ? lastPregeneratedBonusLevelNumber : PregeneratedLevelsCount();
    // Insertions come at whole intervals from the last bonus level, or from the end of the
    // authored levels if there is none. With a base of 20 and an interval of 5, they are due at
    // 25, 30 and so on.
    if (InsertRandomLevels().empty() || interval <= 0 || (levelNumber - base) % interval) return nullptr;

    std::vector<int>& used = saveData.usedInsertRandomLevelsIndices;
    std::vector<int> left = FindUnused(InsertRandomLevels(), used);
    // All insertions were used, so a new pass begins. After the first pass the bonus levels join
    // the list, once; the free places are therefore found again only after that. The list isn't
    // empty here, so there is something to draw.
    if (left.empty()) {
        used.clear();
        if (!std::exchange(saveData.isAllInsertLevelsCompletedOnce, true)) AddBonusLevelsToInsertions();
        left = FindUnused(InsertRandomLevels(), used);
    }
    saveData.currentInsertRandomLevelIndex = RandomValue(left);
    used.push_back(saveData.currentInsertRandomLevelIndex);
    savings.Save(saveData);
    return At(InsertRandomLevels(), saveData.currentInsertRandomLevelIndex);
}

/// A difficulty of which there is no level is skipped.
const GeneratorLevelData* Generator::GetNextRandomLevel() {
    const std::vector<DifficultyType>& rotation = config.randomLevelsDifficulties;
    const std::size_t start = std::size_t(std::max(saveData.nextSequenceDifficultyIndex, 0));
    for (std::size_t i = 0; i < rotation.size(); ++i) {
        // Wraps around, which also brings a saved place beyond a shortened rotation back into
        // range. With three difficulties, a start of 1 and no pack for place 1, place 2 is taken
        // and 0 is noted as next.
        const std::size_t place = (start + i) % rotation.size();
        RandomLevelPack* pack = FindPack(rotation[place]);
        if (!pack) continue;
        saveData.nextSequenceDifficultyIndex = int((place + 1) % rotation.size());
        const GeneratorLevelData& level = Draw(*pack);
        savings.Save(saveData);
        return &level;
    }
    return nullptr;
}

// Takes a level out of the pack and notes it as the current choice. The pack must have something
// left; the refill below sees to that for the next draw. Saving is up to the caller.
const GeneratorLevelData& Generator::Draw(RandomLevelPack& pack) {
    const int previous = saveData.GetPreviousLevelIndex(pack.difficulty);
    // Right after a refill the last entry of one pass must not be the first of the next.
    const bool canExclude = pack.left.size() > 1;
    const int drawn = RandomValue(pack.left, [&](int index) { return !canExclude || index != previous; });

    saveData.currentRandomLevelDifficulty = pack.difficulty;
    saveData.currentRandomLevelIndex = drawn;
    saveData.SetPreviousLevelIndex(pack.difficulty, drawn);
    std::erase(pack.left, drawn);
    // The last level of a pass is not noted as used, since the refill makes all places free again.
    // SetPreviousLevelIndex has noted it, which keeps it from coming twice in a row if the pack
    // has others.
    if (pack.left.empty()) {
        pack.Refill();
        saveData.RemoveUsedLevels(pack.difficulty);
    } else
        saveData.AddUsedLevels(pack.difficulty, drawn);
    return *At(pack.levels, drawn);
}

// Drops the current choice, so that the next request draws a new level. The used levels and the
// place in the rotation stay. Authored levels make no random choice, so for their numbers there is
// nothing to do.
void Generator::ResetRandomSavings(int levelNumber) {
    if (levelNumber <= PregeneratedLevelsCount()) return;
    saveData.currentRandomLevelDifficulty = DifficultyType::None;
    saveData.currentRandomLevelIndex = -1;
    saveData.currentInsertRandomLevelIndex = -1;
    savings.Save(saveData);
}

} // namespace Game
