/*
 * Starts levels in one world that lives through the whole test and checks the camera, scenery,
 * look, music and signs around the saw. Start builds the view first, because its factory makes the
 * player's unit, then the level, and last joins the two. End takes them down again, view before
 * level. The camera, the sounds and the world outlast each level, so a level that leaves something
 * behind shows up in the next one. The tests at the end call the parsing of camera overrides and
 * the scaling of the field of view without a level.
 */
#include "app/config/AllLevelsConfig.h"
#include "app/config/GeneralLevelConfig.h"
#include "app/level/Level.h"
#include "app/level/LevelPerks.h"
#include "app/shell/GameExtensions.h"
#include "engine/data/Json.h"
#include "engine/render/MeshRenderer.h"
#include "foundation/sound/SoundManager.h"
#include "foundation/update/ManualUpdateManager.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "presentation/level/CameraController.h"
#include "presentation/level/LevelLook.h"
#include "presentation/level/LevelSounds.h"
#include "presentation/level/LevelViewController.h"
#include "presentation/level/MovingScenery.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/saw/JoltUnitComponentBehaviour.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"
#include "ui/world/UiElementsShower.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"
#include "units/core/Layers.h"
#include "units/systems/SystemsContainer.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace View::Level {
namespace {

/// A level with nothing but the saw, seen and heard as in the game.
struct LevelViewTest : testing::Test {
    World world;
    SoundManager& sounds = world.Create("SoundManager").Add<SoundManager>();
    const TemplateAsset rig{"config/level_camera"};
    CameraController& camera = *world.Instantiate(rig->GetRoot()).Get<CameraController>();
    // Moves only when a test calls it, unlike the world, which Run drives.
    ManualUpdateManager updates;
    SystemsContainer systems{{}};
    Game::LevelPerks perks;
    const VortaConfigs::GeneralLevelConfig general = VortaConfigs::GeneralLevelConfig::Load();
    // Not const, since some tests change it. A change is made before Start, which hands the config
    // to the new view.
    LevelViewConfig config = LevelViewConfig::Load();
    CameraRemote::CameraOverrides overrides;
    std::shared_ptr<LevelBehaviourConfig> content;
    // Both are optional so that one test can start many levels in the same world.
    std::optional<LevelViewController> view;
    std::optional<Game::Level> level;

    LevelViewTest() {
        std::string error;
        std::vector<std::string> problems;
        // A rectangle of 40 along x and 60 along z around the origin, so its shores lie at x = ±20
        // and z = ±30. Other tests count on these numbers.
        const Json json = ParseJson(R"({"environment": {"overrideMaterialsPresetKey": "autumn",
            "generators": [{"config": "main", "isRect": true, "size": [40, 60]}]}})",
                                    error);
        content = ReadLevel(json, "Test", problems);
    }
    // Left to themselves, the members would go in reverse order, the level before the view that
    // was initialized with it. End keeps the right order.
    ~LevelViewTest() override { End(); }

    void Start(const Game::LevelVariant& variant = {}) { Start(*content, variant); }
    void Start(const LevelBehaviourConfig& shown, const Game::LevelVariant& variant) {
        // A second Start replaces the running level, so tests can restart without calling End.
        End();
        view.emplace(world, Game::LevelViewSettings{shown, updates, perks, variant}, config, camera,
                     overrides);
        level.emplace(Game::LevelConfig(), updates, systems,
                      std::vector<std::unique_ptr<Game::ILevelController>>());
        // The player's place goes through the same variant as the island, or the saw would start
        // somewhere else on a turned or mirrored level.
        level->SetPlayerUnit(view->GetUnitFactory().CreateUnit(*general.CreatePlayerConfig(shown, true),
                                                               variant.Apply(shown.playerPosition)));
        // Comes last, because the view needs a level that already has its player.
        view->Initialize(*level);
    }
    // May be called at any time, also twice or before the first Start, since an empty view is
    // skipped and resetting an empty optional does nothing.
    void End() {
        if (view) view->Dispose();
        view.reset();
        level.reset();
    }
    void Run(float seconds) { RunWorld(world, seconds); }
    Unit& Player() { return *level->GetPlayerUnit(); }
    /// Where the saw is in the picture, from 0 to 1, once the camera has followed.
    Vec2 SeeSawAt(Vec3 place) {
        Player().transform.SetPosition(place);
        Run(3);
        return Vec2(camera.MainCamera().WorldToViewport(place));
    }
    /// The part of the picture that the island takes.
    Rect SeeLand() const {
        // Starts inside out, so that the first point sets both corners.
        Rect seen{Vec2(9), Vec2(-9)};
        for (const auto& root : world.GetRoots())
            for (const auto* renderer : root->GetAllBelow<MeshRenderer>()) {
                // Sea, scenery and units are drawn by mesh renderers too, but only the layer of
                // the islands counts as land.
                if (renderer->GetObject().layer != Core::Utilities::Layers::Islands) continue;
                for (const Vec3 point : renderer->mesh->GetData().positions) {
                    const Vec2 place(
                        camera.MainCamera().WorldToViewport(renderer->GetTransform().ToWorld(point)));
                    seen = {glm::min(seen.min, place), glm::max(seen.max, place)};
                }
            }
        return seen;
    }
    int CountMusic() const {
        // Counts sounds that are still active, so music that is fading out is included until it
        // has ended.
        return int(std::ranges::count_if(sounds.ActiveSounds(), [](const SoundHandle& sound) {
            return sound->TypeOfSound() == SoundType::Music;
        }));
    }
};

