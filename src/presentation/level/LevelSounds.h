#pragma once

#include "foundation/sound/AudioSourceWrapper.h"
#include "foundation/sound/SoundKey.h"
#include "presentation/level/ILevelViewController.h"

namespace View::Level {

/// The tune of a level; it fades when the level is won or lost, and comes back with a revive.
class LevelMusicController final : public ILevelViewController {
public:
    LevelMusicController(SoundKey musicSoundKey, float musicFadeDuration)
        : musicSoundKey(std::move(musicSoundKey)), musicFadeDuration(musicFadeDuration) {}

    void Initialize(Game::Level&) override { Start(); }
    void Win() override { FadeOut(); }
    void Lose() override { FadeOut(); }
    void Revive() override { Start(); }
    void Dispose() override;

private:
    void Start();
    void FadeOut();

    const SoundKey musicSoundKey;
    const float musicFadeDuration;
    SoundHandle music;
};

/// What a level sounds like besides its tune. Keys may be empty.
struct LevelSoundKeys {
    SoundKey ambience, win, lose;
    BOOST_DESCRIBE_CLASS(LevelSoundKeys, (), (ambience, win, lose), (), ())
};

/// The air around the island, and a few notes for a level that is won or lost.
class LevelAmbienceController final : public ILevelViewController {
public:
    LevelAmbienceController(LevelSoundKeys keys, float fadeDuration)
        : keys(std::move(keys)), fadeDuration(fadeDuration) {}

    void Initialize(Game::Level&) override;
    void Win() override;
    void Lose() override;
    void Dispose() override;

private:
    const LevelSoundKeys keys;
    const float fadeDuration;
    SoundHandle ambience;
};

/// Sounds that belong to the game's time rest while the level is stopped.
class LevelLoopSoundsController final : public ILevelViewController {
public:
    static constexpr char PAUSE_LOOP_SOUNDS_REASON[] = "level_stopped";

    void Initialize(Game::Level& level) override;
    void Stop() override { SetPaused(true); }
    void Resume() override { SetPaused(false); }
    /// A level may end while it is stopped: what it paused must not stay so.
    void Dispose() override { SetPaused(false); }

private:
    void SetPaused(bool isPaused);
};

} // namespace View::Level
