#include "app/config/AllLevelsConfig.h"
#include "app/config/LevelsSequenceConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/flow/RandomLevelDataCreator.h"
#include "app/flow/SequenceSavings.h"
#include "engine/core/Numbers.h"
#include "engine/core/Random.h"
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
  --profile DIR  where progress is kept; without it, nothing is
  --import FILE  instead, prints the record with its levels replaced by those of a spreadsheet
)";

struct Options {
    int seed = 1, from = 0, to = 80;
    std::string profile, sheet;

    bool Read(int argc, char** argv) {
        for (int i = 1; i < argc; i += 2) {
            const std::string name = argv[i];
            if (i + 1 == argc) return false;
            if (name == "--profile" || name == "--import") {
                (name == "--import" ? sheet : profile) = argv[i + 1];
                continue;
            }
            int* const number = name == "--seed"   ? &seed
                                : name == "--from" ? &from
                                : name == "--to"   ? &to
                                                   : nullptr;
            const auto value = ReadNumber(argv[i + 1]);
            if (!number || !value || *value < 0 || *value > 1e6) return false;
            *number = int(*value);
        }
        return true;
    }
};

std::string Describe(const RandomLevelData& variant) {
    std::string text = boost::describe::enum_to_string(variant.randomLevelType, "?");
    if (variant.randomLevelType == RandomLevelType::RotateByY) text += " " + NumberText(variant.yRotateAngle);
    return variant.isRandomLevel ? text : "";
}

void PrintLevel(Generator& generator, int number) {
    bool isRandom = false;
    const GeneratorLevelData level = generator.GetLevelDataByNumber(number, isRandom);
    RandomLevelData variant;
    if (isRandom)
        variant = RandomLevelDataCreator(generator.PregeneratedLevelsCount(),
                                         generator.AllAvailableRandomsLevelsCount())
                      .GetRandomLevelData(level, number);
    std::printf("%4d  %-16s %-10s %s\n", number, level.levelKey.key.c_str(),
                boost::describe::enum_to_string(level.difficulty, "?"), Describe(variant).c_str());
}

bool PrintImported(const std::string& record, const std::string& sheet) {
    const auto text = ReadFile(sheet);
    auto levels = text ? LevelFromSheetToSequenceParser::ProcessParse(*text) : std::nullopt;
    if (!levels) return false;
    LevelsSequenceConfig config;
    config.CreateObject(record);
    config.levels = std::move(*levels);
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
    if (!options.sheet.empty()) return PrintImported(record, options.sheet) ? 0 : 1;

    std::optional<SavedValues> store;
    if (!options.profile.empty()) CustomPlayerPrefs::SetStore(&store.emplace(options.profile));

    std::vector<RewardCoinsByDifficulty> coins;
    SequenceSavings savings("sequence_saving_general", LevelSequenceType::General);
    Generator generator(savings, VortaConfigs::AllLevelsConfig().CreateGeneratorConfig(record, coins));
    for (int number = options.from ? options.from : savings.GetCurrentLevelNumber(); number <= options.to;
         ++number) {
        // Each level has draws of its own, so that it doesn't matter where a run was interrupted.
        Random::Shared().Seed(std::uint64_t(options.seed) << 32 | std::uint64_t(number));
        PrintLevel(generator, number);
        generator.ResetRandomSavings(number);
        savings.SetCurrentLevelNumber(number + 1);
    }
}
