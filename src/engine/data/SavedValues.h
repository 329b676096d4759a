#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

/// The values that a program keeps from one run to the next: whole numbers, floats and texts by key, in
/// memory and in one file. They are written between two frames only: of what a frame changed, a killed
/// program has kept all or nothing.
///
/// The file holds a checksum of its values. Where that is wrong, or the file can't be read, what the write
/// before left counts again, as a whole. A file without a checksum, as people write it, counts as it stands.
class SavedValues final {
public:
    /// Keeps nothing beyond its own life until a folder is opened.
    SavedValues() = default;
    explicit SavedValues(const std::filesystem::path& folder) { Open(folder); }
    ~SavedValues() { Flush(); }
    SavedValues(const SavedValues&) = delete;

    /// A damaged file is kept under another name, and so is what is left where somebody removed the file.
    void Open(const std::filesystem::path& folder);
    /// Starts with the values of a folder, and leaves it as it is. False when its file is missing or damaged.
    bool Copy(const std::filesystem::path& folder);

    int GetInt(std::string_view key, int absent = 0) const { return Get(key, absent); }
    float GetFloat(std::string_view key, float absent = 0) const { return Get(key, absent); }
    std::string GetString(std::string_view key, std::string absent = "") const {
        return Get(key, std::move(absent));
    }
    void SetInt(std::string_view key, int value) { Set(key, value); }
    void SetFloat(std::string_view key, float value) { Set(key, value); }
    void SetString(std::string_view key, std::string value) { Set(key, std::move(value)); }

    /// The file goes on with what it holds under that key, whatever is set meanwhile, until `Release`.
    void Hold(const std::string& key);
    void Release();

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
    using Values = std::map<std::string, Value, std::less<>>;

    /// A value of another type counts as absent.
    template <class T> T Get(std::string_view key, T absent) const {
        const auto found = values.find(key);
        const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? *value : absent;
    }
    static std::optional<Values> Load(const std::filesystem::path& file, bool mustBeSound);
    void Repair();
    std::filesystem::path FindFreeName(const std::string& start) const;
    void Set(std::string_view key, Value value);
    std::error_code Write(const std::filesystem::path& keepOldAs) const;

    std::filesystem::path file, previous; // `previous` is what the write before left
    Values values;
    std::map<std::string, std::optional<Value>> held; // what the file keeps; nothing where it had none
    bool isChanged = false, isDue = false, hasFailed = false;
    double secondsWaiting = 0;
};

} // namespace Engine
