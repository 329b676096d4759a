/*
 * Turns events of the level into floating texts and effects at the player's saw. Each controller
 * subscribes in Initialize to a component of the player or to a booster, reacts by playing an
 * announcer or an effect, and ends its subscriptions in Dispose. Those built on the base class
 * initialise it first, because it finds the player object that Play needs. Some texts go through
 * CallWhenSeen, which can hold them back until an animation is over.
 */
#include "presentation/announcers/AnnouncerControllers.h"

#include "app/level/Level.h"
#include "presentation/level/LevelBoosterAppliers.h"
#include "presentation/units/UnitBehaviour.h"
#include "units/components/DamageUnitComponent.h"
#include "units/components/UnitLevelComponent.h"

namespace View::Level {

using Core::Boosters::BoosterType;
using Core::Units::DamageUnitComponent, Core::Units::ExperiencePlacement, Core::Units::UnitLevelComponent;

namespace {

// Null if there is no player or if the player lacks the component; the callers then subscribe to
// nothing.
template <class T> T* GetPlayerComponent(const Game::Level& level) {
    const Unit* player = level.GetPlayerUnit();
    return player ? player->GetUnitComponent<T>() : nullptr;
}

} // namespace

void PlayerExperienceAnnouncerController::Initialize(Game::Level& level) {
    BaseAnnouncerController::Initialize(level);
    if (auto* playerLevel = GetPlayerComponent<UnitLevelComponent>(level))
        gains = playerLevel->OnExperienceAdded.Subscribe(
            this, &PlayerExperienceAnnouncerController::OnExperienceAdded);
    boosts = FollowBooster(FindTimableApplier(BoosterType::XpBoostPreBooster), [this](bool isStarted) {
        // The flag changes at once, while the text may wait, so gains in between already use the
        // boosted look.
        isXpBoostBoosterActive = isStarted;
        // The amount 0 can't hold back a later gain of experience, since those are always above
        // zero when they are compared.
        if (isStarted) CallWhenSeen([this] { Play(0, looks.bonusXp, GetText("announcer_bonus_xp")); });
    });
}

// The booster's gain is shown without a check for repeats. Cutting is throttled by number: with a
// delay of 0.5 seconds, a "+1" that follows another after 0.3 is dropped, but a "+2" appears.
// Gains from other placements show nothing.
void PlayerExperienceAnnouncerController::OnExperienceAdded(int amount, ExperiencePlacement placement) {
    if (amount <= 0) return;
    if (placement == ExperiencePlacement::InstanceXpBooster)
        CallWhenSeen([=, this] { Play(amount, looks.forInstanceXpBooster); });
    else if (placement == ExperiencePlacement::DefaultCutting &&
             !WasShownWithin(maxNonUniqueAnnouncersDelayBetween, amount))
        Play(amount, isXpBoostBoosterActive ? looks.withXpBoostBooster : looks.usual);
}

void PlayerExperienceAnnouncerController::Dispose() {
    BaseAnnouncerController::Dispose();
    gains.End();
    boosts.End();
}

void PlayerDamageAnnouncerController::Initialize(Game::Level& level) {
    BaseAnnouncerController::Initialize(level);
    auto* damage = GetPlayerComponent<DamageUnitComponent>(level);
    if (!damage) return;
    hits = damage->OnDamageAppliedTo.Subscribe([this, saw = &damage->GetUnit()](Unit& target, int applied) {
        constexpr float Rim = 1.2f; // a little outside of the saw, which scales what hangs on it
        // Height is left out, so the text stays level with the saw's origin. A target 3 aside, 1
        // up and 4 ahead gives (3, 0, 4), normalised (0.6, 0, 0.8), and with the rim (0.72, 0,
        // 0.96).
        const Vec3 way = target.transform.Position() - saw->transform.Position();
        Play(applied, announcerPrefab, "", Normalized(Vec3(way.x, 0, way.z)) * Rim);
    });
}

void PlayerDamageAnnouncerController::Dispose() {
    BaseAnnouncerController::Dispose();
    hits.End();
}

void LevelChangedAnnouncerController::Initialize(Game::Level& level) {
    BaseAnnouncerController::Initialize(level);
    if (auto* playerLevel = GetPlayerComponent<UnitLevelComponent>(level))
        levelChanges = playerLevel->OnLevelChanged.Subscribe([this](UnitLevelComponent&, int newLevel) {
            // The level is copied into the call, so a text that had to wait still names the level
            // reached at that event.
            CallWhenSeen([=, this] { Play(newLevel, GetText("announcer_size")); });
        });
}

void LevelChangedAnnouncerController::Dispose() {
    BaseAnnouncerController::Dispose();
    levelChanges.End();
}

void PowerUpEffectsController::Initialize(Game::Level& level) {
    BaseAnnouncerController::Initialize(level);
    // Only the start matters here; the end of the booster is ignored.
    uses = FollowBooster(FindTimableApplier(BoosterType::PowerUp), [this](bool isStarted) {
        if (!isStarted) return;
        // The 1 still counts for the font size, whatever the text makes of it.
        Play(1, GetText("announcer_power_up"));
        PlayEffect();
    });
}

void PowerUpEffectsController::PlayEffect() {
    if (!effectPrefab || !PlayerObject()) return;
    // Created as a child of the player object, so it moves along with it. Only the latest effect
    // is remembered, and Dispose destroys no other.
    effect =
        PlayerObject()->GetWorld()->Instantiate(effectPrefab->GetRoot(), PlayerObject()).Get<EffectHandler>();
    effect->PlayEffect();
}

void PowerUpEffectsController::Dispose() {
    BaseAnnouncerController::Dispose();
    uses.End();
    if (effect) effect->GetObject().Destroy();
}

void LevelBoostersViewController::Initialize(Game::Level& level) {
    // This class has no announcer base, so it looks up the saw itself. Without a player view or a
    // prefab it never subscribes, and Dispose has nothing to undo.
    const auto* view = Units::UnitBehaviour::Of(level.GetPlayerUnit());
    if (!view || !effectPrefab) return;
    boosts = FollowBooster(
        FindTimableApplier(BoosterType::XpBoostPreBooster),
        [this, saw = Ref<SceneObject>(view->MainParent())](bool isStarted) {
            if (!isStarted) {
                if (effect) effect->StopWithDestroy();
                // Forgotten once it has been told to stop, so that Dispose leaves it to finish by
                // itself.
                effect = nullptr;
            } else if (saw) {
                effect =
                    saw->GetWorld()->Instantiate(effectPrefab->GetRoot(), saw.Get()).Get<EffectHandler>();
                effect->PlayLoopingEffect(true);
            }
        });
}

void LevelBoostersViewController::Dispose() {
    // Ended before the effect is destroyed, so no booster event can create a new one afterwards.
    boosts.End();
    if (effect) effect->GetObject().Destroy();
}

} // namespace View::Level
