/*
 * Sends an icon along a curve to a target that may move, while it grows. Setup comes first, as it
 * stores the scale that the growth in Fly is multiplied by. Both tweens run side by side in one
 * sequence linked to the icon's object.
 */
#include "screens/hud/FlyingGoalView.h"

#include "foundation/types/BezierCurveHelper.h"
#include "screens/hud/AddTimeFlyAnimation.h"

COMPONENT(View::FlyingGoalView)

namespace View {

void FlyingGoalView::Setup(const Asset<Texture>& icon, Vec2 size, float scale) {
    GetObject().Get<RectTransform>()->SetSizeDelta(size);
    unitIcon->sprite = icon;
    unitIcon->SetEnabled(bool(icon));
    iconScale = scale;
    if (showAnimation) showAnimation->Show();
}

Tween& FlyingGoalView::Fly(const FlyingGoalViewAnimationConfig& config, Vec3 start,
                           std::function<Vec3()> findTarget) {
    Tweens& tweens = GetWorld().tweens;
    auto curve =
        CreateFlightCurve(GetObject(), start, findTarget(), config.helpPointPosition, config.helpPointOffset);
    const auto grow = [this](float share) { GetTransform().SetLocalScale(Vec3(iconScale * share)); };
    auto move = [this, curve, findTarget = std::move(findTarget)](float share) mutable {
        // Only the end follows the target; start and middle stay as they were made, so the curve
        // bends instead of shifting as a whole.
        curve.back() = findTarget();
        GetTransform().SetPosition(BezierCurveHelper::GetBezierPositionForTime(share, curve));
    };
    // Place and size are set at once, so the icon is not seen where it was spawned before the
    // tweens first run.
    move(0);
    grow(config.scaleAnimationInfo.curve.At(0));
    const TweenAnimationInfo &scaling = config.scaleAnimationInfo, &flying = config.flyAnimationInfo;
    return tweens.Sequence()
        .Append(scaling.Setup(tweens.Add(scaling.Duration(), grow)))
        .Join(flying.Setup(tweens.Add(flying.Duration(), move)))
        .Link(GetObject());
}

} // namespace View
