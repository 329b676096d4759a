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
/// What was damaged meanwhile is answered with what the write before left, where that is known: a whole file,
/// and a value of another type than is asked for. Without it, such a value counts as absent.
class SavedValues final {
public:
    /// Keeps nothing beyond its own life until a folder is opened.
    SavedValues() = default;
    explicit SavedValues(const std::filesystem::path& folder) { Open(folder); }
    ~SavedValues() { Flush(); }
    SavedValues(const SavedValues&) = delete;

    /// A file that can't be read is kept under another name.
    void Open(const std::filesystem::path& folder);
    /// Starts with the values of a folder, and leaves it as it is.
    void Copy(const std::filesystem::path& folder);

    int GetInt(std::string_view key, int absent = 0) const { return Get(key, absent); }
    float GetFloat(std::string_view key, float absent = 0) const { return Get(key, absent); }
    std::string GetString(std::string_view key, std::string absent = "") const {
        return Get(key, std::move(absent));
    }
    /// What the write before left under that key; empty when that is unknown.
    std::string GetPreviousString(std::string_view key) const;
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

    template <class T> T Get(std::string_view key, T absent) const {
        const Value* value = Find(key, Value(T()).index());
        return value ? std::get<T>(*value) : absent;
    }
    /// Null when there is none of that type, also not from before.
    const Value* Find(std::string_view key, std::size_t type) const;
    static std::optional<Values> Load(const std::filesystem::path& file, const Values& before = {});
    /// Whether there was something to restore.
    bool RestoreNames();
    void Repair();
    void Set(std::string_view key, Value value);
    std::error_code Write(const std::filesystem::path& keepOldAs) const;

    std::filesystem::path file, previous;             // `previous` is what the write before left
    Values before;                                    // what was in it at the start
    mutable Values values;                            // who asks for a damaged one mends it
    std::map<std::string, std::optional<Value>> held; // what the file keeps; nothing where it had none
    mutable bool isChanged = false;
    bool isDue = false, hasFailed = false;
    double secondsWaiting = 0;
};

} // namespace Engine
