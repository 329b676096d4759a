#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Template.h"
#include "meta/race/DaduvivorUvavazEventManager.h"

namespace View {

namespace Race = Core::Events::DaduvivorUvavaz;

/// Who runs in the race: a letter on a coloured disc.
struct RacePlayer {
    Asset<Texture> background;
    std::string name;
};

/// Those whom a window shows.
struct RacePlayers {
    TemplateAsset playerIconPrefab;
    RacePlayer mainPlayer;
    std::vector<RacePlayer> opponents; // the nearest one first
};

/// How the race is drawn: content/config/race.json.
struct DaduvivorUvavazViewConfig {
    Asset<Texture> loseItemSprite; // among what a player may lose
    TemplateAsset playerIconPrefab;
    /// Saved players name theirs by its number: new ones go to the end.
    std::vector<Asset<Texture>> availableIconBackgroundSprites;
    Asset<Texture> mainPlayerBackgroundSprite;
    std::string eventNameKey;

    static DaduvivorUvavazViewConfig Load();
    BOOST_DESCRIBE_CLASS(DaduvivorUvavazViewConfig, (),
                         (loseItemSprite, playerIconPrefab, availableIconBackgroundSprites,
                          mainPlayerBackgroundSprite, eventNameKey),
                         (), ())
};

/// Gives the opponents of a race their faces, the same ones in all its windows, from the first start to the
/// last.
class DaduvivorUvavazUiManager final {
public:
    static constexpr char SAVE_KEY[] = "daduvivor_uvavaz_ui";

    /// A screen lets the player join.
    Event<const std::string& /*placement*/> OnJoinAvailable;

    /// Both must outlive it. It must be there before the race is initialised.
    DaduvivorUvavazUiManager(Race::DaduvivorUvavazEventManager& eventManager,
                             const DaduvivorUvavazViewConfig& config);

    Race::DaduvivorUvavazEventManager& eventManager;
    const DaduvivorUvavazViewConfig& config;

    std::string GetEventName() const;
    RacePlayers GetPlayers(int opponentsCount) const;
    /// Whether the player was ever invited without having asked.
    bool WasAutoShown() const { return data.wasAutoShown; }
    void SetWasAutoShown();

private:
    struct SaveData {
        bool wasAutoShown = false;
        std::vector<int> spriteIndices;
        std::vector<std::string> playerNames;
        BOOST_DESCRIBE_CLASS(SaveData, (), (wasAutoShown, spriteIndices, playerNames), (), ())
    };

    /// Whoever is none of the opponents looks different each time.
    RacePlayer GetPregeneratedPlayerOrRandom(std::size_t index) const;
    int DrawSprite() const;
    static std::string DrawName();
    void DrawOpponents();
    void Save() const;

    SaveData data;
    Subscription changes;
};

} // namespace View
