/*
 * Loads the look of the race and keeps a saved list of opponents, each a sprite number and a
 * one-letter name at the same index of two parallel lists. When the model enters the playing state
 * the list is drawn anew and saved; GetPlayers then reads from it, so an opponent looks the same
 * in each window. The constructor first mends whatever was loaded, because the lookup relies on
 * lists of equal length and on valid sprite numbers.
 */
#include "meta/race/DaduvivorUvavazUiManager.h"

#include "engine/scene/RecordFile.h"
#include "foundation/prefs/SavedObjects.h"
#include "foundation/service/ApiService.h"

namespace View {

DaduvivorUvavazViewConfig DaduvivorUvavazViewConfig::Load() {
    // A config that can't be loaded leaves the defaults: no sprites and an empty name key.
    const auto loaded = LoadRecord<DaduvivorUvavazViewConfig>("race", "config/race");
    return loaded ? *loaded : DaduvivorUvavazViewConfig();
}

DaduvivorUvavazUiManager::DaduvivorUvavazUiManager(Race::DaduvivorUvavazEventManager& eventManager,
                                                   const DaduvivorUvavazViewConfig& config)
    : eventManager(eventManager), config(config), data(CustomPlayerPrefs::GetObjectValue<SaveData>(SAVE_KEY)),
      changes(eventManager.GetModel().OnStateChanged.Subscribe([this] {
          if (this->eventManager.GetModel().TryGet<Race::PlayingState>()) DrawOpponents();
      })) {
    // Damaged ones get new faces.
    data.spriteIndices.resize(data.playerNames.size(), -1);
    // A saved number can lie outside the list when the config now has fewer sprites. With 5
    // sprites, 0 to 4 are kept, while the -1 from the resize and a 7 are drawn again. The mended
    // values are stored at the next Save.
    for (int& sprite : data.spriteIndices)
        if (sprite < 0 || sprite >= int(config.availableIconBackgroundSprites.size())) sprite = DrawSprite();
    for (std::string& name : data.playerNames)
        if (name.size() != 1) name = DrawName();
}

std::string DaduvivorUvavazUiManager::GetEventName() const {
    return ApiService::Instance()->GetLocalizedString(config.eventNameKey);
}

RacePlayers DaduvivorUvavazUiManager::GetPlayers(int opponentsCount) const {
    RacePlayers players{
        config.playerIconPrefab,
        {config.mainPlayerBackgroundSprite, ApiService::Instance()->GetLocalizedString("you")},
        {}};
    for (int i = 0; i < opponentsCount; ++i)
        players.opponents.push_back(GetPregeneratedPlayerOrRandom(std::size_t(i)));
    return players;
}

// Only the length of playerNames is checked, so both lists must stay equally long. An index past
// the end gets a fresh random look that is not remembered.
RacePlayer DaduvivorUvavazUiManager::GetPregeneratedPlayerOrRandom(std::size_t index) const {
    const bool isKnown = index < data.playerNames.size();
    const int sprite = isKnown ? data.spriteIndices[index] : DrawSprite();
    // A negative number means that the config lists no sprites; the player then gets an empty
    // texture.
    return {sprite < 0 ? Asset<Texture>() : config.availableIconBackgroundSprites[std::size_t(sprite)],
            isKnown ? data.playerNames[index] : DrawName()};
}

void DaduvivorUvavazUiManager::SetWasAutoShown() {
    data.wasAutoShown = true;
    Save();
}

int DaduvivorUvavazUiManager::DrawSprite() const {
    const int count = int(config.availableIconBackgroundSprites.size());
    return count > 0 ? Random::Shared().Int(0, count) : -1;
}

std::string DaduvivorUvavazUiManager::DrawName() {
    return std::string(1, char(Random::Shared().Int('A', 'Z')));
}

// Replaces both lists together, one entry in each per turn, and saves at once so that the same
// opponents are there after a restart.
void DaduvivorUvavazUiManager::DrawOpponents() {
    data.spriteIndices.clear();
    data.playerNames.clear();
    for (int i = 0; i < Race::Model::PLAYERS_COUNT; ++i) {
        data.spriteIndices.push_back(DrawSprite());
        data.playerNames.push_back(DrawName());
    }
    Save();
}

void DaduvivorUvavazUiManager::Save() const {
    CustomPlayerPrefs::SetObjectValue(SAVE_KEY, data, false, /*shouldUseEngineJson*/ true);
}

} // namespace View
