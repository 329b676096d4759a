/*
 * Queues and shows the popup about the turbo saw. MenuSceneLoaded asks for a place in the queue if
 * the saw is available and its key isn't in the saved list; Show then saves the key and leaves the
 * popup to TurboSawNotice.
 */
#include "screens/perks/TurboSawNotices.h"

#include "foundation/prefs/SavedObjects.h"
#include "foundation/service/ApiService.h"

#include <algorithm>

namespace View {

namespace {

/// The features that the player has been told of.
struct PromotedFeatures {
    // Holds one key for each feature, and a key that is missing here still lets its notice be
    // queued.
    std::vector<std::string> promoted;
    BOOST_DESCRIBE_CLASS(PromotedFeatures, (), (promoted), (), ())
};

} // namespace

void TurboSawNotice::Show(std::function<void()> callback) {
    auto opened =
        openPopup(turboSawViewConfig.Icon(),
                  ApiService::Instance()->GetLocalizedString(TurboSawViewConfig::TURBO_SAW_NAME_KEY));
    // Without a popup the callback is called at once, so that whoever waits for it can go on.
    if (!opened) return callback();
    popup.Open(std::move(opened), std::move(callback));
}

void TurboSawPromotionAutoShowController::MenuSceneLoaded() {
    const auto seen = CustomPlayerPrefs::GetObjectValue<PromotedFeatures>(SAVE_KEY);
    if (!std::ranges::count(seen.promoted, TURBO_SAW_KEY) && turboSawManager.AvailableCondition().IsPassed())
        OnAddToQueue.Raise(*this);
}

void TurboSawPromotionAutoShowController::Show(std::function<void()> callback) {
    // The list is read again and added to, which keeps the keys of other features under the same
    // save key.
    auto seen = CustomPlayerPrefs::GetObjectValue<PromotedFeatures>(SAVE_KEY);
    seen.promoted.push_back(TURBO_SAW_KEY);
    CustomPlayerPrefs::SetObjectValue(SAVE_KEY, seen, false, /*shouldUseEngineJson*/ true);
    TurboSawNotice::Show(std::move(callback));
}

} // namespace View
