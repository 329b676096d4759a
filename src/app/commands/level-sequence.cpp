/*
 * Prints the coming levels of the general sequence, or the sequence record with levels from
 * spreadsheets put in. Options::Read turns the arguments into settings, and main takes one of two
 * paths. With a sheet it goes to PrintImported, where seed, range and profile play no part;
 * otherwise it walks a SequenceForecast, choosing and winning one level after another. The exit
 * code is 2 for wrong arguments and 1 for a failed import.
 */
#include "app/config/AllLevelsConfig.h"
#include "app/config/LevelsSequenceConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/flow/SequenceForecast.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <boost/describe/enum_to_string.hpp>
#include <cstdio>
#include <cstring>

using namespace Game;

namespace {

constexpr char Help[] = R"(Prints which level comes when, as if each were won.
  --seed N       seed of the random source (1)
  --from N       first level (where the profile stands)
  --to N         last level (80)
  --profile DIR  the player who goes on; nothing of it is changed
Or prints the record with levels from a spreadsheet in the place of its own:
  --import FILE             the authored sequence
  --import-insertions FILE  the levels that come in between later on
)";

struct Options {
    int seed = 1, from = 0, to = 80;
    std::string profile, sheet, insertionsSheet;

    bool Read(int argc, char** argv) {
        // Arguments come in pairs of name and value: --from 20 --to 25 is read at i = 1 and i = 3.
        // A name at the end without a value makes Read fail.
        for (int i = 1; i < argc; i += 2) {
            const std::string name = argv[i];
            if (i + 1 == argc) return false;
            std::string* const file = name == "--profile"             ? &profile
                                      : name == "--import"            ? &sheet
                                      : name == "--import-insertions" ? &insertionsSheet
                                                                      : nullptr;
            if (file) {
                *file = argv[i + 1];
                continue;
            }
            int* const number = name == "--seed"   ? &seed
                                : name == "--from" ? &from
                                : name == "--to"   ? &to
                                                   : nullptr;
            const auto value = ReadNumber(argv[i + 1]);
            // An unknown name has left number null. The bounds keep the value within the range of
            // int for the cast below.
            if (!number || !value || *value < 0 || *value > 1e6) return false;
            *number = int(*value);
        }
        return true;
    }
};

void PrintLevel(int number, const SequenceLevel& level) {
    std::printf("%4d  %-16s %-10s %s\n", number, level.entry.levelKey.key.c_str(),
                boost::describe::enum_to_string(level.entry.difficulty, "?"),
                GetVariantName(level.variant).c_str());
}

/// False, and a log line, where there is a sheet that can't be read.
template <class Apply> bool Import(const std::string& sheet, Apply apply) {
    // A sheet that wasn't asked for counts as success, and its part of the record stays as it is.
    if (sheet.empty()) return true;
    const auto text = ReadFile(sheet);
    if (!text) Log::Error(sheet + " can't be read");
    auto levels = text ? LevelFromSheetToSequenceParser::ProcessParse(*text) : std::nullopt;
    if (levels) apply(std::move(*levels));
    // Moving the levels out leaves the optional engaged, so this still tells whether the sheet was
    // parsed.
    return levels.has_value();
}

bool PrintImported(const std::string& record, const Options& options) {
    LevelsSequenceConfig config;
    // The whole record is loaded first, so that what no sheet replaces is printed along with the
    // rest. If either import fails, nothing is printed.
    config.CreateObject(record);
    if (!Import(options.sheet, [&](auto levels) { config.ApplyFromSheet(std::move(levels)); }) ||
        !Import(options.insertionsSheet,
                [&](auto levels) { config.ApplyInsertRandomLevelsFromSheet(std::move(levels)); }))
        return false;
    std::string fault;
    std::printf("%s\n", WriteJson(ParseJson(config.GetTextValue(), fault), 4).c_str());
    return true;
}

} // namespace

int main(int argc, char** argv) {
    Options options;
    if (!options.Read(argc, argv)) {
        std::fputs(Help, stderr);
        return 2;
    }
    const std::string& record = NuviKitAppConfig::NuviKitDefaultConfig::Config().levels_general_sequence;
    if (!options.sheet.empty() || !options.insertionsSheet.empty())
        return PrintImported(record, options) ? 0 : 1;

    // Has to come before the forecast is made, which goes on from where the profile stands.
    if (!options.profile.empty()) CustomPlayerPrefs::GetStore().Copy(options.profile);

    std::vector<RewardCoinsByDifficulty> coins;
    // Made through the catalogue, as LevelScene does it, so entries whose level doesn't exist are
    // left out here as in the game.
    SequenceForecast forecast(VortaConfigs::AllLevelsConfig().CreateGeneratorConfig(record, coins),
                              std::uint64_t(options.seed));
    for (; forecast.GetLevelNumber() <= options.to; forecast.Win()) {
        // Levels before --from are chosen and won as well, only not printed. So --from 20 shows
        // the same levels from 20 on as a run without it.
        const SequenceLevel level = forecast.ChooseLevel();
        if (forecast.GetLevelNumber() >= options.from) PrintLevel(forecast.GetLevelNumber(), level);
    }
}
