#pragma once

#include "ui/buttons/CustomButton.h"
#include "ui/controls/ScrollArea.h"

namespace QorCommon {

/// The open list of a dropdown. It lies over everything else until an option, or something beside it, is
/// clicked.
class DropdownList final : public Component {
public:
    Event<int> OnChosen;

    Ref<RectTransform> frame;
    Ref<ScrollArea> area;
    /// One row; the others are copies of it.
    Ref<CustomButton> option;
    Color chosenColor{0.75f, 0.89f, 0.96f};

    /// Below or above `beside`, where there is more room, and no higher than that.
    void Show(const std::vector<std::string>& options, int chosen, const RectTransform& beside);

    void Created() override;

private:
    void AddOption(int number, const std::string& text, bool isChosen);
    void Place(const RectTransform& beside, float wantedHeight) const;

    std::vector<Subscription> clicks;
    BOOST_DESCRIBE_CLASS(DropdownList, (), (frame, area, option, chosenColor), (), ())
};

} // namespace QorCommon
