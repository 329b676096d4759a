#pragma once

#include "foundation/items/ItemsStorage.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Offers coins for an advertisement when a price can't be paid.
class NotEnoughCoinsWindow final : public BaseWindow {
public:
    Ref<CustomButton> closeButton, getButton;
    Ref<Label> amountText;

    bool ShouldStopLevel() const override { return true; }
    void Setup(int amount) { amountText->text = "x" + std::to_string(amount); }

private:
    BOOST_DESCRIBE_CLASS(NotEnoughCoinsWindow, (BaseWindow), (closeButton, getButton, amountText), (), ())
};

class NotEnoughCoinsWindowController final : public WindowController<NotEnoughCoinsWindow> {
public:
    /// The wallet must outlive it, and the advertisement.
    NotEnoughCoinsWindowController(WindowManager& windowManager,
                                   Core::Items::ItemsStorage& playerCurrencyStorage, int coinsAmount);

    bool IsOpen() const { return bool(window); }
    void Dispose() override;

private:
    Subscription closeClicks, getClicks, advertisement;
};

} // namespace View
