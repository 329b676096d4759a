/*
 * Puts the publisher's services on a desk of buttons, with a local stand for the native side and
 * for the network. ServicesDesk owns the whole chain: the kit works on the native side, and the
 * service on the kit. At the end of each frame the desk updates the native side and the kit, then
 * shows the newest lines of their log file. While the desk lives, its service is also the one that
 * ApiService hands to the rest of the program.
 */
#include "composition/Game.h"
#include "engine/core/Utf8.h"
#include "engine/data/Files.h"
#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "publisher-sdk/NuviKitController.h"
#include "publisher-sdk/promotion/CrossPromo.h"
#include "samples/Controls.h"
#include "samples/PromotionWeb.h"
#include "ui/texts/FontManager.h"

#include <algorithm>
#include <deque>
#include <sstream>

using namespace QorCommon;
using namespace NuviKitInternal;

namespace {

/// Everything is on here that a player of the game is spared. It may be changed, and delivered anew.
constexpr char RemoteConfigText[] = R"({
  "ads_places": [],
  "ads_settings": {"banner_disabled": 0},
  "runtime": {"country": "DE"}
}
)";

/// Calls the publisher's services at the touch of a button, and shows what they write down.
class ServicesDesk final : public Component {
public:
    // Members are initialised in the order of their declaration: Prepare needs the folder, and the
    // native side needs the screens. Keep that order below when adding members.
    explicit ServicesDesk(Program& program)
        : program(program), folder(program.profile.empty() ? "" : program.profile / "services"),
          screens(program), nativeSide(Prepare(folder), program.savedValues, program.clock, screens) {}

    void Created() override {
        // The log is read last, so that it can show what the two updates before it wrote in this
        // same frame.
        frames = program.OnFrameEnded.Subscribe([this](float seconds) {
            nativeSide.Update();
            kit.Update(seconds);
            ShowLog();
        });
        NuviKitConfig config;
        config.world = &program.world;
        config.dataFolder = folder;
        // A pointer to a member of this component, which therefore has to outlive the kit's use of
        // it. It is declared before the kit and so is destroyed after it.
        config.network = &web;
        kit.init(std::move(config));
        // As after the first rating.
        CustomPlayerPrefs::GetStore().SetInt(NuviKitController::IS_ADS_AVAILABLE, 1);
        ApiService::Initialize(&service);
        FontManager::UpdateFontByLanguage();
        AddButtons();
        AddBoxes();
    }
    // The service is a member and dies with this component, so the global pointer to it must be
    // cleared first.
    void Destroyed() override { ApiService::Initialize(nullptr); }

private:
    // Makes the folder ready and hands it back, so that it can be called within the initialiser
    // list. Without a profile the path is empty and nothing is written.
    static std::filesystem::path Prepare(const std::filesystem::path& folder) {
        if (folder.empty()) return folder;
        std::error_code error;
        create_directories(folder, error);
        // Written only when missing, so that a changed configuration survives the next start.
        if (!exists(folder / "remote_config.json", error))
            WriteFile(folder / "remote_config.json", RemoteConfigText);
        return folder;
    }

