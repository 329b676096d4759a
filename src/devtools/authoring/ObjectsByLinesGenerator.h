#pragma once

#include "devtools/authoring/GridItemsGenerator.h"
#include "engine/data/RecordCodec.h"

#include <filesystem>

namespace QorCommon {

/// A layout of `art/lines/`: fences, hedges and the like along lines.
class ObjectsByLinesGenerator final {
public:
    /// The objects that it may name stand beside it, in `objects.json`. What is wrong goes into `problems`.
    static ObjectsByLinesGenerator Read(const std::filesystem::path& file,
                                        std::vector<std::string>& problems);

    /// An object tree for `content/obstacles/`: an object for each line, with its colliders and its models.
    std::string CreateTemplate(const std::string& name) const;
    int CountColliders() const;
    /// The places of each model, as "spawnPoints" of a level's preset.
    std::string CreateSpawnPoints() const;

private:
    std::vector<LineSettings> lines;
    bool shouldCreateColliders = true;
    int linesParentLayer = 0;
    std::vector<LineResult> results;

    BOOST_DESCRIBE_CLASS(ObjectsByLinesGenerator, (), (), (),
                         (lines, shouldCreateColliders, linesParentLayer))
};

} // namespace QorCommon
