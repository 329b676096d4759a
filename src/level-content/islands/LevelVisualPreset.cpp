/*
 * Looks up a level's look by its key, falling back to the default, and loads the whole set as one
 * record.
 */
#include "level-content/islands/LevelVisualPreset.h"

#include "engine/scene/RecordFile.h"

namespace Game {

const LevelVisualPreset& LevelVisualPresetsStorage::GetVisualPreset(const std::string& key) const {
    const auto found = presetsByKey.find(key);
    // Either way the reference leads into this storage, which must outlive it.
    return found == presetsByKey.end() ? defaultVisualPreset : found->second;
}

} // namespace Game

std::shared_ptr<Game::LevelVisualPresetsStorage>
Engine::ContentLoader<Game::LevelVisualPresetsStorage>::Load(const std::string& name) {
    return LoadRecord<Game::LevelVisualPresetsStorage>("island looks", name);
}
