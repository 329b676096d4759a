/*
 * Turns goal progress into flying icons and lets the counters follow only as the icons land. A
 * progress event queues one amount per icon and schedules the launches; each landing takes the
 * next amount from the goal's queue, and the last one of a completed goal removes the counter and
 * shrinks the backgrounds. Loop sounds for progress bars run on timers that the update counts
 * down. Callbacks hold this controller, so Dispose has to cut them off before it goes.
 */
#include "screens/hud/GoalsViewController.h"

#include "engine/scene/Pools.h"
#include "foundation/sound/SoundManager.h"
#include "presentation/level/CameraController.h"
#include "presentation/units/cutting/ICuttableViewComponentBehaviour.h"
#include "units/core/Unit.h"

namespace View {

GoalsViewController::GoalsViewController(Game::ILevelGoalsController& levelGoalController,
                                         GoalsView& goalsView,
                                         const Level::CameraController& cameraController,
                                         IUpdateManager& updateManager)
    : goalsView(goalsView), cameraController(cameraController), updateManager(&updateManager) {
    const auto goals = levelGoalController.Goals();
    for (const auto& background : goalsView.backgroundRectTransforms) {
        const Vec2 added = goalsView.additionalBackgroundSizePerItem * float(goals.size());
        // The size is remembered as the target for later shrinking. With a width of 200, 50 per
        // goal and three goals, it becomes 350.
        background->SetSizeDelta(currentBackgroundSizes.emplace_back(background->GetSizeDelta() + added));
    }
    for (Game::IGoal* goal : goals) goalsView.AddView(*goal);
    // The row is arranged in one go, without animation, once all counters are in it.
    goalsView.UpdateLayout(true);
    progressChanges = levelGoalController.OnGoalProgressChanged.Subscribe(
        this, &GoalsViewController::Goals_OnGoalProgressChanged);
    updateManager.AddToUpdate(*this);
}

void GoalsViewController::Goals_OnGoalProgressChanged(Game::IGoal& goal, Unit& unit, float progress) {
    // Read now, with the progress already included, because the goal may have moved on by the time
    // the icons land.
    const float total = goal.ProgressAmount();
    const float share = goal.Required() > 0 ? float(goal.Current()) / float(goal.Required()) : 0;
    const int count = goal.GoalViewCreator()->GetFlyAmount(progress);
    // Nothing may be queued unless icons will fly for it, or later landings would take the wrong
    // amounts.
    if (count <= 0 || !goalsView || !goalsView->GetGoalView(goal)) return;
    auto& infos = updateGoalViewInfos[&goal];
    // Intermediate steps for all icons but the last. A total of 10 after a progress of 4 with four
    // icons gives 7, 8 and 9 here, and 10 below.
    for (int i = 1; i < count; ++i)
        infos.push_back({total - progress + progress / float(count) * float(i), false});
    // The last icon brings the exact total, free of rounding, and alone can carry the completion,
    // so the counter stays until the whole batch has landed.
    infos.push_back({total, goal.IsCompleted()});
    PlayGoalFlyingAnimation(goal, unit, count, [this, &goal, share] { AfterFly(goal, share); });
}

void GoalsViewController::PlayGoalFlyingAnimation(Game::IGoal& goal, Unit& unit, int amount,
                                                  std::function<void()> callback) {
    // Icons start at the unit, or at its latest cut if its view can be cut; the fourth column of
    // that matrix is its translation.
    Vec3 start = unit.transform.Position();
    if (unit.View())
        if (auto* cut = unit.View()->Object().GetBelow<Units::ICuttableViewComponentBehaviour>())
            start = Vec3(cut->LastCutMatrix()[3]);
    const Asset<Texture> icon = goal.GoalViewCreator()->CreateIcon();
    const SceneObject& counter = goalsView->GetGoalView(goal)->GetRectTransform().GetObject();
    // Launches that are over leave empty references behind; dropping them here keeps the list from
    // growing through the level.
    std::erase_if(delayedFlyTweens, [](const auto& launch) { return !launch; });
    for (int i = 0; i < amount; ++i)
        delayedFlyTweens.emplace_back(
            goalsView->GetWorld()
                .tweens
                .Call(float(i) * goalsView->betweenFlyGoalDelays,
                      [this, &goal, start, icon, callback] { Launch(goal, start, icon, callback); })
                .SetUnscaled()
                .Link(counter));
}

void GoalsViewController::Launch(Game::IGoal& goal, Vec3 start, const Asset<Texture>& icon,
                                 std::function<void()> callback) {
    // The counter may have been removed during the delay; then no icon is spawned and the callback
    // never runs.
    const IGoalView* counter = goalsView ? goalsView->GetGoalView(goal) : nullptr;
    if (!counter) return;
    Pools& pools = goalsView->GetWorld().pools;
    const Ref<FlyingGoalView> view =
        pools.Spawn(*goalsView->flyingGoalViewPrefab, goalsView->flyingGoalsParent.Get())
            .Get<FlyingGoalView>();
    view->Setup(icon, counter->IconSize(), goal.GoalViewCreator()->IconScaleFactor());
    // Depth is dropped, as the flight takes place on the flat screen.
    const Vec3 from{Vec2(cameraController.WorldToScreenPoint(start)), 0};
    // The counters may still be on their way into the picture.
    const auto findCounter = [this, &goal, last = counter->IconPosition()]() mutable {
        const IGoalView* moved = goalsView ? goalsView->GetGoalView(goal) : nullptr;
        // Once the counter is gone the icon flies on to the last place it was seen.
        return last = moved ? moved->IconPosition() : last;
    };
    Tween& flight = view->Fly(goalsView->flyingGoalViewAnimationConfig, from, findCounter);
    flights.emplace_back(view, flight);
    flight.OnComplete([this, &pools, view, callback = std::move(callback)] {
        // Taken off the list before it returns to the pool, so that DespawnAll can't despawn the
        // same view again.
        std::erase_if(flights, [&](const auto& entry) { return entry.first == view; });
        pools.Despawn(view->GetObject());
        callback();
    });
}

// Amounts are taken in the order they were queued, whichever icon of the goal lands, so a counter
// steps through them in sequence.
void GoalsViewController::AfterFly(Game::IGoal& goal, float share) {
    auto& infos = updateGoalViewInfos[&goal];
    IGoalView* view = goalsView->GetGoalView(goal);
    if (infos.empty() || !view) return;
    const UpdateGoalViewInfo info = infos.front();
    infos.pop_front();
    view->UpdateProgressAmount(info.amount);
    if (!info.isCompleted)
        view->Bounce();
    else if (goalsView->RemoveView(goal)) {
        PlaySound(goalsView->goalCompletedSound);
        ResizeBackgrounds();
    }
    PlayFlewSound(*view, share);
}

void GoalsViewController::PlayFlewSound(IGoalView& view, float share) {
    if (!view.IsProgressBar()) {
        PlaySound(goalsView->amountGoalsFlewSound);
        return;
    }
    if (goalsView->progressGoalsFlewLoopSound.IsKeyEmpty()) return;
    // One loop per counter, shared by all its landings: a later icon only renews the timer and
    // sets the pitch by how much of the goal is met. A handle that is still empty is tried again.
    auto& info = progressGoalSoundInfos[&view];
    if (!info.sound) info.sound = PlaySound(goalsView->progressGoalsFlewLoopSound);
    info.timer = goalsView->progressGoalsFlewSoundProlongedTime;
    if (info.sound) info.sound->SetPitch(goalsView->progressGoalsFlewSoundPitch.ValueBetween(share));
}

void GoalsViewController::ResizeBackgrounds() {
    struct Way {
        Ref<RectTransform> background;
        Vec2 from, to;
    };
    std::vector<Way> ways;
    for (std::size_t i = 0; i < currentBackgroundSizes.size(); ++i) {
        const auto& background = goalsView->backgroundRectTransforms[i];
        // These are the sizes aimed at, not the ones on screen, so two goals completed shortly
        // after one another both count, even if the first shrinking is cut short.
        currentBackgroundSizes[i] -= goalsView->additionalBackgroundSizePerItem;
        const Vec2 left = goalsView->IsEmpty() ? Vec2(0) : currentBackgroundSizes[i];
        // Starts from the size on screen, so a shrinking that is interrupted goes on without a
        // jump.
        ways.push_back({background, background->GetSizeDelta(), left});
    }
    if (updateBackgroundSizesTween) updateBackgroundSizesTween->Kill();
    const TweenAnimationInfo& info = goalsView->updateLayoutAnimationInfo;
    Tween& tween = goalsView->GetWorld().tweens.Add(info.Duration(), [ways](float share) {
        for (const auto& [background, from, to] : ways)
            background->SetSizeDelta(glm::max(Vec2(0), from + (to - from) * share));
    });
    updateBackgroundSizesTween = info.Setup(tween, goalsView->GetObject());
}

void GoalsViewController::CustomUpdate(float deltaTime) {
    for (auto& [view, info] : progressGoalSoundInfos)
        if ((info.timer -= deltaTime) <= 0) StopSound(info.sound);
    // Erased in a second pass, since removing entries inside the loop above would invalidate its
    // iterator.
    std::erase_if(progressGoalSoundInfos, [](const auto& entry) { return entry.second.timer <= 0; });
}

Vec3 GoalsViewController::GetGoalBottomPosition(const Game::IGoal& goal) const {
    const IGoalView* view = goalsView ? goalsView->GetGoalView(goal) : nullptr;
    if (!view) return Vec3(0);
    const RectTransform& rect = view->GetRectTransform();
    const Transform& transform = rect.GetTransform();
    // The counter's own scale is left out: only its local position and unscaled rectangle go
    // through the parent, so scaling the counter doesn't shift the result.
    return rect.GetObject().GetParent()->transform.ToWorld(
        transform.GetLocalPosition() + Vec3(rect.GetRect().Center().x, rect.GetRect().min.y, 0));
}

// Launches still waiting are not killed here; they find no counter any more and do nothing.
void GoalsViewController::DespawnAll() {
    if (!goalsView) return;
    goalsView->DespawnAll();
    for (const auto& [view, flight] : std::exchange(flights, {})) {
        if (flight) flight->Kill();
        if (view) goalsView->GetWorld().pools.Despawn(view->GetObject());
    }
}

// May be called more than once, as the destructor calls it again: the update manager is forgotten
// after the first time and the sounds are cleared.
void GoalsViewController::Dispose() {
    progressChanges.End();
    for (const auto& [view, flight] : flights)
        if (flight) flight->Kill();
    for (const auto& launch : delayedFlyTweens)
        if (launch) launch->Kill();
    if (updateBackgroundSizesTween) updateBackgroundSizesTween->Kill();
    if (updateManager) std::exchange(updateManager, nullptr)->RemoveFromUpdate(*this);
    for (auto& [view, info] : progressGoalSoundInfos) StopSound(info.sound);
    progressGoalSoundInfos.clear();
    updateGoalViewInfos.clear();
}

} // namespace View
