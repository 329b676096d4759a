#include "engine/data/Json.h"

namespace Engine {

Json ParseJson(std::string_view text, std::string& error) {
    try {
        return Json::parse(text, nullptr, true, /*ignore comments*/ true);
    } catch (const Json::exception& fault) {
        error = fault.what();
        return Json(Json::value_t::discarded);
    }
}

std::string WriteJson(const Json& value, int indent) {
    return value.dump(indent, ' ', false, Json::error_handler_t::replace);
}

} // namespace Engine
