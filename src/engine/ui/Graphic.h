#pragma once

#include "engine/render/Texture.h"
#include "engine/text/Font.h"
#include "engine/ui/RectTransform.h"

#include <string>
#include <vector>

namespace Engine {

/// One coloured, textured corner of UI; two triangles a quad.
struct UiVertex {
    Vec2 position; // in the graphic's own units
    Vec2 uv;
    Color color;
};

/// Something drawn in a canvas. Parents come before children, earlier siblings before later ones.
class Graphic : public Component {
public:
    Color color;
    /// Catches touches within its rectangle.
    bool isTouchable = true;

    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }
    /// Triangles in its own units; called when it is drawn.
    virtual void Build(std::vector<UiVertex>& triangles) const = 0;
    virtual Texture* GetTexture() const { return nullptr; }

    void Created() override;

private:
    BOOST_DESCRIBE_CLASS(Graphic, (), (color, isTouchable), (), ())
};

class Image final : public Graphic {
public:
    /// Sliced keeps the borders of the picture as they are; Radial fills clockwise from the top.
    enum class Kind { Simple, Sliced, Horizontal, Vertical, Radial };
    BOOST_DESCRIBE_NESTED_ENUM(Kind, Simple, Sliced, Horizontal, Vertical, Radial)

    Asset<Texture> sprite; // none: a plain rectangle
    Kind kind = Kind::Simple;
    float fill = 1; // of the filled kinds; clamped
    bool keepsAspect = false;
    /// Times the size of the sliced borders.
    float borderScale = 1;

    /// Takes the size of its picture.
    void SetNativeSize();

    void Build(std::vector<UiVertex>& triangles) const override;
    Texture* GetTexture() const override { return sprite.Get(); }

private:
    BOOST_DESCRIBE_CLASS(Image, (Graphic), (sprite, kind, fill, keepsAspect, borderScale), (), ())
};

/// Text in any script, with the tags <color=#RRGGBB>, <alpha=#00>, <size=…>, <sprite=0>, <b> and <i>.
class Label final : public Graphic {
public:
    enum class Align { Left, Center, Right };
    BOOST_DESCRIBE_NESTED_ENUM(Align, Left, Center, Right)

    std::string text;
    float fontSize = 40;
    /// Shrinks from `fontSize` down to this until it fits; 0 keeps the size.
    float minFontSize = 0;
    Align align = Align::Center;
    /// −1 bottom, 0 middle, 1 top.
    int verticalAlign = 0;
    bool wraps = false;
    Color outlineColor{0.07f, 0.2f, 0.31f, 1};
    float outlineWidth = 0; // in units of the layout
    std::vector<Asset<Texture>> sprites;

    /// Only glyphs before this one are shown; −1 shows all.
    int visibleGlyphs = -1;

    float GetPreferredWidth() const; // unwrapped
    float GetPreferredHeight(float width) const;
    int CountGlyphs() const;

    void Build(std::vector<UiVertex>& triangles) const override;
    Texture* GetTexture() const override;

private:
    BOOST_DESCRIBE_CLASS(Label, (Graphic),
                         (text, fontSize, minFontSize, align, verticalAlign, wraps, outlineColor,
                          outlineWidth, sprites),
                         (), ())
};

/// Shows what is below it only within its own rectangle, or where its picture has alpha.
class Mask final : public Component {
public:
    Asset<Texture> sprite;
    /// Shows only what lies outside.
    bool isInverted = false;

private:
    BOOST_DESCRIBE_CLASS(Mask, (), (sprite, isInverted), (), ())
};

} // namespace Engine
