#pragma once

#include "engine/scene/Component.h"
#include "foundation/Vocabulary.h"

namespace View::Level::Presets {

/// Marks an object whose children form one zone.
class ZoneUnionConfigBehaviour final : public Component {
    BOOST_DESCRIBE_CLASS(ZoneUnionConfigBehaviour, (), (), (), ())
};

/// Tells zones apart while the program runs.
class UnionIdGenerator final {
public:
    /// Such as "Meadow_0", the same for all children of a zone; empty where the parent is none.
    static std::string GetZoneUnionId(const SceneObject& object);
};

} // namespace View::Level::Presets
