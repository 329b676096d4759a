#pragma once

#include "engine/render/Mesh.h"
#include "foundation/types/IScaleModifier.h"
#include "level-content/splines/Spline.h"

namespace Game::HandTentacles {

/// A place along a tube.
struct SplineSample {
    float t = 0; // 0 at its base, 1 at its tip
    Vec3 position{0}, tangent{0};
    Vec3 up{0}; // across the tangent; it doesn't twist from one place to the next
};

/// Makes tubes around splines.
class SplineMeshGenerator final {
public:
    struct Settings {
        float radius = 1;
        int sides = 8;
        bool isCapped = false;
        bool isClosed = false; // its end joins its beginning; then there are no caps
        const IScaleModifier* scaleModifier = nullptr;
    };

    /// A curve through all places that leans on none.
    static Spline CreateSmoothSpline(const std::vector<Vec3>& knots);
    /// Evenly spread from end to end, at least 2 and at most 4096. The first one keeps its up as near to the
    /// given one as it can.
    static std::vector<SplineSample> Sample(const Spline& spline, int count, Vec3 up);
    /// A ring around each sample. The texture's u runs from 0, to the right of `up`, around both sides to 1;
    /// v is the way along the tube.
    static MeshData Extrude(const std::vector<SplineSample>& samples, float length, const Settings& settings);
};

} // namespace Game::HandTentacles
