#pragma once

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/data/Records.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>

namespace Engine {

/// How one kind of content is loaded: specialise with `static std::shared_ptr<T> Load(const std::string&
/// name)`, which reports and gives null when it fails.
template <class T> struct ContentLoader;

/// The folder of authored content, shared by the whole program.
class Content final {
public:
    /// Whether a name is looked up where it is read, not when it is first used: checks then hear of all that
    /// is missing.
    inline static bool IsLoadedAtOnce = false;

    static void SetFolder(std::filesystem::path folder);
    static std::filesystem::path File(std::string_view name);
    /// Missing names are logged; tests make them errors.
    static void ReportMissing(std::string_view kind, const std::string& name);
    static void ReportFault(const std::string& text);
    /// How often something was missing or broken so far. The program then ends with exit code 1.
    static int GetFaultCount();
    /// Forgets what is loaded, so that it is read anew when it is next asked for.
    static void Clear();

private:
    template <class T> friend class Asset;
    static void OnClear(std::function<void()> forget);
};

/// A piece of content by its name, loaded when it is first used and shared from then on. Using one that is
/// missing ends the program, as with a Ref.
template <class T> class Asset final {
public:
    Asset() = default;
    Asset(std::string name) : name(std::move(name)) {}
    Asset(const char* name) : name(name) {}
    /// Made by the program instead of loaded.
    Asset(std::shared_ptr<T> made, std::string name = "") : name(std::move(name)), loaded(std::move(made)) {}

    const std::string& GetName() const { return name; }
    /// Null without a name, or when nothing could be loaded under it.
    T* Get() const {
        if (!loaded && !name.empty()) loaded = Find(name);
        return loaded.get();
    }
    std::shared_ptr<T> Share() const {
        Get();
        return loaded;
    }
    T* operator->() const {
        T* content = Get();
        if (!content) [[unlikely]]
            Detail::EndForMissing(typeid(T), name);
        return content;
    }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return Get() != nullptr; }
    bool operator==(const Asset& other) const {
        return name.empty() && other.name.empty() ? loaded == other.loaded : name == other.name;
    }

private:
    static std::shared_ptr<T> Find(const std::string& name) {
        static auto& cache = *new std::unordered_map<std::string, std::shared_ptr<T>>;
        static const bool isKnown = (Content::OnClear([] { cache.clear(); }), true);
        (void)isKnown;
        const auto [found, isNew] = cache.try_emplace(name); // it may name itself
        if (!isNew) return found->second;
        auto content = ContentLoader<T>::Load(name);
        return cache[name] = std::move(content); // a failure is remembered too: one log line is enough
    }

    std::string name;
    mutable std::shared_ptr<T> loaded;
};

template <class T> struct RecordCodec<Asset<T>> {
    static const std::string& Write(const Asset<T>& asset) { return asset.GetName(); }
    static void Read(const Json& json, Asset<T>& asset, RecordReading& reading) {
        std::string name;
        FromJson(json, name, reading);
        asset = Asset<T>(name);
        if (!Content::IsLoadedAtOnce || name.empty() || asset) return;
        if (reading.object) reading.Problem("there is no \"" + name + '"'); // others tell it themselves
    }
};

} // namespace Engine
