/*
 * Turns authored JSON into an object tree in two passes. Build lays down the tree of a named
 * template first, then the entry's own fields, components and children over it, and puts each
 * component's JSON on a list. Once the whole tree stands, Fill reads the listed fields into the
 * components. Both passes report faults with the object's path into one problem list and go on
 * reading. Load wraps the result as an asset and passes those faults on.
 */
#include "engine/scene/Template.h"

#include "engine/data/Json.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/RecordFile.h"

#include <algorithm>

namespace Engine {

namespace {

/// Reads one authored tree. Components and children are made first, so that references find their targets.
class TreeReading {
public:
    explicit TreeReading(std::vector<std::string>& problems) : problems(problems) {}

    std::unique_ptr<SceneObject> Read(const Json& json) {
        auto root = std::make_unique<SceneObject>();
        Build(json, *root);
        // The list is in the order in which Build met the entries. A component changed by an
        // overlay is on it twice, and the template's fields are read before those laid over them.
        for (const auto& [component, fields] : toFill) Fill(*component, fields);
        return root;
    }

private:
    void Build(const Json& json, SceneObject& object) {
        if (!json.is_object()) return Problem(object, "expected {…}");
        if (const auto base = json.find("template"); base != json.end()) {
            // The count stays raised while everything inside the template is built, the templates
            // of its children included, so LoadJson sees how deeply they are nested.
            ++depth;
            Build(LoadJson(*base, object), object);
            --depth;
            isOverlay = true; // what follows is laid over the tree that this one gave
        }
        RecordReading reading;
        // All values start from what the object already has, so a field that is left out keeps
        // what the template gave. Without a rotation the conversion is skipped and the angles are
        // exactly 0, which SetLocal below gets as NoRotation again.
        Vec3 angles = object.transform.GetLocalRotation() == NoRotation
                          ? Vec3(0)
                          : ToEuler(object.transform.GetLocalRotation());
        Vec3 position = object.transform.GetLocalPosition(), scale = object.transform.GetLocalScale();
        bool active = object.IsActiveSelf();
        for (const auto& [key, value] : json.items()) {
            const RecordReading::Step step(reading, key);
            if (key == "name")
                FromJson(value, object.name, reading);
            else if (key == "active")
                FromJson(value, active, reading);
            else if (key == "layer")
                FromJson(value, object.layer, reading);
            else if (key == "position")
                FromJson(value, position, reading);
            else if (key == "rotation")
                FromJson(value, angles, reading);
            else if (key == "scale" && value.is_number())
                scale = Vec3(value.get<float>());
            else if (key == "scale")
                FromJson(value, scale, reading);
            else if (key != "template" && key != "components" && key != "children")
                reading.Problem("unknown field");
        }
        object.SetActive(active);
        object.transform.SetLocal(position, angles == Vec3(0) ? NoRotation : FromEuler(angles), scale);
        for (const std::string& problem : reading.problems) Problem(object, problem);
        if (const auto list = json.find("components"); list != json.end()) BuildComponents(*list, object);
        if (const auto list = json.find("children"); list != json.end()) BuildChildren(*list, object);
    }

    /// The first that fits of what there is to change, which is then no longer among it. Null without one.
    template <class T> static T* Take(std::vector<T*>& unchanged, auto fits) {
        const auto found = std::ranges::find_if(unchanged, fits);
        if (found == unchanged.end()) return nullptr;
        T* const taken = *found;
        unchanged.erase(found);
        return taken;
    }

    void BuildComponents(const Json& list, SceneObject& object) {
        std::vector<Component*> unchanged;
        // Left empty outside an overlay, so there each entry makes a new component. Over a
        // template with two components of one type, three entries of that type change the first,
        // change the second and add a third.
        if (isOverlay) unchanged = object.GetAll<Component>();
        for (const auto& item : list) {
            const std::string typeName = item.is_object() ? item.value("type", "") : "";
            const ComponentType* type = ComponentType::Find(typeName);
            if (!type) {
                Problem(object, "unknown component \"" + typeName + "\"");
                continue;
            }
            Component* component =
                Take(unchanged, [&](const Component* each) { return ComponentType::Find(*each) == type; });
            if (!component) component = &type->add(object);
            // Without the field the component keeps its state. Anything but a boolean true
            // switches it off, even a 1.
            if (const auto enabled = item.find("enabled"); enabled != item.end())
                component->SetEnabled(enabled->is_boolean() && enabled->get<bool>());
            // The JSON is copied, because that of a template is a temporary, gone before the fill
            // pass starts. The component itself is owned by the tree being read.
            toFill.emplace_back(component, item);
        }
    }

    void BuildChildren(const Json& list, SceneObject& object) {
        std::vector<SceneObject*> unchanged;
        for (int i = 0; isOverlay && i < object.GetChildCount(); ++i)
            unchanged.push_back(&object.GetChild(i));
        for (const auto& item : list) {
            const std::string childName = item.is_object() ? item.value("name", "") : "";
            SceneObject* child = Take(unchanged, [&](const SceneObject* each) {
                return !childName.empty() && each->name == childName;
            });
            // The flag is set anew for each child: a matched one is laid over, a new one starts
            // from nothing even inside an overlay, until a template of its own sets the flag
            // again.
            const bool wasOverlay = std::exchange(isOverlay, child != nullptr);
            if (!child) child = &object.AddChild(childName);
            Build(item, *child);
            isOverlay = wasOverlay;
        }
    }

    Json LoadJson(const Json& name, SceneObject& object);

    void Fill(Component& component, const Json& fields) {
        RecordReading reading;
        reading.reportsUnknownFields = true;
        reading.object = &component.GetObject();
        ComponentType::Find(component)->read(component, fields, reading);
        for (const std::string& problem : reading.problems)
            Problem(component.GetObject(), fields.value("type", "") + "." + problem);
    }

    void Problem(const SceneObject& object, const std::string& text) {
        std::string path = object.name;
        for (auto* above = object.GetParent(); above; above = above->GetParent())
            path = above->name + "/" + path;
        problems.push_back(path + ": " + text);
    }

    std::vector<std::string>& problems;
    std::vector<std::pair<Component*, Json>> toFill;
    bool isOverlay = false;
    int depth = 0;
};

Json TreeReading::LoadJson(const Json& name, SceneObject& object) {
    // The outermost template already has depth 1, so 15 can be nested and the 16th is refused.
    // This ends a template that starts from itself.
    const bool isEndless = depth >= 16;
    Json json;
    if (name.is_string() && !isEndless) json = ReadContentJson("template", name.get<std::string>());
    if (!json.is_null()) return json;
    Problem(object,
            "can't start from template " + name.dump() + (isEndless ? ": they start from each other" : ""));
    // An empty object gives Build nothing to change, so the entry's own fields are still applied
    // afterwards.
    return Json::object();
}

} // namespace

std::unique_ptr<SceneObject> Template::Read(const Json& json, std::vector<std::string>& problems) {
    return TreeReading(problems).Read(json);
}

std::shared_ptr<Template> ContentLoader<Template>::Load(const std::string& name) {
    const Json json = ReadContentJson("template", name);
    if (json.is_null()) return nullptr;
    std::vector<std::string> problems;
    auto loaded = std::make_shared<Template>(Template::Read(json, problems));
    for (const std::string& problem : problems) Content::ReportFault("template " + name + ": " + problem);
    return loaded;
}

} // namespace Engine
