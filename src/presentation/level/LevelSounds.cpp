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
    music = nullptr;
}

void LevelMusicController::Dispose() {
    if (auto* sounds = SoundManager::Instance(); sounds && music) sounds->Stop(music);
    music = nullptr;
}

void LevelAmbienceController::Initialize(Game::Level&) {
    auto* sounds = SoundManager::Instance();
    if (sounds && !keys.ambience.IsKeyEmpty())
        ambience = sounds->PlaySoundWithFade(keys.ambience, fadeDuration);
}

void LevelAmbienceController::Play(const SoundKey& key) {
    if (auto* sounds = SoundManager::Instance(); sounds && !key.IsKeyEmpty()) sounds->Play(key);
}

void LevelAmbienceController::Dispose() {
    if (auto* sounds = SoundManager::Instance(); sounds && ambience) sounds->Stop(ambience);
    ambience = nullptr;
}

void LevelLoopSoundsController::Initialize(Game::Level& level) {
    if (level.IsStopped()) SetPaused(true);
}

void LevelLoopSoundsController::SetPaused(bool isPaused) {
    auto* sounds = SoundManager::Instance();
    if (!sounds) return;
    sounds->SetIsGamePaused(isPaused);
    if (isPaused)
        sounds->PauseAllInGameSounds(SoundType::Common, PAUSE_LOOP_SOUNDS_REASON);
    else
        sounds->UnpauseAllInGameSounds(SoundType::Common, PAUSE_LOOP_SOUNDS_REASON);
}

} // namespace View::Level
