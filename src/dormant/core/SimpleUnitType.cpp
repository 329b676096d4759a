/*
 * Builds the key of a type from its icon's name and its colour as JSON.
 */
#include "dormant/core/SimpleUnitType.h"

#include "engine/data/RecordWriting.h"

namespace Core::Units {

SimpleUnitType::SimpleUnitType(Asset<Texture> icon, const Color& unitColor)
    : unitIcon(std::move(icon)), key(unitIcon.GetName() + "_" + WriteJson(ToJson(unitColor))) {}

} // namespace Core::Units
