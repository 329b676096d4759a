/*
 * Answers questions about the authored bag and loads its record. What belongs to a kind of present
 * is found by a search through the list, while the bag's own model and icon are picked by its
 * level.
 */
#include "presentation/perks/GardenersBagViewConfig.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/RecordFile.h"

namespace View {

const SpawnUnitInfoByBagItemType* GardenersBagViewConfig::Find(GardenersItemType itemType) const {
    const auto found =
        std::ranges::find(spawnUnitInfoByBagItemType, itemType, &SpawnUnitInfoByBagItemType::bagItemType);
    // Points into the vector, so it holds only as long as the list isn't changed.
    return found == spawnUnitInfoByBagItemType.end() ? nullptr : &*found;
}

std::shared_ptr<const UnitConfig>
GardenersBagViewConfig::CreateUnitConfigFor(GardenersItemType itemType, const std::string& unitId) const {
    const auto* info = Find(itemType);
    // Each call makes a new config with the given id, so presents of one kind don't share theirs.
    return info ? std::make_shared<UnitConfig>(unitId, info->unitConfig, info->unitTypeSerialized) : nullptr;
}

Asset<Texture> GardenersBagViewConfig::GetIconFor(GardenersItemType itemType) const {
    const auto* info = Find(itemType);
    return info ? info->icon : Asset<Texture>();
}

const TemplateAsset& GardenersBagViewConfig::GetBagViewPrefabForLevel(int level) const {
    switch (level) {
    case 2: return bagLevel2Prefab;
    case 3: return bagLevel3Prefab;
    case 4: return bagLevel4Prefab;
    case 5: return bagLevel5Prefab;
    // Covers level 1 and whatever has no model of its own, such as 0 or 6.
    default: return bagLevel1Prefab;
    }
}

const Asset<Texture>& GardenersBagViewConfig::GetIconForLevel(int level) const {
    switch (level) {
    // Level 0 has its own icon, though GetBagViewPrefabForLevel gives it the model of level 1.
    case 0: return iconLevel0;
    case 2: return iconLevel2;
    case 3: return iconLevel3;
    case 4: return iconLevel4;
    case 5: return iconLevel5;
    default: return iconLevel1;
    }
}

} // namespace View

std::shared_ptr<View::GardenersBagViewConfig>
Engine::ContentLoader<View::GardenersBagViewConfig>::Load(const std::string& name) {
    return LoadRecord<View::GardenersBagViewConfig>("gardener's bag", name);
}
