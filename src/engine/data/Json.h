#pragma once

#include <nlohmann/json.hpp>

#include <string>
#include <string_view>

namespace Engine {

/// A JSON value whose objects keep their order.
using Json = nlohmann::ordered_json;

/// Reads a text; on a fault the value is discarded (`is_discarded`) and `error` tells what and where.
Json ParseJson(std::string_view text, std::string& error);
/// Numbers come out with a point, in the shortest form that reads back.
std::string WriteJson(const Json& value, int indent = -1);

} // namespace Engine
