#pragma once

#include "engine/render/Texture.h"
#include "level-content/templates/Link.h"

namespace View::Level {

struct ImagePlacementConfig;

/// A place on a painted picture, with the colour painted there.
struct PaintedPlace {
    Vec3 position;
    Color color;
};

/// A painted picture laid over a rectangle of the ground, for things that stand where there is paint.
class ByImagePositionsCreator final {
public:
    std::string id;
    Asset<Texture> texture;
    /// The depth is `aspectSize`, and the width follows the picture; else the rectangle is `worldSize`.
    bool shouldPreserveAspect = true;
    Vec2 worldSize{0};
    float aspectSize = 1;
    /// Fainter paint is none.
    float alphaThreshold = 0.5f;
    /// For listing the colours: how near two are taken for one, and the least share of the paint.
    float mergeTolerance = 0.15f, minFrequency = 0.02f;

    /// Along x and z.
    Vec2 GetSize() const;
    /// Places on the ground around the rectangle's middle, column by column; of the distances, x and z count.
    std::vector<PaintedPlace> GetLocalPositions(Vec3 distance, Vec3 randomDistance,
                                                const ImagePlacementConfig& config) const;
    /// The colours that the picture is painted in, for whoever writes levels.
    std::vector<Color> ScanColors() const;

private:
    const Picture* GetPicture() const;

    BOOST_DESCRIBE_CLASS(ByImagePositionsCreator, (),
                         (id, texture, shouldPreserveAspect, worldSize, aspectSize, alphaThreshold,
                          mergeTolerance, minFrequency),
                         (), ())
};

/// How a preset uses a picture.
struct ImagePlacementConfig {
    Link<ByImagePositionsCreator> creator;
    /// Twice the quality is half the distance.
    float quality = 1;
    /// Only paint near one colour counts.
    bool useColorFilter = false;
    Color targetColor;
    float colorTolerance = 0.1f; // of each channel
    /// Grows the area of that colour by so many pixels, or shrinks it.
    int colorSpreadPixels = 0;

    BOOST_DESCRIBE_CLASS(ImagePlacementConfig, (),
                         (creator, quality, useColorFilter, targetColor, colorTolerance, colorSpreadPixels),
                         (), ())
};

} // namespace View::Level
