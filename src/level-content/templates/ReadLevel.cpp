/*
 * Turns a level's JSON into a LevelBehaviourConfig and gathers whatever is wrong with it as a list
 * of texts. The content loader asks for a level by name, ReadLevelFile reads and parses its file,
 * and ReadLevel fills, links and checks the config. Null comes back only when the text can't be
 * read or parsed; a level with problems is still returned, with its problems beside it.
 */
#include "engine/core/Random.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "level-content/figures/FigureCreatorJson.h"
#include "level-content/templates/LevelReading.h"

namespace View::Level {

std::shared_ptr<LevelBehaviourConfig> ReadLevel(const Json& json, const std::string& name,
                                                std::vector<std::string>& problems) {
    const OwnDraws ownDraws;
    const auto level = std::make_shared<LevelBehaviourConfig>();
    RecordReading reading;
    reading.reportsUnknownFields = true;
    reading.greatest = 1000; // levels are some forty units wide
    FromJson(json, *level, reading);
    // A missing key passes, a differing one is reported. The test has to come before the next
    // line, which overwrites the key.
    if (!level->key.empty() && level->key != name) reading.Problem("key: the file is named \"" + name + "\"");
    level->key = name;
    LinkParts(*level, reading);
    CheckParts(*level, json, reading);
    problems = std::move(reading.problems);
    return level;
}

std::shared_ptr<LevelBehaviourConfig> ReadLevelFile(const std::filesystem::path& file,
                                                    std::vector<std::string>& problems) {
    const auto text = ReadFile(file);
    std::string error = "the file can't be read";
    const Json json = text ? ParseJson(*text, error) : Json(Json::value_t::discarded);
    if (!json.is_discarded()) return ReadLevel(json, file.stem(), problems);
    problems = {error};
    return nullptr;
}

} // namespace View::Level

namespace Engine {

using View::Level::LevelBehaviourConfig;

std::shared_ptr<LevelBehaviourConfig> ContentLoader<LevelBehaviourConfig>::Load(const std::string& name) {
    const auto file = Content::File(name + ".json");
    std::vector<std::string> problems;
    auto level = View::Level::ReadLevelFile(file, problems);
    // A file that can't be read or parsed is reported twice: here by its name, and below with the
    // error text.
    if (!level) Content::ReportMissing("level", name);
    for (const std::string& problem : problems) Content::ReportFault(name + ".json: " + problem);
    return level;
}

} // namespace Engine
