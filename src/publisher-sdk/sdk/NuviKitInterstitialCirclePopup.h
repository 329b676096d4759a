#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

#include <functional>
#include <string>

/// Counts down to an interstitial, so that it doesn't come as a surprise. The game goes on meanwhile.
class NuviKitInterstitialCirclePopup final : public Engine::Component {
public:
    Engine::Ref<Engine::Label> timerText;
    Engine::Ref<Engine::Image> progressBar;

    /// There is one for all, made when it is first needed. Null where nothing can be shown.
    static NuviKitInterstitialCirclePopup* GetInstance();

    /// False while it counts already: nobody hears of the new request then.
    bool ShowPopup(const std::string& place, std::function<void()> onClosed, int countdown);

    void Update(float deltaTime) override;

private:
    void ShowTime();
    void ShowInterstitial();

    std::string place;
    float remainingTime = 0, duration = 1;
    std::function<void()> interstitialCloseCallback;
    BOOST_DESCRIBE_CLASS(NuviKitInterstitialCirclePopup, (), (timerText, progressBar), (), ())
};
