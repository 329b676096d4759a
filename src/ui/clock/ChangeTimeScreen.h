/*
 * Declares a screen that changes the clock and a button component that opens it. The screen's
 * input fields and buttons are references that must be set before it is enabled, since they are
 * used there without a check.
 */
#pragma once

#include "engine/scene/Template.h"
#include "ui/buttons/CustomButton.h"
#include "ui/controls/TextField.h"

namespace QorCommon {

/// Lets developers pretend that time has passed.
class ChangeTimeScreen final : public Component {
public:
    // Amounts that are added to the current time, all four together.
    Ref<TextField> addDaysInputField, addHoursInputField, addMinutesInputField, addSecondsInputField;
    // A moment to jump to, no finer than an hour.
    Ref<TextField> setYearInputField, setMonthInputField, setDayInputField, setHourInputField;
    Ref<CustomButton> addTimeButton, setTimeButton, closeButton;
    Ref<Label> fieldCurrentTime;

    void Created() override;
    void Enabled() override;
    void Update(float deltaTime) override;
    // Enabled subscribes anew each time, so without this a screen enabled twice would add the time
    // twice for one click.
    void Disabled() override { clicks.clear(); }

private:
    void Add() const;
    /// What is no date changes nothing.
    void Set() const;

    std::vector<Subscription> clicks;
    BOOST_DESCRIBE_CLASS(ChangeTimeScreen, (),
                         (addDaysInputField, addHoursInputField, addMinutesInputField, addSecondsInputField,
                          setYearInputField, setMonthInputField, setDayInputField, setHourInputField,
                          addTimeButton, setTimeButton, closeButton, fieldCurrentTime),
                         (), ())
};

/// Shows the time, and opens that screen.
class ChangeTimeButton final : public Component {
public:
    // May be left unset; then no time is shown.
    Ref<Label> rootCurrentTime;
    TemplateAsset changeTimeScreenPrefab = "windows/change_time";

    void Created() override;
    void Update(float deltaTime) override;

private:
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(ChangeTimeButton, (), (rootCurrentTime, changeTimeScreenPrefab), (), ())
};

} // namespace QorCommon
