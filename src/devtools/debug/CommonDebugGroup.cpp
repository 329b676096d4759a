/*
 * Wires the controls of a debug tab to the game. Initialize sets their starting state and
 * subscribes the callbacks, which are kept in changes. The callbacks for levels, streaks and
 * currencies look up their manager or storage when they run, since a level can come or go after
 * Initialize, and skip the call where it is null. A finished action on the level closes the debug
 * window, while switches and currency buttons leave it open.
 */
#include "devtools/debug/CommonDebugGroup.h"

#include "app/level/LevelManagerBehaviour.h"
#include "app/level/LevelTimerController.h"
#include "app/shell/GameExtensions.h"
#include "app/shell/StaticInitializer.h"
#include "devtools/debug/ConfigReloader.h"
#include "devtools/debug/EnumNames.h"
#include "engine/core/Numbers.h"
#include "foundation/extensions/StringExtensions.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "foundation/service/ApiService.h"
#include "screens/tutorials/GlobalTutorialManager.h"
#include "ui/texts/FontManager.h"

#include <algorithm>
#include <cmath>

COMPONENT(DebugElements::CommonDebugGroup)

namespace DebugElements {

/// Null where it isn't there: nothing happens then.
template <class T> static T* Resolve() { return Game::Extensions::GameExtensions::Resolve<T>(); }

void CommonDebugGroup::Initialize() {
    InitializeSwitches();
    InitializeLevel();
    InitializeStreaks();
    InitializeCurrencyButtons();
    InitializeRestartRandomLevel();
    InitializeLanguages();
}

void CommonDebugGroup::Listen(const Ref<CustomButton>& button, std::function<void()> action) {
    changes.push_back(button->OnClick.Subscribe([action = std::move(action)](CustomButton&) { action(); }));
}

Game::LevelManagerBehaviour* CommonDebugGroup::FindLevelManager() const {
    return GetWorld().FindFirst<Game::LevelManagerBehaviour>();
}

void CommonDebugGroup::InitializeSwitches() {
    const auto initialize = [this](Toggle& toggle, bool isOn, std::function<void(bool)> onChanged) {
        // The state is set before subscribing, so showing it can't run onChanged.
        toggle.SetOn(isOn);
        changes.push_back(toggle.OnChanged.Subscribe(std::move(onChanged)));
    };
    ApiService& service = *ApiService::Instance();
    // The toggle stands for the local configuration and the call takes the opposite: on gives
    // FetchAndReload(false).
    initialize(*shouldUseLocalConfig, !service.IsFromNuviKit(),
               [](bool isOn) { ConfigReloader::FetchAndReload(!isOn); });
    initialize(*shouldDisableAds, !service.IsAdsEnabledInDebug(),
               [](bool isOn) { ApiService::Instance()->SetAdsEnabledInDebug(!isOn); });
    // A static flag, so the reference held by the callback stays valid after this function
    // returns.
    bool& areTutorialsOff = View::GlobalTutorialManager::ShouldDisableTutorialDebug;
    initialize(*shouldDisableTutorials, areTutorialsOff, [&](bool isOn) { areTutorialsOff = isOn; });
}

void CommonDebugGroup::InitializeLevel() {
    const auto* manager = FindLevelManager();
    const Game::Level* level = manager ? manager->CurrentLevel() : nullptr;
    // Written once, here: without a manager, a level or a key it reads "Level: N/A".
    levelNameText->text = "Level: " + (level && !level->LevelKey().empty() ? level->LevelKey() : "N/A");
    Listen(loseButton, [this] {
        if (auto* manager = FindLevelManager()) manager->ForceLoseLikePlayerDeath();
        HideDebugWindow();
    });
    Listen(winLevelButton, [this] {
        if (auto* manager = FindLevelManager()) manager->ForceWinFromDebug();
        HideDebugWindow();
    });
    Listen(loseWithHighScoreButton, [this] { LoseByTime(); });
    Listen(setLevelButton, [this] { SetLevel(); });
}

/// A second or two are left, so that the end is seen.
void CommonDebugGroup::LoseByTime() {
    const auto* manager = FindLevelManager();
    Game::Level* level = manager ? manager->CurrentLevel() : nullptr;
    if (auto* timer = level ? level->GetLevelController<Game::LevelTimerController>() : nullptr) {
        level->StartByPlayer();
        // Rounding up leaves at least 1 and less than 2: with 45.3 left, 1 - 45.3 = -44.3 becomes
        // -44, and 1.3 remain. With 0.5 left, 1 is added.
        timer->AddTime(int(std::ceil(1 - timer->CurrentTime())));
    }
    HideDebugWindow();
}

void CommonDebugGroup::SetLevel() {
    const auto number = ReadNumber(setLevelInputField->GetText());
    auto* gameManager = Resolve<Game::GameManager>();
    // "7" goes on; "7.5", unreadable text or a missing GameManager changes nothing and leaves the
    // window open.
    if (!number || std::floor(*number) != *number || !gameManager) return;
    // The number is set first, as TryPlayCurrentLevel isn't given one; the old level is destroyed
    // before the new one starts.
    gameManager->SetLevelNumber(Game::LevelSequenceType::General, RoundToInt(*number));
    if (auto* manager = FindLevelManager()) manager->DestroyCurrentLevel();
    gameManager->TryPlayCurrentLevel(Game::LevelSequenceType::General, Game::LevelLoadout());
    HideDebugWindow();
}

// Input of 0 or -3 becomes 1, so an add is never empty or negative.
int CommonDebugGroup::GetStreakAmount() const { return std::max(ToInt(addWinStreakText->GetText()), 1); }

void CommonDebugGroup::InitializeStreaks() {
    Listen(addWinStreakButton, [this] {
        auto* streaks = Resolve<Game::StreakManager>();
        if (!streaks) return;
        streaks->AddWinStreakDebug(GetStreakAmount());
        // Of the four streak buttons only this one closes the window.
        HideDebugWindow();
    });
    Listen(resetWinStreakButton, [] {
        if (auto* streaks = Resolve<Game::StreakManager>()) streaks->ResetWinStreakDebug();
    });
    Listen(addLoseStreakButton, [this] {
        if (auto* streaks = Resolve<Game::StreakManager>()) streaks->AddLoseStreakDebug(GetStreakAmount());
    });
    Listen(resetLoseStreakButton, [] {
        if (auto* streaks = Resolve<Game::StreakManager>()) streaks->ResetLoseStreakDebug();
    });
}

void CommonDebugGroup::InitializeCurrencyButtons() {
    using Core::Items::PlayerCurrencyStorage;
    for (const LongNumber& value : addCurrencyValues) {
        SceneObject& object = GetWorld().Instantiate(addCurrencyButtonPrefab->GetRoot(),
                                                     &addCurrencyButtonsParent->GetObject());
        CustomButton& button = *object.Get<CustomButton>();
        addCurrencyButtonsParent->AddItemToLayout(button.GetRectTransform(), true);
        // -1 is a marker, not an amount: its button clears the storage, and continue keeps it from
        // getting the adding callback too.
        if (value == LongNumber(-1)) {
            button.SetText("Clear all currencies");
            button.buttonImage->sprite = "pictures/button_gray";
            button.buttonText->color = {1, 0, 0, 1};
            button.buttonText->outlineColor = {1, 1, 1, 1};
            Listen(button, [] {
                if (auto* storage = Resolve<PlayerCurrencyStorage>()) storage->Clear();
            });
            continue;
        }
        button.SetText("Add " + value.ToString() + " to all currencies");
        // The amount is copied, so the callback doesn't depend on the list element it came from.
        Listen(button, [amount = value.amount] {
            if (auto* storage = Resolve<PlayerCurrencyStorage>())
                storage->AddItem(Core::Currency::CurrencyKey::Coins.key, "DebugCommonGroup", amount);
        });
    }
}

void CommonDebugGroup::InitializeRestartRandomLevel() {
    randomLevelTypeDropDown->SetOptions(NamesOf<Game::RandomLevelType>());
    Listen(restartLevelButton, [this] {
        const auto type = Game::RandomLevelType(randomLevelTypeDropDown->GetValue());
        const float angle = ToFloat(rotateLevelAngle->GetText());
        // With None chosen the first member is false, though type and angle are still passed.
        if (auto* manager = FindLevelManager())
            manager->RestartCurrentLevelDebug({type != Game::RandomLevelType::None, type, angle, -1});
        HideDebugWindow();
    });
}

void CommonDebugGroup::InitializeLanguages() {
    std::vector<std::string> names = NamesOf<QorLanguage>();
    // What follows Unknown moves up by one place, so from here on an option isn't always its enum
    // value.
    names.erase(names.begin() + int(QorLanguage::Unknown)); // Hindi comes after it
    // The full list is indexed by enum value, then the shortened one is searched for that name.
    // Unknown isn't found there, and option 0 is shown.
    const auto current = NamesOf<QorLanguage>()[std::size_t(ApiService::Instance()->GetCurrentLanguage())];
    const auto place = std::ranges::find(names, current);
    languageDropDown->SetOptions(names, place == names.end() ? 0 : int(place - names.begin()));
    changes.push_back(languageDropDown->OnChanged.Subscribe([](int option) {
        // Options below Unknown are still their own enum values, and the one in its place is
        // Hindi. Were Unknown 20, option 19 would give value 19 and option 20 Hindi. This holds
        // only while Hindi is the sole value after Unknown.
        FontManager::ChangeLanguage(option < int(QorLanguage::Unknown) ? QorLanguage(option)
                                                                       : QorLanguage::Hindi);
        Game::StaticInitializer::ReloadGame();
    }));
}

} // namespace DebugElements
