/*
 * Rebuilds each registered tentacle's mesh from its current knots.
 */
#include "dormant/tentacles/TentaclesMeshUpdater.h"

namespace Game::HandTentacles {

void TentaclesMeshUpdater::Run() const {
    for (Info* info : infos) {
        const Spline spline = SplineMeshGenerator::CreateSmoothSpline(info->knots);
        const auto samples = SplineMeshGenerator::Sample(spline, info->segmentsPerUnit, info->left);
        info->mesh->SetData(SplineMeshGenerator::Extrude(samples, spline.Length(), info->tube));
        // Raised once the mesh is set; the samples live only for this pass, so listeners must copy
        // what they keep.
        info->OnSampled.Raise(samples);
    }
}

} // namespace Game::HandTentacles
