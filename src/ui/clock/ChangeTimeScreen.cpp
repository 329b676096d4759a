/*
 * Shows the current QorDateTime clock and lets it be moved, either by an amount or to a given
 * hour. The screen takes its button subscriptions and fills in the present date each time it is
 * enabled, and reads the input fields only when a button is clicked. The button component opens
 * that screen from its template and can show the same time text itself.
 */
#include "ui/clock/ChangeTimeScreen.h"

#include "foundation/device/TabletCanvasScaler.h"
#include "foundation/extensions/StringExtensions.h"
#include "foundation/types/QorDateTime.h"

#include <cstdio>

COMPONENT(QorCommon::ChangeTimeScreen)
COMPONENT(QorCommon::ChangeTimeButton)

namespace QorCommon {

static std::string NowText() {
    // Takes the parts once, so that all the numbers belong to the same moment. The month stands
    // before the day, and both are padded: March 7 begins with 03/07.
    const DateTime::Parts now = QorDateTime::Now().GetParts();
    char text[64];
    std::snprintf(text, sizeof text, "%02d/%02d/%04d %02d:%02d:%02d", now.month, now.day, now.year, now.hour,
                  now.minute, now.second);
    return text;
}

void ChangeTimeScreen::Created() { TabletCanvasScaler::Process(GetObject().GetOrAdd<Canvas>()); }

void ChangeTimeScreen::Enabled() {
    clicks.push_back(addTimeButton->OnClick.Subscribe([this](CustomButton&) { Add(); }));
    clicks.push_back(setTimeButton->OnClick.Subscribe([this](CustomButton&) { Set(); }));
    clicks.push_back(closeButton->OnClick.Subscribe([this](CustomButton&) { GetObject().Destroy(); }));
    // The fields start from the present moment, so that changing only the hour keeps the day.
    const DateTime::Parts now = QorDateTime::Now().GetParts();
    setYearInputField->SetText(std::to_string(now.year));
    setMonthInputField->SetText(std::to_string(now.month));
    setDayInputField->SetText(std::to_string(now.day));
    setHourInputField->SetText(std::to_string(now.hour));
}

void ChangeTimeScreen::Update(float) { fieldCurrentTime->text = NowText(); }

void ChangeTimeScreen::Add() const {
    // The order is days, hours, minutes, seconds.
    QorDateTime::AddTime({ToInt(addDaysInputField->GetText()), ToInt(addHoursInputField->GetText()),
                          ToInt(addMinutesInputField->GetText()), ToInt(addSecondsInputField->GetText())});
}

void ChangeTimeScreen::Set() const {
    const int year = ToInt(setYearInputField->GetText()), month = ToInt(setMonthInputField->GetText());
    const int day = ToInt(setDayInputField->GetText()), hour = ToInt(setHourInputField->GetText());
    // Checked before the clock is touched. Minutes and seconds become 0, so hour 14 means 14:00:00
    // local time.
    if (DateTime::IsDate(year, month, day, hour))
        QorDateTime::SetTime({year, month, day, hour, 0, 0, DateTime::Kind::Local});
}

void ChangeTimeButton::Created() {
    clicks = GetObject().GetOrAdd<Clickable>().OnClick.Subscribe(
        [this] { GetWorld().Instantiate(changeTimeScreenPrefab->GetRoot()); });
}

void ChangeTimeButton::Update(float) {
    if (rootCurrentTime) rootCurrentTime->text = NowText();
}

} // namespace QorCommon
