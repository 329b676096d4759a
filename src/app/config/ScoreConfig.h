/*
 * Holds how long a combo lasts without a new hit to it, as a default and as steps that replace it
 * from certain combos on.
 */
#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <vector>

namespace VortaConfigs {

/// How soon a combo ends; `content/config/score_config.json`.
struct ScoreConfig {
    struct OverridenComboResetTime {
        int fromCombo = 0;
        float resetTime = 0; // seconds
        BOOST_DESCRIBE_CLASS(OverridenComboResetTime, (), (fromCombo, resetTime), (), ())
    };

    float defaultResetTime = 1; // seconds
    /// By rising combo.
    std::vector<OverridenComboResetTime> overridenComboResetTimes;

    // The last step that the combo has reached wins. With steps 5: 0.8 and 10: 0.5, combo 4 gets
    // the default, 7 gets 0.8 and 10 gets 0.5. The early break needs the list in rising order.
    float GetComboResetTime(int combo) const {
        float time = defaultResetTime;
        for (const auto& overriden : overridenComboResetTimes) {
            if (overriden.fromCombo > combo) break;
            time = overriden.resetTime;
        }
        return time;
    }

    BOOST_DESCRIBE_CLASS(ScoreConfig, (), (defaultResetTime, overridenComboResetTimes), (), ())
};

} // namespace VortaConfigs
