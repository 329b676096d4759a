#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "foundation/Vocabulary.h"
#include "ui/controls/EditedText.h"

namespace QorCommon {

/// A line of text that the player edits. The first click selects all of it; from then on the field hears the
/// keyboard, until something else is pressed. `content/windows/parts/text_field.json` is how it looks.
class TextField final : public Component, public PointerHandler {
public:
    /// The player changed it.
    Event<const std::string&> OnChanged;

    // The text lies in a mask, and is moved so that the caret is seen.
    Ref<Label> text;
    Ref<Image> caret, selection;
    /// Shown while there is no text.
    Ref<Label> hint;

    std::string GetText() const;
    void SetText(const std::string& newText);
    /// There is one keyboard, so that one field at a time hears it.
    bool IsFocused() const { return focused == this; }

    Grip GetGrip() const override { return IsFocused() ? Grip::Drag : Grip::Press; }
    void PointerDown(const PointerEvent& event) override;
    void PointerMove(const PointerEvent& event) override;
    void PointerClick(const PointerEvent& event) override;

    void Enabled() override { ShowText(); }
    void Update(float deltaTime) override;
    void Disabled() override {
        if (IsFocused()) focused = nullptr;
    }

private:
    void Focus();
    void Unfocus();
    void Hear(const Key& key);
    void HearWithControl(const std::string& key);
    void Type(std::string_view typed);
    void Erase(int step);
    int GetNeighbour(int step) const;
    int FindPlace(Vec2 screen) const;
    float FindX(int character) const;
    void ShowText();

    inline static Ref<TextField> focused;

    EditedText edited;
    std::vector<Label::CaretPlace> places; // of the text as it is shown
    double caretTime = 0;                  // when it last moved
    BOOST_DESCRIBE_CLASS(TextField, (), (text, caret, selection, hint), (), ())
};

} // namespace QorCommon
