#pragma once

#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

namespace Engine {

/// A JSON value whose objects keep their order.
using Json = nlohmann::ordered_json;

/// Reads a text, tolerantly: it may hold comments, spare or missing commas, and keys without quotes. On a
/// fault the value is discarded (`is_discarded`) and `error` tells what and where. Whoever reads what others
/// wrote may let it ignore what stands behind the first whole value.
Json ParseJson(std::string_view text, std::string& error, bool ignoresRest = false);
/// Numbers come out with a point, in the shortest form that reads back.
std::string WriteJson(const Json& value, int indent = -1);

} // namespace Engine
