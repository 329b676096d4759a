/*
 * Plays the effect of cut grass in a small world and checks its pieces and particles. Most tests
 * spawn the handler from the pool, play it and look at the CutObjectParticle pieces below its
 * object; one builds an ObjectCutEffect by hand to have round numbers. Pieces are used again from
 * one play to the next, and the handler itself from one spawn to the next, so the tests also look
 * for anything left over from earlier use.
 */
#include "engine/core/Random.h"
#include "engine/scene/Pools.h"
#include "engine/scene/World.h"
#include "units/effects/CutEffectHandler.h"

#include <gmock/gmock.h>

using namespace TalvexGrass;
using namespace Talvex_Studio::GrassShader::Scripts;
using testing::Each;
using testing::SizeIs;

namespace {

struct CutEffect : testing::Test {
    World world;
    TemplateAsset original = "effects/cut_grass";

    CutEffectHandler& Spawn() { return *world.pools.Spawn(*original, Vec3(0, 1, 0)).Get<CutEffectHandler>(); }
    static std::vector<CutObjectParticle*> Pieces(CutEffectHandler& effect) {
        return effect.GetObject().GetAllBelow<CutObjectParticle>();
    }
};

TEST_F(CutEffect, PlaysUntilTheLastPieceIsGoneAndThenAgain) {
    CutEffectHandler& effect = Spawn();
    for (int round = 0; round < 2; ++round) {
        EXPECT_FALSE(effect.IsPlaying());
        effect.PlayEffect(false, true);
        // Taken after playing starts and kept, so that the same pieces can be checked once the
        // effect is over.
        const auto pieces = Pieces(effect);
        EXPECT_THAT(pieces, SizeIs(effect.cutEffectSpawner->count)); // the same ones each time
        float seconds = 0;
        // The limit of 10 seconds ends the loop if the effect never stops; the check of the
        // lifetime then fails.
        for (; effect.IsPlaying() && seconds < 10; seconds += 0.02f) world.Step(0.02f);
        EXPECT_NEAR(seconds, effect.cutEffectSpawner->lifetime, 0.05f);
        for (const auto* piece : pieces) EXPECT_FALSE(piece->GetObject().IsActive());
    }
}

TEST_F(CutEffect, PiecesFlyUpInAConeAndShrink) {
    SceneObject& object = world.Create("Effect");
    object.transform.SetLocalScale(Vec3(2));
    auto& effect = object.Add<ObjectCutEffect>();
    effect.cutObjectParticlePrefab = "effects/cut_grass_piece";
    effect.count = 30;
    effect.overrides.startScale = 0.5f;
    effect.PlayEffect();
    world.Step(0.01f);
    for (const auto* piece : object.GetAllBelow<CutObjectParticle>()) {
        const Transform& place = piece->GetTransform();
        // The start scale of 0.5 times the object's scale of 2; so early the shrinking stays
        // within the tolerance.
        EXPECT_NEAR(place.GetLocalScale().x, 1, 0.001f);
        // Launched at twice the speed of 4, and slowed by a first 0.01 s of falling at 26.
        const Vec3 launched = place.GetPosition() / 0.01f + Up * 0.26f;
        EXPECT_NEAR(glm::length(launched), 8, 0.01f);
        EXPECT_LE(AngleBetween(launched, Up), 25.1f);
    }
    // Together with the first step this makes 1.11 s, by which time the pieces have to be gone.
    for (int i = 0; i < 11; ++i) world.Step(0.1f);
    EXPECT_FALSE(effect.IsPlaying());
}

TEST_F(CutEffect, TakesTheColoursOfWhatWasCutAndForgetsThemInThePool) {
    CutEffectHandler& effect = Spawn();
    const ParticleSystem& clippings = *effect.changeMaterialParticles.at(0);
    // A copy, because clippings refers to the live particle system, whose colour changes below.
    const Color usual = clippings.startColor, red{1, 0, 0, 1};
    const auto looks = [&] {
        std::vector<std::pair<Color, std::string>> found;
        for (auto* piece : Pieces(effect))
            found.emplace_back(piece->Renderer()->look.tint, piece->Renderer()->materials.at(0).GetName());
        return found;
    };
    effect.PlayEffect(false, true);
    const auto before = looks();

    effect.SetNewColor(red);
    effect.ChangeMaterial("grass");
    // The new look is checked after playing again, on the pieces as well as on the clippings.
    effect.PlayEffect(false, true);
    EXPECT_EQ(clippings.startColor, red);
    EXPECT_EQ(clippings.material.GetName(), "grass");
    EXPECT_THAT(looks(), Each(std::pair(red, std::string("grass"))));

    world.pools.Despawn(effect.GetObject());
    CutEffectHandler& again = Spawn();
    // The reference to the clippings belongs to the first spawn, so the checks below mean
    // something only if the pool returns that very instance.
    ASSERT_EQ(&again, &effect);
    again.PlayEffect(false, true);
    EXPECT_EQ(clippings.startColor, usual);
    EXPECT_EQ(clippings.material.GetName(), "clipping");
    EXPECT_EQ(looks(), before);
}

TEST_F(CutEffect, WithoutATemplateForPiecesTheParticlesStillPlay) {
    CutEffectHandler& effect = Spawn();
    // Emptied before playing, so no piece is spawned and only the particle systems keep the effect
    // going.
    effect.cutEffectSpawner->cutObjectParticlePrefab = {};
    effect.PlayEffect(false, true);
    EXPECT_TRUE(effect.IsPlaying());
    EXPECT_THAT(Pieces(effect), SizeIs(0));
}

} // namespace
