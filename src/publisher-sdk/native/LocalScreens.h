#pragma once

#include "engine/run/Program.h"
#include "publisher-sdk/native/NativeScreens.h"

namespace NuviKitInternal {

/// Advertisements made from the game's own toys. While one is shown, in a world of its own, the game rests.
class LocalScreens final : public NativeScreens {
public:
    explicit LocalScreens(Engine::Program& program) : program(program) {}
    ~LocalScreens() override { HideBanner(); }

    void ShowAd(AdKind kind, const std::string& place, AdClosed onClosed) override;
    void ShowBanner() override;
    void HideBanner() override;

private:
    Engine::Program& program;
    Engine::Ref<Engine::SceneObject> banner;
    int shownAds = 0;
};

} // namespace NuviKitInternal
