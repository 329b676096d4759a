#pragma once

#include "engine/math/Math.h"
#include "foundation/types/Side.h"

#include <string>
#include <vector>

namespace QorCommon {

/// What can be laid out in lines.
struct BoundObject {
    std::string visual; // `content/models/NAME.glb`
    Bounds bounds;      // measured from the model unless it is given
    /// Whether its collider leaves something free, as an arch does.
    bool isCutted = false;
    Bounds cuttedBounds;

    BOOST_DESCRIBE_CLASS(BoundObject, (), (visual, bounds, isCutted, cuttedBounds), (), ())
};

struct ObjectSettings {
    Vec3 offset{0}, rotation{0};
    bool shouldDisableCollider = false;
    std::string boundObject; // its visual

    BOOST_DESCRIBE_CLASS(ObjectSettings, (), (offset, rotation, shouldDisableCollider, boundObject), (), ())
};

struct LineSettings {
    /// On which side of the last object the line starts; by default where the line before it ends.
    Side connectedSide = Side::None;
    Vec3 offset{0}, rotation{0}; // added to those of the lines before it
    std::vector<ObjectSettings> objects;

    BOOST_DESCRIBE_CLASS(LineSettings, (), (connectedSide, offset, rotation, objects), (), ())
};

/// In the line's own space.
struct ColliderInfo {
    Vec3 center, size;
};
struct PlacedObject {
    std::string visual;
    Vec3 position;
    Quat rotation;
};

struct LineResult {
    Vec3 position{0}, rotation{0};
    std::vector<ColliderInfo> colliders;
    std::vector<PlacedObject> objects;
};

/// Lays objects side by side along lines, each line from the end of the one before it. Neighbours share a
/// collider, as high and deep as the largest of them.
struct GridItemsGenerator {
    /// Each object that a line names has to be among them.
    static std::vector<LineResult> GetGenerateInfo(const std::vector<LineSettings>& lines,
                                                   const std::vector<BoundObject>& objects);
};

} // namespace QorCommon
