#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

namespace View {

/// A bar whose filling grows within its background.
class FilledImage final : public Component {
public:
    Ref<RectTransform> backgroundRect, fillRect;
    float currentValue = 1;
    bool isHorizontal = true;
    float minimalSize = 0;         // such as the round caps need
    float overridenSizeWhen0 = -1; // below 0: the minimal size; only of a horizontal one

    /// From 0 to 1.
    void SetValue(float value);
    void Created() override;

private:
    void UpdateVisuals();
    BOOST_DESCRIBE_CLASS(FilledImage, (),
                         (backgroundRect, fillRect, currentValue, isHorizontal, minimalSize,
                          overridenSizeWhen0),
                         (), ())
};

} // namespace View
