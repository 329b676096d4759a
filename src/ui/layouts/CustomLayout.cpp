/*
 * Keeps the list of items and drives each update; derived classes say where the items go and which
 * rectangles follow the content. The methods that change the list leave the placing to
 * UpdateCurrentLayout, which sets the positions at once or starts a tween. Items taken off the
 * list stay children of the object.
 */
#include "ui/layouts/CustomLayout.h"

namespace QorCommon {

void CustomLayout::Take(RectTransform& item) {
    if (item.GetObject().GetParent() != &GetObject()) item.GetObject().SetParent(&GetObject(), false);
    // Positions are predicted from the top left corner, so the item must be anchored there.
    item.SetAnchors({0, 1}, {0, 1});
}

void CustomLayout::AddItemToLayout(RectTransform& item, bool shouldRecalculatePosition) {
    Take(item);
    childs.emplace_back(item);
    if (shouldRecalculatePosition) UpdateCurrentLayout();
}

void CustomLayout::ClearLayout(bool shouldRecalculatePosition) {
    childs.clear();
    if (shouldRecalculatePosition) UpdateCurrentLayout();
}

void CustomLayout::SetItemsToLayout(Items items, const TweenAnimationInfo* moveAnimationInfo) {
    childs = std::move(items);
    for (const auto& item : childs)
        if (item) Take(*item);
    UpdateCurrentLayout(moveAnimationInfo);
}

void CustomLayout::RemoveItemFromLayout(const RectTransform& item, bool shouldRecalculatePosition) {
    if (const auto found = std::ranges::find(childs, &item, &Ref<RectTransform>::Get); found != childs.end())
        childs.erase(found);
    if (shouldRecalculatePosition) UpdateCurrentLayout();
}

float CustomLayout::UpdateCurrentLayout(const TweenAnimationInfo* moveAnimationInfo) {
    // The steps below use the items without a check, so empty references have to go first.
    std::erase_if(childs, [](const auto& item) { return !item; });
    // Fitting may resize this very rectangle, so the positions are predicted anew below.
    if (FitsBeforePlacing()) ApplySizes(GetPredictedPositions(childs).resultSize);
    Prediction prediction = GetPredictedPositions(childs);
    Placed();
    // An earlier move would go on pulling the items to its old targets.
    if (changeAnimationTween) changeAnimationTween->Kill();
    if (moveAnimationInfo)
        MoveTo(std::move(prediction.positions), *moveAnimationInfo);
    else
        for (std::size_t i = 0; i < childs.size(); ++i)
            childs[i]->SetAnchoredPosition(prediction.positions[i]);
    if (!FitsBeforePlacing()) ApplySizes(prediction.resultSize);
    return prediction.resultSize;
}

void CustomLayout::MoveTo(std::vector<Vec2> targets, const TweenAnimationInfo& moveAnimationInfo) {
    struct Way {
        Ref<RectTransform> item;
        Vec2 from, to;
    };
    std::vector<Way> ways;
    for (std::size_t i = 0; i < childs.size(); ++i)
        ways.push_back({childs[i], childs[i]->GetAnchoredPosition(), targets[i]});
    Tween& tween =
        GetWorld().tweens.Add(moveAnimationInfo.Duration(), [this, ways = std::move(ways)](float share) {
            // An item may be gone before the move ends, hence the check. On a way from 0 to 100 a
            // share of 1.1 gives 110 where LimitShare passes it on, as in a row, and 100 where it
            // clamps.
            for (const Way& way : ways)
                if (way.item)
                    way.item->SetAnchoredPosition(way.from + (way.to - way.from) * LimitShare(share));
        });
    changeAnimationTween = moveAnimationInfo.Setup(tween, GetObject());
}

} // namespace QorCommon
