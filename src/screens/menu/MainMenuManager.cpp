/*
 * Sets up the scene behind the menu's windows: Initialize listens for play, builds the island with
 * its units, puts the saw in place and starts the idle tune. Island units come from unitFactory,
 * whereas the saw is a single unit with a view instantiated by hand. The handle idleLoopSound ties
 * the rest together: Initialize fills it, StopTune fades it out on play, and Destroyed stops what
 * is still playing.
 */
#include "screens/menu/MainMenuManager.h"

#include "app/config/GeneralLevelConfig.h"
#include "app/shell/GlobalRemoteData.h"
#include "engine/physics/Physics.h"
#include "foundation/service/ApiService.h"
#include "level-content/islands/EnvironmentBuilder.h"
#include "presentation/level/LevelLook.h"
#include "presentation/units/saw/PlayerSawAnimationBehaviour.h"
#include "presentation/units/saw/PlayerSkinsComponentBehaviour.h"
#include "presentation/units/saw/UnitLevelViewComponentBehaviour.h"
#include "screens/menu/MainMenuUiManager.h"

COMPONENT(View::MainMenuManager)

namespace View {

/// Before the windows of the menu measure how much room it leaves them.
void MainMenuManager::Created() { ApiService::Instance()->HideBanner(); }

void MainMenuManager::Initialize(const VortaConfigs::GeneralLevelConfig& generalLevelConfig,
                                 IUpdateManager& updateManager) {
    // MainMenuUiManager has to exist before this call, because its instance is used directly.
    // SoundManager may be missing, and then the menu has no tune.
    playClicks = MainMenuUiManager::Instance()->OnPlayClicked.Subscribe([this] { StopTune(); });
    BuildIsland(updateManager);
    ShowSaw(generalLevelConfig, updateManager);
    if (auto* sounds = SoundManager::Instance())
        idleLoopSound = sounds->PlaySoundWithFade(idleLoopSoundKey, idleLoopSoundFadeDuration);
}

void MainMenuManager::BuildIsland(IUpdateManager& updateManager) {
    const auto config = Level::LevelViewConfig::Load();
    // The island names its own material preset by key, and the storage in the level view config
    // resolves it.
    BuildEnvironment(GetObject(), island->environment,
                     config.islandMaterialsPresetsStorage->GetVisualPreset(
                         island->environment.overrideMaterialsPresetKey));
    Level::LevelWindController(GetWorld().graphics.atmosphere, config.windConfig);

    unitFactory.emplace(GetWorld(), updateManager);
    unitFactory->ConnectToParent(GetObject());
    for (const auto& group : island->CreateUnitsGroupAndGoalIds(false).unitsGroups)
        for (const auto& spawn : group.unitSpawns) {
            Unit& unit = unitFactory->CreateUnit(*spawn.unitConfig, spawn.position);
            // Rotation and scale are set before SpawnViewFor, so the view is spawned for a unit
            // that already stands as the island's config wants it.
            unit.transform.SetRotation(spawn.rotation);
            unit.transform.SetScale(spawn.scale);
            unitFactory->SpawnViewFor(unit);
            unit.View()->Occluded(false); // nobody else tells it that it is seen
        }
}

void MainMenuManager::ShowSaw(const VortaConfigs::GeneralLevelConfig& generalLevelConfig,
                              IUpdateManager& updateManager) {
    // One flag picks the base config, the prefab and, at the end, the table of materials. The
    // three have to stay on the same look, or the saw would mix old and new parts.
    const bool isNew = Game::General::GlobalRemoteData::IsNewSawVisual;
    player.emplace(*generalLevelConfig.CreateBasePlayerConfig(isNew));
    const TemplateAsset& prefab = isNew ? generalLevelConfig.newPlayerView : generalLevelConfig.playerView;
    auto& view = *GetWorld().Instantiate(prefab->GetRoot(), playerPosition.Get()).Get<Units::UnitBehaviour>();
    // Both components are removed before Connect, so the unit is never connected to a view that
    // still has its level part or its physics body.
    view.RemoveComponent<Units::UnitLevelViewComponentBehaviour>();
    view.RemoveComponent<Body>();
    // Animation and glow are looked up and may be absent; a prefab without them is shown all the
    // same.
    if (auto* animation = view.GetViewComponent<Units::PlayerSawAnimationBehaviour>())
        animation->OverrideRotateSoundKey({});
    if (auto* glow = view.GetViewComponent<Units::PlayerGlowTextureComponentBehaviour>())
        glow->DisableSprite();
    view.Connect(*player, updateManager);
    view.GetTransform().SetLocal(Vec3(0), NoRotation, Vec3(1)); // connected, it stands where its unit is
    ChangeMaterials(view, isNew ? overrideNewPlayerMaterialsBySkin : overridePlayerMaterialsBySkin);
}

// Swaps the materials of the visual that the saw currently shows. If the skin component, the
// upgrade component or the visual is missing, the view keeps the look it has.
void MainMenuManager::ChangeMaterials(const Units::UnitBehaviour& view,
                                      const MaterialsBySkin& materials) const {
    const auto* skins = view.GetViewComponent<Units::PlayerSkinsComponentBehaviour>();
    const auto* upgrades = view.GetViewComponent<Units::UpgradeByLevelComponentBehaviour>();
    if (!skins || !upgrades || !upgrades->CurrentVisual()) return;
    const auto found = materials.find(skins->CurrentSkin());
    // An empty list counts as no entry, so it never reaches ReplaceMaterials.
    if (found == materials.end() || found->second.empty()) return;
    for (auto* renderer : upgrades->CurrentVisual()->RendererObjects())
        renderer->ReplaceMaterials(found->second);
}

void MainMenuManager::StopTune() {
    if (auto* sounds = SoundManager::Instance())
        sounds->StopSoundWithFade(idleLoopSound, idleLoopSoundFadeDuration);
    // Cleared even without a SoundManager, so that Destroyed does not cut off a tune that is still
    // fading out.
    idleLoopSound = nullptr;
}

// Matters when the menu goes without a press on play; after StopTune the handle is already null.
void MainMenuManager::Destroyed() { StopSound(idleLoopSound); }

} // namespace View
