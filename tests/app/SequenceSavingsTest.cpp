/*
 * Tests how progress through a level sequence is stored, varied and foretold. SequenceSavings
 * keeps the level number, the generator's state and the level saver in one record, while the
 * variant chosen for a level has a record of its own. Objects hand state to each other through the
 * fixture's store, so a test makes a second object to see what was really written and empties the
 * store to begin anew. The forecast test joins both: what SkipToLevel leaves in the store has to
 * make a Generator play the level and variant foretold for the same seed.
 */
#include "app/flow/SequenceSavings.h"

#include "app/flow/SequenceForecast.h"
#include "engine/core/Random.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <gtest/gtest.h>

#include <set>

using namespace Game;
using RandomLevelType::MirrorByX, RandomLevelType::MirrorByXZ, RandomLevelType::MirrorByZ,
    RandomLevelType::RotateByY;

namespace {

constexpr char Key[] = "sequence_saving_general";

// CustomPlayerPrefs holds a plain pointer to the store of the running test. The destructor takes
// it back before the member itself is destroyed, so no later test can reach a dead store.
class SavedSequenceTest : public testing::Test {
protected:
    Engine::SavedValues store;

    SavedSequenceTest() { QorCommon::CustomPlayerPrefs::SetStore(&store); }
    ~SavedSequenceTest() override { QorCommon::CustomPlayerPrefs::SetStore(nullptr); }
};

TEST_F(SavedSequenceTest, ReadsAndWritesTheStoredForm) {
    const std::string stored =
        R"({"currentLevelNumber":32,"generatorSaveData":{"currentRandomLevelDifficulty":5,)"
        R"("currentRandomLevelIndex":2,"nextSequenceDifficultyIndex":1,"usedLevels":[{"difficulty":5,)"
        R"("usedIndexes":[2]}],"previousLevelIndexes":[{"levelDifficulty":5,"lastCompleteLevelIndex":2}],)"
        R"("currentInsertRandomLevelIndex":-1,"usedInsertRandomLevelsIndices":[],)"
        R"("isAllInsertLevelsCompletedOnce":false},"lastLevelSavingData":"Meadow1",)"
        R"("levelSaver":{"disableKillingUnitIndices":[2]}})";
    store.SetString(Key, stored);
    SequenceSavings savings(Key, LevelSequenceType::General);
    EXPECT_EQ(savings.GetCurrentLevelNumber(), 32);
    // Going to 33 and back to 32 forces the record to be written, because setting the number it
    // already has would write nothing. The result must equal the input to the letter, which fixes
    // the order of the fields as well as their names.
    savings.SetCurrentLevelNumber(33);
    savings.SetCurrentLevelNumber(32);
    EXPECT_EQ(store.GetString(Key), stored);
}

TEST_F(SavedSequenceTest, WritesOnlyChanges) {
    SequenceSavings savings(Key, LevelSequenceType::General);
    EXPECT_EQ(savings.GetCurrentLevelNumber(), 1);
    // Neither setting the default number 1 again nor merely asking for a level's saver counts as a
    // change, so the key must not appear in the store.
    savings.SetCurrentLevelNumber(1);
    savings.GetCurrentLevelSaver("Meadow1");
    EXPECT_FALSE(store.HasKey(Key));
}

TEST_F(SavedSequenceTest, RemembersBombsUntilAnotherLevelIsPlayed) {
    {
        SequenceSavings savings(Key, LevelSequenceType::General);
        ILevelSaver& saver = savings.GetCurrentLevelSaver("Meadow1");
        // The second 4 is a duplicate and is dropped, while the order of first arrival stays: 4,
        // 2, 4 is read back as 4, 2.
        for (int index : {4, 2, 4}) saver.AddDisableKillingUnitIndices(index);
    }
    SequenceSavings savings(Key, LevelSequenceType::General);
    EXPECT_EQ(savings.GetCurrentLevelSaver("Meadow1").DisableKillingUnitIndices(), (std::vector{4, 2}));
    // Asking for the saver of another level discards the stored indexes. That is why Meadow1 comes
    // back empty on the next line, and why the order of these three checks matters.
    EXPECT_TRUE(savings.GetCurrentLevelSaver("Pond1").DisableKillingUnitIndices().empty());
    EXPECT_TRUE(savings.GetCurrentLevelSaver("Meadow1").DisableKillingUnitIndices().empty());
}

TEST_F(SavedSequenceTest, ReadsWhatItCanOfADamagedRecord) {
    struct Case {
        std::string stored;
        int number;
    };
    // A text that isn't well-formed JSON loses everything, so the cut record and 32x both give 1.
    // In a well-formed one each field stands for itself: 32 survives though the generator's data
    // and the saver have the wrong types. A number of the wrong type or below the first level,
    // such as -4, becomes 1.
    for (const Case& c : {Case{R"({"currentLevelNumber":32,"generatorSaveData":{"currentRand)", 1},
                          Case{R"({"currentLevelNumber":32,"generatorSaveData":[],"levelSaver":7})", 32},
                          Case{R"({"currentLevelNumber":32x,"generatorSaveData":{}})", 1},
                          Case{R"({"currentLevelNumber":"?","generatorSaveData":{"usedLevels":[7]}})", 1},
                          Case{R"({"currentLevelNumber":-4})", 1}, Case{"[]", 1}, Case{"\x01\x02", 1}}) {
        store.SetString(Key, c.stored);
        SequenceSavings savings(Key, LevelSequenceType::General);
        EXPECT_EQ(savings.GetCurrentLevelNumber(), c.number) << c.stored;
        // A damaged record must not block later saving, so each case ends with a write that a
        // fresh object has to read back.
        savings.SetCurrentLevelNumber(50);
        EXPECT_EQ(SequenceSavings(Key, LevelSequenceType::General).GetCurrentLevelNumber(), 50);
    }
}

// Makes an entry whose timer override is 45, the value that the tests below expect in each
// variant. The types and angles are the choices that the creator may draw from.
GeneratorLevelData Level(std::vector<RandomLevelType> types, std::vector<float> angles = {}) {
    return {LevelKey{"Meadow1"}, DifficultyType::Easy, 60, false, {false, 45, types, angles}};
}

TEST_F(SavedSequenceTest, VariesLevelsThatComeAgain) {
    // With 10 and 5, level 15 still belongs to the first pass, as 10 + 5 = 15, and 16 to the
    // second, where the unchanged level joins the choices.
    const RandomLevelDataCreator creator(10, 5);
    std::set<RandomLevelType> firstPass, secondPass;
    for (int i = 0; i < 40; ++i) {
        // The store is emptied before each draw because a variant kept for Meadow1 would be
        // returned again, and forty calls would then show a single draw.
        store.DeleteAll();
        firstPass.insert(creator.GetRandomLevelData(Level({MirrorByX}), 15).randomLevelType);
        store.DeleteAll();
        secondPass.insert(creator.GetRandomLevelData(Level({MirrorByX}), 16).randomLevelType);
    }
    EXPECT_EQ(firstPass, (std::set{MirrorByX}));
    EXPECT_EQ(secondPass, (std::set{MirrorByX, RandomLevelType::None}));

    store.DeleteAll();
    EXPECT_EQ(creator.GetRandomLevelData(Level({RotateByY}, {90}), 11),
              (RandomLevelData{true, RotateByY, 90, 45}));
    // A rotation without any angle to choose from falls back to None with angle 0, yet the timer
    // override still applies.
    store.DeleteAll();
    EXPECT_EQ(creator.GetRandomLevelData(Level({RotateByY}), 11),
              (RandomLevelData{true, RandomLevelType::None, 0, 45}));
}

TEST_F(SavedSequenceTest, KeepsAVariantForAsLongAsItIsAllowed) {
    const RandomLevelDataCreator creator(10, 5);
    const RandomLevelData chosen = creator.GetRandomLevelData(Level({RotateByY}, {90, 180, 270}), 11);
    EXPECT_EQ(
        store.GetString("saved_random_level_data"),
        R"({"levelKey":"Meadow1","randomLevelData":{"isRandomLevel":true,"randomLevelType":1,"yRotateAngle":)" +
            std::to_string(int(chosen.yRotateAngle)) + R"(,"overrideTimer":45}})");
    // Level 30 lies beyond the first pass and could draw something else, but the stored variant is
    // still allowed for this level and so is returned each time.
    for (int i = 0; i < 10; ++i)
        EXPECT_EQ(creator.GetRandomLevelData(Level({RotateByY}, {90, 180, 270}), 30), chosen);
    // The kept rotation isn't among the allowed types any more, so a new variant is drawn. Level
    // 11 is in the first pass, which leaves MirrorByZ as the only choice.
    EXPECT_EQ(creator.GetRandomLevelData(Level({MirrorByZ}), 11).randomLevelType, MirrorByZ);

    store.SetString("saved_random_level_data", R"({"levelKey":"Meadow1","randomLevel)");
    EXPECT_EQ(creator.GetRandomLevelData(Level({MirrorByX}), 11).randomLevelType, MirrorByX);
    // With 0 as the second number there is no variation at all: the result is the default value,
    // without even the timer override of 45.
    EXPECT_EQ(RandomLevelDataCreator(10, 0).GetRandomLevelData(Level({MirrorByZ}), 12), RandomLevelData());
}

TEST_F(SavedSequenceTest, SkipsToTheLevelThatIsForetold) {
    GeneratorConfig config;
    for (const char* key : {"A", "B", "C", "D"}) {
        config.levelSequence.push_back(Level({MirrorByX, MirrorByZ, MirrorByXZ}));
        // Level gives each entry the key Meadow1, so the entries get keys of their own here;
        // otherwise a wrong choice of level would go unnoticed.
        config.levelSequence.back().levelKey.key = key;
    }
    config.randomLevelsDifficulties = {DifficultyType::Easy};
    std::set<std::string> found;
    for (std::uint64_t seed = 1; seed <= 20; ++seed) {
        store.DeleteAll();
        SequenceForecast forecast(config, seed);
        while (forecast.GetLevelNumber() < 11) {
            forecast.ChooseLevel();
            forecast.Win();
        }
        const SequenceLevel foretold = forecast.ChooseLevel();
        // The forecast moves on past the level it foretold before SkipToLevel runs, so the skip
        // has to set up the state for level 11 by itself.
        forecast.Win(); // wherever the player stands by now

        SkipToLevel(11, config, seed);
        SequenceSavings savings(Key, LevelSequenceType::General);
        Generator generator(savings, config);
        const SequenceLevel played = ChooseLevel(generator, savings.GetCurrentLevelNumber());
        EXPECT_EQ(played.entry.levelKey, foretold.entry.levelKey) << seed;
        EXPECT_EQ(played.variant, foretold.variant) << seed;
        found.insert(played.entry.levelKey.key + GetVariantName(played.variant));
    }
    // A skip that ignored the seed would pass the comparisons if the forecast ignored it too. At
    // least seven different pairs of level and variant among twenty seeds rule that out.
    EXPECT_GT(found.size(), 6u) << "each seed has its own";
}

TEST(VariantNames, AreReadAsTheyAreWritten) {
    for (const char* name :
         {"MirrorByX", "MirrorByZ", "MirrorByXZ", "RotateByY_90", "RotateByY_-12.5", "None"}) {
        ASSERT_TRUE(FindVariant(name)) << name;
        EXPECT_EQ(GetVariantName(*FindVariant(name)), name);
    }
    // A rotation needs a readable angle after the underscore and a mirror must not have one, so
    // RotateByY and MirrorByX_90 are both refused.
    for (const char* name : {"", "MirrorByY", "RotateByY", "RotateByY_x", "MirrorByX_90"})
        EXPECT_FALSE(FindVariant(name)) << name;
}

} // namespace
