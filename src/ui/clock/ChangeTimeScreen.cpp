#include "ui/clock/ChangeTimeScreen.h"

#include "foundation/types/QorDateTime.h"
#include "ui/windows/TabletCanvasScaler.h"

#include <cstdio>

COMPONENT(QorCommon::ChangeTimeScreen)
COMPONENT(QorCommon::ChangeTimeButton)

namespace QorCommon {

static std::string NowText() {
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
    const DateTime::Parts now = QorDateTime::Now().GetParts();
    setYearInputField->SetValue(now.year);
    setMonthInputField->SetValue(now.month);
    setDayInputField->SetValue(now.day);
    setHourInputField->SetValue(now.hour);
}

void ChangeTimeScreen::Update(float) { fieldCurrentTime->text = NowText(); }

void ChangeTimeScreen::Add() const {
    QorDateTime::AddTime({addDaysInputField->Value(), addHoursInputField->Value(),
                          addMinutesInputField->Value(), addSecondsInputField->Value()});
}

void ChangeTimeScreen::Set() const {
    const int year = setYearInputField->Value(), month = setMonthInputField->Value();
    const int day = setDayInputField->Value(), hour = setHourInputField->Value();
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
