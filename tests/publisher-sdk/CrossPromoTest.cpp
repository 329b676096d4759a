/*
 * Checks the promotion of other apps, from the list on the network to the box on the screen. The
 * fixture serves a list and its films from a map, and the kit stores them in a folder of its own.
 * A box made from a hand-built original then plays the stored films in turn and reports taps.
 * Requests, native events and files in the folder are compared, so Start has to run before a box
 * can have lines to play.
 */
#include "publisher-sdk/promotion/CrossPromo.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/scene/World.h"
#include "publisher-sdk/sdk/NuviKit.h"
#include "tests/KeptCalls.h"
#include "tests/RunWorld.h"

#include <gmock/gmock.h>
#include <unistd.h>

using namespace NuviKitInternal;
using testing::ElementsAre, testing::IsEmpty, testing::Not;
namespace fs = std::filesystem;

namespace {

/// Answers by the end of the address.
struct FakeWeb final : NetworkService {
    std::map<std::string, std::string> answers;
    std::vector<std::string> asked;
    void Send(const Request& request, const Answered& answered) override {
        // Keeps what follows the last slash and drops the query: "//w/click?line=2" is noted as
        // "click". A name without an answer gets the error "404". The answer comes before Send
        // returns, so tests need not wait for downloads.
        const std::string name = request.address.substr(request.address.rfind('/') + 1);
        asked.push_back(name.substr(0, name.find('?')));
        const auto found = answers.find(asked.back());
        found == answers.end() ? answered("", "404") : answered(found->second, "");
    }
};

struct CrossPromoTest : testing::Test {
    // The process id keeps test processes that run at the same time out of each other's folder.
    const fs::path folder = Engine::TemporaryFolder() / ("promotion-" + std::to_string(getpid()));
    FakeWeb web;
    KeptCalls native;
    std::optional<NuviKit> kit;
    Engine::World world;

    CrossPromoTest() {
        fs::create_directories(folder);
        Engine::Picture film(32, 4);
        // Paints a strip of eight 4×4 frames whose top row holds the frame's number in the first
        // channel: x = 13 gives 13 / 4 = 3.
        for (int x = 0; x < 32; ++x) film.At(x, 0)[0] = std::uint8_t(x / 4);
        film.Save((folder / "film").string());
        web.answers["film.png"] = Engine::ReadFile(folder / "film").value_or("");
        // The lines cover one id used twice, an id that would lead out of the folder, a film that
        // is cut short, one that has no answer, and a plain last one.
        web.answers["v1"] = R"({"lines":[
            {"external_id":"hill","app_title":"Hill","creative_type":"video","creative_url":"//w/film.png"},
            {"external_id":"hill","app_title":"Big hill","creative_type":"video","creative_url":"//w/film.png",
             "click_url":"//w/click?line=2","result_url":"file:///etc/passwd"},
            {"external_id":"../hill","app_title":"Out","creative_type":"video","creative_url":"//w/film.png"},
            {"external_id":"cut","app_title":"Cut","creative_type":"video","creative_url":"//w/cut.png"},
            {"external_id":"gone","app_title":"Gone","creative_type":"video","creative_url":"//w/gone.png"},
            {"external_id":"tree","app_title":"Tree","creative_type":"video","creative_url":"//w/film.png"}]})";
        // The first 60 bytes still begin like a picture but break off, as a download would that
        // stopped halfway.
        web.answers["cut.png"] = web.answers["film.png"].substr(0, 60);
    }
    ~CrossPromoTest() override { fs::remove_all(folder); }

    void Start() {
        // The old kit goes before the records are cleared, so nothing it does while ending is
        // counted for the new one. The folder is left alone, so a second Start finds the films of
        // the first.
        kit.reset();
        web.asked.clear();
        native.calls.clear();
        kit.emplace(native);
        NuviKitConfig config;
        config.dataFolder = folder;
        config.network = &web;
        kit->init(std::move(config));
        // The test plays the native side here and reports the state itself, after init.
        native.callbacks->OnInitStateChanged(7, 1);
    }
    CrossPromo& MakeBox() {
        Engine::SceneObject& canvas = world.Create("Canvas");
        canvas.Add<Engine::Canvas>();
        Engine::SceneObject original("Box");
        auto& authored = original.Add<CrossPromo>();
        original.Add<Engine::Image>();
        authored.videoPlayer = original.Add<VideoPlayer>();
        authored.button = original.Add<Engine::Clickable>();
        authored.text = original.AddChild("Title").Add<Engine::Label>();
        // The original ends with this function, so the copy in the world must have its player,
        // button and text linked to its own parts.
        return *world.Instantiate(original, &canvas).Get<CrossPromo>();
    }
};

TEST_F(CrossPromoTest, KeepsWholeFilmsAndAsksForNoneTwice) {
    Engine::WriteFile(folder / "crosspromo_old.mp4", "");
    Engine::WriteFile(folder / "nuvipromo_older.mp4", "");
    Start();
    // Both "hill" lines share one stored film, so it is asked for once; "tree" has another id and
    // asks again, though the address is the same. The id with "../" is neither asked for nor
    // listed.
    EXPECT_THAT(web.asked, ElementsAre("v1", "film.png", "cut.png", "gone.png", "film.png"));
    EXPECT_THAT(native.Events("cross_config"), ElementsAre(R"(0 0 ["hill","hill","cut","gone","tree"] )"));
    EXPECT_THAT(native.Events("cross_downloaded"), ElementsAre(R"(0 0 {"hill":"Hill","tree":"Tree"} )"));
    EXPECT_THAT(native.Events("cross_cached"),
                ElementsAre(R"(0 0 {"hill":"Hill, Big hill","tree":"Tree"} )"));
    std::set<std::string> files;
    // A directory is listed in no fixed order; the set sorts the names for the comparison. The two
    // old films are gone, and no file is left of the broken or missing ones.
    for (const auto& entry : fs::directory_iterator(folder)) files.insert(entry.path().filename().string());
    EXPECT_THAT(files, ElementsAre("crosspromo_hill.mp4", "crosspromo_tree.mp4", "film"));

    Start();
    // The list is always fetched anew, but of the films only those that could not be stored are
    // tried again.
    EXPECT_THAT(web.asked, ElementsAre("v1", "cut.png", "gone.png"));
    EXPECT_TRUE(kit->crossPromo.IsAvailable());
    // A list that cannot be read leaves nothing to play, even with good films in the folder, and
    // is reported once.
    web.answers["v1"] = "{";
    Start();
    EXPECT_FALSE(kit->crossPromo.IsAvailable());
    EXPECT_EQ(native.Events("nk_vorta_exception").size(), 1u);
}

