/*
 * Builds the row of things the player would lose. One view is made from the prefab for each item,
 * scaled and added to the layout, with spacing and scale chosen by the number of items.
 */
#include "screens/windows/LoseItems.h"

#include "engine/scene/World.h"

COMPONENT(View::LoseItemView)
COMPONENT(View::LoseItemsLayout)

namespace View {

void LoseItemView::Initialize(const LoseItemType& loseItemType) {
    icon->sprite = loseItemType.icon;
    progressText->text = loseItemType.progress;
}

void LoseItemsLayout::CreateLoseItems(const LoseItemTypes& loseItemTypes) {
    float scale = 1;
    // A count without an entry keeps the layout's own spacing and a scale of 1.
    const auto data = layoutDataByItemsCount.find(int(loseItemTypes.size()));
    if (data != layoutDataByItemsCount.end()) {
        customLayout->spacing = data->second.layoutSpacing;
        scale = data->second.itemScale;
    }
    for (const LoseItemType& type : loseItemTypes) {
        auto& view = *GetWorld()
                          .Instantiate(loseItemViewPrefab->GetRoot(), &customLayout->GetObject())
                          .Get<LoseItemView>();
        view.Initialize(type);
        view.GetTransform().SetLocalScale(Vec3(scale));
        customLayout->AddItemToLayout(*view.rectTransform, false);
    }
    RectTransform& row = customLayout->GetRectTransform();
    // A single item with progress such as "3/10" moves the row; two items, or one without
    // progress, leave it. The shift adds up, as do the views, if this is called twice.
    if (loseItemTypes.size() == 1 && !loseItemTypes.front().progress.empty())
        row.SetAnchoredPosition(row.GetAnchoredPosition() + Vec2(0, layoutYOffsetWhenRaceIsOnlyOne));
    customLayout->UpdateCurrentLayout();
}

} // namespace View
