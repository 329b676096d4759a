/*
 * Checks how singletons come into being: a component is looked for in the current world, made from
 * a template that the project names, or made bare; settings are read from JSON files. Instances
 * are remembered between calls, so tests that change the files or the world must reset them to see
 * the change. Every test works in a temporary content folder that the fixture fills and removes.
 */
#include "foundation/singletons/Singleton.h"

#include "engine/data/Files.h"
#include "engine/scene/ComponentType.h"
#include "foundation/singletons/SettingsAssetSingleton.h"

#include <gtest/gtest.h>

#include <filesystem>

using namespace QorCommon;

class Announcer final : public Singleton<Announcer> {
public:
    int volume = 1;
    BOOST_DESCRIBE_CLASS(Announcer, (), (volume), (), ())
};
COMPONENT(Announcer)

struct Weather {
    int wind = 0;
    BOOST_DESCRIBE_CLASS(Weather, (), (wind), (), ())
};

namespace {

// Redirects the content folder and the world of the singletons, both of them global, and puts them
// back at the end.
struct SingletonTest : testing::Test {
    World world;
    std::filesystem::path folder = TemporaryFolder() / "vorta-singleton-test";

    SingletonTest() {
        Content::SetFolder(folder);
        singletonWorld = &world;
    }
    ~SingletonTest() override {
        singletonWorld = nullptr;
        // The remembered list of templates came from the temporary folder and would otherwise
        // carry over into the next test.
        SettingsAssetSingleton<SingletonDefaultObjects>::ResetInstance();
        Content::SetFolder("content");
        std::filesystem::remove_all(folder);
    }
};

TEST_F(SingletonTest, IsMadeWhenItIsFirstAskedForAndAgainOnceItIsGone) {
    EXPECT_FALSE(Announcer::IsInstanceExist());
    Announcer* first = Announcer::Instance();
    ASSERT_NE(first, nullptr);
    EXPECT_EQ(first->GetObject().name, "Announcer(create automatics)");
    EXPECT_EQ(Announcer::Instance(), first);
    first->GetObject().Destroy();
    // Gone at once, without a frame in between; asking again then makes a new one.
    EXPECT_FALSE(Announcer::IsInstanceExist());
    EXPECT_NE(Announcer::Instance(), nullptr);
}

TEST_F(SingletonTest, IsTheFirstOneThatIsEnabled) {
    Announcer& first = world.Create("first").Add<Announcer>();
    world.Create("second").Add<Announcer>();
    EXPECT_EQ(Announcer::Instance(), &first);
    // Forgets only the remembered pointer; the component stays in the world, and the search comes
    // back to the first.
    Announcer::ResetInstance();
    EXPECT_EQ(Announcer::Instance(), &first); // found in the world
}

TEST_F(SingletonTest, IsMadeFromItsTemplateWhereTheProjectNamesOne) {
    // The first entry has no Announcer and must be passed over in favour of the second.
    WriteFile(folder / "settings/SingletonDefaultObjects.json", R"({"objects": [{"componentScript": "other"},
                   {"componentScript": "announcer", "isNeedAddOnDontDestroy": true}]})");
    WriteFile(folder / "other.json", R"({"name": "Other"})");
    WriteFile(folder / "announcer.json",
              R"({"name": "Loud", "components": [{"type": "Announcer", "volume": 9}]})");
    const int scene = world.OpenScene();
    const Announcer* announcer = Announcer::Instance();
    EXPECT_EQ(announcer->GetObject().name, "Loud(Create from default list)");
    EXPECT_EQ(announcer->volume, 9);
    world.CloseScene(scene);
    // The instance was made while the scene was open and outlives it, as its entry asks with
    // isNeedAddOnDontDestroy.
    EXPECT_EQ(Announcer::Instance(), announcer);
}

TEST_F(SingletonTest, SettingsAreTakenFromTheFileThatTheProjectNames) {
    const auto write = [&](const char* name, const char* text) { WriteFile(folder / name, text); };
    write("settings/Weather.json", R"({"wind": 1})");
    write("winter/Weather.json", R"({"wind": 5})");
    const auto getWind = [] {
        // Both are remembered, the list of files and the settings, so both must go before a
        // changed file is noticed.
        SettingsAssetSingleton<SingletonDefaultObjects>::ResetInstance();
        SettingsAssetSingleton<Weather>::ResetInstance();
        return SettingsAssetSingleton<Weather>::Instance()->wind;
    };
    EXPECT_EQ(getWind(), 1);
    // "winter/Rain" does not carry the name of the type and is skipped; "winter/Weather" wins over
    // the file in settings.
    write("settings/SingletonDefaultObjects.json",
          R"({"settingsAssets": ["winter/Rain", "winter/Weather"]})");
    EXPECT_EQ(getWind(), 5);
    std::filesystem::remove(folder / "winter/Weather.json");
    // The list still names the deleted file, so the answer comes from settings/Weather.json again.
    EXPECT_EQ(getWind(), 1);
}

} // namespace
