#pragma once

#include "engine/render/Particles.h"
#include "foundation/Vocabulary.h"

namespace View::Units {

/// Particles around a saw that fade in while it spins.
class SawRotateEffect final : public Component {
public:
    Ref<ParticleSystem> particles;
    Color color;

    const Color& InitialColor() const { return color; }
    Color TransparentColor() const { return color.WithAlpha(0); }
    const Color& CurrentColor() const { return material->color; }
    /// Of all its particles, also those that fly already.
    void SetColor(const Color& newColor) { material->color = newColor; }

    void Created() override;

private:
    std::shared_ptr<Material> material; // its own
    BOOST_DESCRIBE_CLASS(SawRotateEffect, (), (particles, color), (), ())
};

} // namespace View::Units
