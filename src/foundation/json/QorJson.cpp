/*
 * Does the parts of reading JSON that don't depend on the record's type: parsing the text and
 * logging what went wrong. `GetFromJson` calls `Parse` first and `Report` last, and both share its
 * `RecordReading`.
 */
#include "foundation/json/QorJson.h"

#include "engine/core/Log.h"

#include <boost/core/demangle.hpp>

namespace QorCommon {

Json QorJson::Parse(std::string_view text, RecordReading& reading) {
    std::string error;
    Json json = ParseJson(text, error, /*ignoresRest*/ true);
    // The discarded value is still returned; the caller tests for it and then fills no record from
    // it.
    if (json.is_discarded()) reading.Problem(error);
    return json;
}

void QorJson::Report(const std::type_info& type, const RecordReading& reading) {
    std::string text = boost::core::demangle(type.name()) + " have error json info ";
    // Must loop by reference: the first problem is known by its address, so that "; " stands only
    // between problems.
    for (const std::string& problem : reading.problems)
        text += (&problem == &reading.problems.front() ? "" : "; ") + problem;
    Log::Error(text);
}

} // namespace QorCommon
