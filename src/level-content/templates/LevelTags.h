#pragma once

#include "engine/data/Records.h"
#include "foundation/extensions/StringExtensions.h"

#include <boost/describe/class.hpp>

namespace View::Level {

/// What a level is about, for whoever looks for one of a kind: "tags": ["snow", "bombs"] in its file.
struct LevelTagsList {
    std::vector<std::string> levelTags;

    /// "snow, bombs"
    std::string ToSingleString() const { return Join(levelTags, ", "); }
};

/// All tags that there are: `content/config/level_tags.json`.
struct LevelTagsStorage {
    std::vector<std::string> levelTags;

    BOOST_DESCRIBE_CLASS(LevelTagsStorage, (), (levelTags), (), ())
};

} // namespace View::Level

template <> struct Engine::RecordCodec<View::Level::LevelTagsList> {
    static const std::vector<std::string>& Write(const View::Level::LevelTagsList& tags) {
        return tags.levelTags;
    }
    static void Read(const Json& json, View::Level::LevelTagsList& tags, RecordReading& reading) {
        FromJson(json, tags.levelTags, reading);
    }
};
