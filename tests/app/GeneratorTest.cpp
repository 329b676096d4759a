/*
 * Drives the level generator through runs of level numbers and checks which keys it hands out.
 * Numbers up to the length of the sequence give the authored levels; higher ones are drawn at
 * random or repeat the sequence. A choice is saved on its first read and stays until
 * ResetRandomSavings is called for its number, so tests read a key first and reset afterwards.
 * Building a second generator on the same savings plays the part of a restart.
 */
#include "app/flow/Generator.h"

#include "engine/core/Random.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <memory>
#include <set>

using namespace Game;
using DifficultyType::Bonus, DifficultyType::Easy, DifficultyType::Medium, DifficultyType::Hard;

namespace {

// Keeps the saved state in memory, so a test can prepare it before a generator is built or hand it
// on to the next one. The count shows whether a read wrote anything.
struct Savings final : IGeneratorSavings {
    SaveData data;
    int saves = 0;

    SaveData Load() override { return data; }
    void Save(const SaveData& saveData) override {
        data = saveData;
        ++saves;
    }
};

GeneratorLevelData Level(const std::string& key, DifficultyType difficulty, bool isDisabled = false) {
    return {LevelKey{key}, difficulty, 60, false, {.isDisabledInRandom = isDisabled}};
}

/// Thirty levels, of which 25 is the last bonus level.
GeneratorConfig ThirtyLevels(int interval) {
    GeneratorConfig config;
    for (int i = 1; i <= 30; ++i) {
        // Level 30 is left out although it divides by 5. The last bonus level (25) and the end of
        // the sequence (30) thus differ, and a test can tell from which of them insertions are
        // counted.
        const bool isBonus = i % 5 == 0 && i < 30;
        config.levelSequence.push_back(Level("L" + std::to_string(i), isBonus ? Bonus : Easy, isBonus));
    }
    config.randomLevelsDifficulties = {Easy};
    config.insertionRandomLevels = {interval, {Level("I1", Bonus), Level("I2", Bonus)}};
    return config;
}

GeneratorConfig OneDifficulty(int count) {
    GeneratorConfig config;
    for (int i = 0; i < count; ++i)
        config.levelSequence.push_back(Level(std::string(1, char('P' + i)), Easy));
    config.randomLevelsDifficulties = {Easy};
    return config;
}

std::string KeyOf(Generator& generator, int number) {
    bool isRandom = false;
    return generator.GetLevelDataByNumber(number, isRandom).levelKey.key;
}

/// Plays and wins levels; gives their keys.
std::vector<std::string> Play(Generator& generator, int from, int to) {
    std::vector<std::string> keys;
    for (int number = from; number <= to; ++number) {
        keys.push_back(KeyOf(generator, number));
        // Has to follow the read: it marks the number as won and releases the choice just handed
        // out.
        generator.ResetRandomSavings(number);
    }
    return keys;
}

class GeneratorTest : public testing::Test {
protected:
    Savings savings;
    // The random source is shared, so without a fixed seed a test would depend on the draws of
    // those before it.
    GeneratorTest() { Engine::Random::Shared().Seed(5); }
};

TEST_F(GeneratorTest, RepeatsTheAuthoredOrderWithoutARotation) {
    GeneratorConfig config = OneDifficulty(3);
    config.randomLevelsDifficulties.clear();
    Generator generator(savings, config);
    EXPECT_EQ(Play(generator, 1, 7), (std::vector<std::string>{"P", "Q", "R", "P", "Q", "R", "P"}));
    bool isRandom = true;
    generator.GetLevelDataByNumber(3, isRandom);
    EXPECT_FALSE(isRandom);
    generator.GetLevelDataByNumber(4, isRandom);
    EXPECT_TRUE(isRandom);
}

TEST_F(GeneratorTest, InsertsLevelsBehindTheLastBonusLevel) {
    struct Case {
        int interval;
        bool hasBonus;
        std::vector<int> expected;
    };
    // With a bonus level the count starts at 25, so an interval of 10 gives 35, 45 and 55. Without
    // one it starts at the end of the sequence, 30, and gives 40, 50 and 60. An interval of 0
    // turns insertions off.
    for (const Case& c : {Case{10, true, {35, 45, 55}}, Case{10, false, {40, 50, 60}}, Case{0, true, {}}}) {
        GeneratorConfig config = ThirtyLevels(c.interval);
        for (auto& level : config.levelSequence)
            if (!c.hasBonus) level.difficulty = Easy;
        savings = {};
        Generator generator(savings, config);
        std::vector<int> inserted;
        for (int number = 31; number <= 60; ++number) {
            if (KeyOf(generator, number).starts_with('I')) inserted.push_back(number);
            generator.ResetRandomSavings(number);
        }
        EXPECT_EQ(inserted, c.expected) << c.interval << c.hasBonus;
    }
}

TEST_F(GeneratorTest, InsertsTheBonusLevelsTooOnceTheInsertionsAreUsedUp) {
    const GeneratorConfig config = ThirtyLevels(10);
    Generator generator(savings, config);
    const auto keys = Play(generator, 31, 45);
    EXPECT_EQ((std::set{keys[4], keys[14]}), (std::set<std::string>{"I1", "I2"}));
    EXPECT_EQ(generator.InsertRandomLevels().size(), 2u);
    // Level 55 is the third insertion place, but both insertions are used by then. The five bonus
    // levels of the sequence (5, 10, 15, 20, 25) join the pool, which grows from 2 to 7.
    Play(generator, 46, 55);
    EXPECT_EQ(generator.InsertRandomLevels().size(), 7u);
    EXPECT_EQ(Generator(savings, config).InsertRandomLevels().size(), 7u) << "also after a restart";
    EXPECT_EQ(Generator(savings, config).InsertRandomLevels().size(), 7u) << "and not more each time";
}

TEST_F(GeneratorTest, ServesAWholePackBeforeItRepeats) {
    for (int seed = 0; seed < 30; ++seed) {
        Engine::Random::Shared().Seed(std::uint64_t(seed));
        savings = {};
        Generator generator(savings, OneDifficulty(3));
        const auto keys = Play(generator, 4, 12);
        // Nine numbers past three authored levels make three passes. Each pass must hold three
        // different keys, and its first must differ from the last of the pass before, so no level
        // comes twice running across the seam.
        for (std::size_t pass = 0; pass < 9; pass += 3) {
            EXPECT_EQ(std::set(keys.begin() + long(pass), keys.begin() + long(pass) + 3).size(), 3u);
            EXPECT_NE(keys[pass], pass ? keys[pass - 1] : "");
        }
    }
    savings = {};
    Generator single(savings, OneDifficulty(1));
    EXPECT_EQ(Play(single, 2, 4), (std::vector<std::string>{"P", "P", "P"}));
}

TEST_F(GeneratorTest, KeepsAChoiceUntilItsLevelIsWon) {
    Generator generator(savings, OneDifficulty(5));
    const std::string chosen = KeyOf(generator, 6);
    EXPECT_EQ(savings.saves, 1);
    for (int i = 0; i < 10; ++i) EXPECT_EQ(KeyOf(generator, 6), chosen);
    EXPECT_EQ(savings.saves, 1);
    Generator restarted(savings, OneDifficulty(5));
    EXPECT_EQ(KeyOf(restarted, 6), chosen);
    restarted.ResetRandomSavings(6);
    EXPECT_NE(KeyOf(restarted, 7), chosen);
}

TEST_F(GeneratorTest, GoesOnTheSameWhereverItWasInterrupted) {
    const auto play = [&](bool isInterrupted) {
        savings = {};
        std::vector<std::string> keys;
        auto generator = std::make_unique<Generator>(savings, ThirtyLevels(3));
        for (int number = 1; number <= 90; ++number) {
            // Seeding by level number gives both runs the same random state at each step. The seed
            // comes before the rebuild, so a draw made during construction or a state left unsaved
            // could show up as a different key.
            Engine::Random::Shared().Seed(std::uint64_t(number));
            if (isInterrupted) generator = std::make_unique<Generator>(savings, ThirtyLevels(3));
            keys.push_back(Play(*generator, number, number)[0]);
        }
        return keys;
    };
    EXPECT_EQ(play(true), play(false));
}

TEST_F(GeneratorTest, GoesOnAfterTheConfigurationHasShrunk) {
    // Used places of a pack that is now smaller: all of it, more than all, or places that are gone.
    for (const std::vector<int>& used : {std::vector{0, 1}, {1, 0, 2, 3}, {7, 8}, {1, 9, 5}}) {
        savings = {};
        savings.data.usedLevels = {{Easy, used}};
        Generator generator(savings, OneDifficulty(2));
        const auto keys = Play(generator, 3, 6);
        EXPECT_EQ(std::ranges::count(keys, ""), 0);
        EXPECT_EQ(std::set(keys.begin(), keys.end()).size(), 2u);
    }
}

TEST_F(GeneratorTest, SkipsDifficultiesWithoutLevels) {
    GeneratorConfig config = OneDifficulty(2);
    config.randomLevelsDifficulties = {Hard, Easy, Medium};
    savings.data.currentRandomLevelDifficulty = Hard; // chosen before its levels were taken out
    Generator generator(savings, config);
    const auto keys = Play(generator, 3, 8);
    EXPECT_EQ(std::set(keys.begin(), keys.end()), (std::set<std::string>{"P", "Q"}));

    // With no level of the listed difficulty, the generator falls back to the authored order:
    // number 3 is P again, 4 is Q and 5 is P. Clearing the savings also removes the Hard choice
    // set above.
    config.randomLevelsDifficulties = {Hard};
    savings = {};
    Generator without(savings, config);
    EXPECT_EQ(Play(without, 3, 5), (std::vector<std::string>{"P", "Q", "P"}));
    EXPECT_EQ(without.AllAvailableRandomsLevelsCount(), 0);

    Generator empty(savings, {});
    EXPECT_EQ(KeyOf(empty, 1), "");
}

} // namespace
