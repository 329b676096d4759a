/*
 * Tests the way of the default configuration into a CSV sheet and back, and from there into the
 * settings files. Import and export both work on one shared configuration object, which the tests
 * change directly. Problems come back as a list of texts, so an empty list stands for success. An
 * import is all or nothing, and an export can take ranges and comments from an older sheet, while
 * the values come from the configuration.
 */
#include "app/config/NuviKitDefaultConfig.h"
#include "devtools/authoring/DefaultConfigFiles.h"
#include "devtools/authoring/NuviKitDefaultConfigImporter.h"
#include "engine/data/Files.h"
#include "engine/data/RecordWriting.h"
#include "publisher-sdk/native/GameRecords.h"
#include "tests/ContentFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace QorCommon::NuviKitTools;
using Importer = NuviKitDefaultConfigImporter;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

/// Works with the default configuration, and leaves it as it was.
class ConfigSheetTest : public testing::Test {
protected:
    NuviKitGameConfig& config = NuviKitAppConfig::NuviKitDefaultConfig::DefaultEditorConfig();
    // Copied from the shared object before a test touches it, so it has to be declared after the
    // reference above. The destructor writes it back.
    const NuviKitGameConfig shipped = config;
    const std::filesystem::path sheet = Engine::TemporaryFolder() / "vorta-sheet.csv";

    ~ConfigSheetTest() override {
        config = shipped;
        std::filesystem::remove(sheet);
    }

    // Compares the JSON texts, which covers the fields that are written there without naming them,
    // and shows the differing text on failure.
    void ExpectUnchanged(const NuviKitGameConfig& before) const {
        EXPECT_EQ(Engine::ToJson(config), Engine::ToJson(before));
    }
    std::string Export(const std::filesystem::path& old = {}) const {
        EXPECT_THAT(Importer::ExportCsv(old, sheet), ElementsAre());
        return Engine::ReadFile(sheet).value_or("");
    }
};

TEST_F(ConfigSheetTest, TakesShortRows) {
    // The comment is the last cell and may hold bare commas. The JSON cell is quoted twice: the
    // first unquoting leaves a quoted text with doubled quotes, and the second gives
    // {"cameraOverrides":[]}. A row without a type is skipped, and an unknown key is passed over
    // before its value is read, so x is no fault.
    const char* rows = "key,type,value,min,max,comment\n"
                       "open_menu_level_number,INT,1000000,1,1000000,level after level, without the menu\n"
                       "camera_overrides,JSON,\"\"\"{\"\"\"\"cameraOverrides\"\"\"\":[]}\"\"\",0,0,\n"
                       "default_coins_count,,7,0,0,a type that is none\n"
                       "from_a_newer_game,INT,x,0,0,\n";
    EXPECT_THAT(Importer::ImportCsvFromText(rows), ElementsAre());
    EXPECT_EQ(config.open_menu_level_number, 1000000);
    EXPECT_EQ(config.camera_overrides, "{\"cameraOverrides\":[]}");
    EXPECT_EQ(config.default_coins_count, shipped.default_coins_count);
}

TEST_F(ConfigSheetTest, WithAFaultChangesNothing) {
    const std::pair<const char*, const char*> cases[] = {
        {"rate_us_after_level_number,INT,1x,0,0,", "rate_us_after_level_number: \"1x\""},
        {"rate_us_after_level_number,INT,,0,0,", "rate_us_after_level_number: \"\""},
        {"rate_us_after_level_number,INT,3000000000,0,0,", "rate_us_after_level_number"},
        {"rate_us_after_level_number,FLOAT,1,0,0,", "rate_us_after_level_number: the type FLOAT"},
        {"lives_remote_config,INT,1,0,0,", "lives_remote_config: the type INT"},
        {"lives_remote_config,TEXT,{\"max,0,0,", "lives_remote_config"},
        {"rate_us_after_level_number,INT,1,0", "\"rate_us_after_level_number\" has 4 cells"},
        {"default_coins_count,INT,2,0,0,", "default_coins_count: there are two"}};
    for (const auto& [row, problem] : cases) {
        const auto problems =
            Importer::ImportCsvFromText(std::string("default_coins_count,INT,1,0,0,\n") + row);
        EXPECT_THAT(problems, ElementsAre(HasSubstr(problem)));
        ExpectUnchanged(shipped);
    }
    EXPECT_THAT(Importer::ImportCsvFromFile("no/such.csv"), ElementsAre(HasSubstr("no/such.csv")));
}

