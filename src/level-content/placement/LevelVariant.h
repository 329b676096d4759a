#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <optional>

namespace Game {

/// A whole level turned about the upright line through a pivot.
struct MatrixRotateAroundInfo {
    Vec3 pivot{0};
    float yAngle = 0; // degrees

    Vec3 RotatePoint(Vec3 point) const;
};

/// A whole level mirrored through a pivot, on each axis that is not 0.
struct MirrorLevelInfo {
    Vec3 pivot{0};
    glm::ivec3 mirrorAxis{0};

    Vec3 MirrorPoint(Vec3 point) const;
    /// Without the pivot: for what stands under an object that is mirrored itself.
    Vec3 MirrorLocalPoint(Vec3 localPoint) const;
    Mat4 MirrorMatrix(const Mat4& matrix) const;
};

namespace MatrixExtensions {
/// Turns a placement with the level; without a turn it stays.
void RotateAround(Mat4& matrix, const std::optional<MatrixRotateAroundInfo>& info);
} // namespace MatrixExtensions

/// How a level differs from the authored one: turned first, then mirrored. Most levels are neither.
struct LevelVariant {
    std::optional<MatrixRotateAroundInfo> rotateAround;
    std::optional<MirrorLevelInfo> mirror;

    /// Where an authored point of the world lies in the variant.
    Vec3 Apply(Vec3 point) const;
    /// The authored point that lies here in the variant.
    Vec3 Undo(Vec3 point) const;
};

} // namespace Game
