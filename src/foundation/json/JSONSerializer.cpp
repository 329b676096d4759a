/*
 * Writes the parts that need no template: strings, numbers, ready JSON values and the report of
 * numbers that JSON can't hold. JSON values are walked by hand, so that their strings and
 * fractions come out the same way as those of records.
 */
#include "foundation/json/JSONSerializer.h"

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"

namespace QorCommon {

void JSONSerializer::SerializeString(const std::string& text) {
    // Bytes that aren't valid UTF-8 are replaced; the default handler would throw.
    builder += Json(text).dump(-1, ' ', /*ensure_ascii*/ true, Json::error_handler_t::replace);
}

void JSONSerializer::SerializeNumber(double number) {
    if (!std::isfinite(number)) {
        // An element can't be left out without shifting those after it, so it becomes 0.
        // `IsMissing` drops a plain record field before it gets here.
        ReportNotFinite("a list");
        number = 0;
    }
    builder += NumberText(number);
}

void JSONSerializer::SerializeJson(const Json& value) {
    if (value.is_string())
        SerializeString(value.get_ref<const std::string&>());
    else if (value.is_number_float())
        SerializeNumber(value.get<double>());
    else if (value.is_array())
        Enclose('[', ']', value, [&](const Json& item) { SerializeJson(item); });
    else if (value.is_object()) {
        // Taken as the underlying map, since looping over the JSON value itself would give values
        // without their keys.
        Enclose('{', '}', value.get_ref<const Json::object_t&>(), [&](const auto& item) {
            SerializeString(item.first);
            builder += ':';
            SerializeJson(item.second);
        });
    } else
        builder += value.dump();
}

void JSONSerializer::ReportNotFinite(const char* where) {
    Log::Error("A number that is not finite was kept out of what is saved, in " + std::string(where));
}

} // namespace QorCommon
