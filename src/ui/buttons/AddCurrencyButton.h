#pragma once

#include "ui/buttons/CustomButton.h"

namespace View {

/// A button that gives so much of a currency: "+50".
class AddCurrencyButton final : public CustomButton {
public:
    std::vector<Ref<Label>> texts;
    Ref<Image> currencyImage;

    void SetAmount(int amount, const Asset<Texture>& icon);

private:
    BOOST_DESCRIBE_CLASS(AddCurrencyButton, (CustomButton), (texts, currencyImage), (), ())
};

} // namespace View
