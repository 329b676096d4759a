#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "ui/layouts/CustomLayout.h"

namespace View {

/// An icon with a number.
class CountedElement : public Component {
public:
    Ref<Image> icon;
    Ref<Label> countText;
    bool isAmountFirst = false; // in the layout
    float maxTextWidth = -1;    // above 0: beyond it the icon shrinks
    bool isFloatPrettyPrinted = false;
    Ref<CustomLayout> layoutForUpdate;
    bool shouldUsePreferredWidth = false; // the number takes as much room as it needs
    std::string format;                   // such as "x{0}"

    void UpdateInfo(const Asset<Texture>& sprite, float amount);
    void SetIcon(const Asset<Texture>& sprite);
    void SetCount(float count);
    void SetFormat(std::string newFormat) { format = std::move(newFormat); }
    void UpdateLayout();

    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }
    RectTransform& IconRectTransform() const { return icon->GetRectTransform(); }
    const Asset<Texture>& IconSprite() const { return icon->sprite; }

    void Created() override;

private:
    Vec2 iconSize{0};
    BOOST_DESCRIBE_CLASS(CountedElement, (),
                         (icon, countText, isAmountFirst, maxTextWidth, isFloatPrettyPrinted, layoutForUpdate,
                          shouldUsePreferredWidth, format),
                         (), ())
};

} // namespace View
