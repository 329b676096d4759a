#pragma once

#include "engine/ui/Graphic.h"
#include "meta/race/DaduvivorUvavazUiManager.h"
#include "ui/animations/BaseAnimation.h"

namespace View {

/// The face of somebody in the race.
class PlayerIcon final : public Component {
public:
    Ref<RectTransform> rectTransform;
    Ref<RectTransform> body; // what is squashed and turned
    Ref<Image> backgroundImage;
    Ref<Label> playerName;
    /// Lets it pop up where it was found.
    Ref<BaseAnimation> findingAnimation;

    /// Below the parent, on top of those who are there.
    static PlayerIcon& Create(const TemplateAsset& prefab, const RacePlayer& player, SceneObject& parent,
                              Vec2 size);

private:
    BOOST_DESCRIBE_CLASS(PlayerIcon, (), (rectTransform, body, backgroundImage, playerName, findingAnimation),
                         (), ())
};

} // namespace View
