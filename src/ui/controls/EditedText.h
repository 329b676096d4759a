#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>

namespace QorCommon {

/// A text with a caret, and a selection that reaches from there to its other end.
struct EditedText {
    std::u32string text;
    int caret = 0, otherEnd = 0; // before these characters

    int SelectionStart() const { return std::min(caret, otherEnd); }
    int SelectionLength() const { return std::max(caret, otherEnd) - SelectionStart(); }
    std::u32string Selected() const { return text.substr(Place(SelectionStart()), Place(SelectionLength())); }

    void SelectAll() { otherEnd = 0, caret = int(text.size()); }
    void MoveCaret(int place, bool selects) {
        caret = place;
        if (!selects) otherEnd = place;
    }
    /// Takes the place of what is selected.
    void Type(std::u32string_view typed) {
        const int start = SelectionStart();
        text.replace(Place(start), Place(SelectionLength()), typed);
        MoveCaret(start + int(typed.size()), false);
    }

private:
    static std::size_t Place(int character) { return std::size_t(character); }
};

} // namespace QorCommon
