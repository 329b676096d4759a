#include "composition/Game.h"
#include "app/flow/ILevelManager.h"
#include "app/level/LevelManager.h"
#include "app/shell/GameExtensions.h"
#include "engine/audio/Audio.h"
#include "engine/render/Graphics.h"
#include "engine/run/Program.h"
#include "engine/ui/UiInput.h"
#include "tests/play/Playthrough.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

int CountActive(const SceneObject& object) {
    int count = object.IsActive();
    for (int i = 0; count && i < object.GetChildCount(); ++i) count += CountActive(object.GetChild(i));
    return count;
}

/// What there is; pooled things that rest don't count.
std::string TellAll(const World& world, const Game::ILevelManager& levels) {
    int objects = 0;
    for (const auto& root : world.GetRoots()) objects += CountActive(*root);
    const Graphics& shown = world.graphics;
    const int drawn = int(shown.meshes.size() + shown.batches.size() + shown.particles.size() +
                          shown.trails.size() + shown.canvases.size());
    std::ostringstream text;
    text << objects << " objects, " << drawn << " drawn things, " << world.tweens.Count() << " tweens, "
         << world.audio.CountActive() << " sounds, " << levels.OnWin.Count() + levels.OnLevelCreated.Count()
         << " handlers, " << (world.uiInput.blocks.IsBlocked() ? "no input" : "input");
    return text.str();
}

// The whole game, in this process, so that what is left of a level can be counted.
TEST(LevelsInARow, LeaveNothingBehind) {
    const Playthrough run;
    Options options;
    options.isOffscreen = true;
    options.profile = run.Path("profile");
    options.level = 1;
    options.quitAfter = 200;
    Program program(options);
    Game::ILevelManager* levels = nullptr;
    int level = 0, frame = 0; // of that level
    std::string first;
    Subscription starting, playing;
    program.Run([&](Program&) {
        StartGame(program);
        levels = Game::Extensions::GameExtensions::Resolve<Game::ILevelManager>();
        starting = levels->OnLevelStarted.Subscribe([&] { ++level, frame = 0; });
        playing = program.OnFrameEnded.Subscribe([&](float) {
            ++frame;
            if (frame == 20) levels->DestroyCurrentLevel();
            if (frame != 90) return;
            const std::string left = TellAll(program.world, *levels);
            if (first.empty()) first = left;
            EXPECT_EQ(left, first) << "after level " << levels->CurrentLevelNumber();
            if (level == 20) return program.Quit();
            levels->RecreateLevel();
            if (level % 4)
                levels->GetLevelManager()->TryWin();
            else
                levels->GetLevelManager()->TryFail({QorCommon::FailType::OutOfTime});
        });
    });
    EXPECT_EQ(level, 20);
}

} // namespace
