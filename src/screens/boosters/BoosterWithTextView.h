/*
 * Shows an icon with a text; both references must be set before Initialize, which uses them
 * unchecked.
 */
#pragma once

#include "engine/ui/Graphic.h"

namespace View {

/// A booster with a few words about it.
class BoosterWithTextView final : public Component {
public:
    Ref<Image> boosterIcon;
    Ref<Label> text;

    void Initialize(const Asset<Texture>& icon, const std::string& textInfo) {
        boosterIcon->sprite = icon;
        text->text = textInfo;
    }
    // Needs a RectTransform on the same object, as the result is dereferenced.
    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }

private:
    BOOST_DESCRIBE_CLASS(BoosterWithTextView, (), (boosterIcon, text), (), ())
};

} // namespace View
