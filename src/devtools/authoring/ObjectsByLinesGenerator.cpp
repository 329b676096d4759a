/*
 * Reads a layout of lines and the objects.json beside it, has GridItemsGenerator place everything,
 * and writes the outcome as a template or as spawn points. Read comes first: it fills `results`,
 * from which the other methods work without changing them. The template keeps each object in the
 * space of its line, while the spawn points are in the space that the lines share.
 */
#include "devtools/authoring/ObjectsByLinesGenerator.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/data/Records.h"
#include "engine/render/Mesh.h"

#include <algorithm>
#include <map>

namespace QorCommon {

namespace {

struct ObjectsByLineConfig {
    std::vector<BoundObject> objects;
    BOOST_DESCRIBE_CLASS(ObjectsByLineConfig, (), (objects), (), ())
};

// Adds to `problems` instead of stopping, each entry with the file's name in front. Fields that
// the record doesn't know are reported too, so a misspelt one is noticed.
template <class T>
void ReadRecord(const std::filesystem::path& file, T& record, std::vector<std::string>& problems) {
    // This text stays when there is no file to parse; otherwise ParseJson is given it to fill in.
    std::string fault = "can't be read";
    const auto text = Engine::ReadFile(file);
    const Json json = text ? Engine::ParseJson(*text, fault) : Json(Json::value_t::discarded);
    Engine::RecordReading reading;
    reading.reportsUnknownFields = true;
    if (json.is_discarded())
        reading.problems.push_back(fault);
    else
        FromJson(json, record, reading);
    for (const std::string& problem : reading.problems)
        problems.push_back(file.filename().string() + ": " + problem);
}

/// To a millimetre: what the sums of floats leave behind would only be in the way.
Json Rounded(Vec3 v) {
    Json numbers = Json::array();
    for (int i = 0; i < 3; ++i) {
        // 0.12345 becomes 0.123. A result without a fraction is written as an int, so 2.0001 gives
        // 2, and a tiny negative number gives 0 instead of -0.0.
        const double number = std::round(double(v[i]) * 1000) / 1000;
        numbers.push_back(number == std::trunc(number) ? Json(int(number)) : Json(number));
    }
    return numbers;
}

Json WritePlace(Vec3 position, Vec3 rotation) {
    Json place = {{"position", Rounded(position)}};
    // Compared after rounding, so a rotation that is only float noise is left out.
    if (const Json angles = Rounded(rotation); angles != Json{0, 0, 0}) place["rotation"] = angles;
    return place;
}

Json WriteObject(const PlacedObject& object) {
    Json json = {{"name", object.visual}};
    json.update(WritePlace(object.position, ToEuler(object.rotation)));
    json["components"] = {{{"type", "MeshRenderer"},
                           {"mesh", "models/" + object.visual},
                           {"materials", {"obstacle", "light"}}}};
    return json;
}

/// A list with each of its entries in a line of its own.
std::string WriteLines(const Json& list) {
    // An opening bracket is all the text has before the first entry, so a size above 1 means that
    // a comma is due. An empty list still gives both brackets.
    std::string text = "[";
    for (const Json& entry : list) text += (text.size() > 1 ? ",\n" : "\n") + Engine::WriteJson(entry);
    return text + "\n]";
}

} // namespace

ObjectsByLinesGenerator ObjectsByLinesGenerator::Read(const std::filesystem::path& file,
                                                      std::vector<std::string>& problems) {
    ObjectsByLinesGenerator layout;
    ObjectsByLineConfig config;
    ReadRecord(file, layout, problems);
    // The objects come from the layout's own folder, so layouts that share a folder share them.
    ReadRecord(file.parent_path() / "objects.json", config, problems);
    for (BoundObject& object : config.objects) {
        // Bounds equal to the default count as not given and are measured from the model, which
        // therefore has to be there even for objects with bounds of their own.
        const Engine::Asset<Engine::Mesh> model("models/" + object.visual);
        if (!model)
            problems.push_back("objects.json: there is no model \"" + object.visual + '"');
        else if (object.bounds == Bounds())
            object.bounds = model->GetBounds();
    }
    // Names are checked here because GetGenerateInfo uses what it finds without asking whether it
    // found anything.
    for (const LineSettings& line : layout.lines)
        for (const ObjectSettings& object : line.objects)
            if (!std::ranges::count(config.objects, object.boundObject, &BoundObject::visual))
                problems.push_back("objects.json has no \"" + object.boundObject + '"');
    // With any problem `results` stays empty; the caller has to look at `problems` before it
    // writes anything.
    if (problems.empty()) layout.results = GridItemsGenerator::GetGenerateInfo(layout.lines, config.objects);
    return layout;
}

std::string ObjectsByLinesGenerator::CreateTemplate(const std::string& name) const {
    Json children = Json::array();
    for (const LineResult& line : results) {
        Json components = Json::array(), objects = Json::array();
        for (const ColliderInfo& collider : line.colliders)
            if (shouldCreateColliders)
                components.push_back({{"type", "BoxCollider"},
                                      {"center", Rounded(collider.center)},
                                      {"size", Rounded(collider.size)}});
        for (const PlacedObject& object : line.objects) objects.push_back(WriteObject(object));
        // Lines are numbered from 0, as the line itself isn't among the children yet.
        Json object = {{"name", "Line " + std::to_string(children.size())}, {"layer", linesParentLayer}};
        object.update(WritePlace(line.position, line.rotation));
        object["components"] = components;
        object["children"] = objects;
        children.push_back(object);
    }
    // The outer object is written by hand so that each line of the layout gets a line of text;
    // dump() puts the name in quotes and escapes it.
    return "{\"name\": " + Json(name).dump() + ", \"children\": " + WriteLines(children) + "}\n";
}

int ObjectsByLinesGenerator::CountColliders() const {
    int count = 0;
    // Follows the same switch as CreateTemplate, so the count is that of the colliders in the
    // template.
    for (const LineResult& line : results) count += shouldCreateColliders ? int(line.colliders.size()) : 0;
    return count;
}

std::string ObjectsByLinesGenerator::CreateSpawnPoints() const {
    // Grouped by model across all lines, and sorted by its name.
    std::map<std::string, Json> places;
    for (const LineResult& line : results)
        for (const PlacedObject& object : line.objects) {
            // The line's turn is applied first, then its position: an object at x = 2 in an
            // unturned line at x = 10 is written at 12. Its own rotation is turned along with it.
            const Quat turn = FromEuler(line.rotation);
            places[object.visual].push_back(
                WritePlace(line.position + turn * object.position, ToEuler(turn * object.rotation)));
        }
    std::string text;
    for (const auto& [visual, points] : places)
        text += visual + ":\n\"spawnPoints\": " + WriteLines(points) + "\n";
    return text;
}

} // namespace QorCommon
