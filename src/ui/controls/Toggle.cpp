/*
 * A click flips the tick and raises OnChanged with the new state; SetOn called by code raises
 * nothing.
 */
#include "ui/controls/Toggle.h"

COMPONENT(QorCommon::Toggle)

namespace QorCommon {

void Toggle::SetOn(bool on) {
    isOn = on;
    tick->SetActive(on);
}

void Toggle::Created() {
    SetOn(isOn);
    clicks = GetObject().GetOrAdd<CustomButton>().OnClick.Subscribe([this](CustomButton&) {
        SetOn(!isOn);
        OnChanged.Raise(isOn);
    });
}

} // namespace QorCommon
