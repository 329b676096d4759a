#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

/// The values that a program keeps from one run to the next: whole numbers, floats and texts by key, in
/// memory and in one file. They are written between two frames only: of what a frame changed, a killed
/// program has kept all or nothing. A key that holds another type than is asked for counts as absent.
class SavedValues final {
public:
    /// Keeps nothing beyond its own life until a folder is opened.
    SavedValues() = default;
    explicit SavedValues(const std::filesystem::path& folder) { Open(folder); }
    ~SavedValues() { Flush(); }
    SavedValues(const SavedValues&) = delete;

    /// A file that can't be read is kept under another name, and what was written before it counts again.
    void Open(const std::filesystem::path& folder);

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

    /// Has what was changed written at the end of this frame; otherwise that may take two seconds.
    void Save() { isDue = true; }
    /// To be called after each frame, with the real time that it took.
    void EndFrame(double seconds);
    /// Writes what has changed, at once. False when that fails, which is logged once and tried again later.
    bool Flush();

private:
    using Value = std::variant<int, float, std::string>;

    template <class T> T Get(std::string_view key, T absent) const {
        const auto found = values.find(key);
        const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? *value : absent;
    }
    void Set(std::string_view key, Value value);
    bool Load(const std::filesystem::path& from);
    void Repair();
    std::error_code Write(const std::filesystem::path& keepOldAs) const;

    std::filesystem::path file, previous; // `previous` is what the write before left
    std::map<std::string, Value, std::less<>> values;
    bool isChanged = false, isDue = false, hasFailed = false;
    double secondsWaiting = 0;
};

} // namespace Engine
