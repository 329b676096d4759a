#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "ui/animations/BaseAnimation.h"

namespace QorCommon {

enum class GraphicType { Graphic = 0, CanvasGroup = 1 };
BOOST_DESCRIBE_ENUM(GraphicType, Graphic, CanvasGroup)

/// What a fade changes: one graphic, or a group with all that is in it.
struct FadeGraphicInfo {
    float beginAlpha = 0, endAlpha = 1;
    GraphicType graphicType = GraphicType::Graphic;
    Ref<Graphic> graphic;
    Ref<CanvasGroup> canvasGroup;

    FadeGraphicInfo() = default;
    FadeGraphicInfo(Graphic& graphic, float beginAlpha, float endAlpha)
        : beginAlpha(beginAlpha), endAlpha(endAlpha), graphic(graphic) {}
    FadeGraphicInfo(CanvasGroup& group, float beginAlpha, float endAlpha)
        : beginAlpha(beginAlpha), endAlpha(endAlpha), graphicType(GraphicType::CanvasGroup),
          canvasGroup(group) {}

    float GetAlpha() const;
    void SetAlpha(float alpha) const;
    /// A group only takes or refuses touches; it stays visible.
    void SetEnabled(bool isEnabled) const;

    BOOST_DESCRIBE_CLASS(FadeGraphicInfo, (), (beginAlpha, endAlpha, graphicType, graphic, canvasGroup), (),
                         ())
};

/// Fades graphics and groups; without a list the graphic of its own object.
class FadeAnimation final : public BaseAnimation {
public:
    float beginAlpha = 0, endAlpha = 1; // where `graphicsInfo` is empty
    bool isNeedEnableComponent = true;
    bool isNeedDisableComponent = true;
    std::vector<Ref<Graphic>> graphics; // where `graphicsInfo` is empty
    std::vector<FadeGraphicInfo> graphicsInfo;

    bool CanShow() const override { return useShow && !graphicsInfo.empty(); }
    bool CanHide() const override { return useHide && !graphicsInfo.empty(); }
    void RecalculateValues() override {}
    void SetInBegin() override;
    void Created() override;

private:
    void SetShowImmediately() override;
    void SetHideImmediately() override;
    Tween& CreateShowTween() override;
    Tween& CreateHideTween() override;
    Tween& FadeTween(float FadeGraphicInfo::*to, float duration);
    void DisableAll();

    BOOST_DESCRIBE_CLASS(FadeAnimation, (BaseAnimation),
                         (beginAlpha, endAlpha, isNeedEnableComponent, isNeedDisableComponent, graphics,
                          graphicsInfo),
                         (), ())
};

} // namespace QorCommon
