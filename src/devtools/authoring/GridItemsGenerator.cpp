/*
 * Turns line settings into positions, rotations and colliders. For each line, LineLayout adds the
 * objects one after another along its own x axis and cuts the colliders as it goes;
 * GetGenerateInfo then turns and shifts the line's end into the space that all lines share, where
 * the next one begins.
 */
#include "devtools/authoring/GridItemsGenerator.h"

#include <algorithm>

namespace QorCommon {

namespace {

/// Goes along one line, in its own space.
class LineLayout final {
public:
    explicit LineLayout(LineResult& line) : line(line) {}

    // `end` is where the next object begins, `lastPosition` the origin of the one just placed;
    // both are in the line's space.
    Vec3 end{0}, lastPosition{0};

    /// Gives half the size of the object as it stands there.
    Vec3 Add(const ObjectSettings& settings, const BoundObject& object) {
        const Quat rotation = FromEuler(settings.rotation);
        const Bounds box = object.bounds.Transformed(glm::mat4_cast(rotation));
        const Vec3 start = end + settings.offset;
        // Puts the left edge of the turned box at `start` and its middle on the line in z. With a
        // start of 4, half a width of 1 and a centre at 0.25 the origin lands at 4.75, and the box
        // reaches from 4 to 6.
        lastPosition = start + Vec3(box.extents.x - box.center.x, 0, -box.center.z);
        line.objects.push_back({object.visual, lastPosition, rotation});

        // The run ends at the previous object's end, before this one's offset is added.
        if (settings.shouldDisableCollider)
            EndRun(end);
        else {
            runExtents = glm::max(runExtents, box.extents);
            if (object.isCutted) {
                // The collider is split around the gap: an object from 0 to 4 with a gap from 1.5
                // to 2.5 closes one run at 1.5 and begins the next at 2.5. The run's extents stay,
                // so the second part is at least as high as the first.
                const Bounds gap = object.cuttedBounds.Transformed(glm::mat4_cast(rotation));
                const Vec3 middle = lastPosition + gap.center * Vec3(1, 0, 1);
                EndRun(middle - gap.extents * Right);
                runStart = middle + gap.extents * Right;
            }
        }
        // Built on `start`, so an offset also moves all objects that follow in the line.
        end = start + Vec3(2 * box.extents.x, 0, 0);
        if (settings.shouldDisableCollider) {
            runStart = end;
            runExtents = Vec3(0);
        }
        return box.extents;
    }
    void Finish() { EndRun(end); }

private:
    void EndRun(Vec3 runEnd) {
        const float length = runEnd.x - runStart.x;
        // Nothing lies between two objects without colliders that touch, or before one that opens
        // the line.
        if (length <= 0) return;
        // Raised by half its height, so that the collider stands on the line instead of being
        // centred on it.
        line.colliders.push_back({(runStart + runEnd) * 0.5f + Vec3(0, runExtents.y, 0),
                                  {length, 2 * runExtents.y, 2 * runExtents.z}});
    }

    LineResult& line;
    Vec3 runStart{0}, runExtents{0}; // of the objects that share the next collider
};

} // namespace

std::vector<LineResult> GridItemsGenerator::GetGenerateInfo(const std::vector<LineSettings>& lines,
                                                            const std::vector<BoundObject>& objects) {
    std::vector<LineResult> results;
    Vec3 end{0}, lastPosition{0}, lastExtents{0};
    Quat rotation = NoRotation;
    for (const LineSettings& settings : lines) {
        // Rotations add up: each line's is relative to the line before it.
        rotation = rotation * FromEuler(settings.rotation);
        const bool isConnected = settings.connectedSide != Side::None;
        // A connected line starts from the last object's origin, moved by half its size towards
        // the side. All these values are zero at first, so the first line starts from the origin
        // either way.
        const Vec3 start = isConnected ? lastPosition + lastExtents * ToVector3(settings.connectedSide) : end;
        // The next emplace_back may move the results, so neither this reference nor the layout
        // that holds it may be kept beyond the iteration.
        LineResult& line = results.emplace_back();
        line.position = start + rotation * settings.offset;
        line.rotation = ToEuler(rotation);
        LineLayout layout(line);
        for (const ObjectSettings& object : settings.objects)
            lastExtents =
                layout.Add(object, *std::ranges::find(objects, object.boundObject, &BoundObject::visual));
        layout.Finish();
        end = line.position + rotation * layout.end;
        lastPosition = line.position + rotation * layout.lastPosition;
    }
    return results;
}

} // namespace QorCommon
