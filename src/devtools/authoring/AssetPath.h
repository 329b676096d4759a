#pragma once

#include <string>
#include <string_view>

namespace QorCommon::AssetPath {

/// How content names a file: "content/views/tree.json" is "views/tree". A name stays as it is.
inline std::string ToContentName(std::string_view path) {
    constexpr std::string_view folder = "content/";
    if (const auto start = path.rfind(folder); start != path.npos) path.remove_prefix(start + folder.size());
    const auto dot = path.rfind('.');
    return std::string(path.find('/', dot) == path.npos ? path.substr(0, dot) : path);
}

} // namespace QorCommon::AssetPath
