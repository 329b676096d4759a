#pragma once

#include "engine/render/Graphics.h"
#include "engine/render/Material.h"
#include "foundation/Vocabulary.h"

#include <map>
#include <string>

namespace Game {

/// What dresses a level: its ground, its water and its light.
struct LevelVisualPreset {
    Asset<Material> surfaceMaterial, wallMaterial, waterMaterial;
    Asset<Texture> playerGlowSprite;
    Asset<Material> bladeMaterial; // of the saw, where its own is hard to see
    Atmosphere atmosphere;

    BOOST_DESCRIBE_CLASS(LevelVisualPreset, (),
                         (surfaceMaterial, wallMaterial, waterMaterial, playerGlowSprite, bladeMaterial,
                          atmosphere),
                         (), ())
};

/// The looks that levels choose from by name: `content/islands/looks.json`.
struct LevelVisualPresetsStorage {
    LevelVisualPreset defaultVisualPreset;
    std::map<std::string, LevelVisualPreset> presetsByKey;

    /// The default one for an empty or unknown name.
    const LevelVisualPreset& GetVisualPreset(const std::string& key) const;
    BOOST_DESCRIBE_CLASS(LevelVisualPresetsStorage, (), (defaultVisualPreset, presetsByKey), (), ())
};

} // namespace Game

template <> struct Engine::ContentLoader<Game::LevelVisualPresetsStorage> {
    static std::shared_ptr<Game::LevelVisualPresetsStorage> Load(const std::string& name);
};
