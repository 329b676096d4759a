/*
 * Fills the two windows that explain the gardener's bag and the turbo saw, and picks the saw's
 * picture. Each controller fills its window once, in its constructor, from the services it is
 * given, and after that only reacts to clicks that hide it. For the bag, the items of a level are
 * first counted by picture, and GardenersBagInfoUi then makes one present for each entry.
 */
#include "screens/perks/PerksInfoWindows.h"

#include "app/shell/GlobalRemoteData.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/RecordFile.h"
#include "foundation/service/ApiService.h"

COMPONENT(View::GardenersBagInfoUi)
COMPONENT(View::GardenersBagInfoWindow)
COMPONENT(View::TurboSawInfoWindow)

namespace View {

// The flag is read at each call, so a change of it shows the next time that somebody asks for the
// icon.
const Asset<Texture>& TurboSawViewConfig::Icon() const {
    return Game::General::GlobalRemoteData::IsNewSawVisual ? newIcon : icon;
}

// If the record can't be loaded, the result is a default config, whose two icons are unset.
TurboSawViewConfig TurboSawViewConfig::Load() {
    const auto loaded = LoadRecord<TurboSawViewConfig>("turbo saw", "config/turbo_saw");
    return loaded ? *loaded : TurboSawViewConfig();
}

void GardenersBagInfoUi::Initialize(const Asset<Texture>& bagSprite, const CountsByIcon& counts) {
    bagImage->sprite = bagSprite;
    for (const auto& [picture, count] : counts) {
        SceneObject& present =
            GetWorld().Instantiate(preBoosterPrefab->GetRoot(), &preBoostersLayout->GetObject());
        present.GetBelow<Image>()->sprite = picture;
        present.GetBelow<Label>()->text = std::to_string(count);
        preBoostersLayout->AddItemToLayout(*present.Get<RectTransform>(), false);
    }
    // Counts different pictures, not items: the padding changes from the third picture on, while
    // five items with two pictures leave it as it is.
    if (counts.size() > 2) preBoostersLayout->padding.bottom = bottomPaddingIfItemsMore3;
    // Comes last, so that the layout takes in all the presents and the padding together.
    preBoostersLayout->UpdateCurrentLayout();
}

// The subscriptions use the window in the initializer list, which works because the base class is
// constructed before the members.
GardenersBagInfoWindowController::GardenersBagInfoWindowController(const PerksServices& services)
    : WindowController(services.windowManager),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })),
      playClicks(window->playButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    const GardenersBagViewConfig& looks = services.gardenersBagViewConfig;
    int level = 0;
    for (const auto& bag : {window->bag1, window->bag2, window->bag3, window->bag4, window->bag5}) {
        GardenersBagInfoUi::CountsByIcon counts;
        // The level goes up here, once for each bag, so bag1 gets level 1 and bag5 level 5; the
        // icon below relies on the same number. Items without an icon are left out, and those
        // whose icons share a name are added up: two of one and one of another give the counts 2
        // and 1.
        for (const GardenersItemType type : services.gardenersBagManager.GetItemsForLevel(++level))
            if (const auto icon = looks.GetIconFor(type)) ++counts[icon.GetName()];
        bag->Initialize(looks.GetIconForLevel(level), counts);
    }
    window->titleText->text = ApiService::Instance()->GetLocalizedString(looks.bagNameKey);
}

TurboSawInfoWindowController::TurboSawInfoWindowController(const PerksServices& services)
    : WindowController(services.windowManager),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    window->sawImage->sprite = services.turboSawViewConfig.Icon();
}

} // namespace View
