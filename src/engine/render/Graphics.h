#pragma once

#include "engine/math/Math.h"
#include "engine/render/Texture.h"

#include <vector>

namespace Engine {

class Camera;
class Canvas;
class InstanceBatch;
class MeshRenderer;
class ParticleSystem;
class SpriteRenderer;
class Trail;
class World;

/// The light of a place, its fog and its wind.
struct Atmosphere {
    Vec3 sunDirection{0.45f, -1, 0.35f}; // where the light goes
    Color sunColor{1, 0.96f, 0.84f};
    float sunStrength = 3.3f;
    Color skyColor{0.62f, 0.80f, 1}; // tints what faces up
    Color groundColor{0.78f, 0.80f, 0.68f};
    float ambientStrength = 0.55f;
    Color fogColor{0.62f, 0.9f, 0.98f};
    float fogStart = 45, fogEnd = 160;

    float windSpeed = 1, windStrength = 0.3f;
    Vec2 windDirection{1, 0.4f};
    float windNoiseScale = 0.1f, gustFrequency = 0.2f, gustStrength = 0.5f;
    BOOST_DESCRIBE_CLASS(Atmosphere, (),
                         (sunDirection, sunColor, sunStrength, skyColor, groundColor, ambientStrength,
                          fogColor, fogStart, fogEnd, windSpeed, windStrength, windDirection, windNoiseScale,
                          gustFrequency, gustStrength),
                         (), ())
};

/// How much is drawn. Low leaves out soft shadows, half of the grass leaves and many particles, and draws the
/// world, not the UI, in three quarters of the screen's resolution; the rules are the same.
enum class Quality { High = 0, Low = 1 };

class Renderer;

/// What there is to draw in a world. It needs no graphics card; a Renderer does the drawing.
class Graphics final {
public:
    /// Takes pictures of this world on demand; null where nothing is drawn.
    Renderer* renderer = nullptr;

    Atmosphere atmosphere;
    Quality quality = Quality::High;
    Vec2 screenSize{1080, 1920}; // in pixels
    /// The part that no notch or rounded corner hides, and no banner.
    Rect safeArea{{0, 0}, {1080, 1920}};
    void SetScreen(Vec2 size);
    /// So many pixels at the lower edge belong to somebody else, whatever size the screen gets.
    void CoverBelow(float pixels);

    // Kept up to date by the things themselves, in the order in which they appeared.
    std::vector<Camera*> cameras;
    std::vector<MeshRenderer*> meshes;
    std::vector<SpriteRenderer*> sprites;
    std::vector<InstanceBatch*> batches;
    std::vector<ParticleSystem*> particles;
    std::vector<Trail*> trails;
    std::vector<Canvas*> canvases;

private:
    float coveredBelow = 0;
};

/// Draws worlds.
class Renderer {
public:
    virtual ~Renderer() = default;
    /// The whole picture, world and UI, to the window.
    virtual void Draw(World& world) = 0;
    /// What the last Draw showed.
    virtual Picture Capture() = 0;
    /// Through one camera, once; objects of other layers than the camera's are left out, the rest is
    /// transparent.
    virtual Picture Photograph(World& world, const Camera& camera, int width, int height) = 0;
};

} // namespace Engine
