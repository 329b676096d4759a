#pragma once

#include "level-content/templates/Link.h"

#include <boost/describe/class.hpp>
#include <vector>

namespace View::Level {

namespace Presets {
class GeneralUnitPreset;
}

/// Presets whose units are counted together.
struct LevelGroupInfo {
    /// The type of its units; the level fills it in.
    std::string key;
    std::vector<Link<Presets::GeneralUnitPreset>> presets;
    bool isGoal = false, isProgressBarGoal = false;
    /// Else the level works out the next two from what its units are worth.
    bool shouldOverrideExperience = false;
    /// What all units together are worth, and into how many equal shares that is divided; a rest is lost.
    int experiences = 0, divideBy = 1;

    BOOST_DESCRIBE_CLASS(LevelGroupInfo, (),
                         (presets, isGoal, isProgressBarGoal, shouldOverrideExperience, experiences,
                          divideBy),
                         (), ())
};

} // namespace View::Level
