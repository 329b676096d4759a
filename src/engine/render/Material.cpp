#include "engine/render/Material.h"

#include "engine/data/Records.h"

#include <fstream>
#include <sstream>

namespace Engine {

std::shared_ptr<Material> ContentLoader<Material>::Load(const std::string& name) {
    std::ifstream file(Content::File("materials/" + name + ".json"));
    if (!file) {
        Content::ReportMissing("material", name);
        return nullptr;
    }
    std::ostringstream text;
    text << file.rdbuf();
    auto material = std::make_shared<Material>();
    RecordReading reading;
    reading.reportsUnknownFields = true;
    std::string error;
    const Json json = ParseJson(text.str(), error);
    if (json.is_discarded())
        reading.Problem(error);
    else
        FromJson(json, *material, reading);
    for (const std::string& problem : reading.problems) Log::Error("material " + name + ": " + problem);
    return material;
}

} // namespace Engine
