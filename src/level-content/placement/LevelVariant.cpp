/*
 * Moves points and matrices between the authored level and its turned or mirrored variant. Apply
 * turns and then mirrors, and Undo takes the same steps back in reverse order, so both have to
 * change together.
 */
#include "level-content/placement/LevelVariant.h"

namespace Game {

namespace {

/// -1 on mirrored axes, 1 on the others.
Vec3 Signs(glm::ivec3 mirrorAxis) {
    return {mirrorAxis.x ? -1 : 1, mirrorAxis.y ? -1 : 1, mirrorAxis.z ? -1 : 1};
}

} // namespace

Vec3 MatrixRotateAroundInfo::RotatePoint(Vec3 point) const {
    return pivot + AngleAxis(yAngle, Up) * (point - pivot);
}

Vec3 MirrorLevelInfo::MirrorPoint(Vec3 point) const { return pivot + Signs(mirrorAxis) * (point - pivot); }

Vec3 MirrorLevelInfo::MirrorLocalPoint(Vec3 localPoint) const { return Signs(mirrorAxis) * localPoint; }

// The three axes are directions and get only the signs, while the position is mirrored through the
// pivot. Mirroring an odd number of axes flips the handedness of the matrix.
Mat4 MirrorLevelInfo::MirrorMatrix(const Mat4& matrix) const {
    Mat4 mirrored;
    for (int column = 0; column < 3; ++column) mirrored[column] = Vec4(MirrorLocalPoint(matrix[column]), 0);
    mirrored[3] = Vec4(MirrorPoint(matrix[3]), 1);
    return mirrored;
}

void MatrixExtensions::RotateAround(Mat4& matrix, const std::optional<MatrixRotateAroundInfo>& info) {
    if (!info) return;
    const Mat4 turn = glm::mat4_cast(AngleAxis(info->yAngle, Up));
    // Read from the right: the placement, the pivot moved to the origin, the turn, and the pivot
    // moved back.
    matrix = glm::translate(Mat4(1), info->pivot) * turn * glm::translate(Mat4(1), -info->pivot) * matrix;
}

Vec3 LevelVariant::Apply(Vec3 point) const {
    if (rotateAround) point = rotateAround->RotatePoint(point);
    return mirror ? mirror->MirrorPoint(point) : point;
}

Vec3 LevelVariant::Undo(Vec3 point) const {
    // A mirror is its own inverse: with the pivot at 5, 7 goes to 3 and 3 back to 7.
    if (mirror) point = mirror->MirrorPoint(point);
    if (!rotateAround) return point;
    return MatrixRotateAroundInfo{rotateAround->pivot, -rotateAround->yAngle}.RotatePoint(point);
}

} // namespace Game