TEST_F(CrossPromoTest, PlaysItsLinesInTurn) {
    Start();
    CrossPromo& box = MakeBox();
    EXPECT_FALSE(box.GetObject().IsActive());
    std::vector<std::string> titles;
    // Three lines can be played, so the fourth Show starts over with the first.
    for (int i = 0; i < 4; ++i) {
        box.Show();
        titles.push_back(box.text->text);
    }
    EXPECT_THAT(titles, ElementsAre("Hill", "Big hill", "Tree", "Hill"));
    EXPECT_TRUE(box.GetObject().IsActive());
    const auto getPicture = [&] {
        // The first pixel holds the frame's number, so this tells which frame the box shows.
        return int(*box.GetObject().Get<Engine::Image>()->sprite->GetPicture().At(0, 0));
    };
    EXPECT_EQ(getPicture(), 0);
    RunWorld(world, 0.4f);
    EXPECT_EQ(getPicture(), 3);
    box.Hide();
    EXPECT_FALSE(box.GetObject().IsActive());
}

TEST_F(CrossPromoTest, ReportsATapAndOpensOnlySafeAddresses) {
    Start();
    std::vector<std::string> opened;
    // Takes down each log line, since opening an address shows up here as a line "Would open ...".
    const auto log = Engine::Log::OnWritten().Subscribe(
        [&](Engine::LogLevel, const std::string& line) { opened.push_back(line); });
    CrossPromo& box = MakeBox();
    box.Show();
    // The second Show brings up "Big hill", the line with a click address and a result address
    // that is a file. The tap is reported and the click address is asked for, but the file is not
    // opened.
    box.Show();
    box.button->OnClick.Raise();
    EXPECT_EQ(native.Events("cross_click"), std::vector<std::string>{"0 0 Big hill hill"});
    EXPECT_EQ(web.asked.back(), "click");
    EXPECT_THAT(opened, IsEmpty());

    // The next line, "Tree", has no addresses of its own, so a tap leads to the store address.
    kit->config.storeAddress = "https://store.invalid/";
    box.Show();
    box.button->OnClick.Raise();
    EXPECT_THAT(opened, ElementsAre("Would open https://store.invalid/"));
}

TEST_F(CrossPromoTest, LeadsToTheCatalogueWhereALineHasOne) {
    web.answers["v1"] = R"({"lines":[{"external_id":"hill","app_title":"Hill","creative_type":"video",
        "creative_url":"//w/film.png","click_url":"//w/click","hasCatalog":true,"catalogParams":"row=2"}]})";
    Start();
    CrossPromo& box = MakeBox();
    box.Show();
    // Showing such a line already makes a native call, before any tap.
    EXPECT_EQ(native.calls.back().arguments.dump(), R"({"sourceType":"crosspromo"})");
    for (int click = 1; click <= 2; ++click) {
        box.button->OnClick.Raise();
        EXPECT_EQ(native.Count("showNuviCatalogue"), click);
    }
    EXPECT_EQ(native.calls.back().arguments.dump(), R"({"placement":"crosspromo","catalogParams":"row=2"})");
    // The catalogue takes the place of the click address, which this line has too.
    EXPECT_THAT(web.asked, Not(testing::Contains("click")));
}

TEST_F(CrossPromoTest, HidesABoxWhoseFilmIsBroken) {
    Start();
    // Emptied after the start, so the kit still counts the film as stored and the fault comes to
    // light when the box plays it.
    Engine::WriteFile(folder / "crosspromo_hill.mp4", "");
    CrossPromo& box = MakeBox();
    box.Show();
    EXPECT_FALSE(box.GetObject().IsActive());
    EXPECT_EQ(native.Events("cross_error").size(), 1u);
}

TEST_F(CrossPromoTest, SeesToItThatABoxIsLargeEnough) {
    CrossPromo& box = MakeBox();
    box.GetObject().Get<Engine::RectTransform>()->SetSizeDelta({100, 600});
    // Adding the component measures at once and widens the box from 100 to the 473 it needs,
    // leaving the height of 600.
    auto& resizer = box.GetObject().Add<PromoBoxResizer>();
    EXPECT_EQ(resizer.status, "Ref 1080×1920 (Canvas) | need ≥ 473 px | current 473×600 px | OK");
    EXPECT_TRUE(resizer.wasResized);
    box.GetObject().Get<Engine::RectTransform>()->SetSizeDelta({480, 472});
    // Measures again but leaves the size as it is: a height of 472 is one short, and a width of
    // 480 does not make up for it.
    resizer.Recalculate();
    EXPECT_EQ(resizer.status, "Ref 1080×1920 (Canvas) | need ≥ 473 px | current 480×472 px | TOO SMALL");
}

} // namespace