TEST_F(LevelViewTest, SceneryFacesTheSawAlsoInMirroredLevels) {
    content->environment.obstacles = {{{14, -1, 10}, {0, 30, 0}, Vec3(1.5f), "", "scenery/gull"}};
    // The normal points along x, so the mirror turns x = 14 into -14 and leaves z as it is.
    const Game::LevelVariant mirrored{{}, Game::MirrorLevelInfo{Vec3(0), {1, 0, 0}}};
    for (const auto& variant : {Game::LevelVariant(), mirrored}) {
        Start(variant);
        Player().transform.SetPosition({-3, 0, -5});
        Run(3);
        const Transform& gull = world.FindFirst<MovingScenery>()->GetTransform();
        // The model looks along its own -Forward, so that is the direction to compare with the way
        // to the saw.
        const Vec3 beak = TransformVector(gull.GetMatrix(), -Forward),
                   way = Vec3(-3, 0, -5) - gull.GetPosition();
        EXPECT_NEAR(gull.GetPosition().x, variant.mirror ? -14 : 14, 0.01f);
        // Height is dropped on both sides: the gull turns towards the saw but need not tilt down
        // to it. The angle is in degrees.
        EXPECT_LT(AngleBetween({beak.x, 0, beak.z}, {way.x, 0, way.z}), 1);
    }
}

TEST_F(LevelViewTest, WhatLiesBeforeTheIslandFacesThePlayerInEveryVariant) {
    content->environment.obstacles = {{{-6, 0, -15}, Vec3(0), Vec3(1.5f), "", "scenery/penguin"}};
    // Each variant moves the penguin elsewhere or flips it. Mirroring by both axes is a half turn
    // in effect, and so differs from either mirror alone.
    const Game::LevelVariant turned{Game::MatrixRotateAroundInfo{Vec3(0), 90}, {}},
        mirroredByX{{}, Game::MirrorLevelInfo{Vec3(0), {1, 0, 0}}},
        mirroredByZ{{}, Game::MirrorLevelInfo{Vec3(0), {0, 0, 1}}},
        mirroredByBoth{{}, Game::MirrorLevelInfo{Vec3(0), {1, 0, 1}}};
    for (const auto& variant : {Game::LevelVariant(), turned, mirroredByX, mirroredByZ, mirroredByBoth}) {
        Start(variant);
        Run(3);
        const Mat4& penguin = world.FindFirst<MovingScenery>()->GetTransform().GetMatrix();
        // Two directions are needed: a mirrored model could still face the player while its right
        // side had become its left.
        EXPECT_LT(AngleBetween(TransformVector(penguin, -Forward), -Forward), 2);
        EXPECT_LT(AngleBetween(TransformVector(penguin, Right), Right), 2) << "or writing would be mirrored";
    }
}

TEST_F(LevelViewTest, TheCameraDrawsBackWithEachSize) {
    Start();
    Run(2);
    const auto upgrades = Player().UnitContainer().playerUpgrades;
    auto& size = *Player().GetUnitComponent<UnitLevelComponent>();
    EXPECT_EQ(camera.GetCameraOffset(), upgrades->CameraOffset(1)) << "the intro has ended";
    // The list begins with what level 2 needs, so index 1 takes the saw from level 1 to level 3 in
    // one step. The camera must go to the offset of the last size and not stop at the one between.
    size.AddExperience(upgrades->ExperienceCountsForLevels()[1]);
    EXPECT_EQ(size.Level(), 3);
    EXPECT_EQ(camera.GetCameraOffset(), upgrades->CameraOffset(1)) << "it moves smoothly";
    Run(2);
    EXPECT_EQ(camera.GetCameraOffset(), upgrades->CameraOffset(3));
}

