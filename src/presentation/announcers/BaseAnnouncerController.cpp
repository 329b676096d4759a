/*
 * Places announcers near the player and keeps track of those still visible. Play draws an offset,
 * asks the shower for an element at the player's position, lists it as active and starts it; when
 * its show is complete, a callback takes it off the list and returns it. The same list answers
 * whether a number was shown recently and lets HideShown remove everything early. Initialize must
 * come first, since Play does nothing without a player object.
 */
#include "presentation/announcers/BaseAnnouncerController.h"

#include "app/level/Level.h"
#include "app/shell/GameExtensions.h"
#include "foundation/service/ApiService.h"
#include "presentation/perks/LevelGardenersBagItemsViewController.h"
#include "presentation/units/UnitBehaviour.h"

#include <algorithm>

namespace View::Level {

BaseAnnouncerController::BaseAnnouncerController(TemplateAsset announcerPrefab, const Place& place,
                                                 LevelGardenersBagItemsViewController* gardenersBag)
    : announcerPrefab(std::move(announcerPrefab)), place(place), gardenersBag(gardenersBag),
      uiElementsShower(Game::Extensions::GameExtensions::Resolve<UiElementsShower>()) {}

void BaseAnnouncerController::Initialize(Game::Level& level) {
    const auto* view = Units::UnitBehaviour::Of(level.GetPlayerUnit());
    playerObject = view ? &view->MainParent() : nullptr;
}

std::string BaseAnnouncerController::GetText(const std::string& key) {
    ApiService* const texts = ApiService::Instance();
    return texts ? texts->GetLocalizedString(key) : "";
}

// In uniform mode the same quarter is never used twice in a row, which keeps successive texts
// apart. A sector drawn again moves on to the next: after 1, another 1 becomes 2, and after 3,
// another 3 becomes 0.
Vec2 BaseAnnouncerController::DrawOffset() {
    if (!place.isUniformRandom) return Vec2(place.offsets.RandomValue());
    Random& random = Random::Shared();
    const int sector = random.Int(0, 4);
    lastGeneratedOffsetSector = sector == lastGeneratedOffsetSector ? (sector + 1) % 4 : sector;
    // Only the size of the range counts here, not where it lies. A range 80 wide and 40 high gives
    // x up to 40 and y up to 20, and the sector then sets the signs.
    const Vec2 extent = Vec2(place.offsets.Delta()) / 2.0f;
    const float x = random.Float(0, extent.x);
    const float y = random.Float(0, extent.y);
    switch (lastGeneratedOffsetSector) {
    case 0: return {-x, -y};
    case 1: return {-x, y};
    case 2: return {x, y};
    default: return {x, -y};
    }
}

// Looks only at announcers still on the list. One whose show is complete no longer counts, even if
// fewer seconds have passed.
bool BaseAnnouncerController::WasShownWithin(float seconds, int amount) const {
    return std::ranges::any_of(activeAnnouncers, [&](const auto& announcer) {
        return announcer && announcer->Amount() == amount &&
               announcer->GetWorld().clock.Time() - announcer->ShownTime() < seconds;
    });
}

void BaseAnnouncerController::Play(int amount, const TemplateAsset& prefab,
                                   const std::string& overridePattern, Vec3 fromPlayer) {
    if (!uiElementsShower || !playerObject || !prefab) return;
    // Drawn before the shower agrees, so the sector moves on even when no element is granted.
    const Vec2 offset = DrawOffset();
    auto* announcer = uiElementsShower->TryAddUiElement<AmountAnnouncer>(
        playerObject->transform.ToWorld(fromPlayer), *prefab, offset);
    if (!announcer) return;
    // Listed before Show starts, because the callback passed to it expects to find the announcer
    // here.
    activeAnnouncers.push_back(announcer);
    const auto remove = [this](AmountAnnouncer& shown) {
        std::erase(activeAnnouncers, &shown);
        uiElementsShower->TryRemoveElement(&shown);
    };
    announcer->Show(amount, remove, overridePattern);
}

// Without a bag the call runs at once, before this returns.
void BaseAnnouncerController::CallWhenSeen(std::function<void()> call) {
    gardenersBag ? gardenersBag->CallAfterAnimation(std::move(call)) : call();
}

void BaseAnnouncerController::HideShown() {
    // The list is emptied first and the loop runs over the old contents, so nothing that alters
    // activeAnnouncers during removal can disturb it.
    for (const auto& announcer : std::exchange(activeAnnouncers, {}))
        if (uiElementsShower) uiElementsShower->TryRemoveElement(announcer.Get());
}

} // namespace View::Level
