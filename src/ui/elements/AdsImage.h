#pragma once

#include "engine/core/Event.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Tweens.h"
#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// The icon of a button that shows an advertisement; while none is ready, a spinner and a countdown.
class AdsImage : public Component {
public:
    static constexpr int SECONDS_COUNT = 9;

    Ref<Image> adsImage;
    Ref<SceneObject> noAdsGroup;
    Ref<RectTransform> loadImageRectTransform;
    Ref<Label> timerText;
    float rotationSpeed = -200; // degrees a second
    float checkDelay = 1;       // seconds of real time
    std::string adsPlaceName;

    virtual void CheckAvailability(bool shouldForceCheckAvailable = false);

    void Created() override;
    void Enabled() override;
    void Update(float deltaTime) override;

private:
    void Show(bool isAvailable);

    Subscription rewardClosing;
    Ref<Tween> waitingTween;
    bool isAdsAvailable = true;
    float deltaTimeAmount = 0; // waited since the last advertisement
    BOOST_DESCRIBE_CLASS(AdsImage, (),
                         (adsImage, noAdsGroup, loadImageRectTransform, timerText, rotationSpeed, checkDelay,
                          adsPlaceName),
                         (), ())
};

} // namespace QorCommon
