/*
 * Ties a component to the quality level: it subscribes when created, adapts at once to the level
 * in force, and unsubscribes when destroyed, since the manager keeps a plain pointer to it.
 */
#pragma once

#include "dormant/quality/QualitySettingsManager.h"
#include "engine/scene/Component.h"

namespace QorCommon {

/// A component that adapts itself to the level of quality.
class QualityOptimiser : public Component, public IQualityOptimiser {
public:
    void OnQualityLevelChanged(QualityLevelType type) override { AdjustSettings(type); }

    // A subclass that overrides Created or Destroyed must call these too, or it misses later
    // changes or leaves its pointer behind.
    void Created() override {
        QualitySettingsManager::SubscribeToQualityChange(*this);
        AdjustSettings(QualitySettingsManager::GetCurrentQualityLevelType());
    }
    void Destroyed() override { QualitySettingsManager::UnsubscribeToQualityChange(*this); }

protected:
    virtual void AdjustSettings(QualityLevelType type) = 0;
};

} // namespace QorCommon
