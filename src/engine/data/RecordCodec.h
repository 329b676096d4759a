#pragma once

#include <nlohmann/json_fwd.hpp>

namespace Engine {

using Json = nlohmann::ordered_json;
class RecordReading;

/// Own ways to read and write a type: specialise with `static Json Write(const T&)` and
/// `static void Read(const Json&, T&, RecordReading&)`. A value that can't be read is left as it was.
template <class T> struct RecordCodec;

} // namespace Engine
