#pragma once

#include "engine/render/Texture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiMesh.h"

#include <array>
#include <bit>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

/// Something drawn in a canvas. Parents come before children, earlier siblings before later ones.
class Graphic : public Component {
public:
    Color color;
    /// Catches touches within its rectangle.
    bool isTouchable = true;

    RectTransform& GetRectTransform() const { return *GetObject().Get<RectTransform>(); }

    /// What it looks like, in its own units. Called again once its look, rectangle, colour or scale changed.
    virtual void Build(UiMesh& mesh) const = 0;
    /// Another number whenever Build would use other values than before: LookOf(kind, fill, …).
    virtual std::size_t GetLook() const = 0;

    /// Builds anew though the look is the same.
    void Redraw() { seenLook = 0; }

    /// Pixels for one unit. While it grows or shrinks this stays at the canvas's scale, so that pictures made
    /// for one size need not be made anew in every frame.
    float GetPixelScale() const { return pixelScale; }

    void Created() override;

protected:
    template <class... Values> static std::size_t LookOf(const Values&... values) {
        std::size_t look = 0;
        ((look = (look ^ NumberOf(values)) * 0x9E3779B97F4A7C15u, look ^= look >> 32), ...);
        return look;
    }

private:
    friend class UiTree;
    template <class Value> static std::size_t NumberOf(const Value& value) {
        if constexpr (std::is_same_v<Value, float>)
            return std::bit_cast<std::uint32_t>(value);
        else
            return std::hash<Value>()(value);
    }
    /// True when it must be drawn anew.
    bool Watch(const Rect& rect, float canvasScale);
    bool WatchPlace(float canvasScale);

    // What it was drawn with last.
    UiMesh mesh;
    Mat4 seenMatrix{0};
    std::size_t seenLook = 0;
    std::uint32_t seenTransform = 0;
    float pixelScale = 1;
    bool isBuilt = false, isMoving = false;
    BOOST_DESCRIBE_CLASS(Graphic, (), (color, isTouchable), (), ())
};

/// A picture, or a plain rectangle.
class Image final : public Graphic {
public:
    /// Sliced (nine-slice) keeps the borders of the picture as they are. Horizontal (from the left) and
    /// Vertical (from below) do, too, and show a part of it; Radial shows a part clockwise from the top.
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

    void Build(UiMesh& mesh) const override;
    std::size_t GetLook() const override;

private:
    BOOST_DESCRIBE_CLASS(Image, (Graphic), (sprite, kind, fill, keepsAspect, borderScale), (), ())
};

/// Text in any script, with the tags <color=#RRGGBB>, <alpha=#00>, <size=…>, <sprite=0>, <b> and <i>.
class Label final : public Graphic {
public:
    enum class Align { Left, Center, Right };
    BOOST_DESCRIBE_NESTED_ENUM(Align, Left, Center, Right)

    Label();
    ~Label() override;

    std::string text;
    /// Off: what looks like a tag is text, too.
    bool readsTags = true;
    float fontSize = 40;
    /// Shrinks from `fontSize` down to this until it fits; 0 keeps the size.
    float minFontSize = 0;
    Align align = Align::Center;
    /// −1 bottom, 0 middle, 1 top.
    int verticalAlign = 0;
    bool wraps = false;
    Color outlineColor{0.07f, 0.2f, 0.31f, 1};
    float outlineWidth = 0; // beyond the letters, in units of the layout
    std::vector<Asset<Texture>> sprites;

    /// Only glyphs before this one are shown; −1 shows all.
    int visibleGlyphs = -1;

    float GetPreferredWidth() const; // unwrapped
    float GetPreferredHeight(float width) const;
    /// What the eye takes for single letters, spaces too.
    int CountGlyphs() const;
    /// Where a caret may stand while the text is one line: before each letter, and behind the last.
    struct CaretPlace {
        int character;
        float x; // from the text's left end
    };
    std::vector<CaretPlace> GetCaretPlaces() const;
    /// The font size that it has now: smaller than `fontSize` where it had to shrink.
    float GetShownFontSize() const;

    /// Where a letter, or a sprite, is about to be drawn.
    struct Quad {
        std::array<Vec2, 4> corners; // bottom left, top left, top right, bottom right
        float baseline = 0;
        int line = 0;
        bool isVisible = true; // false for spaces
    };
    /// May move the letters before they are drawn. Call `Redraw` when it would place them otherwise.
    std::function<void(std::vector<Quad>&)> placeLetters;

    void Build(UiMesh& mesh) const override;
    std::size_t GetLook() const override;

private:
    struct Letter;
    struct Text;
    Text& GetText() const;
    std::vector<Letter> PlaceLetters() const;
    Letter Place(int glyph, Vec2 pen) const;

    mutable std::unique_ptr<Text> shaped; // kept for as long as it is true
    BOOST_DESCRIBE_CLASS(Label, (Graphic),
                         (text, readsTags, fontSize, minFontSize, align, verticalAlign, wraps, outlineColor,
                          outlineWidth, sprites),
                         (), ())
};

/// Shows what is below it only within its own rectangle, or where its picture has alpha.
class Mask final : public Component {
public:
    Asset<Texture> sprite;
    /// Shows only what lies outside.
    bool isInverted = false;

    void Created() override;

private:
    BOOST_DESCRIBE_CLASS(Mask, (), (sprite, isInverted), (), ())
};

} // namespace Engine
