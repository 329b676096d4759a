/*
 * Plays a level's music and ambience, and pauses in-game sounds while the level is stopped. Music
 * and ambience keep a handle from start to end; without a sound manager nothing is started or
 * paused.
 */
#include "presentation/level/LevelSounds.h"

#include "app/level/Level.h"
#include "foundation/sound/SoundManager.h"

namespace View::Level {

void LevelMusicController::Start() {
    if (auto* sounds = SoundManager::Instance())
        music = sounds->PlaySoundWithFade(musicSoundKey, musicFadeDuration);
}

void LevelMusicController::FadeOut() {
    if (auto* sounds = SoundManager::Instance()) sounds->StopSoundWithFade(music, musicFadeDuration);
    // With the handle gone, a Dispose soon after doesn't cut the fade short.
    music = nullptr;
}

void LevelMusicController::Dispose() { StopSound(music); }

void LevelAmbienceController::Initialize(Game::Level&) {
    if (auto* sounds = SoundManager::Instance())
        ambience = sounds->PlaySoundWithFade(keys.ambience, fadeDuration);
}

void LevelAmbienceController::Win() { PlaySound(keys.win); }

void LevelAmbienceController::Lose() { PlaySound(keys.lose); }

void LevelAmbienceController::Dispose() { StopSound(ambience); }

void LevelLoopSoundsController::Initialize(Game::Level& level) {
    // The level may be stopped already, before any call of Stop.
    if (level.IsStopped()) SetPaused(true);
}

void LevelLoopSoundsController::SetPaused(bool isPaused) {
    auto* sounds = SoundManager::Instance();
    if (!sounds) return;
    sounds->SetIsGamePaused(isPaused);
    // Both calls must name the same reason, so that the pause set here is the one lifted.
    if (isPaused)
        sounds->PauseAllInGameSounds(SoundType::Common, PAUSE_LOOP_SOUNDS_REASON);
    else
        sounds->UnpauseAllInGameSounds(SoundType::Common, PAUSE_LOOP_SOUNDS_REASON);
}

} // namespace View::Level
