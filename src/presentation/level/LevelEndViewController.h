#pragma once

#include "foundation/effects/EffectGenerationInfo.h"
#include "foundation/sound/SoundKey.h"
#include "level-content/islands/GrassGround.h"
#include "level-content/placement/LevelVariant.h"
#include "presentation/level/ILevelViewController.h"
#include "presentation/level/SawActor.h"

#include <optional>

namespace View::Level {

class CameraController;

/// What is seen of the end of a level.
struct LevelEndConfig {
    /// Runs over the island; where it passes, clippings in the colour of the ground and petals fly up.
    TemplateAsset ring, clippings, petals;
    TemplateAsset confetti;
    /// The saw has run down; it blew up; it is itself again.
    TemplateAsset cough, smoke, recovery;
    SoundKey reviveSound;
    Color soot{0.16f, 0.17f, 0.21f};
    BOOST_DESCRIBE_CLASS(LevelEndConfig, (),
                         (ring, clippings, petals, confetti, cough, smoke, recovery, reviveSound, soot), (),
                         ())
};

/// The first moments after a level was won, lost or revived, before a window tells of it.
class LevelEndViewController final : public ILevelViewController {
public:
    struct Island {
        Bounds land;
        Game::GrassGround ground; // as authored
        Game::LevelVariant variant;
        Color color;
    };

    LevelEndViewController(const LevelEndConfig& config, SceneObject& effectsParent, CameraController& camera,
                           Island island)
        : config(config), effectsParent(effectsParent), camera(camera), island(std::move(island)) {}

    void Initialize(Game::Level& newLevel) override { level = &newLevel; }
    void Win() override;
    void Lose() override;
    void Revive() override;
    void Dispose() override;

private:
    /// False without a saw to be seen.
    bool TakeSaw();
    void LetGo();
    void SendRing();
    void ThrowConfetti();
    void BringCameraNearer();
    void Play(const TemplateAsset& effect, Vec3 offset, float delay, float scale = 1);
    /// Unless the saw is let go before.
    void After(float seconds, std::function<void()> action);

    const LevelEndConfig config;
    SceneObject& effectsParent;
    CameraController& camera;
    const Island island;
    Game::Level* level = nullptr;
    std::optional<SawActor> saw;
    Ref<EffectHandler> smoke;
    Vec3 place{0}; // of the saw
};

} // namespace View::Level
