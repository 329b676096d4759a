/*
 * Joins the prefabs, layout and animations that a booster bar is built from with the calls that
 * fill it and switch its effects. The public fields are listed by name in the class description,
 * so a rename has to be made in both places. Buttons and locked signs share one private helper,
 * while the XP card sits in a reference that its create and hide calls share.
 */
#pragma once

#include "screens/boosters/BoosterButton.h"
#include "screens/boosters/TimableBoosterApplierView.h"
#include "ui/layouts/CustomLayout.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// The boosters at hand in a level, and the signs of those at work.
class BoostersWindow final : public BaseWindow {
public:
    Ref<CustomLayout> boostersLayout;
    TemplateAsset boosterButtonPrefab, boosterLockedViewPrefab;
    BaseAnimationList freezeTimeShowHideAnimations;
    std::vector<Ref<BaseLoopAnimation>> freezeTimeLoopAnimations;
    TemplateAsset xpBoostBoosterApplierViewPrefab;
    Ref<SceneObject> xpBoosterApplierViewParent;

    /// Null while there is none.
    TimableBoosterApplierView* XpBoostCard() const { return createdTimableBoosterApplierView.Get(); }

    bool ShouldStopLevel() const override { return false; }
    BoosterButton& AddButton();
    void AddLockedView(int levelNumber);
    void EnableFreezeView(bool isEnabled, bool isImmediately = false);
    void CreateAndShowXpBoostBoosterApplierView(const Asset<Texture>& boosterIcon);
    void HideAndDestroyXpBoostBoosterApplierView();

private:
    SceneObject& AddToLayout(const TemplateAsset& prefab);

    AnimationPlayer freezePlayer{*this};
    // Empty again as soon as hiding starts, so XpBoostCard() does not return a card on its way
    // out.
    Ref<TimableBoosterApplierView> createdTimableBoosterApplierView;
    BOOST_DESCRIBE_CLASS(BoostersWindow, (BaseWindow),
                         (boostersLayout, boosterButtonPrefab, boosterLockedViewPrefab,
                          freezeTimeShowHideAnimations, freezeTimeLoopAnimations,
                          xpBoostBoosterApplierViewPrefab, xpBoosterApplierViewParent),
                         (), ())
};

} // namespace View
