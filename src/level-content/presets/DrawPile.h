#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <vector>

namespace View::Level::Presets {

/// Positions that are taken out one by one. Those left keep their order, and taking one is quick however many
/// there are.
class DrawPile final {
public:
    DrawPile() = default;
    explicit DrawPile(std::vector<Vec3> positions);

    int Count() const { return left; }
    /// Position `index` of those left.
    Vec3 Take(int index);
    std::vector<Vec3> TakeAll();

private:
    std::vector<Vec3> positions;
    std::vector<int> sums; // a binary indexed tree: how many are left in each stretch of positions
    int left = 0;
};

} // namespace View::Level::Presets
