#pragma once

#include "app/level/LevelUiManager.h"
#include "foundation/items/ItemsStorage.h"
#include "screens/windows/WinWindow.h"

namespace View {

/// Shows what a won level was worth, and goes on once.
class WinWindowController final : public WindowController<WinWindow> {
public:
    using OnClosed = std::function<void(int additionalCoins)>;

    /// The wallet must outlive it, and the advertisement.
    WinWindowController(WindowManager& windowManager, Core::Items::ItemsStorage& playerCurrencyStorage,
                        const Game::LevelWin& win, OnClosed onClosed);

    void Dispose() override;

private:
    void ShowAdvertisement();
    void Close(int additionalCoins);

    Core::Items::ItemsStorage& playerCurrencyStorage;
    const int coinsByAds;
    OnClosed onClosed; // empty once it was called
    std::vector<Subscription> clicks;
    Subscription advertisement;
};

} // namespace View
