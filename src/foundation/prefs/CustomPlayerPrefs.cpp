/*
 * Reads and writes typed values in the current store, or in one in memory while none is set.
 * Booleans are kept as integers, doubles and dates as text. The setters end in `Write`, which
 * drops them while saving is disabled; deleting doesn't pass through it. Text that can't be read
 * as its type gives the default, and a copy is put aside.
 */
#include "foundation/prefs/CustomPlayerPrefs.h"

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "foundation/extensions/DateTimeExtensions.h"

namespace QorCommon {

namespace {
// Not owned: whoever calls `SetStore` keeps the store alive for as long as it is set here.
SavedValues* current = nullptr;

// `set` gets the store only when saving is enabled, so a dropped write leaves the old value
// readable.
template <class Set> void Write(bool isSaveImmediately, Set&& set) {
    if (!CustomPlayerPrefs::IsSavingEnabled) return;
    set(CustomPlayerPrefs::GetStore());
    if (isSaveImmediately) CustomPlayerPrefs::Save();
}
} // namespace

void CustomPlayerPrefs::SetStore(SavedValues* store) { current = store; }

SavedValues& CustomPlayerPrefs::GetStore() {
    // What is written here isn't carried over when `SetStore` gives a real store later.
    static SavedValues inMemory;
    return current ? *current : inMemory;
}

bool CustomPlayerPrefs::GetBool(const std::string& key, bool defaultValue) {
    // Only a stored 1 is true; a 2 would read as false. The default goes in as 1 or 0.
    return GetInt(key, defaultValue) == 1;
}
int CustomPlayerPrefs::GetInt(const std::string& key, int defaultValue) {
    return GetStore().GetInt(key, defaultValue);
}
float CustomPlayerPrefs::GetFloat(const std::string& key, float defaultValue) {
    return GetStore().GetFloat(key, defaultValue);
}
std::string CustomPlayerPrefs::GetString(const std::string& key, const std::string& defaultValue) {
    return GetStore().GetString(key, defaultValue);
}

double CustomPlayerPrefs::GetDouble(const std::string& key, double defaultValue) {
    const std::string text = GetString(key);
    // An empty text counts as not stored and gives the default without complaint. A text such as
    // "abc" gives no number, so it is put aside before the default is returned.
    const auto number = text.empty() ? defaultValue : ReadNumber(text);
    if (!number) PutAside(key);
    return number.value_or(defaultValue);
}

DateTime CustomPlayerPrefs::GetDateTime(const std::string& key, DateTime defaultValue) {
    const std::string text = GetString(key);
    // `ToDateTime` has to understand what `ToBinaryString` wrote in `SetDateTime`; change the two
    // together.
    const auto time = text.empty() ? defaultValue : ToDateTime(text);
    if (!time) PutAside(key);
    return time.value_or(defaultValue);
}

void CustomPlayerPrefs::SetBool(const std::string& key, bool value, bool isSaveImmediately) {
    SetInt(key, value, isSaveImmediately);
}
void CustomPlayerPrefs::SetInt(const std::string& key, int value, bool isSaveImmediately) {
    Write(isSaveImmediately, [&](SavedValues& store) { store.SetInt(key, value); });
}
void CustomPlayerPrefs::SetFloat(const std::string& key, float value, bool isSaveImmediately) {
    Write(isSaveImmediately, [&](SavedValues& store) { store.SetFloat(key, value); });
}
void CustomPlayerPrefs::SetString(const std::string& key, const std::string& value, bool isSaveImmediately) {
    Write(isSaveImmediately, [&](SavedValues& store) { store.SetString(key, value); });
}
void CustomPlayerPrefs::SetDouble(const std::string& key, double value, bool isSaveImmediately) {
    SetString(key, NumberText(value), isSaveImmediately);
}
void CustomPlayerPrefs::SetDateTime(const std::string& key, DateTime value, bool isSaveImmediately) {
    SetString(key, ToBinaryString(value), isSaveImmediately);
}

void CustomPlayerPrefs::DeleteKey(const std::string& key) {
    // Takes effect even while `IsSavingEnabled` is false, as it goes to the store directly.
    GetStore().Delete(key);
    Save();
}

void CustomPlayerPrefs::DeleteAll() {
    GetStore().DeleteAll();
    Save();
}

void CustomPlayerPrefs::PutAside(const std::string& key) {
    const std::string text = GetString(key), aside = key + "_damaged";
    // Keeps the error from being logged at each read: once "abc" from `score` is kept as
    // `score_damaged`, the same text passes silently. Another damaged text would be logged and
    // replace it.
    if (GetString(aside) == text) return;
    Log::Error("The saved value \"" + key + "\" is damaged; it is kept as \"" + aside + "\"");
    // The damaged value also stays under its own key until a setter overwrites it.
    SetString(aside, text);
}

} // namespace QorCommon
