#pragma once

#include "dormant/tentacles/SplineMeshGenerator.h"
#include "engine/core/Event.h"

namespace Game::HandTentacles {

/// One tentacle as it is now, and the tube that shows it.
struct Info {
    std::vector<Vec3> knots;
    Vec3 left = -Right; // of the way from base to tip: the tube's up at its base
    std::shared_ptr<Mesh> mesh = std::make_shared<Mesh>(MeshData());
    SplineMeshGenerator::Settings tube;
    int segmentsPerUnit = 2; // rings along the whole tube

    /// After each update.
    Event<const std::vector<SplineSample>&> OnSampled;
};

/// Draws all tentacles anew. Its `Run` belongs into each frame, once all of them have moved.
class TentaclesMeshUpdater final {
public:
    /// It must be removed before it ends.
    void AddInfo(Info& info) { infos.push_back(&info); }
    void RemoveInfo(Info& info) { std::erase(infos, &info); }
    void Run() const;

private:
    std::vector<Info*> infos;
};

} // namespace Game::HandTentacles
