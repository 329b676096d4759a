#pragma once

#include "ui/buttons/CustomButton.h"

namespace QorCommon {

/// A whole number from 0 on, changed by two buttons.
class NumberField final : public Component {
public:
    Ref<Label> text;
    Ref<CustomButton> lessButton, moreButton;

    int Value() const { return value; }
    void SetValue(int newValue);
    void Started() override;

private:
    int value = 0;
    std::vector<Subscription> clicks;
    BOOST_DESCRIBE_CLASS(NumberField, (), (text, lessButton, moreButton), (), ())
};

} // namespace QorCommon
