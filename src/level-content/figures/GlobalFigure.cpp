/*
 * Turns the extents by the matrix' rotation alone, while the centre goes through the whole matrix,
 * so scale moves the box without resizing it.
 */
#include "level-content/figures/GlobalFigure.h"

namespace QorCommon::CustomTypes::Figures {

Bounds GlobalFigure::GetBounds() const {
    const Bounds bounds = figure->GetBounds();
    Vec3 position, scale;
    Quat rotation;
    Decompose(out, position, rotation, scale);
    const Vec3 turned = Bounds{Vec3(0), bounds.extents}.Transformed(glm::mat4_cast(rotation)).extents;
    return {Out(bounds.center - figure->Center()), turned};
}

} // namespace QorCommon::CustomTypes::Figures
