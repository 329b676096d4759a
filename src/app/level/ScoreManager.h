#pragma once

#include "app/config/ScoreConfig.h"
#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <vector>

namespace Game {

/// The points of one thing that was scored.
struct ScoreDataInfo {
    int who = 0, with = 0;
};

/// What became of it; `addedCombo` is 1 when it raised the combo.
struct ScoreResultInfo {
    int addedScore = 0, resultScore = 0, combo = 0, addedCombo = 0;
};

/// Counts points. They are worth more and more while they follow each other quickly.
class ScoreManager final {
public:
    Event<> OnComboReset, OnScoreChanged;
    Event<int /*of a whole batch*/> OnScoreAdded;

    explicit ScoreManager(VortaConfigs::ScoreConfig config) : scoreConfig(std::move(config)) {}

    int CurrentScore() const { return currentScore; }
    int CurrentCombo() const { return currentCombo; }
    float LeftTimeForResetCombo() const { return leftTimeForResetCombo; }
    /// From 1 down to 0.
    float LeftComboTimeFactor() const;

    std::vector<ScoreResultInfo> ProcessScore(const std::vector<ScoreDataInfo>& sequence);
    /// Moves the combo's clock on.
    void ProcessUpdate(float deltaTime);
    void ResetScore();
    void SetScore(int levelSavingsScore);
    void PauseComboUpdate() { canComboUpdate = false; }
    void ResumeComboUpdate() { canComboUpdate = true; }

private:
    VortaConfigs::ScoreConfig scoreConfig;
    int currentScore = 0, currentCombo = 1;
    float leftTimeForResetCombo = 0; // seconds
    bool canComboUpdate = true;
};

} // namespace Game
