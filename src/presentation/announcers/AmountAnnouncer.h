#pragma once

#include "engine/ui/Graphic.h"
#include "ui/animations/TweenAnimationInfo.h"
#include "ui/world/UiElementsShower.h"

namespace View::Level {

/// A short text with a number that rises and fades, such as "+40".
class AmountAnnouncer final : public Component, public IUiElement {
public:
    struct TextSizes {
        int from = 0, to = 0; // both included
        int fontSize = 0;
        BOOST_DESCRIBE_CLASS(TextSizes, (), (from, to, fontSize), (), ())
    };

    Ref<SceneObject> movingTransform;
    int defaultFontSize = 60;
    std::vector<TextSizes> textSizes; // the first one that fits counts
    std::vector<Ref<Label>> amountTexts;
    int priority = 0;
    float offsetForMove = 0;
    std::string pattern = "{0}";
    TweenAnimationInfo moveAnimationInfo;
    /// Its curve is how well the text is seen.
    TweenAnimationInfo fadeAnimationInfo;

    /// The callback runs once, when nothing is seen any more; a new show takes its place.
    void Show(int amount, std::function<void(AmountAnnouncer&)> callback = nullptr,
              const std::string& overridePattern = "");
    /// What it shows, and since when in the game's time.
    int Amount() const { return amount; }
    double ShownTime() const { return shownTime; }

    RectTransform& GetRectTransform() const override { return *GetObject().Get<RectTransform>(); }
    int Priority() const override { return priority; }

    /// Back in its pool it has nothing more to tell.
    void Disabled() override {
        if (showing) showing->Kill();
    }

private:
    int GetFontSize() const;

    int amount = 0;
    double shownTime = 0;
    Ref<Tween> showing;
    BOOST_DESCRIBE_CLASS(AmountAnnouncer, (),
                         (movingTransform, defaultFontSize, textSizes, amountTexts, priority, offsetForMove,
                          pattern, moveAnimationInfo, fadeAnimationInfo),
                         (), ())
};

} // namespace View::Level
