/*
 * Checks that changing the quality level reaches the particle systems in a world. Settings come
 * from a database registered with a static manager, and an optimiser on each effect applies them.
 * The manager and the singleton world are global, so the test sets them up first and clears them
 * at the end.
 */
#include "dormant/effects/EffectHandlerQualityOptimiser.h"
#include "engine/render/Graphics.h"
#include "foundation/singletons/Singleton.h"

#include <gtest/gtest.h>

namespace QorCommon {
namespace {

TEST(QualitySettings, ChangeHowManyParticlesThereAre) {
    World world;
    singletonWorld = &world;
    struct Database final : BaseQualitySettingsDatabase {
        BaseQualitySettingsInfo low{QualityLevelType::Low, 0.5f}, high{QualityLevelType::High, 1};
        const BaseQualitySettingsInfo* GetQualitySetting(QualityLevelType type) const override {
            return type == QualityLevelType::Low ? &low : &high;
        }
    } database;
    SceneObject& object = world.Create("Effect");
    object.Add<EffectHandlerQualityOptimiser>(); // warns: there is no effect yet
    auto& system = object.Add<ParticleSystem>();
    system.maxParticles = 5;
    object.Add<EffectHandler>();
    object.Add<EffectHandlerQualityOptimiser>();

    EXPECT_FALSE(QualitySettingsManager::TrySetQualityLevel(QualityLevelType::Low));
    QualitySettingsManager::Database = &database;
    // High is the level already in force, so there is nothing to change and the call reports
    // false, just as it did without a database.
    EXPECT_FALSE(QualitySettingsManager::TrySetQualityLevel(QualityLevelType::High));
    EXPECT_TRUE(QualitySettingsManager::TrySetQualityLevel(QualityLevelType::Low));
    EXPECT_EQ(world.graphics.quality, Quality::Low);
    EXPECT_EQ(QualitySettingsManager::GetCurrentQualityName(), "Low");
    // Half of 5 is 2.5, and the limit is rounded to 3.
    EXPECT_EQ(system.maxParticles, 3);
    EXPECT_EQ(system.rateMultiplier, 0.5f);
    object.Destroy();
    EXPECT_TRUE(QualitySettingsManager::TrySetQualityLevel(QualityLevelType::High));
    // High is accepted, but the optimiser of the destroyed effect no longer reacts, so the limit
    // stays at 3. This also leaves the manager at the level the test began with.
    EXPECT_EQ(system.maxParticles, 3);
    // The database is a local variable and the manager outlives it, so the pointer must be cleared
    // before the test ends.
    QualitySettingsManager::Database = nullptr;
    singletonWorld = nullptr;
}

} // namespace
} // namespace QorCommon
