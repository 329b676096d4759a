#include "engine/data/Files.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/run/Input.h"
#include "engine/run/Sample.h"
#include "engine/text/Font.h"
#include "foundation/service/LocalizedTexts.h"
#include "presentation/units/saw/PlayerLevelUi.h"
#include "publisher-sdk/NuviKitController.h"
#include "publisher-sdk/native/LocalNativeSide.h"
#include "screens/boosters/BoosterWithTextView.h"
#include "screens/boosters/BoostersWindow.h"
#include "screens/boosters/BuyBoosterWindow.h"
#include "screens/boosters/PreBoosterButton.h"
#include "screens/hud/CompassItemView.h"
#include "screens/hud/GameWindow.h"
#include "ui/buttons/AddCurrencyButton.h"
#include "ui/elements/FromToValueView.h"
#include "ui/elements/PreferredTextSizeFitter.h"
#include "ui/elements/SmallElements.h"
#include "ui/texts/LocalizationItemRichText.h"
#include "ui/texts/UniversalTexts.h"
#include "ui/transitions/TransitionManager.h"
#include "units/components/UnitLevelComponent.h"

#include <algorithm>
#include <filesystem>

using namespace QorCommon;

namespace {

/// A goal of no level.
struct ShownGoal final : Game::IGoal, Game::IGoalViewCreator {
    ShownGoal(std::string picture, float amount, bool isBar)
        : picture("pictures/" + picture), amount(amount), isBar(isBar) {}
    const IGoalViewCreator* GoalViewCreator() const override { return this; }
    int Current() const override { return 0; }
    int Required() const override { return 1; }
    bool IsCompleted() const override { return false; }
    bool ShouldUseProgressBar() const override { return isBar; }
    float ProgressAmount() const override { return amount; }
    float IconScaleFactor() const override { return 1; }
    Asset<Texture> CreateIcon() const override { return picture; }
    int GetFlyAmount(float) const override { return 1; }

