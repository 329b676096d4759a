#pragma once

#include "foundation/effects/EffectHandler.h"
#include "presentation/announcers/BaseAnnouncerController.h"
#include "units/components/Experience.h"

namespace View::Level {

/// "+1" for what the saw has cut, and more at once for a head start.
class PlayerExperienceAnnouncerController final : public BaseAnnouncerController {
public:
    struct Looks {
        TemplateAsset usual, withXpBoostBooster, forInstanceXpBooster;
        TemplateAsset bonusXp; // when the boost begins
    };

    /// The same number appears only once in so many seconds.
    PlayerExperienceAnnouncerController(const Looks& looks, const Place& place,
                                        float maxNonUniqueAnnouncersDelayBetween,
                                        LevelGardenersBagItemsViewController* gardenersBag)
        : BaseAnnouncerController(looks.usual, place, gardenersBag), looks(looks),
          maxNonUniqueAnnouncersDelayBetween(maxNonUniqueAnnouncersDelayBetween) {}

    void Initialize(Game::Level& level) override;
    void Dispose() override;

private:
    void OnExperienceAdded(int amount, Core::Units::ExperiencePlacement placement);

    const Looks looks;
    const float maxNonUniqueAnnouncersDelayBetween;
    bool isXpBoostBoosterActive = false;
    Subscription gains, boosts;
};

/// How hard the saw hits, between it and what it hits.
class PlayerDamageAnnouncerController final : public BaseAnnouncerController {
public:
    using BaseAnnouncerController::BaseAnnouncerController;
    void Initialize(Game::Level& level) override;
    void Dispose() override;

private:
    Subscription hits;
};

/// The saw has grown.
class LevelChangedAnnouncerController final : public BaseAnnouncerController {
public:
    using BaseAnnouncerController::BaseAnnouncerController;
    void Initialize(Game::Level& level) override;
    void Dispose() override;

private:
    Subscription levelChanges;
};

/// The start of a power-up, with a burst around the saw.
class PowerUpEffectsController final : public BaseAnnouncerController {
public:
    PowerUpEffectsController(TemplateAsset effectPrefab, TemplateAsset announcerPrefab, const Place& place)
        : BaseAnnouncerController(std::move(announcerPrefab), place), effectPrefab(std::move(effectPrefab)) {}

    void Initialize(Game::Level& level) override;
    void Dispose() override;

private:
    void PlayEffect();

    const TemplateAsset effectPrefab;
    Ref<EffectHandler> effect; // the last one
    Subscription uses;
};

/// Lets the saw glitter for as long as it learns faster.
class LevelBoostersViewController final : public ILevelViewController {
public:
    explicit LevelBoostersViewController(TemplateAsset xpBoostBoosterPlayerLoopEffectPrefab)
        : effectPrefab(std::move(xpBoostBoosterPlayerLoopEffectPrefab)) {}

    void Initialize(Game::Level& level) override;
    void Dispose() override;

private:
    const TemplateAsset effectPrefab;
    Ref<EffectHandler> effect;
    Subscription boosts;
};

} // namespace View::Level
