#pragma once

#include "engine/scene/ComponentType.h"
#include "foundation/Vocabulary.h"

namespace View {

/// Turns its object on and on.
class VfxRotation final : public Component {
public:
    enum class SpaceEnum { Local = 0, World = 1 };
    BOOST_DESCRIBE_NESTED_ENUM(SpaceEnum, Local, World)

    Vec3 rotateVector{0}; // degrees a second
    SpaceEnum rotateSpace = SpaceEnum::Local;

    void Update(float deltaTime) override;

private:
    BOOST_DESCRIBE_CLASS(VfxRotation, (), (rotateVector, rotateSpace), (), ())
};

} // namespace View