    const Asset<Texture> picture;
    const float amount;
    const bool isBar;
};

/// The compass points at something that belongs at one place, and stays at another for the sake of the
/// border.
void AddCompassItem(View::GameWindow& window, Vec2 wanted, Vec2 applied) {
    World& world = window.GetWorld();
    auto& item = *world.Instantiate(window.compassItemViewPrefab->GetRoot(), &window.GetObject())
                      .Get<View::CompassItemView>();
    item.GetRectTransform().SetAnchors(Vec2(0), Vec2(0));
    item.GetRectTransform().SetAnchoredPosition(applied);
    item.iconImage->sprite = "pictures/icon_tree";
    item.showHideAnimation->Show();
    item.Updated(wanted, applied);
}

/// The badge below the saw.
void AddSizeBadge(View::GameWindow& window, Vec2 place, const Core::Units::UnitLevelComponent& level) {
    static const TemplateAsset prefab("windows/hud/player_level");
    auto& badge = *window.GetWorld()
                       .Instantiate(prefab->GetRoot(), &window.GetObject())
                       .Get<View::Units::PlayerLevelUi>();
    badge.GetRectTransform().SetAnchoredPosition(place);
    badge.Show();
    badge.UpdateSize(level);
    badge.UpdateSizeFactor(level.CurrentLevelFactor(), true);
}

/// The bar in all its states.
void FillIn(View::BoostersWindow& window) {
    using Core::Boosters::BoosterType;
    const auto add = [&](const char* picture, int amount) -> View::BoosterButton& {
        View::BoosterButton& button = window.AddButton();
        button.Initialize(std::string("pictures/icon_") + picture, BoosterType::None);
        button.UpdateAmount(amount);
        return button;
    };
    View::BoosterButton& running = add("lightning", 12);
    running.EnableTimer(true);
    running.UpdateTime(6, 10);
    add("clock", 0);
    window.AddLockedView(9);
    window.CreateAndShowXpBoostBoosterApplierView("pictures/icon_growth");
    window.XpBoostCard()->UpdateTime(13.5f, 20);
    window.EnableFreezeView(true);
}

/// The longest text that it has to hold.
void FillIn(View::BuyBoosterWindow& window) {
    using namespace Core::Boosters;
    static const BoosterViewConfigsStorage views = BoosterViewConfigsStorage::Load();
    const XpBoostBooster booster({BoosterType::XpBoostPreBooster, XP_BOOST_PRE_BOOSTER_KEY, 0, {}}, 1, 20);
    window.Initialize(*views.GetBoosterViewConfig(booster.GetType()), booster, 3);
    window.currencyBar->SetCount(340);
    window.buyButton->SetupPrice({"coins", 90}, {"coins", "Coins", "pictures/icon_coin"});
}

/// Small elements that screens are put together from, each in its states.
void FillInElements(SceneObject& page) {
    static constexpr const char* pictures[]{"hourglass", "head_start", "growth", "growth", "hourglass"};
    static constexpr int amounts[]{2, 12, 0, 0, 1};
    const auto preBoosters = page.GetAllBelow<View::PreBoosterButton>();
    for (std::size_t i = 0; i < preBoosters.size(); ++i) {
        preBoosters[i]->Initialize(std::string("pictures/icon_") + pictures[i]);
        preBoosters[i]->UpdateAmount(amounts[i]);
    }
    preBoosters[1]->SetSelected(true);
    preBoosters[3]->Lock(16);
    preBoosters[4]->SetFree();

    const auto values = page.GetAllBelow<View::FromToValueView>();
    values[0]->Set("3", "5");
    values[1]->SetOnlyFromValue("3");
    const auto fitted = page.GetAllBelow<View::PreferredTextSizeFitter>();
    const auto text = [](const char* key) { return ApiService::Instance()->GetLocalizedString(key); };
    fitted[0]->SetText(text("free"));
    fitted[1]->SetText(text("booster_compass_description"));
    page.GetBelow<View::BoosterWithTextView>()->Initialize("pictures/icon_growth",
                                                           text("booster_growth_description"));
    page.GetBelow<View::AddCurrencyButton>()->SetAmount(50, "pictures/icon_coin");
    auto& animated = *page.GetBelow<View::AnimatedElement>();
    animated.Show();
    page.GetBelow<View::TapController>()->OnDown.Subscribe([&animated] { animated.Play(); }).Detach();
}

/// Puts in what a window would show in a game: add yours.
void FillIn(SceneObject& shown) {
    if (auto* transition = shown.Get<View::TransitionManager>())
        transition->Show([transition] { transition->Hide(); });
    if (auto* window = shown.Get<View::BoostersWindow>()) FillIn(*window);
    if (auto* window = shown.Get<View::BuyBoosterWindow>()) FillIn(*window);
    if (shown.GetBelow<View::PreBoosterButton>()) FillInElements(shown);
    if (auto* window = shown.Get<View::GameWindow>()) {
        static ShownGoal goals[]{
            {"icon_grass", 0.68f, true}, {"icon_tree", 4, false}, {"icon_crate", 12, false}};
        View::GoalsView& view = *window->goalsView;
        for (ShownGoal& goal : goals) view.AddView(goal);
        view.UpdateLayout(true);
        RectTransform& background = *view.backgroundRectTransforms.front();
        background.SetSizeDelta(background.GetSizeDelta() + view.additionalBackgroundSizePerItem * 3.0f);
        window->levelInfoWithTimerGroup->Initialize(75, 47);
        window->currencyBar->SetCount(340);
        window->PlayAddTimeAnimation({0, 0, 0}, 15);
        Core::Units::UnitLevelComponent growing({100}), grown({});
        growing.AddExperience(60);
        AddSizeBadge(*window, {0, 100}, growing);
        AddSizeBadge(*window, {0, -20}, grown);
        AddCompassItem(*window, {400, 1250}, {400, 1250});
        AddCompassItem(*window, {1500, 1100}, {964, 1100});
        AddCompassItem(*window, {300, -400}, {300, 116});
    }
}

/// A page with all texts of the game, since windows show some of them only at times.
TemplateAsset MakeTextsPage() {
    auto page = std::make_unique<SceneObject>("Texts");
    page->Add<RectTransform>();
    const LocalizedTexts& texts = LocalizedTexts::Shipped();
    const int rows = (int(texts.GetTexts().size()) + 1) / 2;
    const float rowHeight = std::min(90.0f, 1800.0f / float(rows));
    int index = 0;
    for (const auto& [key, translations] : texts.GetTexts()) {
        SceneObject& object = page->AddChild(key);
        auto& rect = object.Add<RectTransform>();
        rect.SetAnchors({0.5f, 1}, {0.5f, 1});
        rect.SetSizeDelta({500, rowHeight});
        rect.SetAnchoredPosition({index % 2 ? 265 : -265, -60 - rowHeight * (float(index / 2) + 0.5f)});
        auto& label = object.Add<Label>();
        label.fontSize = 46;
        label.outlineWidth = 4;
        object.Add<LocalizationItemRichText>().key = key;
        ++index;
    }
    return std::make_shared<Template>(std::move(page));
}

/// Shows every window in every language, on screens of every shape. It goes on by itself until it is touched.
class Gallery final : public Component {
public:
    void Created() override {
        kit.init({});
        ApiService::Initialize(&service);
        auto& screen = GetObject().AddChild("Stage").Add<Image>();
        screen.color = {0.40f, 0.72f, 0.32f};
        screen.isTouchable = false;
        stage = screen.GetRectTransform();
        for (const auto& file : std::filesystem::directory_iterator(Content::File("windows")))
            if (file.is_regular_file()) windows.emplace_back("windows/" + file.path().stem().string());
        std::ranges::sort(windows, {}, &TemplateAsset::GetName);
        windows.emplace_back("samples/elements");
        windows.push_back(MakeTextsPage());
        AddButton(-330, shape, int(std::size(shapes)));
        AddButton(0, language, int(std::size(languages)));
        AddButton(330, window, int(windows.size()));
        Show();
    }
    void Update(float deltaTime) override {
        isTouched |= GetWorld().input.WentDown();
        const float secondsForEach = 1.5f;
        if (isTouched || (seconds += deltaTime) < secondsForEach) return;
        seconds = 0;
        shape = (shape + 1) % int(std::size(shapes));
        if (shape == 0) language = (language + 1) % int(std::size(languages));
        if (shape == 0 && language == 0) window = (window + 1) % int(windows.size());
        Show();
    }
    void Destroyed() override { ApiService::Initialize(nullptr); }

private:
    struct Shape {
        const char* name;
        Vec2 size; // of the canvas
    };
    static constexpr Shape shapes[]{
        {"1080 × 1920", {1080, 1920}}, {"1080 × 2400", {1080, 2400}}, {"1536 × 2048", {1440, 1920}}};
    static constexpr QorLanguage languages[]{
        QorLanguage::English,           QorLanguage::Russian, QorLanguage::German,     QorLanguage::French,
        QorLanguage::Spanish,           QorLanguage::Italian, QorLanguage::Portuguese, QorLanguage::Japanese,
        QorLanguage::ChineseSimplified, QorLanguage::Korean,  QorLanguage::Hindi,      QorLanguage::Arabic,
        QorLanguage::Ukrainian};

