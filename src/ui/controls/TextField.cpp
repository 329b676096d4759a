/*
 * Edits a single line through pointer and keyboard, and draws its caret and selection. A static
 * reference names the one focused field; only that one takes keys in Update. Keys lead through
 * Hear to caret moves or to Type, which is the way for all edits by the player and the one place
 * that raises OnChanged. After each change of text, caret or focus, ShowText must run, because it
 * renews the caret places that later moves and clicks look up.
 */
#include "ui/controls/TextField.h"

#include "engine/core/Utf8.h"
#include "engine/run/Desktop.h"
#include "engine/run/Input.h"

#include <cmath>

COMPONENT(QorCommon::TextField)

namespace QorCommon {

std::string TextField::GetText() const { return ToUtf8(edited.text); }

void TextField::SetText(const std::string& newText) {
    // Caret and selection go back to the start. OnChanged is not raised for text set by code.
    edited = {FromUtf8(newText)};
    ShowText();
}

void TextField::Focus() {
    // Must come before the assignment, as Unfocus clears the shared reference.
    if (focused) focused->Unfocus();
    focused = this;
    edited.SelectAll();
    ShowText();
}

void TextField::Unfocus() {
    focused = nullptr;
    // Also scrolls a long text back to its beginning.
    edited.MoveCaret(0, false);
    ShowText();
}

void TextField::PointerDown(const PointerEvent& event) {
    // The press that leads to the first focus is passed over here; its click then selects
    // everything. Later presses set the caret, and moving on from there selects.
    if (!IsFocused()) return;
    edited.MoveCaret(FindPlace(event.position), false);
    ShowText();
}

void TextField::PointerMove(const PointerEvent& event) {
    if (!IsFocused()) return;
    edited.MoveCaret(FindPlace(event.position), true);
    ShowText();
}

void TextField::PointerClick(const PointerEvent&) {
    if (!IsFocused()) Focus();
}

void TextField::Update(float) {
    if (!IsFocused()) return;
    const auto& rect = *GetObject().Get<RectTransform>();
    Input& input = GetWorld().input;
    // A press elsewhere ends the editing before this frame's keys are heard.
    for (const Touch& touch : input.GetTouches())
        if (touch.phase == Touch::Phase::Down && !rect.ContainsScreenPoint(touch.position)) return Unfocus();
    const auto corners = rect.GetWorldCorners();
    input.textPlace = Rect{corners[0], corners[2]};
    const std::vector<Key> keys = input.GetKeys(); // whoever hears of a change may end the frame's input
    // Asked again for each key, since one before it, such as Return, may have ended the focus.
    for (const Key& key : keys)
        if (IsFocused()) Hear(key);
    // The caret is seen for the first half of each second since the last change: at 1.7 seconds
    // the rest is 0.7, and it is hidden.
    const double since = GetWorld().clock.UnscaledTime() - caretTime;
    caret->color.a = IsFocused() && std::fmod(since, 1) < 0.5 ? 1 : 0;
}

void TextField::Hear(const Key& key) {
    if (key.phase == Key::Phase::Up) return;
    if (key.phase == Key::Phase::Text) return Type(key.name);
    if (key.hasControl) return HearWithControl(key.name);
    const auto move = [&](int place) {
        edited.MoveCaret(place, key.hasShift);
        ShowText();
    };
    // Escape keeps what was typed, just as Return does.
    if (key.name == "Return" || key.name == "Keypad Enter" || key.name == "Escape") return Unfocus();
    if (key.name == "Backspace") return Erase(-1);
    if (key.name == "Delete") return Erase(1);
    if (key.name == "Left") return move(GetNeighbour(-1));
    if (key.name == "Right") return move(GetNeighbour(1));
    if (key.name == "Home") return move(0);
    if (key.name == "End") return move(int(edited.text.size()));
}

void TextField::HearWithControl(const std::string& key) {
    if (key == "A") {
        edited.SelectAll();
        ShowText();
    }
    if (key == "V") Type(Desktop::GetClipboard());
    // Without a selection, copying and cutting leave the clipboard as it is.
    if ((key != "C" && key != "X") || !edited.SelectionLength()) return;
    Desktop::SetClipboard(ToUtf8(edited.Selected()));
    if (key == "X") Type("");
}

void TextField::Type(std::string_view typed) {
    std::u32string letters = FromUtf8(typed);
    // Removed first, so that a pasted line end of two characters becomes one space instead of two.
    std::erase(letters, U'\r');
    std::ranges::replace_if(
        letters, [](char32_t c) { return c < U' '; }, U' '); // it is one line
    // Nothing to insert and nothing to remove, so nobody is told of a change. Empty input over a
    // selection does go on, and deletes it.
    if (letters.empty() && !edited.SelectionLength()) return;
    edited.Type(letters);
    ShowText();
    OnChanged.Raise(GetText());
}

void TextField::Erase(int step) {
    // Without a selection the neighbour is selected first, and then replaced by nothing. At either
    // end the neighbour is the caret's own place, so the selection stays empty and Type returns
    // early.
    if (!edited.SelectionLength()) edited.MoveCaret(GetNeighbour(step), true);
    Type("");
}

/// Where the caret may stand next to where it is.
int TextField::GetNeighbour(int step) const {
    // Steps go over caret places, not characters. With places 0, 1 and 3, one step right from 1
    // leads to 3.
    const auto here =
        std::ranges::find_if(places, [&](const auto& p) { return p.character >= edited.caret; });
    const int last = int(places.size()) - 1;
    return places[std::size_t(std::clamp(int(here - places.begin()) + step, 0, last))].character;
}

int TextField::FindPlace(Vec2 screen) const {
    const RectTransform& rect = text->GetRectTransform();
    // Places are measured from the text's left edge, so the part scrolled out of view counts too.
    const float x = rect.ScreenToLocal(screen).x - rect.GetRect().min.x;
    return std::ranges::min_element(places, {}, [&](const auto& place) { return std::abs(place.x - x); })
        ->character;
}

float TextField::FindX(int character) const {
    // Relies on places reaching as far as the character asked for.
    return std::ranges::find_if(places, [&](const auto& p) { return p.character >= character; })->x;
}

void TextField::ShowText() {
    std::u32string oneLine = edited.text; // it shows one line, and keeps those that came from elsewhere
    // One character for one, so that places in the shown text also fit the edited one.
    std::ranges::replace(oneLine, U'\n', U' ');
    text->text = ToUtf8(oneLine);
    if (hint) hint->GetObject().SetActive(oneLine.empty());
    // Has to be renewed before FindX is asked below.
    places = text->GetCaretPlaces();
    caretTime = GetWorld().clock.UnscaledTime();
    caret->color.a = IsFocused() ? 1 : 0;

    RectTransform &rect = text->GetRectTransform(), &line = caret->GetRectTransform(),
                  &marked = selection->GetRectTransform();
    const float caretX = FindX(edited.caret), otherX = FindX(edited.otherEnd);
    const float width = std::ranges::max(places, {}, &Label::CaretPlace::x).x;
    // Leaves space for the caret's own width, so that it is still seen behind the last letter.
    const float room = text->GetObject().GetParent()->Get<RectTransform>()->GetSize().x - line.GetSize().x;
    // The text moves as little as it can to show the caret, and leaves no room free behind its end.
    float start = std::min(std::max(rect.GetAnchoredPosition().x, -caretX), room - caretX);
    // With room 100, width 250 and the caret at 180, a start of 0 becomes -80. If the text then
    // shrinks to 120, the start becomes -20. A text shorter than the room starts at 0.
    start = std::min(std::max(start, room - width), 0.0f);
    rect.SetSizeDelta({width, rect.GetSizeDelta().y});
    rect.SetAnchoredPosition({start, rect.GetAnchoredPosition().y});
    line.SetAnchoredPosition({start + caretX, 0});
    marked.SetAnchoredPosition({start + std::min(caretX, otherX), 0});
    marked.SetSizeDelta({std::abs(caretX - otherX), marked.GetSizeDelta().y});
}

} // namespace QorCommon