TEST_F(LevelViewTest, ANewSizeIsReadWithoutTheAdviceToGrow) {
    TextService texts;
    // The service is reached through a global pointer to a local. It is set back to null before
    // the test ends.
    ApiService::Initialize(&texts);
    SceneObject& marks = world.Create("Marks");
    marks.Add<Canvas>();
    UiElementsShower& shower = marks.Add<UiElementsShower>();
    Game::Extensions::ServiceContainer services;
    services.Bind(shower);
    // The services stay installed as long as this token lives. The level reaches the shower
    // through them, so Start comes after it.
    const Token installed = Game::Extensions::GameExtensions::Install(services);
    Start();
    // Moves the level's own time on by the given seconds, then lets the world run briefly so that
    // labels appear or go. The times of successive calls add up.
    const auto isAdvised = [&](float secondsLater) {
        updates.Update(secondsLater, 0);
        Run(0.1f);
        return std::ranges::any_of(marks.GetAllBelow<Label>(),
                                   [](const Label* label) { return label->text == "Grow bigger!"; });
    };

    Core::Units::CuttableUnitComponent tooTough(9);
    // The event is raised by hand, which saves building a real unit that is too tough for the saw.
    Player().GetUnitComponent<CuttingUnitComponent>()->OnCuttableAdded.Raise(tooTough);
    EXPECT_TRUE(isAdvised(0.1f));
    Player().GetUnitComponent<UnitLevelComponent>()->AddExperience(
        Player().UnitContainer().playerUpgrades->ExperienceCountsForLevels()[0]);
    // One second after growing, the sign of the new size has the place to itself. After two more
    // the advice may return, because the cuttable is still being touched and asks for more than
    // the new level.
    EXPECT_FALSE(isAdvised(1)) << "the new size stands there";
    EXPECT_TRUE(isAdvised(2)) << "it is still too small";
    // The view is a member and would outlive the locals of this test, so the level ends while the
    // services and texts are still there.
    End();
    ApiService::Initialize(nullptr);
}

TEST_F(LevelViewTest, WhatHidesTheSawIsOpenedAroundItsWholeBlade) {
    Start();
    const Camera& eye = camera.MainCamera();
    for (const float radius : {1.0f, 3.0f}) {
        // The opening must follow the blade as it grows. For a radius of 3 it has to lie between 3
        // and 4.8: wider than the blade, yet not so wide that the scenery seems to vanish.
        Player().GetUnitComponent<CuttingUnitComponent>()->ChangeCutRadius(radius);
        SeeSawAt({6, 0, 4});
        EXPECT_NEAR(eye.inSight.x, 6, 0.1f);
        EXPECT_NEAR(eye.inSight.z, 4, 0.1f);
        EXPECT_GT(eye.inSightRadius, radius);
        EXPECT_LT(eye.inSightRadius, radius * 1.6f);
    }
}

TEST_F(LevelViewTest, TheSawLeavesTheMiddleOnlyNearTheShore) {
    Start();
    // Each of the shore places lies 1.6 inside the land, since the island ends at z = ±30 and x =
    // ±20.
    const Vec2 inland = SeeSawAt({0, 0, 0}), north = SeeSawAt({0, 0, 28.4f}),
               south = SeeSawAt({0, 0, -28.4f}), east = SeeSawAt({18.4f, 0, 0});
    EXPECT_NEAR(inland.x, 0.5f, 0.01f);
    EXPECT_NEAR(inland.y, 0.47f, 0.03f);
    // Near the shore the camera stays behind and the saw moves on in the picture: up in the north,
    // down in the south, to the right in the east.
    EXPECT_NEAR(north.y, 0.66f, 0.03f);
    EXPECT_NEAR(south.y, 0.42f, 0.03f);
    EXPECT_NEAR(east.x, 0.78f, 0.03f);
}

TEST_F(LevelViewTest, AnIntroCutShortLeavesNoTilt) {
    config.startCameraRotation = {true, {20, 0, 0}};
    // Taken before the first level, as the rotation to which each intro must return.
    const Vec3 usual = camera.GetCameraRotationEuler();
    for (int restart = 0; restart < 3; ++restart) {
        Start();
        // The intro is broken off while the camera is still tilted. If the next one took that tilt
        // for the usual rotation, the error would grow with each restart.
        Run(0.2f);
    }
    Run(3);
    EXPECT_TRUE(AlmostEqual(camera.GetCameraRotationEuler(), usual));
}

