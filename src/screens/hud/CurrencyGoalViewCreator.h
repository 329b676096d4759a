#pragma once

#include "app/level/LevelGoals.h"
#include "foundation/items/CurrenciesConfig.h"

namespace View {

/// Shows coins as a goal: one flies for each.
class CurrencyGoalViewCreator final : public Game::IGoalViewCreator {
public:
    /// The view data must outlive it.
    CurrencyGoalViewCreator(const VortaConfigs::Currency::CurrenciesConfig& currenciesViews,
                            Core::Currency::CurrencyKey currencyKey)
        : currenciesViews(currenciesViews), currencyKey(std::move(currencyKey)) {}

    float IconScaleFactor() const override { return 1; }
    Asset<Texture> CreateIcon() const override { return currenciesViews.GetView(currencyKey).icon; }
    int GetFlyAmount(float progress) const override { return RoundToInt(progress); }

private:
    const VortaConfigs::Currency::CurrenciesConfig& currenciesViews;
    const Core::Currency::CurrencyKey currencyKey;
};

} // namespace View
