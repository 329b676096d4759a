#pragma once

#include "app/level/LevelBoosters.h"
#include "engine/render/Texture.h"
#include "foundation/sound/SoundKey.h"

#include <vector>

namespace Core::Boosters {

/// Where the player finds a booster.
enum class BoosterPlaceType {
    None = 0,
    PreBooster = 1,    // chosen before a level
    SimpleBooster = 2, // in the bar of a level
};
BOOST_DESCRIBE_ENUM(BoosterPlaceType, None, PreBooster, SimpleBooster)

/// How a booster is called, drawn and heard. The texts are in the language of the moment.
struct BoosterViewConfig {
    Boosters::BoosterType boosterType = Boosters::BoosterType::None;
    BoosterPlaceType placeType = BoosterPlaceType::None;
    std::string boosterNameKey, descriptionPatternKey, buyDescriptionPatternKey;
    Asset<Texture> boosterIcon;
    SoundKey applySound;

    std::string Name() const;
    std::string GetDescriptionText(const IBooster& booster) const;
    std::string GetBuyDescriptionText(const IBooster& booster) const;

    BOOST_DESCRIBE_CLASS(BoosterViewConfig, (),
                         (boosterType, placeType, boosterNameKey, descriptionPatternKey,
                          buyDescriptionPatternKey, boosterIcon, applySound),
                         (), ())
};

/// The looks of all boosters: content/config/boosters.json.
struct BoosterViewConfigsStorage {
    int boostersVisualUnlockLevel = 0; // the bar stays empty before
    std::vector<BoosterViewConfig> boosterViewConfigs;

    static BoosterViewConfigsStorage Load();
    /// Null for one without a look.
    const BoosterViewConfig* GetBoosterViewConfig(BoosterType type) const;
    bool IsPreBooster(BoosterType type) const;

    BOOST_DESCRIBE_CLASS(BoosterViewConfigsStorage, (), (boostersVisualUnlockLevel, boosterViewConfigs), (),
                         ())
};

} // namespace Core::Boosters
