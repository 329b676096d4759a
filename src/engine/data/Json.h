#pragma once

// The library's literals make every file compile a second reader, which takes a tenth of its time: this turns
// them into templates that nobody uses.
// clang-format off
#define _json(text, length) _json(text, length); template <class = void> nlohmann::json UnusedLiteral(text, length)
// clang-format on
#include <nlohmann/json.hpp>
#undef _json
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
