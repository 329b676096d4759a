#pragma once

#include "ui/controls/TextField.h"
#include "ui/controls/Toggle.h"

#include <variant>

namespace DebugElements {

using namespace QorCommon;

/// A field of the game's configuration: a number, or a text.
using FieldData = std::variant<int, std::string>;

/// Shows a field with what it means, and lets it be changed.
class ConfigFieldRow final : public Component {
public:
    /// While what stands there is no number, with the one that was shown first.
    Event<const std::string& /*field*/, const FieldData&> OnChanged;

    Ref<Label> fieldName, explanation;
    Ref<Toggle> toggle; // for switches, the input for all else
    Ref<TextField> input;
    Color rightColor, wrongColor; // of the value
    Color explanationColor;

    void Show(const std::string& field, const FieldData& value);
    const std::string& FieldName() const { return fieldName->text; }
    /// Turns red and tells the fault, until there is none.
    void ShowFault(const std::string& fault);

private:
    void Input_OnChanged(const std::string& text, const FieldData& before);

    Subscription changes;
    BOOST_DESCRIBE_CLASS(ConfigFieldRow, (),
                         (fieldName, explanation, toggle, input, rightColor, wrongColor, explanationColor),
                         (), ())
};

} // namespace DebugElements
