#pragma once

#include "engine/scene/Template.h"
#include "ui/controls/DropdownList.h"

namespace QorCommon {

/// Shows one of several texts; a click opens the list of them.
class Dropdown final : public Component {
public:
    /// The player chose another one.
    Event<int> OnChanged;

    Ref<Label> caption;
    TemplateAsset listPrefab = "windows/parts/dropdown_list";

    void SetOptions(std::vector<std::string> newOptions, int chosen = 0);
    int GetValue() const { return value; }
    /// Empty when there are no options.
    std::string GetChosenText() const;

    void Created() override;
    void Disabled() override;

private:
    void OpenList();
    void Choose(int option);

    std::vector<std::string> options;
    int value = 0;
    Ref<DropdownList> list;
    std::vector<Subscription> clicks;
    BOOST_DESCRIBE_CLASS(Dropdown, (), (caption, listPrefab), (), ())
};

} // namespace QorCommon
