/*
 * Shows advertisements and a banner built from the game's own templates. An advertisement is built
 * by a callback that ShowInFront gets, while the banner is put straight into the program's world.
 */
#include "publisher-sdk/native/LocalScreens.h"

#include "engine/scene/Template.h"
#include "publisher-sdk/native/Advertisement.h"

namespace NuviKitInternal {

void LocalScreens::ShowAd(AdKind kind, const std::string&, AdClosed onClosed) {
    const Engine::TemplateAsset advertisement("native/ad");
    const auto build = [this, advertisement, kind, onClosed](Engine::World& world) {
        world.Instantiate(advertisement->GetRoot())
            .Get<Advertisement>()
            ->Show(kind, shownAds++, [this, onClosed](bool isRewarded) {
                program.EndFront([onClosed, isRewarded] { onClosed(isRewarded); });
            });
    };
    // Without the template, or when nothing can be shown in front, the caller still hears that it
    // closed, without a reward.
    if (!advertisement || !program.ShowInFront(build)) onClosed(false);
}

void LocalScreens::ShowBanner() {
    const Engine::TemplateAsset strip("native/banner");
    if (banner || !strip) return;
    banner = program.world.Instantiate(strip->GetRoot());
    banner->OutliveScenes();
}

void LocalScreens::HideBanner() {
    if (banner) banner->Destroy();
}

} // namespace NuviKitInternal
