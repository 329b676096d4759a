#pragma once

#include "foundation/types/MinMax.h"
#include "presentation/announcers/AmountAnnouncer.h"
#include "presentation/level/ILevelViewController.h"

namespace View::Level {

class LevelGardenersBagItemsViewController;

/// Lets short texts rise beside the saw.
class BaseAnnouncerController : public ILevelViewController {
public:
    /// Where each text appears: a random place within the offsets on the screen, in units of the canvas.
    /// Uniform ones surround the point, and two in a row never share a quarter.
    struct Place {
        MinMaxVector3 offsets;
        Vec3 fromPlayer{0}; // in the world
        bool isUniformRandom = false;
    };

    /// The bag may be left out.
    BaseAnnouncerController(TemplateAsset announcerPrefab, const Place& place,
                            LevelGardenersBagItemsViewController* gardenersBag = nullptr);

    void Initialize(Game::Level& level) override;
    void Dispose() override { HideShown(); }

protected:
    void Play(int amount, const std::string& overridePattern = "") {
        Play(amount, announcerPrefab, overridePattern);
    }
    void Play(int amount, const TemplateAsset& prefab, const std::string& overridePattern = "") {
        Play(amount, prefab, overridePattern, place.fromPlayer);
    }
    void Play(int amount, const TemplateAsset& prefab, const std::string& overridePattern, Vec3 fromPlayer);
    void HideShown();
    /// Once the gardener's bag no longer stands in front of it.
    void CallWhenSeen(std::function<void()> call);
    /// Whether the same number appeared less than so many seconds ago, and can still be seen.
    bool WasShownWithin(float seconds, int amount) const;

    /// What the saw's model hangs on; null without a view.
    SceneObject* PlayerObject() const { return playerObject.Get(); }
    static std::string GetText(const std::string& key);

    const TemplateAsset announcerPrefab;

private:
    Vec2 DrawOffset();

    const Place place;
    LevelGardenersBagItemsViewController* const gardenersBag;
    const Ref<UiElementsShower> uiElementsShower;
    Ref<SceneObject> playerObject;
    int lastGeneratedOffsetSector = 0;
    std::vector<Ref<AmountAnnouncer>> activeAnnouncers;
};

} // namespace View::Level