TEST_F(ConfigSheetTest, ReadsWhatItHasWritten) {
    config.default_coins_count = -3;
    // The value holds commas, quotes and line breaks at once, each of which has a meaning in CSV,
    // so it only survives if the cell is quoted when written and read across lines.
    config.camera_overrides = "{\"cameraOverrides\": [],\n \"note\": \"one, \\\"two\\\"\"}\n";
    const NuviKitGameConfig exported = config;
    const std::string text = Export();
    EXPECT_THAT(text, HasSubstr("min,max,comment,project_id,version_id,col_name,col_value,col_type\n"));
    EXPECT_THAT(text, HasSubstr("\n0,0,,0,0,default_coins_count,-3,INT\n"));
    // The configuration is emptied first, so a field that the export left out would stay empty and
    // show up in the comparison.
    config = {};
    EXPECT_THAT(Importer::ImportCsvFromFile(sheet), ElementsAre());
    ExpectUnchanged(exported);
}

TEST_F(ConfigSheetTest, KeepsRangesAndCommentsOfTheOldOne) {
    // The sheet has no header and uses the short order of cells. One range has a comma inside
    // quotes, and both comments have bare commas, one with quotes in its middle as well.
    const char* row = "default_coins_count,INT,1,\"0,5\",9,coins, \"at\" first\n"
                      "is_new_saw_visual,INT,1,0,1,a saw, new or old\n";
    Engine::WriteFile(sheet, row);
    const std::string first = Export(sheet);
    EXPECT_THAT(first, HasSubstr("\n0,1,a saw, new or old,0,0,is_new_saw_visual,"));
    // Here the older sheet and the target are the same file, now in the long order of cells. An
    // equal result means that repeated exports don't wear away ranges or comments.
    EXPECT_EQ(Export(sheet), first);
    EXPECT_THAT(Importer::ImportCsvFromFile(sheet), ElementsAre());
    ExpectUnchanged(shipped);
}

TEST_F(ConfigSheetTest, OnlyFilesWithOtherValuesAreWritten) {
    namespace fs = std::filesystem;
    const fs::path copy = Engine::TemporaryFolder() / "vorta-sheet", settings = copy / "config/game_settings";
    // Removes what an interrupted run may have left, since the copy needs a folder without files
    // of the same names.
    fs::remove_all(copy);
    fs::create_directories(settings);
    fs::copy(Engine::Content::File("config/game_settings"), settings);
    const ContentFolder content(copy.c_str());
    std::string fault;
    // Parsing and writing may change the spacing but not the value. Files are compared by value,
    // so no file is written for this.
    config.lives_remote_config = Engine::WriteJson(Engine::ParseJson(config.lives_remote_config, fault));
    EXPECT_THAT(WriteDefaultConfig(config).written, ElementsAre());
    config.default_coins_count = 7;
    config.revives_remote_config = R"({"timerReviveInfo": {}, "bombReviveInfo": {}})";
    // A JSON setting has a file of its own, while plain numbers share scalars.json. Two changed
    // fields therefore give exactly these two files.
    EXPECT_THAT(WriteDefaultConfig(config).written,
                ElementsAre(settings / "revives_remote_config.json", settings / "scalars.json"));
    EXPECT_EQ(Engine::ToJson(Game::LoadShippedGameConfig())["default_coins_count"], 7);
    fs::remove_all(copy);
}

} // namespace
