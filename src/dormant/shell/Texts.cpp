/*
 * Builds the texts of level screens from the patterns in the header; where a case type is given, a
 * NameContainer supplies the wording.
 */
#include "dormant/shell/Texts.h"

#include "ui/texts/FormatText.h"

namespace Core {

using QorCommon::CaseType;
using QorCommon::NameContainer;

std::string Texts::GetLevelText(int level, CaseType caseType) {
    // Built on the first call and kept for later ones.
    static const NameContainer name(LEVEL_FORMAT);
    // The case is chosen on the pattern, before the number goes in.
    return View::FormatText(name.GetName(caseType), {std::to_string(level)});
}

std::string Texts::GetOutOfMovesText(CaseType caseType) {
    static const NameContainer name(OUT_OF_MOVES);
    return name.GetName(caseType);
}

std::string Texts::GetOutOfTimeText(CaseType caseType) {
    static const NameContainer name(OUT_OF_TIME);
    return name.GetName(caseType);
}

std::string Texts::GetYouWillLoseLifeText(int life) {
    return View::FormatText(YOU_WILL_LOSE_LIFE_FORMAT, {std::to_string(life)});
}

} // namespace Core
