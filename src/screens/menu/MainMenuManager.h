#pragma once

#include "foundation/sound/SoundManager.h"
#include "foundation/update/IUpdateManager.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "presentation/units/UnitFactory.h"
#include "presentation/units/saw/VisualBehaviour.h"

#include <optional>

namespace VortaConfigs {
struct GeneralLevelConfig;
}

namespace View {

/// The stage of the main menu: a small island that nobody mows, and the player's saw, which turns above it to
/// a tune.
class MainMenuManager final : public Component {
public:
    using MaterialsBySkin = std::map<Units::PlayerSkinType, Units::Materials>;

    Ref<SceneObject> playerPosition;
    Asset<Level::LevelBehaviourConfig> island;
    SoundKey idleLoopSoundKey;
    float idleLoopSoundFadeDuration = 0; // seconds
    /// Other materials for the shown saw, in the old look and in the new one.
    MaterialsBySkin overridePlayerMaterialsBySkin, overrideNewPlayerMaterialsBySkin;

    /// Both must outlive it.
    void Initialize(const VortaConfigs::GeneralLevelConfig& generalLevelConfig,
                    IUpdateManager& updateManager);

    void Created() override;
    void Destroyed() override;

private:
    void BuildIsland(IUpdateManager& updateManager);
    void ShowSaw(const VortaConfigs::GeneralLevelConfig& generalLevelConfig, IUpdateManager& updateManager);
    void ChangeMaterials(const Units::UnitBehaviour& view, const MaterialsBySkin& materials) const;
    void StopTune();

    // They end after their views.
    std::optional<Units::UnitFactory> unitFactory; // of the island
    std::optional<Unit> player;
    SoundHandle idleLoopSound;
    Subscription playClicks;
    BOOST_DESCRIBE_CLASS(MainMenuManager, (),
                         (playerPosition, island, idleLoopSoundKey, idleLoopSoundFadeDuration,
                          overridePlayerMaterialsBySkin, overrideNewPlayerMaterialsBySkin),
                         (), ())
};

} // namespace View
