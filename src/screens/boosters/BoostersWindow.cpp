/*
 * Fills the bar with buttons and locked signs, which are instantiated under the layout's object
 * and then handed to the layout, and switches the looks of a running freeze and of an XP boost.
 * The XP card is created on demand and held in one reference, which decides whether a further call
 * creates or hides anything. Stock and timing are left to the caller.
 */
#include "screens/boosters/BoostersWindow.h"

COMPONENT(View::BoostersWindow)

namespace View {

SceneObject& BoostersWindow::AddToLayout(const TemplateAsset& prefab) {
    SceneObject& object = GetWorld().Instantiate(prefab->GetRoot(), &boostersLayout->GetObject());
    boostersLayout->AddItemToLayout(*object.Get<RectTransform>(), true);
    return object;
}

BoosterButton& BoostersWindow::AddButton() { return *AddToLayout(boosterButtonPrefab).Get<BoosterButton>(); }

void BoostersWindow::AddLockedView(int levelNumber) {
    AddToLayout(boosterLockedViewPrefab).Get<BoosterLockedView>()->SetLevelNumber(levelNumber);
}

void BoostersWindow::EnableFreezeView(bool isEnabled, bool isImmediately) {
    for (const auto& animation : freezeTimeLoopAnimations)
        if (isEnabled) {
            animation->ResetAnimation();
            animation->StartAnimation();
        } else
            animation->StopAnimation();
    if (isEnabled)
        freezePlayer.Show(freezeTimeShowHideAnimations, isImmediately);
    else
        freezePlayer.Hide(freezeTimeShowHideAnimations, isImmediately);
}

void BoostersWindow::CreateAndShowXpBoostBoosterApplierView(const Asset<Texture>& boosterIcon) {
    // One card at a time: a repeated call keeps the card and its first icon.
    if (createdTimableBoosterApplierView) return;
    createdTimableBoosterApplierView =
        GetWorld()
            .Instantiate(xpBoostBoosterApplierViewPrefab->GetRoot(), xpBoosterApplierViewParent.Get())
            .Get<TimableBoosterApplierView>();
    createdTimableBoosterApplierView->Show(boosterIcon);
}

void BoostersWindow::HideAndDestroyXpBoostBoosterApplierView() {
    if (createdTimableBoosterApplierView) createdTimableBoosterApplierView->HideAndDestroy();
    // Cleared at once, though the card's object lives on until its hide animation ends; a new card
    // can be created meanwhile.
    createdTimableBoosterApplierView = nullptr;
}

} // namespace View
