#pragma once

#include "foundation/conditions/ICondition.h"
#include "meta/lives/LivesModel.h"

namespace Core::Lives {

/// Passed while the player has a life to play with, or infinite ones.
class HasLivesCondition final : public ICondition {
public:
    /// The model must outlive it.
    explicit HasLivesCondition(Model& model);

    bool IsPassed() const override { return model.Lives() > 0 || model.IsInfiniteLives(); }
    void Dispose() override { changes.clear(); }

private:
    Model& model;
    int previousLives;
    std::vector<Subscription> changes;
};

} // namespace Core::Lives
