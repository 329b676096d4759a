#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <string>
#include <vector>

namespace QorCommon {

/// The house's fixed steps of quality. The engine's levels are matched to them by name.
enum class QualityLevelType { None = 0, Low = 5, Medium = 10, High = 15 };
BOOST_DESCRIBE_ENUM(QualityLevelType, None, Low, Medium, High)

/// What one level of quality changes.
struct BaseQualitySettingsInfo {
    QualityLevelType qualityLevelType = QualityLevelType::None;
    float particleAmountMultiply = 1; // of particle counts and emission rates
    BOOST_DESCRIBE_CLASS(BaseQualitySettingsInfo, (), (qualityLevelType, particleAmountMultiply), (), ())
};

class BaseQualitySettingsDatabase {
public:
    virtual ~BaseQualitySettingsDatabase() = default;
    virtual const BaseQualitySettingsInfo* GetQualitySetting(QualityLevelType type) const = 0;
};

class IQualityOptimiser {
public:
    virtual ~IQualityOptimiser() = default;
    virtual void OnQualityLevelChanged(QualityLevelType type) = 0;
};

/// Knows the engine's quality levels by the house's names, and tells those who adapt to them.
class QualitySettingsManager final {
public:
    /// A game without one changes its level elsewhere, and has no settings here.
    inline static const BaseQualitySettingsDatabase* Database = nullptr;

    /// Once for each time that it subscribes.
    static void SubscribeToQualityChange(IQualityOptimiser& optimiser);
    static void UnsubscribeToQualityChange(IQualityOptimiser& optimiser);

    static std::string GetCurrentQualityName();
    static QualityLevelType GetCurrentQualityLevelType();
    /// A level with a name of its own counts as High.
    static QualityLevelType QualityLevelIndexToQualityLevelType(int index);
    /// False when nothing changes. A type without a level becomes the engine's last one.
    static bool TrySetQualityLevel(QualityLevelType type);

    /// Null without a database.
    static const BaseQualitySettingsInfo* GetQualitySettings(QualityLevelType type);
    static const BaseQualitySettingsInfo* GetCurrentQualitySettings();

private:
    inline static std::vector<IQualityOptimiser*> QualityOptimisers;
};

} // namespace QorCommon
