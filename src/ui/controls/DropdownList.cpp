/*
 * Fills a scrolling list with one row per option and places it beside the control that opened it.
 * Show copies the template row, sets the content's height, fits the frame into the safe area and
 * then scrolls to the chosen row. A click on a row ends the list and reports its number; a click
 * on the list's own object only ends it.
 */
#include "ui/controls/DropdownList.h"

#include "engine/render/Graphics.h"

COMPONENT(QorCommon::DropdownList)

namespace QorCommon {

void DropdownList::Created() {
    clicks.push_back(GetObject().GetOrAdd<Clickable>().OnClick.Subscribe([this] { GetObject().Destroy(); }));
}

void DropdownList::Show(const std::vector<std::string>& options, int chosen, const RectTransform& beside) {
    const float rowHeight = option->GetRectTransform().GetSize().y;
    for (int i = 0; i < int(options.size()); ++i) AddOption(i, options[std::size_t(i)], i == chosen);
    // Hidden only after the rows were copied from it.
    option->GetObject().SetActive(false);
    const float height = rowHeight * float(options.size());
    area->content->SetSizeDelta({area->content->GetSizeDelta().x, height});
    // Comes before Reveal, which reckons with the visible height that results from the frame's
    // size.
    Place(beside, height);
    area->Reveal(rowHeight * float(chosen - 1), rowHeight * 3); // with its neighbours
}

void DropdownList::AddOption(int number, const std::string& text, bool isChosen) {
    auto& row = *GetWorld().Instantiate(option->GetObject(), &area->content->GetObject()).Get<CustomButton>();
    row.SetText(text);
    // Rows hang downwards from the top: with a height of 40, row 2 lies at -80.
    row.GetRectTransform().SetAnchoredPosition({0, -row.GetRectTransform().GetSize().y * float(number)});
    if (isChosen) row.buttonImage->color = chosenColor;
    clicks.push_back(row.OnClick.Subscribe([this, number](CustomButton&) {
        GetObject().Destroy(); // first: whoever hears of the choice may end the screen
        OnChosen.Raise(number);
    }));
}

void DropdownList::Place(const RectTransform& beside, float wantedHeight) const {
    constexpr float Gap = 8;
    const auto& whole = *GetObject().Get<RectTransform>();
    const Rect& safe = GetWorld().graphics.safeArea;
    const Rect screen = whole.GetRect();
    const Vec2 low = glm::max(screen.min, whole.ScreenToLocal(safe.min)) + Gap;
    const Vec2 high = glm::min(screen.max, whole.ScreenToLocal(safe.max)) - Gap;
    const auto corners = beside.GetWorldCorners();
    const Vec2 from = whole.ScreenToLocal(corners[0]), to = whole.ScreenToLocal(corners[2]);
    const float below = from.y - Gap - low.y, above = high.y - to.y - Gap;
    // What the frame needs around the scrolling part, so that the rows themselves get the wanted
    // height.
    const float border = frame->GetSize().y - area->GetVisibleHeight();
    const float height = wantedHeight + border;
    // Below is preferred if the list fits or there is no more room above. For a height of 300 with
    // 200 below and 250 above, it goes above and is cut to 250.
    const bool isBelow = below >= height || below >= above;
    const Vec2 size(std::max(to.x - from.x, frame->GetSize().x), std::min(height, isBelow ? below : above));
    frame->SetSize(size);
    // A list wider than the screen starts at the left edge; the inner max keeps the upper bound
    // from falling under the lower one.
    frame->SetAnchoredPosition({std::clamp(from.x, low.x, std::max(high.x - size.x, low.x)),
                                isBelow ? from.y - Gap - size.y : to.y + Gap});
}

} // namespace QorCommon
