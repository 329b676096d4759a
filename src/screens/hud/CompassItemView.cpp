/*
 * Switches a compass item between its icon view and its border arrow, and turns the arrow towards
 * the target. Initialize ties the item to one sub unit; after that Updated works from the two
 * positions it is handed and remembers the last state, so the animations start only when that
 * state changes.
 */
#include "screens/hud/CompassItemView.h"

COMPONENT(View::CompassItemView)

namespace View {

void CompassItemView::Initialize(const Asset<Texture>& icon, const Game::GoalCompassObject& object,
                                 int subUnitIndex) {
    iconImage->sprite = icon;
    compassObject = &object;
    compassObjectSubUnitIndex = subUnitIndex;
    showHideAnimation->Show();
}

void CompassItemView::Updated(Vec2 resultPosition, Vec2 targetPosition) {
    const bool inScreen = AlmostEqual(Vec3(resultPosition, 0), Vec3(targetPosition, 0));
    // An item not yet updated holds no value, which equals neither true nor false, so its first
    // update picks a view.
    if (isInScreen != inScreen) {
        isInScreen = inScreen;
        const auto shown = inScreen ? inScreenView : outScreenView;
        const auto hidden = inScreen ? outScreenView : inScreenView;
        shown->SetActive(true);
        (inScreen ? inScreenShowHideAnimation : outScreenShowHideAnimation)->Show();
        (inScreen ? outScreenShowHideAnimation : inScreenShowHideAnimation)->Hide(false, [this, hidden] {
            if (hidden) hidden->SetActive(false);
            // The arrow keeps its angle until its view has hidden, and is straightened only if the
            // item is still on the screen by then.
            if (isInScreen == true) rotatedParent->GetTransform().SetLocalRotation(NoRotation);
        });
    }
    if (inScreen) return;
    const Vec2 direction = targetPosition - resultPosition;
    const float angle = AngleBetween(Up, {direction, 0});
    // The angle has no sign, so x gives the side: a target to the right gets the negative angle.
    rotatedParent->GetTransform().SetLocalRotation(FromEuler({0, 0, direction.x <= 0 ? angle : -angle}));
}

} // namespace View
