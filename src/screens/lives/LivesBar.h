#pragma once

#include "foundation/extensions/TimeConvertExtensions.h"
#include "meta/lives/LivesModel.h"
#include "ui/buttons/CustomButton.h"
#include "ui/elements/CountedElement.h"

namespace View {

/// How many lives there are, and when the next one is back; with a plus while there is room for more.
class LivesBar final : public CountedElement {
public:
    static constexpr char FULL_LIVES_KEY[] = "lives_full";

    Ref<CustomButton> clickButton;
    Ref<SceneObject> plusIcon;
    Ref<Image> infiniteLivesIcon; // instead of the number
    Ref<Label> livesRecoveringTime;
    // The units that its time is shown in: "60:00", then "1h 5m".
    TimeConvert timeConvertLessThanHour = TimeConvert::Minutes | TimeConvert::Seconds;
    TimeConvert timeConvertMoreThanHour = TimeConvert::Days | TimeConvert::Hours | TimeConvert::Minutes;
    TimeConvert timeMoreThanHourAllowZero = TimeConvert::None; // those that show a 0 in front: "0d 1h"

    /// The lives must outlive it.
    void SetModel(const Core::Lives::Model& lives) { model = &lives; }
    void CanTapOnBar(bool canTap);
    void UpdateLives();

    void Update(float deltaTime) override;

private:
    const Core::Lives::Model* model = nullptr;
    BOOST_DESCRIBE_CLASS(LivesBar, (CountedElement),
                         (clickButton, plusIcon, infiniteLivesIcon, livesRecoveringTime,
                          timeConvertLessThanHour, timeConvertMoreThanHour, timeMoreThanHourAllowZero),
                         (), ())
};

} // namespace View
