#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/RectTransform.h"
#include "ui/animations/TweenAnimationInfo.h"

namespace QorCommon {

/// Places items in its rectangle, and may move them there little by little. It owns none of them. Inactive
/// items take no room.
class CustomLayout : public Component {
public:
    using Items = std::vector<Ref<RectTransform>>;
    struct Padding {
        int left = 0, right = 0, top = 0, bottom = 0;
        BOOST_DESCRIBE_CLASS(Padding, (), (left, right, top, bottom), (), ())
    };
    /// Where each item goes, from the top left corner with y upwards; and the content's size along the axis.
    struct Prediction {
        std::vector<Vec2> positions;
        float resultSize = 0;
    };

    Padding padding;

    virtual void AddItemToLayout(RectTransform& item, bool shouldRecalculatePosition);
    void ClearLayout(bool shouldRecalculatePosition);
    void SetItemsToLayout(Items items, const TweenAnimationInfo* moveAnimationInfo = nullptr);
    void RemoveItemFromLayout(const RectTransform& item, bool shouldRecalculatePosition);
    /// Gives the content's size along the axis. Without a timing the items move at once.
    float UpdateCurrentLayout(const TweenAnimationInfo* moveAnimationInfo = nullptr);

    /// Moves nothing, so that something can fly to where an item will be.
    virtual Prediction GetPredictedPositions(const Items& items) const = 0;

    static bool IsPlaced(const Ref<RectTransform>& item) { return item && item->GetObject().IsActiveSelf(); }
    const Items& GetItems() const { return childs; }
    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }

protected:
    /// Fits other rectangles to the content.
    virtual void ApplySizes(float contentSize) = 0;
    /// How far an easing may carry the items beyond their places.
    virtual float LimitShare(float share) const { return Clamp01(share); }
    virtual bool FitsBeforePlacing() const { return false; }
    virtual void Placed() {}

private:
    void Take(RectTransform& item);
    void MoveTo(std::vector<Vec2> targets, const TweenAnimationInfo& moveAnimationInfo);

    Items childs;
    Ref<Tween> changeAnimationTween;
    BOOST_DESCRIBE_CLASS(CustomLayout, (), (padding), (), ())
};

} // namespace QorCommon
