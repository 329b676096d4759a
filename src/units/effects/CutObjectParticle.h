#pragma once

#include "engine/render/MeshRenderer.h"
#include "foundation/Vocabulary.h"

#include <functional>

namespace Talvex_Studio::GrassShader::Scripts {
using namespace QorCommon;

/// One small piece that flies off, falls, turns and shrinks to nothing.
class CutObjectParticle final : public Component {
public:
    struct Flight {
        Vec3 velocity{0}, gravity{0};
        Vec3 angularVelocity{0}; // degrees a second, about its own axes
        float lifetime = 1, startSize = 1;
    };

    void Initialize(std::function<void()> onComplete, const Flight& flight);
    bool IsPlaying() const { return isPlaying; }
    /// Null without one, and so is what it draws.
    MeshRenderer* Renderer() const { return GetObject().Get<MeshRenderer>(); }

    void Update(float deltaTime) override;

private:
    std::function<void()> onComplete;
    Flight flight;
    float elapsed = 0;
    bool isPlaying = false;
    BOOST_DESCRIBE_CLASS(CutObjectParticle, (), (), (), ())
};

} // namespace Talvex_Studio::GrassShader::Scripts
