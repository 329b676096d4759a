/*
 * Translates a level variant into its name and back, using the described names of RandomLevelType.
 */
#include "app/config/RandomLevelData.h"

#include "engine/core/Numbers.h"

#include <boost/describe/enum_from_string.hpp>
#include <boost/describe/enum_to_string.hpp>

namespace Game {

std::string GetVariantName(const RandomLevelData& variant) {
    if (!variant.isRandomLevel) return {};
    const std::string name = boost::describe::enum_to_string(variant.randomLevelType, "None");
    return variant.randomLevelType == RandomLevelType::RotateByY
               ? name + "_" + NumberText(variant.yRotateAngle)
               : name;
}

// The result is turned back into a name and must match exactly. "RotateByY_90" splits at 9 into
// type and angle and passes; "RotateByY" lacks its angle and "MirrorByZ_90" has one too many, so
// both give nothing.
std::optional<RandomLevelData> FindVariant(const std::string& name) {
    RandomLevelData variant{.isRandomLevel = true};
    const auto end = std::min(name.find('_'), name.size());
    if (!boost::describe::enum_from_string(name.substr(0, end).c_str(), variant.randomLevelType))
        return std::nullopt;
    // Without an underscore, end is already the size; the minimum keeps substr from throwing and
    // leaves an empty text.
    if (const auto angle = ReadNumber(name.substr(std::min(end + 1, name.size()))))
        variant.yRotateAngle = float(*angle);
    return GetVariantName(variant) == name ? std::optional(variant) : std::nullopt;
}

} // namespace Game
