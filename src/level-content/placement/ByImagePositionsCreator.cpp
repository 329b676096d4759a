/*
 * Lays a grid of places over a picture's rectangle and keeps those whose pixel is painted.
 * GetLocalPositions takes the rectangle from GetSize, lets a Side for x and one for z turn places
 * into pixels, and asks Paint whether a pixel counts. Paint tests the pixel itself, or a PaintMask
 * when the coloured area is to grow or shrink. ScanColors goes its own way: it samples the picture
 * and groups similar colours.
 */
#include "level-content/placement/ByImagePositionsCreator.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "level-content/figures/Fill.h"
#include "level-content/placement/PaintMask.h"

#include <cmath>
#include <optional>

namespace View::Level {

namespace {

Color ToColor(const std::uint8_t* pixel) {
    return {pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, pixel[3] / 255.0f};
}

// Each channel is compared by itself, and alpha is left out.
bool IsNear(const Color& a, const Color& b, float tolerance) {
    return std::abs(a.r - b.r) <= tolerance && std::abs(a.g - b.g) <= tolerance &&
           std::abs(a.b - b.b) <= tolerance;
}

/// One side of the rectangle, and how the places are spread along it.
struct Side {
    float size, margin, step;
    int pixels;

    // The margin is the spread in world units: size 10 over 100 pixels with a spread of 5 adds 0.5
    // at both ends. A strong negative spread is held back so that the reach stays at 0.001 or
    // more. The step is the distance divided by the quality, so 1 at quality 2 gives 0.5; its
    // floor of 0.05 keeps the loops over places finite at distance 0.
    Side(float size, int pixels, int spread, float distance, float quality)
        : size(size), margin(std::max(size / float(pixels) * float(spread), 0.001f - size / 2)),
          step(std::max(distance / std::max(quality, 0.01f), 0.05f)), pixels(pixels) {}
    float Reach() const { return size / 2 + margin; }
    // Size 10 without a margin and with step 0.5 gives 21 places. As a double, the product of two
    // sides does not overflow as an int could.
    double Count() const { return 2.0 * Reach() / step + 1; }
    // Size 10 over 100 pixels puts place 0 on pixel 50 and place 5 on pixel 100, one past the
    // last, so the result may lie beyond the picture. The clamp comes before the cast because a
    // float too large for an int has no defined conversion.
    int PixelAt(float place) const {
        const float pixel = std::floor((size / 2 + place) / size * float(pixels));
        return int(std::clamp(pixel, -1e9f, 1e9f));
    }
};

/// Which pixels of a picture count.
class Paint final {
public:
    Paint(const Picture& picture, const ImagePlacementConfig& config, float alphaThreshold)
        : picture(picture), config(config), leastAlpha(int(Clamp01(alphaThreshold) * 255)) {
        // Without a spread no mask is built, and Contains tests the single pixel.
        if (GetSpread() == 0) return;
        std::vector<bool> matches(std::size_t(picture.width) * picture.height);
        for (std::size_t i = 0; i < matches.size(); ++i) matches[i] = Matches(&picture.pixels[i * 4]);
        mask.emplace(picture.width, picture.height, matches, GetSpread());
    }

