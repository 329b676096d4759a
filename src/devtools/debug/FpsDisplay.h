#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/singletons/Singleton.h"

namespace DebugElements {

using namespace QorCommon;

/// How many frames a second there are, small in the upper left corner. Only for those who have opened the
/// debug window before.
class FpsDisplay final : public Singleton<FpsDisplay> {
public:
    Color color;

    static bool IsNeedShowFps();

    void Created() override;
    void Update(float deltaTime) override;

private:
    Ref<Label> text;
    float deltaTime = 0; // since the number was last changed
    int frames = 0;
};

} // namespace DebugElements
