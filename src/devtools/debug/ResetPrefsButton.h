#pragma once

#include "ui/buttons/CustomButton.h"

namespace DebugElements {

using namespace QorCommon;

/// Deletes all that is saved. With a restart the game then begins as for a new player; without one it goes
/// on, and saves again what it changes.
class ResetPrefsButton final : public Component {
public:
    bool isNeedRestartApplication = false;

    void AddBeforeAdditionalCallbacks(std::function<void()> callback) { beforeReset = std::move(callback); }
    void AddAfterAdditionalCallbacks(std::function<void(bool /*restarts*/)> callback) {
        afterReset = std::move(callback);
    }

    void Created() override;

private:
    void Reset() const;

    std::function<void()> beforeReset;
    std::function<void(bool)> afterReset;
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(ResetPrefsButton, (), (isNeedRestartApplication), (), ())
};

} // namespace DebugElements
