#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/RectTransform.h"
#include "foundation/types/MinMax.h"

namespace QorCommon {

/// Keeps its rectangle away from notches, rounded corners and the banner, also when that comes and goes; its
/// parent must fill the screen.
class SafeArea final : public Component {
public:
    bool isSafeAreaX = false, isSafeAreaY = true;
    // Times the edges of the safe area: the lower ones, and the upper ones.
    MinMaxValue scaleX{1, 1}, scaleY{1, 1};

    void UpdateArea(bool isAreaX, bool isAreaY);
    void Created() override { UpdateArea(isSafeAreaX, isSafeAreaY); }
    void LateUpdate(float) override { UpdateArea(isSafeAreaX, isSafeAreaY); }

private:
    BOOST_DESCRIBE_CLASS(SafeArea, (), (isSafeAreaX, isSafeAreaY, scaleX, scaleY), (), ())
};

} // namespace QorCommon
