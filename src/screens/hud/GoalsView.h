/*
 * Holds the row of goal counters together with the settings for icons that fly to it, its
 * backgrounds and its sounds. The view itself only manages counters; the controller reads the
 * other settings and decides when a counter changes or goes.
 */
#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "foundation/sound/SoundKey.h"
#include "screens/hud/FlyingGoalView.h"
#include "screens/hud/GoalView.h"
#include "ui/layouts/CustomHorizontalLayout.h"

namespace View {

/// The row of goal counters.
class GoalsView final : public Component {
public:
    Ref<Canvas> canvas;
    Ref<CustomHorizontalLayout> horizontalLayout;
    TemplateAsset amountGoalViewPrefab, progressGoalViewPrefab, currencyGoalViewPrefab;
    TweenAnimationInfo updateLayoutAnimationInfo;

    TemplateAsset flyingGoalViewPrefab;
    FlyingGoalViewAnimationConfig flyingGoalViewAnimationConfig;
    Ref<SceneObject> flyingGoalsParent;
    // Seconds between the starts of two icons of one batch; at 0 they start together.
    float betweenFlyGoalDelays = 0;

    // Added to every background once per goal at the start, and taken off again for each goal that
    // is completed.
    Vec2 additionalBackgroundSizePerItem{0};
    // The controller keeps a size for each by index, so the list must not change while one is at
    // work.
    std::vector<Ref<RectTransform>> backgroundRectTransforms;

    SoundKey goalCompletedSound, amountGoalsFlewSound, progressGoalsFlewLoopSound;
    // How long the loop goes on after the latest landing; each landing starts the time anew.
    float progressGoalsFlewSoundProlongedTime = 0;
    MinMaxValue progressGoalsFlewSoundPitch{1, 1};

    void AddView(Game::IGoal& goal);
    /// Null when the goal has none.
    IGoalView* GetGoalView(const Game::IGoal& goal) const;
    /// It leaves with a tick, and the others close up. False when the goal had none, or it is leaving.
    bool RemoveView(const Game::IGoal& goal);
    bool IsEmpty() const { return goalViewDic.empty(); }
    void UpdateLayout(bool isImmediate);
    void DespawnAll();

private:
    // Goals are keys by address and aren't owned, so a goal must not move while it has an entry.
    OrderedMap<const Game::IGoal*, Ref<IGoalView>> goalViewDic;
    BOOST_DESCRIBE_CLASS(GoalsView, (),
                         (canvas, horizontalLayout, amountGoalViewPrefab, progressGoalViewPrefab,
                          currencyGoalViewPrefab, updateLayoutAnimationInfo, flyingGoalViewPrefab,
                          flyingGoalViewAnimationConfig, flyingGoalsParent, betweenFlyGoalDelays,
                          additionalBackgroundSizePerItem, backgroundRectTransforms, goalCompletedSound,
                          amountGoalsFlewSound, progressGoalsFlewLoopSound,
                          progressGoalsFlewSoundProlongedTime, progressGoalsFlewSoundPitch),
                         (), ())
};

} // namespace View
