#pragma once

#include "dormant/tentacles/SplineAnimation.h"
#include "dormant/tentacles/TentaclesMeshUpdater.h"
#include "engine/scene/Component.h"
#include "samples/Controls.h"

#include <deque>

/// For whoever draws the motions of a tentacle: each set of frames, as a tube and as the dots of its knots.
/// They play, or stand still at the moment to which a finger drags them from left to right.
class TentacleFrames final : public Engine::Component {
public:
    void Created() override;
    void Update(float deltaTime) override;

private:
    struct Set {
        Game::HandTentacles::Animations::SplineAnimationController frames;
        Game::HandTentacles::Info tube;
        Engine::Ref<Engine::SceneObject> tubeObject;
        std::vector<Engine::Ref<Engine::SceneObject>> dots;
        Engine::Ref<Engine::Label> name;
        Engine::Vec3 place;
    };
    void Add(const std::string& name, Engine::Vec3 place, Engine::SceneObject& labels);

    Game::HandTentacles::TentaclesMeshUpdater updater;
    std::deque<Set> sets; // the updater knows their places
    FirstFinger finger;
    float moment = 0; // 0 at the first frame, 1 at the last one
};
