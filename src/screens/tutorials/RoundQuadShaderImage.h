#pragma once

#include "engine/ui/Graphic.h"
#include "foundation/Vocabulary.h"

namespace View {

/// Darkens the screen around a hole with four corners, wherever these are; a white line runs around it. The
/// corners are shares of its rectangle, from the left bottom.
class RoundQuadShaderImage final : public Graphic {
public:
    float lineWidth = 8;

    /// The radius is smaller where there is no room for it.
    void UpdateData(Vec2 leftBottomUv, Vec2 rightTopUv, Vec2 rightBottomUv, Vec2 leftTopUv, float roundSize);

    void Build(UiMesh& mesh) const override;
    std::size_t GetLook() const override;

private:
    /// A point of the hole's edge, and which way leads out.
    struct EdgePoint {
        Vec2 place, outwards;
    };
    std::vector<EdgePoint> GetEdge() const;

    std::array<Vec2, 4> corners{Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}; // clockwise
    float cornerRadius = 0;
    BOOST_DESCRIBE_CLASS(RoundQuadShaderImage, (Graphic), (lineWidth), (), ())
};

} // namespace View
