#pragma once

#include "engine/data/RecordCodec.h"
#include "foundation/Vocabulary.h"

#include <string>

namespace View::Level {

/// Another part of the same level, named by its id in the file; null where there is none.
template <class T> class Link final {
public:
    std::string id;

    Link() = default;
    Link(const T* target) : target(target) {}
    void Point(const T* to) { target = to; }

    const T* Get() const { return target; }
    operator const T*() const { return target; }
    const T* operator->() const { return target; }

private:
    const T* target = nullptr;
};

} // namespace View::Level

template <class T> struct Engine::RecordCodec<View::Level::Link<T>> {
    static const std::string& Write(const View::Level::Link<T>& link) { return link.id; }
    static void Read(const Json& json, View::Level::Link<T>& link, RecordReading& reading) {
        FromJson(json, link.id, reading);
    }
};
