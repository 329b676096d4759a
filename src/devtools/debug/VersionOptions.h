#pragma once

#include "ui/controls/Dropdown.h"

namespace DebugElements {

using namespace QorCommon;

/// The versions that the publisher may deliver a configuration for: "1.0.0", "1.0.0.1", …
class ConfigVersions final {
public:
    static std::vector<std::string> Create(int amount);
    /// The first one where the current version isn't among them.
    static int FindCurrent(const std::vector<std::string>& versions);
};

/// Moves the game to the version that is chosen in the dropdown beside it.
class ChangeRemoteConfigVersion final : public Component {
public:
    int amountOfVersions = 4;
    /// Starts the whole program anew, too.
    bool isNeedRestartApp = false;

    void Created() override;

private:
    void ChangeVersion_OnChanged() const;

    Subscription changes;
    BOOST_DESCRIBE_CLASS(ChangeRemoteConfigVersion, (), (amountOfVersions, isNeedRestartApp), (), ())
};

/// The same with a button, which also fetches anew what there is for the version that the game has.
class ChangeConfigVersion final : public Component {
public:
    int amountOfVersion = 4;
    Ref<Dropdown> versionDropdown;
    Ref<CustomButton> changeVersionButton;

    void Created() override;

private:
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(ChangeConfigVersion, (), (amountOfVersion, versionDropdown, changeVersionButton), (),
                         ())
};

} // namespace DebugElements
