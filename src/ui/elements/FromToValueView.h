#pragma once

#include "engine/ui/Graphic.h"
#include "ui/layouts/CustomHorizontalLayout.h"

namespace View {

/// A value, or what it changes from and to: "3 > 5". It is as wide as it needs to be.
class FromToValueView final : public Component {
public:
    Ref<RectTransform> mainTransform;
    Ref<CustomHorizontalLayout> layoutGroup; // left out: everything stays where it is
    std::vector<Ref<SceneObject>> objectsBetween;
    Ref<Label> fromValueText, toValueText;

    void Set(const std::string& from, const std::string& to);
    void SetOnlyFromValue(const std::string& from);

private:
    void Show(const std::string& from, bool hasTo);
    BOOST_DESCRIBE_CLASS(FromToValueView, (),
                         (mainTransform, layoutGroup, objectsBetween, fromValueText, toValueText), (), ())
};

} // namespace View
