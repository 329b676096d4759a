#pragma once

#include "engine/data/RecordCodec.h"
#include "engine/math/Math.h"
#include "units/components/UpgradeByLevelComponent.h"

#include <boost/describe/class.hpp>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Core::Units {

/// What each level gives to the player, and the experience that reaches it. Beyond the last level everything
/// stays as it is there.
class PlayerUpgradeConfig final {
public:
    /// Keys and values side by side, as delivered records hold them; of no use when they don't match.
    struct Coefficients {
        std::vector<int> m_keys;
        std::vector<float> m_values;
        BOOST_DESCRIBE_CLASS(Coefficients, (), (m_keys, m_values), (), ())
    };

    struct RemoteConfig {
        Vec3 cameraOffset{0};
        double animationRotateSpeed = -250;
        /// The total that reaches this level; nobody reads that of the first.
        int experiencesCount = 0;
        double moveSpeed = 0, cutRadius = 0;
        int damage = 0;
        double damageDelay = 0;
        Coefficients speedCoefficientsOnSlowDown;

        UpgradeConfig ToUpgradeConfig() const;
        BOOST_DESCRIBE_CLASS(RemoteConfig, (),
                             (cameraOffset, animationRotateSpeed, experiencesCount, moveSpeed, cutRadius,
                              damage, damageDelay, speedCoefficientsOnSlowDown),
                             (), ())
    };

    /// The delivered table, or the built-in one when that is missing, unreadable or unusable.
    static std::shared_ptr<const PlayerUpgradeConfig> Load(const std::string& deliveredJson,
                                                           const std::string& builtInJson);
    /// Takes over a table that was copied from a sheet, with columns such as "exp" and "cut_radius" between
    /// tabs. Unknown columns and cells that are no numbers are left out; without any row nothing changes.
    void ApplyFromSheet(std::string_view sheetValue);

    /// For level 1, 2, …
    std::vector<RemoteConfig> configs;

    /// What is wrong with it; empty for a table that can be played with.
    std::string FindFault() const;

    UpgradeConfig Default() const { return configs.front().ToUpgradeConfig(); }
    /// For level 2, 3, …
    std::vector<UpgradeConfig> Upgrades() const;
    std::vector<int> ExperienceCountsForLevels() const;
    /// Comes on top of the camera's usual distance.
    Vec3 CameraOffset(int level) const { return Row(level).cameraOffset; }
    /// How fast the saw spins, in degrees a second about the vertical axis.
    float RotateSpeed(int level) const { return float(Row(level).animationRotateSpeed); }

    BOOST_DESCRIBE_CLASS(PlayerUpgradeConfig, (), (configs), (), ())

private:
    const RemoteConfig& Row(int level) const;
};

} // namespace Core::Units
