#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Graphic.h"
#include "foundation/types/DifficultyType.h"
#include "ui/texts/TextMaterial.h"

namespace View {

enum class StyleType { Default = 0, Hard = 1, SuperHard = 2 };
BOOST_DESCRIBE_ENUM(StyleType, Default, Hard, SuperHard)

enum class ChangeType { Color = 0, Sprite = 1, TextMaterial = 2 };
BOOST_DESCRIBE_ENUM(ChangeType, Color, Sprite, TextMaterial)

/// One thing that a style changes of a popup.
struct ChangeData {
    View::ChangeType changeType = ChangeType::Color;
    Ref<Image> image; // of a colour or sprite
    Asset<Texture> newSprite;
    Color newColor;
    Ref<Label> textMesh; // of a text material
    TextMaterial newTextMaterial;

    void Apply() const;
    BOOST_DESCRIBE_CLASS(ChangeData, (), (changeType, image, newSprite, newColor, textMesh, newTextMaterial),
                         (), ())
};

struct Style {
    View::StyleType styleType = StyleType::Default;
    std::vector<ChangeData> changeData;

    /// The first one of that type, if there is any.
    static void Apply(const std::vector<Style>& styles, View::StyleType type);
    BOOST_DESCRIBE_CLASS(Style, (), (styleType, changeData), (), ())
};

/// A sign with the name of a difficulty.
class PopupDifficultyPanel final : public Component {
public:
    Ref<Label> difficultyText;
    std::vector<Style> styles;

    void Setup(StyleType styleType, Game::DifficultyType difficultyType);

private:
    BOOST_DESCRIBE_CLASS(PopupDifficultyPanel, (), (difficultyText, styles), (), ())
};

/// Dresses a popup for a hard level, and for a very hard one, and hangs a sign on it.
class DifficultyPopupStyleSwitcher final : public Component {
public:
    std::vector<Style> styles;
    TemplateAsset difficultyPanelPrefab; // left out: no sign
    Ref<SceneObject> difficultyPanelParent;

    void ChangeStyle(Game::DifficultyType difficultyType);

private:
    BOOST_DESCRIBE_CLASS(DifficultyPopupStyleSwitcher, (),
                         (styles, difficultyPanelPrefab, difficultyPanelParent), (), ())
};

} // namespace View
