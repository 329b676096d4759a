#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <optional>
#include <string>
#include <vector>

namespace Game {

/// How a level is changed when it is played again behind the authored sequence.
enum class RandomLevelType {
    None = 0,
    RotateByY = 1,
    MirrorByX = 2,
    MirrorByZ = 3,
    MirrorByXZ = 4,
    ChangePresets = 5
};
BOOST_DESCRIBE_ENUM(RandomLevelType, None, RotateByY, MirrorByX, MirrorByZ, MirrorByXZ, ChangePresets)

/// Which variants of a level there may be.
struct RandomLevelRemoteInfo {
    bool isDisabledInRandom = false;
    float overrideTimer = -1; // only above 0
    std::vector<RandomLevelType> availableRandomTypes;
    std::vector<float> availableRotateYAngles; // degrees

    bool operator==(const RandomLevelRemoteInfo&) const = default;
    BOOST_DESCRIBE_CLASS(RandomLevelRemoteInfo, (),
                         (isDisabledInRandom, overrideTimer, availableRandomTypes, availableRotateYAngles),
                         (), ())
};

/// The variant that was chosen for a level.
struct RandomLevelData {
    bool isRandomLevel = false;
    RandomLevelType randomLevelType = RandomLevelType::None;
    float yRotateAngle = 0;   // degrees
    float overrideTimer = -1; // only above 0

    bool operator==(const RandomLevelData&) const = default;
    BOOST_DESCRIBE_CLASS(RandomLevelData, (), (isRandomLevel, randomLevelType, yRotateAngle, overrideTimer),
                         (), ())
};

/// "MirrorByZ", or "RotateByY_90" with its angle; empty for a level as it was authored.
std::string GetVariantName(const RandomLevelData& variant);
/// Nothing when no variant has that name.
std::optional<RandomLevelData> FindVariant(const std::string& name);

} // namespace Game
