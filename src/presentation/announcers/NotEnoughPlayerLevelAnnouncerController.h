/*
 * Declares the announcer and its settings. Single things and zones share one prefab and offset,
 * but each has its own threshold, pause, text, timer and list.
 */
#pragma once

#include "foundation/update/IUpdateManager.h"
#include "presentation/announcers/BaseAnnouncerController.h"

namespace Core::Units {
class CuttingUnitComponent;
class ICuttableUnitComponent;
class UnitLevelComponent;
} // namespace Core::Units

namespace View::Level {

struct NotEnoughLevelAnnouncerConfig {
    /// How many levels the saw must at least lack.
    int levelDifference = 1;
    // Counted from one text of a kind to its next one.
    float announcersDelay = 3; // seconds
    // When both kinds use the same key, they take turns instead of speaking together.
    std::string announcerKey;
    BOOST_DESCRIBE_CLASS(NotEnoughLevelAnnouncerConfig, (), (levelDifference, announcersDelay, announcerKey),
                         (), ())
};

struct NotEnoughPlayerLevelAnnouncerControllerConfig {
    TemplateAsset announcerPrefab;
    MinMaxVector3 announcerOffset;
    NotEnoughLevelAnnouncerConfig singleAnnouncerConfig, zoneAnnouncerConfig;
    BOOST_DESCRIBE_CLASS(NotEnoughPlayerLevelAnnouncerControllerConfig, (),
                         (announcerPrefab, announcerOffset, singleAnnouncerConfig, zoneAnnouncerConfig), (),
                         ())
};

/// Tells every few seconds that the saw works on something that is meant for a bigger one.
class NotEnoughPlayerLevelAnnouncerController final : public BaseAnnouncerController, private IUpdate {
public:
    // The settings are copied into the two kinds, so later changes to config have no effect here.
    explicit NotEnoughPlayerLevelAnnouncerController(
        const NotEnoughPlayerLevelAnnouncerControllerConfig& config)
        : BaseAnnouncerController(config.announcerPrefab, {config.announcerOffset, Vec3(0), false}),
          single{config.singleAnnouncerConfig}, zone{config.zoneAnnouncerConfig} {}

    void Initialize(Game::Level& level) override;
    void Dispose() override;

private:
    using ICuttable = Core::Units::ICuttableUnitComponent;
    /// Single things, or fields.
    struct Kind {
        NotEnoughLevelAnnouncerConfig config;
        // Seconds until this kind may speak again; zero or less means that it may.
        float timer = 0;
        // Not owned: a thing must be reported as removed before it dies, since a level change
        // reads the level of each one left.
        std::vector<const ICuttable*> touched = {}; // those that are too tough
    };

    void CustomUpdate(float deltaTime) override;
    static bool IsStillRead(const Kind& said, const Kind& next);
    bool IsTooTough(const Kind& kind, const ICuttable& cuttable) const;
    void Add(const ICuttable& cuttable);
    void Remove(const ICuttable& cuttable);

    Kind single, zone;
    // IsTooTough reads it without a check, so Initialize sets it before it subscribes.
    const Core::Units::UnitLevelComponent* playerLevel = nullptr;
    // Set only while this is registered for updates.
    IUpdateManager* updateManager = nullptr;
    std::vector<Subscription> subscriptions;
};

} // namespace View::Level
