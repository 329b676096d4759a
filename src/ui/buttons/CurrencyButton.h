#pragma once

#include "foundation/items/CurrenciesConfig.h"
#include "ui/buttons/CustomButton.h"
#include "ui/elements/CountedElement.h"

namespace View {

/// A button with a price, or with another text where it costs nothing.
class CurrencyButton final : public Component {
public:
    Ref<CustomButton> button; // left out: that of its object
    Ref<Label> freeText;
    Ref<CountedElement> countedItem;
    Color notEnoughPriceTextColor{1, 0.45f, 0.4f};
    // Left out, these are what the number has.
    std::optional<Color> normalPriceTextColor;
    std::optional<TextMaterial> normalPriceTextMaterial, notEnoughPriceTextMaterial;

    Event<CustomButton&>& OnButtonClicked() const { return button->OnClick; }
    void SetupPrice(const Core::Items::Item& price, const VortaConfigs::Currency::CurrencyInfo& view);
    void SetFree();
    /// Only how it looks: it stays clickable.
    void UpdateLockUnlockButton(bool isUnlocked);

    void Created() override;

private:
    BOOST_DESCRIBE_CLASS(CurrencyButton, (),
                         (button, freeText, countedItem, normalPriceTextColor, notEnoughPriceTextColor,
                          normalPriceTextMaterial, notEnoughPriceTextMaterial),
                         (), ())
};

} // namespace View
