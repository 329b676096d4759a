#pragma once

#include "engine/core/Event.h"
#include "engine/scene/ComponentType.h"
#include "foundation/Vocabulary.h"

namespace DebugElements {

using namespace QorCommon;

/// Controls that belong together within a tab.
class DebugGroup : public Component {
public:
    Event<> OnShouldHideDebugWindow;

    /// Once, when its tab is shown.
    virtual void Initialize() = 0;
    void HideDebugWindow() { OnShouldHideDebugWindow.Raise(); }

    BOOST_DESCRIBE_CLASS(DebugGroup, (), (), (), ())
};

/// The content of a tab in the debug window. It is made anew each time the tab is chosen.
class DebugTab : public Component {
public:
    std::vector<Ref<DebugGroup>> debugGroups;

    Event<> OnShouldHideDebugWindow;

    virtual std::string TabName() const = 0;
    void Initialize() {
        for (const auto& group : debugGroups) {
            group->Initialize();
            hides.push_back(
                group->OnShouldHideDebugWindow.Subscribe([this] { OnShouldHideDebugWindow.Raise(); }));
        }
    }

private:
    std::vector<Subscription> hides;
    BOOST_DESCRIBE_CLASS(DebugTab, (), (debugGroups), (), ())
};

class DefaultTab final : public DebugTab {
    std::string TabName() const override { return "MAIN"; }
    BOOST_DESCRIBE_CLASS(DefaultTab, (DebugTab), (), (), ())
};
class CommonDebugTab final : public DebugTab {
    std::string TabName() const override { return "Common"; }
    BOOST_DESCRIBE_CLASS(CommonDebugTab, (DebugTab), (), (), ())
};
class LivesDebugTab final : public DebugTab {
    std::string TabName() const override { return "Lives"; }
    BOOST_DESCRIBE_CLASS(LivesDebugTab, (DebugTab), (), (), ())
};
class CreativesDebugTab final : public DebugTab {
    std::string TabName() const override { return "Creatives"; }
    BOOST_DESCRIBE_CLASS(CreativesDebugTab, (DebugTab), (), (), ())
};

} // namespace DebugElements
