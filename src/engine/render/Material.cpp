/*
 * Loads materials as records, putting "materials/" in front of the name it is given.
 */
#include "engine/render/Material.h"

#include "engine/scene/RecordFile.h"

namespace Engine {

std::shared_ptr<Material> ContentLoader<Material>::Load(const std::string& name) {
    return LoadRecord<Material>("material", "materials/" + name);
}

} // namespace Engine
