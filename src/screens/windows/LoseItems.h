#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Graphic.h"
#include "ui/layouts/CustomHorizontalLayout.h"

#include <map>

namespace View {

/// Something that giving up costs.
struct LoseItemType {
    Asset<Texture> icon;
    std::string progress; // of a race, such as "3/10"; empty for all else
};
using LoseItemTypes = std::vector<LoseItemType>;

class LoseItemView final : public Component {
public:
    Ref<RectTransform> rectTransform;
    Ref<Image> icon;
    Ref<Label> progressText;

    void Initialize(const LoseItemType& loseItemType);

private:
    BOOST_DESCRIBE_CLASS(LoseItemView, (), (rectTransform, icon, progressText), (), ())
};

/// What is at stake, side by side.
class LoseItemsLayout final : public Component {
public:
    struct LayoutDataByItemsCount {
        float layoutSpacing = 0, itemScale = 1;
        BOOST_DESCRIBE_CLASS(LayoutDataByItemsCount, (), (layoutSpacing, itemScale), (), ())
    };
    TemplateAsset loseItemViewPrefab;
    Ref<CustomHorizontalLayout> customLayout;
    /// How much higher a race stands that is alone.
    float layoutYOffsetWhenRaceIsOnlyOne = 0;
    std::map<int, LayoutDataByItemsCount> layoutDataByItemsCount;

    void CreateLoseItems(const LoseItemTypes& loseItemTypes);

private:
    BOOST_DESCRIBE_CLASS(LoseItemsLayout, (),
                         (loseItemViewPrefab, customLayout, layoutYOffsetWhenRaceIsOnlyOne,
                          layoutDataByItemsCount),
                         (), ())
};

} // namespace View
