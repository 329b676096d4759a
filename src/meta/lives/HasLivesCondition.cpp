/*
 * Turns changes of the life count and of the infinite state into OnPassed and OnUnPassed, raised
 * when the answer of IsPassed may have turned.
 */
#include "meta/lives/HasLivesCondition.h"

namespace Core::Lives {

HasLivesCondition::HasLivesCondition(Model& model) : model(model), previousLives(model.Lives()) {
    changes.push_back(model.OnLivesAdded.Subscribe([this](int, LifeChangeType, const std::string&) {
        // The model has already changed when it raises, so previousLives supplies the count from
        // before: 0 to 2 passes, 2 to 3 stays silent.
        if (std::exchange(previousLives, this->model.Lives()) <= 0 && IsPassed()) OnPassed.Raise(*this);
    }));
    changes.push_back(model.OnLivesRemoved.Subscribe([this](int, const std::string&) {
        if (std::exchange(previousLives, this->model.Lives()) > 0 && !IsPassed()) OnUnPassed.Raise(*this);
    }));
    changes.push_back(model.OnInfiniteStateChanged.Subscribe([this](bool isInfinite) {
        // With lives left the condition holds either way, so the infinite state matters just at 0.
        if (this->model.Lives() <= 0) (isInfinite ? OnPassed : OnUnPassed).Raise(*this);
    }));
}

} // namespace Core::Lives
