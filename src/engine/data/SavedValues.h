#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

/// The values that a program keeps from one run to the next: whole numbers, floats and texts by key, in
/// memory and in one file. A key that holds another type than is asked for counts as absent.
class SavedValues final {
public:
    /// Keeps nothing beyond its own life.
    SavedValues() = default;
    /// A file that can't be read is kept under another name, and all starts afresh.
    explicit SavedValues(std::filesystem::path folder);
    ~SavedValues() { Flush(); }
    SavedValues(const SavedValues&) = delete;

    int GetInt(std::string_view key, int absent = 0) const { return Get(key, absent); }
    float GetFloat(std::string_view key, float absent = 0) const { return Get(key, absent); }
    std::string GetString(std::string_view key, std::string absent = "") const {
        return Get(key, std::move(absent));
    }
    void SetInt(std::string_view key, int value) { Set(key, value); }
    void SetFloat(std::string_view key, float value) { Set(key, value); }
    void SetString(std::string_view key, std::string value) { Set(key, std::move(value)); }

    bool HasKey(std::string_view key) const { return values.contains(key); }
    void Delete(std::string_view key);
    void DeleteAll();

    /// Writes what has changed. A failure is logged once and tried again later.
    void Flush();
    /// To be called every frame with the real time that has passed: a change is written within two seconds.
    void Tick(double seconds);

private:
    using Value = std::variant<int, float, std::string>;

    template <class T> T Get(std::string_view key, T absent) const {
        const auto found = values.find(key);
        const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? *value : absent;
    }
    void Set(std::string_view key, Value value);
    bool Load(const std::string& text);
    void PutAside();

    std::filesystem::path file;
    std::map<std::string, Value, std::less<>> values;
    bool isChanged = false, hasFailed = false;
    double secondsWaiting = 0;
};

} // namespace Engine
