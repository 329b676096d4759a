#pragma once

#include "engine/scene/World.h"
#include "foundation/Vocabulary.h"
#include "foundation/app/QorLanguage.h"

namespace QorCommon {

/// Gives texts the letter shapes of the game's language, as soon as the publisher's services know it.
class FontManager final : public Component {
public:
    /// Before the first scene.
    static void InitializeOnLoad(World& world);
    static void ChangeLanguage(QorLanguage language);
    static void UpdateFontByLanguage();

    void Update(float deltaTime) override;
};

} // namespace QorCommon
