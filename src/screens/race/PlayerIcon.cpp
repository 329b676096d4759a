/*
 * Makes an icon from a prefab below the given parent and fills in the player's background, name
 * and size.
 */
#include "screens/race/PlayerIcon.h"

#include "engine/scene/World.h"

COMPONENT(View::PlayerIcon)

namespace View {

PlayerIcon& PlayerIcon::Create(const TemplateAsset& prefab, const RacePlayer& player, SceneObject& parent,
                               Vec2 size) {
    // The root of the prefab must itself carry a PlayerIcon, which is looked up on the new object.
    auto& icon = *parent.GetWorld()->Instantiate(prefab->GetRoot(), &parent).Get<PlayerIcon>();
    icon.backgroundImage->sprite = player.background;
    icon.playerName->text = player.name;
    icon.rectTransform->SetSizeDelta(size);
    return icon;
}

} // namespace View
