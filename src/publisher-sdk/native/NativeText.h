#pragma once

#include "engine/ui/Graphic.h"

namespace NuviKitInternal {

/// Gives the label beside it a text of the game, in the player's language. The native side's screens have
/// this one, since they may stand in a world without the game's services.
class NativeText final : public Engine::Component {
public:
    std::string key;

    static std::string Get(const std::string& key);

    void Created() override { Update(0); }
    void Update(float deltaTime) override;

private:
    std::string shownKey, shownLanguage;
    BOOST_DESCRIBE_CLASS(NativeText, (), (key), (), ())
};

} // namespace NuviKitInternal