TEST_F(LevelViewTest, TheWholeIslandIsSeenForAMomentUnlessThePlayerBegins) {
    Start();
    const auto height = [&] { return camera.GetTransform().GetPosition().y; };
    const float first = height();
    Run(0.9f);
    // After 0.9 seconds the camera has hardly moved, so without the hurry it would still be
    // showing the island.
    EXPECT_NEAR(height(), first, 0.1f);
    camera.HurryIntro();
    Run(0.6f);
    EXPECT_LT(height(), first - 2);
}

TEST_F(LevelViewTest, EveryIslandIsSeenWholeAtFirst) {
    const VortaConfigs::AllLevelsConfig levels;
    // Two upright screens of different height and one lying on its side. Each level is tried at
    // three angles on each of them, since a long island fits differently when turned.
    for (const Vec2 screen : {Vec2(1080, 1920), {1080, 2340}, {1920, 1080}})
        for (const std::string& key : levels.GetLevelKeys())
            for (const float angle : {0.0f, 325.0f, 90.0f}) {
                // Set before Start, because the first view of the island is worked out for the
                // shape of the screen.
                world.graphics.SetScreen(screen);
                Start(*levels.GetLevelByKey({key}), {Game::MatrixRotateAroundInfo{Vec3(0), angle}, {}});
                // No time has passed since Start, so this is the very first picture.
                const Rect seen = SeeLand();
                // The land has to keep clear of the edges, and at the top it must end at 0.851 to
                // leave a strip of the picture free.
                EXPECT_TRUE(seen.min.x > 0 && seen.max.x < 1 && seen.min.y > 0 && seen.max.y < 0.851f)
                    << key << " turned by " << angle << " at " << screen.x << " × " << screen.y;
            }
}

TEST_F(LevelViewTest, ARoundIslandLooksTheSameHoweverItIsTurned) {
    const auto round = VortaConfigs::AllLevelsConfig().GetLevelByKey({"Ice1"});
    const Vec3 shore(-13, 0, -3);
    Start(*round, {});
    // The saw is put at the same place in the world both times, not at the same place on the
    // island. A round shore is equally far away in each direction, so the camera should hold back
    // by the same amount.
    const Vec2 usual = SeeSawAt(shore);
    Start(*round, {Game::MatrixRotateAroundInfo{Vec3(0), 325}, {}});
    EXPECT_LT(glm::distance(SeeSawAt(shore), usual), 0.01f);
}

TEST_F(LevelViewTest, WearsTheLookThatTheLevelNames) {
    Start();
    // The key comes from the JSON in the fixture, so this compares the scene with the preset that
    // the level asked for.
    const auto& look = config.islandMaterialsPresetsStorage->GetVisualPreset("autumn");
    EXPECT_EQ(world.graphics.atmosphere.fogColor, look.atmosphere.fogColor);
    EXPECT_EQ(world.graphics.atmosphere.gustStrength, config.windConfig.gustStrengthScale);
    EXPECT_TRUE(view->GetLevelViewController<LevelMusicController>());
    // Without a music key no music controller is made. The running level isn't touched by the
    // change, hence the second Start.
    config.musicSoundKey = {};
    Start();
    EXPECT_FALSE(view->GetLevelViewController<LevelMusicController>());
}

TEST_F(LevelViewTest, MusicEndsWithTheLevelAndComesBackWithARevive) {
    Start();
    EXPECT_EQ(CountMusic(), 1);
    view->Lose();
    // The music fades, so it is counted after two seconds. After a revive it must be there at
    // once.
    Run(2);
    EXPECT_EQ(CountMusic(), 0);
    view->Revive();
    EXPECT_EQ(CountMusic(), 1);
    view->Win();
    Run(2);
    EXPECT_EQ(CountMusic(), 0);
}

TEST_F(LevelViewTest, ASawThatLosesInAJoltComesBackToItsPlace) {
    Start();
    const auto& saw = dynamic_cast<const Units::UnitBehaviour&>(*Player().View());
    // The blow comes from the right side, one unit away from the saw.
    saw.GetViewComponent<Units::JoltUnitComponentBehaviour>()->Jolt(saw.GetTransform().GetPosition() + Right);
    Run(0.1f);
    // Losing falls into the jolt, when the model is away from its place. Whatever is cut short
    // there must not leave the offset behind after the revive.
    view->Lose();
    Run(2);
    view->Revive();
    Run(1);
    EXPECT_NEAR(glm::length(saw.visualTransform->transform.GetLocalPosition()), 0, 0.001f);
}

