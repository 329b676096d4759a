/*
 * Converts between factors and lengths by interpolating between evenly spaced samples of a curve;
 * GetFactorByDistance undoes GetDistanceByFactor wherever the lengths grow.
 */
#include "level-content/splines/ArcLengthTable.h"

namespace QorCommon {

void ArcLengthTable::ScaleTo(float length) {
    const float scale = Length() > 0 ? length / Length() : 0;
    for (float& distance : lengths) distance *= scale;
}

float ArcLengthTable::GetDistanceByFactor(double factor) const {
    if (lengths.empty()) return 0;
    const double place = std::clamp(factor, 0.0, 1.0) * double(lengths.size() - 1);
    const std::size_t from = std::size_t(place), to = std::min(from + 1, lengths.size() - 1);
    return Lerp(lengths[from], lengths[to], float(place - double(from)));
}

double ArcLengthTable::GetFactorByDistance(float distance) const {
    if (lengths.size() < 2) return 0;
    // Leaving both ends out of the search keeps found - 1 and found valid for any distance. With
    // lengths 0, 2, 6 a distance of 3 finds 6, a share of 0.25 and the factor (1 + 0.25) / 2 =
    // 0.625.
    const auto found = std::lower_bound(lengths.begin() + 1, lengths.end() - 1, distance);
    const float from = *(found - 1), span = *found - from;
    const double share = span > 0.000001f ? Clamp01((distance - from) / span) : 0;
    return (double(found - lengths.begin() - 1) + share) / double(lengths.size() - 1);
}

} // namespace QorCommon