    void AddButton(float x, int& choice, int count) {
        SceneObject& object = GetObject().AddChild("Button");
        auto& image = object.Add<Image>();
        image.sprite = "pictures/button_blue";
        image.kind = Image::Kind::Sliced;
        image.GetRectTransform().SetAnchors({0.5f, 0}, {0.5f, 0});
        image.GetRectTransform().SetAnchoredPosition({x, 60});
        image.GetRectTransform().SetSizeDelta({340, 112});
        auto& label = object.AddChild("Text").Add<Label>();
        label.fontSize = 40;
        label.minFontSize = 16;
        label.outlineWidth = 3;
        label.isTouchable = false;
        label.GetRectTransform().Stretch(Vec2(34, 16), Vec2(34, 16));
        auto& button = object.Add<CustomButton>();
        button.OnClick
            .Subscribe([this, &choice, count](CustomButton&) {
                choice = (choice + 1) % count;
                Show();
            })
            .Detach();
        buttons.push_back(&button);
    }

    void Show() {
        service.ChangeLanguage(languages[language]);
        Font::SetLanguage(std::string(GetLanguageCode(languages[language])));
        View::UniversalTexts::Initialize(service);
        const TemplateAsset& prefab = windows[std::size_t(window)];
        buttons[0]->SetText(shapes[shape].name);
        buttons[1]->SetText(boost::describe::enum_to_string(languages[language], ""));
        buttons[2]->SetText(prefab->GetRoot().name);

        // As large as it fits above the buttons.
        const Vec2 room = GetObject().Get<RectTransform>()->GetSize() - Vec2(0, 120);
        const Vec2 size = shapes[shape].size;
        stage->SetSizeDelta(size);
        stage->SetAnchoredPosition({0, 60});
        stage->GetTransform().SetLocalScale(Vec3(std::min(room.x / size.x, room.y / size.y)));
        if (shown) shown->Destroy();
        shown = GetWorld().Instantiate(prefab->GetRoot(), &stage->GetObject());
        shown->Get<RectTransform>()->Stretch();
        FillIn(*shown);
        if (auto* opened = shown->Get<BaseWindow>()) {
            opened->isNeedDisableTouchOnShow = false;
            opened->Show();
        }
    }

    std::vector<TemplateAsset> windows;
    SavedValues savedValues;
    Clock clock;
    NuviKitInternal::NativeScreens screens;
    NuviKitInternal::LocalNativeSide nativeSide{{}, savedValues, clock, screens};
    NuviKit kit{nativeSide};
    NuviKitController service{kit};
    Ref<RectTransform> stage;
    Ref<SceneObject> shown;
    std::vector<CustomButton*> buttons;
    int shape = 0, language = 0, window = 0;
    float seconds = 0;
    bool isTouched = false;
};

} // namespace

SAMPLE(windows, "every window there is, in every language and on screens of every shape") {
    world.Create("Camera").Add<Camera>().background = {0.45f, 0.78f, 0.36f};
    SceneObject& gallery = world.Create("Gallery");
    gallery.Add<Canvas>().sortingOrder = -2;
    gallery.Add<Gallery>();
}