    // A spread counts only together with the colour filter; paint chosen by alpha alone is neither
    // grown nor shrunk.
    int GetSpread() const { return config.useColorFilter ? config.colorSpreadPixels : 0; }
    /// The nearest pixel's.
    const std::uint8_t* At(int x, int y) const {
        return picture.At(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
    }
    // The mask gets the pixel as it is, since it deals with places beyond the border itself; the
    // plain test takes the nearest pixel instead.
    bool Contains(int x, int y) const { return mask ? mask->Contains(x, y) : Matches(At(x, y)); }

private:
    bool Matches(const std::uint8_t* pixel) const {
        return pixel[3] >= leastAlpha &&
               (!config.useColorFilter || IsNear(ToColor(pixel), config.targetColor, config.colorTolerance));
    }

    // Picture and config are only referred to, so both have to outlive the Paint.
    const Picture& picture;
    const ImagePlacementConfig& config;
    const int leastAlpha;
    std::optional<PaintMask> mask;
};

// A reach of 0 draws no random number, so the shared sequence does not move on.
float Offset(float reach) { return reach > 0 ? Random::Shared().Float(-reach, reach) : 0; }

} // namespace

const Picture* ByImagePositionsCreator::GetPicture() const {
    const Picture* picture = texture ? &texture->GetPicture() : nullptr;
    return picture && !picture->pixels.empty() ? picture : nullptr;
}

Vec2 ByImagePositionsCreator::GetSize() const {
    // An aspectSize of 10 and a picture of 200 by 100 pixels give 20 by 10. Without a picture the
    // size is 0, but a worldSize is returned even then.
    if (!shouldPreserveAspect) return worldSize;
    const Picture* picture = GetPicture();
    return picture ? Vec2(aspectSize * float(picture->width) / float(picture->height), aspectSize) : Vec2(0);
}

std::vector<PaintedPlace>
ByImagePositionsCreator::GetLocalPositions(Vec3 distance, Vec3 randomDistance,
                                           const ImagePlacementConfig& config) const {
    const Picture* picture = GetPicture();
    if (!picture) {
        Log::Error("[ByImagePositionsCreator] Texture is null or not readable. Enable Read/Write in Import "
                   "Settings.");
        return {};
    }
    const Vec2 size = GetSize();
    // Put as a negation so that a NaN size is turned away as well.
    if (!(size.x > 0 && size.y > 0)) return {};

    const Paint paint(*picture, config, alphaThreshold);
    const Side sideX(size.x, picture->width, paint.GetSpread(), distance.x, config.quality);
    const Side sideZ(size.y, picture->height, paint.GetSpread(), distance.z, config.quality);
    // Tested before the loops, and on the whole grid: places without paint count towards the limit
    // too.
    if (!(sideX.Count() * sideZ.Count() <= QorCommon::CustomTypes::Figures::Fill::MostPoints)) {
        Log::Error("[ByImagePositionsCreator] Nothing is placed: \"" + texture.GetName() +
                   "\" would hold more than 100000 at this distance");
        return {};
    }

    std::vector<PaintedPlace> places;
    for (float x = -sideX.Reach(); x <= sideX.Reach(); x += sideX.step) {
        const int pixelX = sideX.PixelAt(x);
        for (float z = -sideZ.Reach(); z <= sideZ.Reach(); z += sideZ.step) {
            const int pixelZ = sideZ.PixelAt(z);
            // Paint and colour are looked up at the grid place, before the random offset, so a
            // thing may end up slightly outside the paint it stands for.
            if (!paint.Contains(pixelX, pixelZ)) continue;
            const float offsetX = Offset(randomDistance.x), offsetZ = Offset(randomDistance.z);
            places.push_back({{x + offsetX, 0, z + offsetZ}, ToColor(paint.At(pixelX, pixelZ))});
        }
    }
    return places;
}

std::vector<Color> ByImagePositionsCreator::ScanColors() const {
    const Picture* picture = GetPicture();
    if (!picture) return {};
    struct Group {
        Color color;
        int count;
    };
    std::vector<Group> groups;
    int painted = 0;
    const std::size_t count = picture->pixels.size() / 4;
    // Large pictures are sampled: of 1,000,000 pixels every 100th is read, below 20,000 each one.
    for (std::size_t i = 0; i < count; i += std::max<std::size_t>(1, count / 10'000)) {
        const std::uint8_t* pixel = &picture->pixels[i * 4];
        if (pixel[3] < 128) continue;
        ++painted;
        const Color color = ToColor(pixel).WithAlpha(1);
        // Colours are compared with the first one of a group, which never changes, so a group does
        // not drift along a gradient. The first group near enough wins, even if a later one is
        // nearer.
        const auto group = std::find_if(groups.begin(), groups.end(), [&](const Group& group) {
            return IsNear(group.color, color, mergeTolerance);
        });
        if (group == groups.end())
            groups.push_back({color, 1});
        else
            ++group->count;
    }
    // With 5000 painted samples and a share of 0.02, a group needs 100 of them. The least is 1,
    // however small the share.
    const int least = std::max(1, RoundToInt(double(minFrequency * float(painted))));
    std::vector<Color> colors;
    for (const Group& group : groups)
        if (group.count >= least) colors.push_back(group.color);
    return colors;
}

} // namespace View::Level
