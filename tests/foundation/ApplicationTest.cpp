/*
 * Exercises what the application keeps beyond a single call: its saved values across a restart,
 * the language and log switches, the version text and the tools' settings file. For the restart, a
 * forked child saves a value and starts the program anew, and the exit code that comes back is the
 * verdict. The preference store, the service, the content folder and the settings are shared by
 * the whole process, so the tests that set them put them back.
 */
#include "engine/data/Files.h"
#include "foundation/app/QorApp.h"
#include "foundation/app/QorCommonProjectSettings.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "tests/TextService.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace QorCommon;
namespace fs = std::filesystem;

namespace {

constexpr char RestartedIn[] = "VORTA_TEST_RESTARTED_IN";

// The program that the restart below starts anew is this one: it only looks whether the folder is free, and
// the value saved.
const bool isRestarted = [] {
    const char* folder = std::getenv(RestartedIn);
    // Runs while globals are set up, before main, so a restarted program leaves without running
    // tests. It gives 42 only if the lock can be taken and coins reads 5, else 1.
    if (folder) _exit(FolderLock().Take(folder) && SavedValues(folder).GetInt("coins") == 5 ? 42 : 1);
    return false;
}();

TEST(Application, SavesBeforeItStartsAnewAndFindsItsFolderFree) {
    const fs::path folder = TemporaryFolder() / ("restart-" + std::to_string(getpid()));
    const pid_t child = fork();
    if (child == 0) {
        // The environment survives the restart and tells the new program which folder to look at.
        setenv(RestartedIn, folder.c_str(), 1);
        FolderLock lock;
        if (!lock.Take(folder)) _exit(3);
        SavedValues store(folder);
        CustomPlayerPrefs::SetStore(&store);
        CustomPlayerPrefs::SetInt("coins", 5);
        QorApp::RestartApplication();
        // Reached only if the restart returns. Leaving here also keeps the child from running the
        // parent's remaining tests.
        _exit(2);
    }
    int status = 0;
    waitpid(child, &status, 0);
    EXPECT_EQ(WEXITSTATUS(status), 42);
    fs::remove_all(folder);
}

TEST(Application, KeepsLanguageAndLogSwitches) {
    SavedValues store;
    CustomPlayerPrefs::SetStore(&store);
    EXPECT_EQ(QorApp::ApplicationLanguage(), QorLanguage::English);
    QorApp::SetNewLanguage(QorLanguage::German);
    EXPECT_EQ(QorApp::ApplicationLanguage(), QorLanguage::German);
    EXPECT_EQ(store.GetInt("qor_app_language"), 15);

    QorApp::SetAllLogsEnabled(false);
    // Written past QorApp, straight into the store, so the switch it already holds has to win.
    store.SetInt("qor_is_all_log_enabled_app", 1);
    EXPECT_FALSE(QorApp::IsAllLogsEnabled()) << "what others write there counts from the next start";
    QorApp::SetAllLogsEnabled(true);
    // The store is a local of this test, so the shared pointer must let go of it first.
    CustomPlayerPrefs::SetStore(nullptr);
}

TEST(Application, ShowsTheServicesVersionAndItsBuildNumber) {
    TextService service;
    ApiService::Initialize(&service);
    ASSERT_TRUE(QorCommonProjectSettings::Instance());
    QorCommonProjectSettings::Instance()->buildNumber = 45;
    EXPECT_EQ(QorCommonProjectSettings::BuildVersion(), "1.0.0.45");
    ApiService::Initialize(nullptr);
    QorCommonProjectSettings::ResetInstance();
}

TEST(Application, KeepsTheToolsSettingsBesideTheProject) {
    const fs::path folder = TemporaryFolder() / ("project-" + std::to_string(getpid()));
    fs::create_directories(folder / "content");
    Content::SetFolder(folder / "content");
    QorCommonProjectSettings::GetEditorSettings().subFoldersToCheck = {"content/saws"};
    QorCommonProjectSettings::SaveSettingsToJson();
    // Drops the settings held in memory, so the next question has to read the file just written.
    QorCommonProjectSettings::ForceResetLocalSettings();
    // The entry is relative and the path absolute: a match inside the path is enough.
    EXPECT_TRUE(QorCommonProjectSettings::HasSubFolder("/home/ada/content/saws/big.json"));
    EXPECT_FALSE(QorCommonProjectSettings::HasSubFolder("content/levels/1.json"));
    WriteFile(folder / QorCommonProjectSettings::EDITOR_SETTINGS_PATH, "{");
    QorCommonProjectSettings::ForceResetLocalSettings();
    // A file that can't be parsed gives the nine default folders, not the single one saved before.
    EXPECT_EQ(QorCommonProjectSettings::GetEditorSettings().subFoldersToCheck.size(), 9u);
    QorCommonProjectSettings::ForceResetLocalSettings();
    Content::SetFolder("content");
    fs::remove_all(folder);
}

} // namespace
