#pragma once

#include "level-content/placement/LevelVariant.h"
#include "level-content/presets/RotationGetter.h"
#include "level-content/presets/ScaleGetter.h"
#include "level-content/templates/LevelPlace.h"

#include <boost/describe/enum.hpp>

namespace View::Level::Presets {

using Game::LevelVariant;

enum class SpawnType { None = 0, Single = 1, ByPoints = 2, ByFigure = 3, ByImage = 4, InOtherUnit = 5 };
BOOST_DESCRIBE_ENUM(SpawnType, None, Single, ByPoints, ByFigure, ByImage, InOtherUnit)

/// Where one unit, or one blade of grass, comes to stand.
struct SpawnInfo {
    Vec3 position{0};
    Quat rotation = NoRotation;
    Vec3 scale{1};

    SpawnInfo() = default;
    SpawnInfo(Vec3 position, const Quat& rotation, Vec3 scale)
        : position(position), rotation(rotation), scale(scale) {}
    explicit SpawnInfo(const Mat4& matrix) { Decompose(matrix, position, rotation, scale); }
};

struct SpawnResult {
    std::vector<SpawnInfo> places;
    /// A box around all places; around a single one it is a line one unit high.
    Bounds bounds;
    /// What is painted at each place, where a picture laid them out.
    std::vector<Color> colors;
};

/// One way to write down where things stand: at one spot, at points, over a figure or a picture.
class ISpawner {
public:
    virtual ~ISpawner() = default;

    /// The getters are asked once for each place, in order: first for the rotation, then for the scale.
    virtual SpawnResult CalculatePositions(const LevelPlace& parent, Vec3 distance, Vec3 randomDistance,
                                           const IRotationGetter& rotationGetter,
                                           const IScaleGetter& scaleGetter,
                                           const LevelVariant& variant = {}) const = 0;
    virtual SpawnType GetSpawnType() const = 0;
    virtual std::string GetInfo() const = 0;
    /// Whether it can place anything; what it lacks is added to `error`.
    virtual bool IsValid(std::string& error) const = 0;
};

/// The place in a changed level. A mirrored thing keeps its rotation.
SpawnInfo PlaceInVariant(Mat4 place, const LevelVariant& variant);

} // namespace View::Level::Presets
