#pragma once

#include "engine/scene/Content.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// An authored object tree (a prefab), `content/NAME.json`, loaded into a real but inactive tree that code
/// can read without making a copy. `World::Instantiate` and pools copy it.
///
///     {"name": "Bush", "template": "views/plant",           // optional: starts from another one
///      "position": [0, 0, 0], "rotation": [0, 90, 0], "scale": 1.5, "layer": 9, "active": true,
///      "components": [{"type": "MeshRenderer", "mesh": "models/bush", "materials": ["leaf"]}],
///      "children": [{"name": "Scaler", …}]}
///
/// On top of another template, components of the same type and children of the same name are changed, others
/// added. Of several alike the first entry changes the first one, the next entry the next one.
class Template final {
public:
    explicit Template(std::unique_ptr<SceneObject> root) : root(std::move(root)) {}
    const SceneObject& GetRoot() const { return *root; }
    SceneObject& GetRoot() { return *root; }

    /// Reads a tree; faults go into `problems`, and what can be read is still there.
    static std::unique_ptr<SceneObject> Read(const Json& json, std::vector<std::string>& problems);

private:
    std::unique_ptr<SceneObject> root;
};

template <> struct ContentLoader<Template> {
    static std::shared_ptr<Template> Load(const std::string& name);
};

using TemplateAsset = Asset<Template>;

} // namespace Engine
