/*
 * Turns a parent's place, a spacing and a level variant into a list of places with a box around
 * them. Each spawner finds its positions in its own way and passes them through Spawn, which asks
 * the getters for rotation and scale. Where a variant both turns and mirrors, the turn around the
 * pivot comes first. A figure, a picture or a list of points that yields nothing falls back to a
 * single place, so a result holds at least one.
 */
#include "level-content/spawners/Spawners.h"

#include "level-content/figures/GlobalFigure.h"
#include "level-content/figures/VariantFigures.h"

namespace View::Level::Presets {

using namespace Game::Figures;
using Game::MatrixExtensions::RotateAround;
using QorCommon::CustomTypes::Figures::GlobalFigure;
using QorCommon::CustomTypes::Figures::Helpers::ByFigurePlacer;

namespace {

// The second vector is a half size, so a place at height 2 gets a line from 1.5 to 2.5.
Bounds MarkerBox(Vec3 position) { return {position, {0, 0.5f, 0}}; }

// Starts from the first place's marker, so the list must not be empty, and even places on flat
// ground give a box one unit high.
Bounds BoxAround(const std::vector<SpawnInfo>& places) {
    Bounds box = MarkerBox(places.front().position);
    for (const SpawnInfo& place : places) box.Include(place.position);
    return box;
}

/// Draws the rotation and the scale.
SpawnInfo Spawn(Vec3 position, const Quat& rotation, const IRotationGetter& rotationGetter,
                const IScaleGetter& scaleGetter) {
    // Drawn in separate statements to keep the promised order, rotation before scale; getters that
    // share one random sequence would give other results if swapped.
    const Quat turned = rotationGetter.GetRotation(rotation);
    const Vec3 scale = scaleGetter.GetScale();
    return {position, turned, scale};
}

SpawnResult SpawnOne(Vec3 position, const Quat& rotation, const IRotationGetter& rotationGetter,
                     const IScaleGetter& scaleGetter) {
    return {{Spawn(position, rotation, rotationGetter, scaleGetter)}, MarkerBox(position), {}};
}

} // namespace

// The turn goes into the matrix before it is split, so it reaches both position and rotation; the
// mirror then moves the position alone.
SpawnInfo PlaceInVariant(Mat4 place, const LevelVariant& variant) {
    RotateAround(place, variant.rotateAround);
    SpawnInfo info(place);
    if (variant.mirror) info.position = variant.mirror->MirrorPoint(info.position);
    return info;
}

std::unique_ptr<Figure> PlaceInVariant(std::unique_ptr<Figure> figure, const LevelPlace& parent,
                                       const LevelVariant& variant) {
    // A local figure is moved into the world by the parent's matrix, with the turn already in it.
    // Any other figure ignores the parent and is only wrapped in a turn around the pivot.
    if (figure->IsLocalFigure()) {
        Mat4 matrix = parent.Matrix();
        RotateAround(matrix, variant.rotateAround);
        figure = std::make_unique<GlobalFigure>(std::move(figure), matrix);
    } else if (const auto& turn = variant.rotateAround)
        figure = std::make_unique<PivotRotatedFigure>(std::move(figure), turn->pivot, turn->yAngle);
    if (const auto& mirror = variant.mirror)
        figure = std::make_unique<MirroredFigure>(std::move(figure), mirror->pivot, Vec3(mirror->mirrorAxis));
    return figure;
}

SpawnResult SingleSpawner::CalculatePositions(const LevelPlace& parent, Vec3, Vec3,
                                              const IRotationGetter& rotationGetter,
                                              const IScaleGetter& scaleGetter,
                                              const LevelVariant& variant) const {
    // Only the position and the rotation go on; the parent's scale is dropped and the getter's is
    // used.
    const SpawnInfo place = PlaceInVariant(parent.Matrix(), variant);
    return SpawnOne(place.position, place.rotation, rotationGetter, scaleGetter);
}

SpawnResult ByPointsSpawner::CalculatePositions(const LevelPlace& parent, Vec3 distance, Vec3 randomDistance,
                                                const IRotationGetter& rotationGetter,
                                                const IScaleGetter& scaleGetter,
                                                const LevelVariant& variant) const {
    if (spawnPoints.empty())
        return SingleSpawner().CalculatePositions(parent, distance, randomDistance, rotationGetter,
                                                  scaleGetter, variant);
    // The mirror is dropped in a copy, since the variant belongs to the caller.
    LevelVariant change = variant;
    if (change.rotateAround) change.mirror.reset();
    SpawnResult result;
    result.places.reserve(spawnPoints.size());
    for (const SpawnPoint& point : spawnPoints) {
        // The point's matrix acts first, in the parent's space; then the parent's matrix brings it
        // into the world.
        const SpawnInfo info = PlaceInVariant(parent.Matrix() * point.Matrix(), change);
        result.places.push_back(Spawn(info.position, info.rotation, rotationGetter, scaleGetter));
    }
    result.bounds = BoxAround(result.places);
    return result;
}

bool ByPointsSpawner::IsValid(std::string& error) const {
    if (!spawnPoints.empty()) return true;
    error += "Spawn points list is empty.";
    return false;
}

SpawnResult FigureSpawner::CalculatePositions(const LevelPlace& parent, Vec3 distance, Vec3 randomDistance,
                                              const IRotationGetter& rotationGetter,
                                              const IScaleGetter& scaleGetter,
                                              const LevelVariant& variant) const {
    auto figure = figureCreator ? figureCreator->Create() : nullptr;
    if (!figure) return SpawnOne(parent.position, parent.Rotation(), rotationGetter, scaleGetter);

    figure = PlaceInVariant(std::move(figure), parent, variant);
    // Each axis is raised to at least 0.05, so a distance of (0, 1, 0.02) becomes (0.05, 1, 0.05)
    // and the placer gets no step of zero or less.
    const ByFigurePlacer placer(*figure, placeType, glm::max(distance, Vec3(0.05f)), randomDistance);
    const auto positions = placer.CalculatePositions();
    // A figure that yields no position still gets one unit, at the parent's place in the changed
    // level.
    if (positions.empty())
        return SingleSpawner().CalculatePositions(parent, distance, randomDistance, rotationGetter,
                                                  scaleGetter, variant);
    SpawnResult result;
    result.places.reserve(positions.size());
    const Quat rotation = parent.Rotation();
    for (const Vec3 position : positions)
        result.places.push_back(Spawn(position, rotation, rotationGetter, scaleGetter));
    result.bounds = placer.CalculateBounds();
    return result;
}

bool FigureSpawner::IsValid(std::string& error) const {
    if (!figureCreator)
        error += "Figure creator is null.";
    else if (placeType == PlaceType::None)
        error += "Place type is None.";
    return figureCreator && placeType != PlaceType::None;
}

float FigureSpawner::CalculateSquare() const {
    // Builds a fresh figure on each call and measures it without the parent's matrix, so a scaled
    // parent does not change the result. No figure counts as 0.
    const auto figure = figureCreator ? figureCreator->Create() : nullptr;
    return figure ? figure->Square() : 0;
}

SpawnResult ByImageSpawner::CalculatePositions(const LevelPlace& parent, Vec3 distance, Vec3 randomDistance,
                                               const IRotationGetter& rotationGetter,
                                               const IScaleGetter& scaleGetter,
                                               const LevelVariant& variant) const {
    const Quat rotation = parent.Rotation();
    const ByImagePositionsCreator* creator = placement.creator;
    if (!creator || !creator->texture)
        return SpawnOne(parent.position, rotation, rotationGetter, scaleGetter);

    const auto painted = creator->GetLocalPositions(distance, randomDistance, placement);
    if (painted.empty())
        return SingleSpawner().CalculatePositions(parent, distance, randomDistance, rotationGetter,
                                                  scaleGetter, variant);
    // This matrix moves points only, so the mirror can go into it whole; the rotation of things
    // comes from the parent above.
    Mat4 matrix = parent.Matrix();
    RotateAround(matrix, variant.rotateAround);
    if (variant.mirror) matrix = variant.mirror->MirrorMatrix(matrix);
    SpawnResult result;
    result.places.reserve(painted.size());
    // Colours run parallel to the places, one for each index. The returns above leave them empty,
    // so a reader has to check before using an index.
    result.colors.reserve(painted.size());
    for (const PaintedPlace& place : painted) {
        result.places.push_back(
            Spawn(TransformPoint(matrix, place.position), rotation, rotationGetter, scaleGetter));
        result.colors.push_back(place.color);
    }
    result.bounds = BoxAround(result.places);
    return result;
}

bool ByImageSpawner::IsValid(std::string& error) const {
    if (!placement.creator)
        error += "Image creator is null.";
    else if (!placement.creator->texture)
        error += "Image creator is not readable.";
    return placement.creator && placement.creator->texture;
}

} // namespace View::Level::Presets
