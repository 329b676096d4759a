#pragma once

#include "publisher-sdk/sdk/NuviKitLanguage.h"

#include <functional>
#include <map>
#include <optional>
#include <utility>
#include <vector>

class NuviKit;

namespace NuviKitInternal {

/// Answers text keys from its tables: the preferred language first, English last.
class NKLocalizationService final {
public:
    /// Under this the player's choice is saved.
    static constexpr char OVERRIDE_LANGUAGE[] = "NUVIKIT_VORTA_OVERRIDE_SYSTEM_LANGUAGES";

    explicit NKLocalizationService(NuviKit& kit) : kit(kit) {}

    /// The texts that ship with the game, in the languages that the native side prefers.
    void InitializeLocalGameMessages();
    /// The text with its values in place of {1} to {5}, and whether it is English. An unknown key is its own
    /// text.
    std::pair<std::string, bool> GetLocalizedMessage(const std::string& key,
                                                     const std::vector<std::string>& values) const;
    bool HasLocalizedMessage(const std::string& key) const;
    void ChangeLanguage(const std::string& languageCode, const std::function<void(bool)>& onLanguageChanged);
    /// Newer tables: a JSON list of files named nuvikit_localization_CODE.
    void SetupRemoteMessages(const std::string& data);

private:
    struct Table {
        std::string language, hash;
        std::map<std::string, std::string> strings;
        std::string Key() const { return language + '-' + hash; }
    };
    using Paths = std::map<std::string /*language*/, std::string>;

    void AddLang(const std::string& code);
    std::vector<std::string> GetPrioritizedLanguages() const;
    std::string JoinTableKeys() const;
    static Paths ReadPaths(const std::string& data);
    static std::optional<Table> ReadTable(const std::string& path);
    /// The delivered table of a language, or the current one where that is as good.
    std::optional<Table> ChooseTable(const std::string& code, const Paths& delivered);
    void Merge(const Paths& delivered);

    NuviKit& kit;
    std::vector<Table> LocalizedMessages;
    std::string eventExtra; // what has happened to the tables
};

} // namespace NuviKitInternal