    void Add(const char* text, std::function<void()> click) {
        // Three columns, filled row by row: the fifth button, with index 4, goes to (540, -186).
        const Vec2 place(190 + 350 * (buttons % 3), -90 - 96 * (buttons / 3));
        ++buttons;
        AddButton(GetObject(), text, place, std::move(click));
    }
    void AddButtons() {
        Add("Interstitial", [this] { service.ShowInterstitial("sample"); });
        Add("With countdown", [this] { kit.showInterstitialWithPopup("sample", 0); });
        Add("Rewarded", [this] {
            service.ShowRewarded("sample", [this](bool isRewarded) {
                // Adds one for a reward and nothing for an advertisement that was broken off.
                rewards += isRewarded;
                ShowState();
            });
        });
        Add("Banner", [this] {
            // This flag follows the presses alone and does not ask the service whether a banner is
            // visible.
            isBannerShown = !isBannerShown;
            isBannerShown ? service.ShowBanner() : service.HideBanner();
        });
        Add("Promotion", [this] { promotion->Show(); });
        Add("Support", [this] { service.OpenSupportPage(); });
        Add("Consent", [this] {
            if (service.IsNeedShowGdpr()) service.RevokeGdprConsent();
        });
        Add("Language", [this] {
            constexpr QorLanguage languages[]{QorLanguage::English, QorLanguage::German, QorLanguage::Russian,
                                              QorLanguage::Arabic, QorLanguage::Japanese};
            // The remainder leads from Japanese back to English. A current language outside the
            // list gives the index 5, and (5 + 1) % 5 = 1 goes on with German.
            const auto current = std::ranges::find(languages, service.GetCurrentLanguage());
            const auto next = std::size_t(current - languages + 1) % std::size(languages);
            FontManager::ChangeLanguage(languages[next]);
            ShowState();
        });
        Add("Configuration anew", [this] { kit.RequestRemoteConfigUpdate(); });
    }
    void AddBoxes() {
        // ShowState writes to this label, so the label has to exist before the call below.
        state = AddText(AddBox(GetObject(), "panel_blue", {540, -400}, {1030, 80}).GetObject(), "", 38);
        ShowState();
        SceneObject& panel = AddBox(GetObject(), "panel_dark", {540, -1500}, {1040, 460}).GetObject();
        log = AddText(panel, "", 28);
        log->outlineWidth = 0;
        log->align = Label::Align::Left;
        log->minFontSize = 10;
        SceneObject& box = GetWorld().Instantiate(TemplateAsset("native/promotion")->GetRoot(), &GetObject());
        box.Get<RectTransform>()->SetAnchoredPosition({0, 230});
        promotion = box.Get<CrossPromo>();
        auto& resizer = *box.Get<PromoBoxResizer>();
        // Has to come before the status is read for the label further down, as the text is taken
        // over only once.
        resizer.Recalculate();
        SceneObject& size = AddBox(GetObject(), "panel_dark", {540, -1230}, {1040, 50}).GetObject();
        AddText(size, resizer.status, 26).GetRectTransform().Stretch(Vec2(24, 4), Vec2(24, 4));
    }
    void ShowState() {
        state->text = service.GetLocalizedString("ad_title", {}) + " — rewards: " + std::to_string(rewards);
    }
    void ShowLog() {
        std::error_code error;
        const auto size = file_size(folder / "services.jsonl", error);
        // Runs every frame, so the file is read again only when its size has changed. If it can't
        // be measured, the text stays as it was.
        if (error || size == shownSize) return;
        shownSize = size;
        std::istringstream file(ReadFile(folder / "services.jsonl").value_or(""));
        std::deque<std::string> lines;
        for (std::string line; std::getline(file, line);) {
            // Lines are cut by letters and not by bytes, which would split a letter of several
            // bytes. A line of 84 letters stays whole; one of 85 loses its last letter to the
            // ellipsis.
            const std::u32string letters = FromUtf8(line);
            constexpr std::size_t longest = 84;
            lines.push_back(letters.size() > longest ? ToUtf8(letters.substr(0, longest)) + "…" : line);
            // Drops the oldest line, so that the last ten remain.
            if (lines.size() > 10) lines.pop_front();
        }
        log->text.clear();
        for (const std::string& line : lines) log->text += line + '\n';
    }

    Program& program;
    const std::filesystem::path folder;
    PromotionWeb web;
    LocalScreens screens;
    LocalNativeSide nativeSide;
    // Refers to the native side above, as the service below refers to the kit; the order of the
    // three must stay.
    NuviKit kit{nativeSide};
    NuviKitController service{kit};
    Subscription frames;
    Ref<Label> state, log;
    Ref<CrossPromo> promotion;
    std::uintmax_t shownSize = 0;
    int buttons = 0, rewards = 0;
    bool isBannerShown = false;
};

} // namespace

SAMPLE(services, "advertisements, promotion, texts and reports") {
    world.Create("Camera").Add<Camera>().background = {0.45f, 0.78f, 0.36f};
    SceneObject& desk = world.Create("Desk");
    ShowWhole(desk.Add<Canvas>());
    desk.Add<ServicesDesk>(world.FindFirst<Game::Game>()->program);
}
