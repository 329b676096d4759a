#pragma once

#include "engine/data/SavedValues.h"
#include "foundation/Vocabulary.h"
#include "foundation/types/DateTime.h"

#include <functional>

namespace QorCommon {

/// How the game reads and writes what it saves. What changes in one frame reaches the disk together: at the
/// end of that frame with `isSaveImmediately` or `Save`, else within two seconds. A write takes most of a
/// frame, so save immediately only what a player would miss, and not while the saw moves. For the templates
/// include "foundation/prefs/SavedObjects.h".
///
/// What can't be read as what it should be is kept under its key with "_damaged" behind it; as much of it as
/// can be read counts.
class CustomPlayerPrefs final {
public:
    /// While it is false, nothing is written; deleting still works.
    inline static bool IsSavingEnabled = true;

    /// Where the values are kept. Without a store, or with null, they last as long as the program.
    static void SetStore(SavedValues* store);
    static SavedValues& GetStore();

    static bool GetBool(const std::string& key, bool defaultValue = false);
    static int GetInt(const std::string& key, int defaultValue = 0);
    static float GetFloat(const std::string& key, float defaultValue = 0);
    static double GetDouble(const std::string& key, double defaultValue = 0);
    static DateTime GetDateTime(const std::string& key, DateTime defaultValue = {});
    static std::string GetString(const std::string& key, const std::string& defaultValue = "");
    template <class T> static T GetEnumValue(const std::string& key, T defaultValue = {});
    /// Reads both forms of JSON. `check` gets what was read, also of a damaged text, and says whether it is
    /// sound.
    template <class T>
    static T GetObjectValue(const std::string& key, T defaultValue = {},
                            const std::function<bool(const T&)>& check = {});

    static void SetBool(const std::string& key, bool value, bool isSaveImmediately = false);
    static void SetInt(const std::string& key, int value, bool isSaveImmediately = false);
    static void SetFloat(const std::string& key, float value, bool isSaveImmediately = false);
    static void SetDouble(const std::string& key, double value, bool isSaveImmediately = false);
    static void SetDateTime(const std::string& key, DateTime value, bool isSaveImmediately = false);
    static void SetString(const std::string& key, const std::string& value, bool isSaveImmediately = false);
    template <class T>
    static void SetEnumValue(const std::string& key, T value, bool isSaveImmediately = false);
    template <class T>
    static void SetObjectValue(const std::string& key, const T& value, bool isSaveImmediately = false,
                               bool shouldUseEngineJson = false);

    static bool HasKey(const std::string& key) { return GetStore().HasKey(key); }
    static void DeleteKey(const std::string& key);
    static void DeleteAll();
    static void Save() { GetStore().Save(); }

private:
    static void PutAside(const std::string& key);
};

} // namespace QorCommon
