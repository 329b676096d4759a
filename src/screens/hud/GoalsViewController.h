#pragma once

#include "foundation/sound/AudioSourceWrapper.h"
#include "foundation/update/IUpdateManager.h"
#include "screens/hud/GoalsView.h"

#include <deque>
#include <map>

namespace View {

namespace Level {
class CameraController;
}

/// Keeps the goal counters of a level. Each progress sends icons from what was cut to the counter, which
/// changes when they land.
class GoalsViewController final : private IUpdate {
public:
    /// All must outlive it, except the view.
    GoalsViewController(Game::ILevelGoalsController& levelGoalController, GoalsView& goalsView,
                        const Level::CameraController& cameraController, IUpdateManager& updateManager);
    ~GoalsViewController() override { Dispose(); }

    /// The middle of its lower edge in pixels, also while it bounces; zero when the goal has no counter.
    Vec3 GetGoalBottomPosition(const Game::IGoal& goal) const;
    void DespawnAll();
    void Dispose();

private:
    struct UpdateGoalViewInfo {
        float amount;
        bool isCompleted;
    };
    struct ProgressGoalSoundInfo {
        SoundHandle sound;
        float timer;
    };

    void Goals_OnGoalProgressChanged(Game::IGoal& goal, Unit& unit, float progress);
    void PlayGoalFlyingAnimation(Game::IGoal& goal, Unit& unit, int amount, std::function<void()> callback);
    void Launch(Game::IGoal& goal, Vec3 start, const Asset<Texture>& icon, std::function<void()> callback);
    void AfterFly(Game::IGoal& goal, float share);
    void PlayFlewSound(IGoalView& view, float share);
    void ResizeBackgrounds();
    void CustomUpdate(float deltaTime) override;
    /// The sounds end also while the level rests.
    bool IsIndependenceUpdate() const override { return true; }

    const Ref<GoalsView> goalsView;
    const Level::CameraController& cameraController;
    IUpdateManager* updateManager;
    Subscription progressChanges;
    std::vector<Vec2> currentBackgroundSizes;
    std::map<const Game::IGoal*, std::deque<UpdateGoalViewInfo>> updateGoalViewInfos;
    std::map<IGoalView*, ProgressGoalSoundInfo> progressGoalSoundInfos;
    std::vector<std::pair<Ref<FlyingGoalView>, Ref<Tween>>> flights;
    std::vector<Ref<Tween>> delayedFlyTweens;
    Ref<Tween> updateBackgroundSizesTween;
};

} // namespace View
