/*
 * Steps a number by one with each click and writes it out as text.
 */
#include "ui/clock/NumberField.h"

COMPONENT(QorCommon::NumberField)

namespace QorCommon {

void NumberField::Started() {
    clicks.push_back(lessButton->OnClick.Subscribe([this](CustomButton&) { SetValue(value - 1); }));
    clicks.push_back(moreButton->OnClick.Subscribe([this](CustomButton&) { SetValue(value + 1); }));
}

void NumberField::SetValue(int newValue) {
    // Less at 0 stays at 0, and a negative number from a caller also becomes 0.
    value = std::max(newValue, 0);
    text->text = std::to_string(value);
}

} // namespace QorCommon
