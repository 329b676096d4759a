/*
 * Fades a list of targets between their begin and end alpha. Created turns the simpler `graphics`
 * list into `graphicsInfo`, which all later steps use. Targets are enabled before a show and
 * disabled only after a hide has run, so that the fade out can be seen.
 */
#include "ui/animations/FadeAnimation.h"

COMPONENT(QorCommon::FadeAnimation)

namespace QorCommon {

// A missing target reads as 0.
float FadeGraphicInfo::GetAlpha() const {
    if (graphicType == GraphicType::CanvasGroup) return canvasGroup ? canvasGroup->alpha : 0;
    return graphic ? graphic->color.a : 0;
}

void FadeGraphicInfo::SetAlpha(float alpha) const {
    if (graphicType == GraphicType::Graphic && graphic) graphic->color.a = alpha;
    if (graphicType == GraphicType::CanvasGroup && canvasGroup) canvasGroup->alpha = alpha;
}

void FadeGraphicInfo::SetEnabled(bool isEnabled) const {
    if (graphicType == GraphicType::Graphic && graphic) graphic->SetEnabled(isEnabled);
    if (graphicType == GraphicType::CanvasGroup && canvasGroup) canvasGroup->receivesTouches = isEnabled;
}

void FadeAnimation::Created() {
    // Falls back in order: filled `graphicsInfo`, then `graphics`, then the object's own graphic.
    // This runs before the base's Created so that the list is ready by then.
    if (graphicsInfo.empty() && graphics.empty())
        if (auto* own = GetObject().Get<Graphic>()) graphics.emplace_back(own);
    if (graphicsInfo.empty())
        for (const auto& graphic : graphics)
            if (graphic) graphicsInfo.emplace_back(*graphic, beginAlpha, endAlpha);
    graphics.clear();
    BaseAnimation::Created();
}

void FadeAnimation::SetInBegin() {
    for (const auto& info : graphicsInfo) {
        info.SetAlpha(info.beginAlpha);
        // Enables whatever `isNeedEnableComponent` says, unlike the two ways of showing.
        info.SetEnabled(true);
    }
}

void FadeAnimation::SetShowImmediately() {
    for (const auto& info : graphicsInfo) {
        if (isNeedEnableComponent) info.SetEnabled(true);
        info.SetAlpha(info.endAlpha);
    }
}

void FadeAnimation::SetHideImmediately() {
    for (const auto& info : graphicsInfo) info.SetAlpha(info.beginAlpha);
    DisableAll();
}

void FadeAnimation::DisableAll() {
    if (!isNeedDisableComponent) return;
    for (const auto& info : graphicsInfo) info.SetEnabled(false);
}

Tween& FadeAnimation::CreateShowTween() {
    if (isNeedEnableComponent)
        for (const auto& info : graphicsInfo) info.SetEnabled(true);
    return FadeTween(&FadeGraphicInfo::endAlpha, ShowDuration());
}

Tween& FadeAnimation::CreateHideTween() {
    return FadeTween(&FadeGraphicInfo::beginAlpha, HideDuration()).OnComplete([this] { DisableAll(); });
}

// Starts from the present alphas, so a fade that breaks off another one does not jump: from 0.4 to
// 1, a share of 0.5 gives 0.7.
Tween& FadeAnimation::FadeTween(float FadeGraphicInfo::*to, float duration) {
    std::vector<float> from;
    for (const auto& info : graphicsInfo) from.push_back(info.GetAlpha());
    return GetWorld().tweens.Add(duration, [this, to, from = std::move(from)](float share) {
        // The second bound covers a list that shrank during the fade. The target is read at every
        // step, and the clamp keeps a share such as 1.1 from passing it.
        for (std::size_t i = 0; i < from.size() && i < graphicsInfo.size(); ++i)
            graphicsInfo[i].SetAlpha(Lerp(from[i], graphicsInfo[i].*to, Clamp01(share)));
    });
}

} // namespace QorCommon
