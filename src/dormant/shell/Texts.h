/*
 * Holds the patterns of the level texts and declares the functions that fill them in or bring them
 * to a case.
 */
#pragma once

#include "foundation/types/NameContainer.h"

namespace Core {

/// Fixed English texts of level screens.
class Texts final {
public:
    // The number replaces {0}: level 12 reads "Level 12" before any change of case.
    static constexpr char LEVEL_FORMAT[] = "Level {0}";
    static constexpr char OUT_OF_MOVES[] = "Out of moves!";
    static constexpr char OUT_OF_TIME[] = "Out of time!";
    static constexpr char YOU_WILL_LOSE_LIFE_FORMAT[] = "You will lose {0} life!";

    static std::string GetLevelText(int level, QorCommon::CaseType caseType);
    static std::string GetOutOfMovesText(QorCommon::CaseType caseType);
    static std::string GetOutOfTimeText(QorCommon::CaseType caseType);
    static std::string GetYouWillLoseLifeText(int life);
};

} // namespace Core