TEST_F(LevelViewTest, ASawMayGoInTheMiddleOfAJolt) {
    Start();
    const auto& saw = dynamic_cast<const Units::UnitBehaviour&>(*Player().View());
    auto* jolt = saw.GetViewComponent<Units::JoltUnitComponentBehaviour>();
    jolt->Jolt(saw.GetTransform().GetPosition() + Right);
    Run(0.1f);
    // Destroys the view from outside, not through the factory. The short run that follows would
    // reach the destroyed model if the jolt's animation were still going.
    jolt->GetObject().Destroy();
    Run(0.1f);
    EXPECT_FALSE(Player().View());
}

TEST_F(LevelViewTest, SoundsDontStayPausedWhenAStoppedLevelEnds) {
    Start();
    // A sound that the test starts itself and holds, so it is still there to be asked after the
    // level has gone.
    const SoundHandle loop = sounds.Play("saw_loop");
    level->StopLevel();
    EXPECT_TRUE(loop->IsPaused());
    level->ResumeLevel();
    EXPECT_FALSE(loop->IsPaused());
    level->StopLevel();
    // The level ends while stopped, with no ResumeLevel to lift the pause. Ending has to do that,
    // or the menu afterwards would be silent.
    End();
    EXPECT_FALSE(loop->IsPaused());
}

TEST_F(LevelViewTest, TwentyRestartsLeaveNothing) {
    const auto count = [&] {
        End();
        // Gives the world time to clear away what was destroyed, since objects may leave only at
        // the end of a frame.
        Run(0.1f);
        return std::tuple(world.GetRoots().size(), world.tweens.Count(), world.graphics.meshes.size(),
                          world.graphics.batches.size(), sounds.ActiveSounds().size());
    };
    Start();
    // Measured after one level has come and gone, so whatever the first start creates for good is
    // already counted on both sides.
    const auto before = count();
    for (int restart = 0; restart < 20; ++restart) {
        Start();
        Run(0.1f);
        // Every second level is stopped before it ends, so both ways of leaving are covered.
        if (restart % 2) level->StopLevel();
    }
    EXPECT_EQ(count(), before);
}

TEST(CameraOverridesTest, OnlyWhatCanBeSeenThroughCounts) {
    // Puts the value into the JSON as it is, so that things that aren't numbers can be tried as
    // well.
    const auto fov = [](const std::string& value) {
        return CameraRemote::CameraOverrides::Parse(R"({"overrideFOV": {"shouldOverride": true, "value": )" +
                                                    value + "}}")
            .overrideFOV.TryGetValue();
    };
    EXPECT_EQ(fov("60"), 60);
    // Both ends are excluded: at 0 there is nothing to see, and at 180 the tangent of half the
    // angle has no finite value.
    EXPECT_EQ(fov("0"), std::nullopt);
    EXPECT_EQ(fov("180"), std::nullopt);
    EXPECT_EQ(fov("[]"), std::nullopt);
    // 1e300 is valid JSON and fits a double, but not a float, whose largest value is about 3.4e38.
    const auto turned = CameraRemote::CameraOverrides::Parse(
        R"({"overrideEulerAngles": {"shouldOverride": true, "value": {"x": 1e300, "y": 0, "z": 0}}})");
    EXPECT_EQ(turned.overrideEulerAngles.TryGetValue(), std::nullopt);
}

TEST(FieldOfViewTest, FollowsTheShapeOfTheScreen) {
    using enum ScalingMode;
    struct Case {
        Vec2 screen;
        ScalingMode mode;
        bool isAroundWidth;
        float expected;
    };
    // The base is 40 at 1080 × 1920. Linear scaling follows the shape: 2400 / 1080 is 1.25 times
    // 1920 / 1080 and gives 50, while 2048 / 1536 is 0.75 times as much and gives 30. Around the
    // width only the width counts: 1080 keeps 40, and 1440 gives 40 × 1080 / 1440 = 30. The
    // logarithm doesn't go below 40 for the wider screen and reaches 80 at twice the height.
    for (const Case& c : {Case{{1080, 1920}, LinearScaling, false, 40},
                          {{1080, 2400}, LinearScaling, false, 50},
                          {{1080, 2400}, LinearScaling, true, 40},
                          {{1440, 3200}, LinearScaling, true, 30},
                          {{1536, 2048}, LinearScaling, false, 30},
                          {{1536, 2048}, LogarithmScaling, false, 40},
                          {{1080, 3840}, LogarithmScaling, false, 80},
                          {{1080, 2400}, None, false, 40}})
        EXPECT_NEAR(ScaleFieldOfView(40, c.screen, c.mode, 2, c.isAroundWidth), c.expected, 0.01f)
            << c.screen.x << " × " << c.screen.y;
}

} // namespace
} // namespace View::Level
