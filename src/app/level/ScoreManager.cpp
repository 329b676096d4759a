/*
 * Keeps the score and the combo that multiplies it. ProcessScore adds a batch and sets the combo's
 * clock anew when the combo has changed. ProcessUpdate runs that clock down and puts the combo
 * back to 1, its lowest value.
 */
#include "app/level/ScoreManager.h"

#include <utility>

namespace Game {

float ScoreManager::LeftComboTimeFactor() const {
    const float whole = scoreConfig.GetComboResetTime(currentCombo);
    return whole > 0 ? leftTimeForResetCombo / whole : 0;
}

std::vector<ScoreResultInfo> ScoreManager::ProcessScore(const std::vector<ScoreDataInfo>& sequence) {
    const int scoreBefore = currentScore, comboBefore = currentCombo;
    std::vector<ScoreResultInfo> results;
    for (const ScoreDataInfo& scored : sequence) {
        // The first entry of a batch leaves a combo of 1 as it is, so a combo starts with a batch
        // of two or more. From 1, three entries of 3 points each give 3, 6 and 9, 18 in all.
        const bool raisesCombo = !results.empty() || currentCombo > 1;
        if (raisesCombo) ++currentCombo;
        const int added = currentCombo * (scored.who + scored.with);
        currentScore += added;
        results.push_back({added, currentScore, currentCombo, raisesCombo});
        OnScoreChanged.Raise();
    }
    OnScoreChanged.Raise();
    if (currentCombo != comboBefore) leftTimeForResetCombo = scoreConfig.GetComboResetTime(currentCombo);
    OnScoreAdded.Raise(currentScore - scoreBefore);
    return results;
}

void ScoreManager::ProcessUpdate(float deltaTime) {
    if (!canComboUpdate) return;
    if (leftTimeForResetCombo > 0) leftTimeForResetCombo -= deltaTime;
    if (leftTimeForResetCombo <= 0 && std::exchange(currentCombo, 1) != 1) OnComboReset.Raise();
}

void ScoreManager::ResetScore() {
    SetScore(0);
    currentCombo = 1;
    leftTimeForResetCombo = 0;
}

void ScoreManager::SetScore(int levelSavingsScore) {
    currentScore = levelSavingsScore;
    OnScoreChanged.Raise();
}

} // namespace Game
