/*
 * Finds and removes the n-th remaining position through a tree of counts; the positions themselves
 * never move.
 */
#include "level-content/presets/DrawPile.h"

#include <bit>

namespace View::Level::Presets {

DrawPile::DrawPile(std::vector<Vec3> all)
    : positions(std::move(all)), sums(positions.size() + 1), left(int(positions.size())) {
    // At first each entry holds the full length of its stretch, the lowest set bit of i: entry 6
    // covers 2 positions, the fifth and sixth.
    for (int i = 1; i <= left; ++i) sums[i] = i & -i;
}

Vec3 DrawPile::Take(int index) {
    int place = 0;
    // Halving steps skip stretches that lie wholly before the index. Of 5 untouched positions,
    // Take(3) passes over 4, skips 2 and then 1, and ends at positions[3]. The index has to be
    // below Count().
    for (int step = int(std::bit_floor(positions.size())); step > 0; step /= 2) {
        const int next = place + step;
        if (next >= int(sums.size()) || sums[next] > index) continue;
        index -= sums[next];
        place = next;
    }
    // Lowers each entry whose stretch holds the taken position.
    for (int i = place + 1; i < int(sums.size()); i += i & -i) --sums[i];
    --left;
    return positions[place];
}

std::vector<Vec3> DrawPile::TakeAll() {
    std::vector<Vec3> rest;
    rest.reserve(left);
    while (left > 0) rest.push_back(Take(0));
    return rest;
}

} // namespace View::Level::Presets
