/*
 * Merges a translators' sheet into the game's texts.csv, or looks up the key of an English text in
 * it. The sheet is read whole, from a file or standard input, and then goes either to Find, which
 * writes no file, or to Import, which compares it with the present texts and reports the keys.
 * Problems go to standard error and lead to exit code 1.
 */
#include "devtools/authoring/QorLocalizationConfig.h"
#include "devtools/authoring/TextsImport.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/scene/Content.h"

#include <cstdio>
#include <iostream>
#include <iterator>

using namespace QorCommon::NuviKitTools;

namespace {

constexpr char Help[] =
    R"(Takes a translators' sheet (a key and tabs before each text, text_en, text_de … above them)
into the game's texts.
  import-texts SHEET.tsv    "-" reads standard input: curl ADDRESS | build/import-texts -
  --find TEXT               instead, prints the key of that English text in the sheet
)";

// Empty means that the file couldn't be read; standard input gives a text in any case, if perhaps
// one of no length.
std::optional<std::string> ReadSheet(const std::string& name) {
    if (name != "-") return Engine::ReadFile(name);
    return std::string(std::istreambuf_iterator<char>(std::cin), {});
}

void TellKeys(const char* what, const std::vector<std::string>& keys) {
    std::printf("%d %s\n", int(keys.size()), what);
    for (const std::string& key : keys) std::printf("  %s\n", key.c_str());
}

// False as soon as there is one problem, so a caller can return a failure and its message in one
// line.
bool TellProblems(const std::vector<std::string>& problems) {
    for (const std::string& problem : problems) std::fprintf(stderr, "%s\n", problem.c_str());
    return problems.empty();
}

bool Find(const std::string& sheet, const std::string& text) {
    QorLocalizationConfig texts;
    if (!TellProblems(texts.ImportLocalization(sheet))) return false;
    std::string key;
    if (!texts.TryGetKeyByEnglishText(text, key)) return TellProblems({"no English text is \"" + text + '"'});
    std::puts(key.c_str());
    return true;
}

bool Import(const std::string& sheet) {
    const auto file = Engine::Content::File("texts/texts.csv");
    // A texts.csv that can't be read counts as an empty one.
    const std::string before = Engine::ReadFile(file).value_or("");
    const TextsImport import = ImportTexts(sheet, before);
    if (!TellProblems(import.problems)) return false;
    // Missing keys and unknown languages are told below but don't by themselves cause the file to
    // be written.
    const bool isChanged = !import.newKeys.empty() || !import.changedKeys.empty();
    // WriteFile gives an error code, so true here means that writing failed. The lists of keys are
    // then not printed.
    if (isChanged && Engine::WriteFile(file, import.texts))
        return TellProblems({file.string() + " can't be written"});
    TellKeys("new", import.newKeys);
    TellKeys("changed", import.changedKeys);
    TellKeys("missing in the sheet", import.missingKeys);
    if (!import.unknownLanguages.empty())
        TellKeys("left out: the game's texts.csv has no column for them yet", import.unknownLanguages);
    return true;
}

} // namespace

int main(int argc, char** argv) {
    Engine::Log::ShowFrom(Engine::LogLevel::Warning);
    const bool isSearch = argc == 4 && argv[2] == std::string_view("--find");
    // A lone "-" passes because its second character is the closing zero, while "-x" brings up the
    // help. With no argument the first half is already true, so argv[1] isn't touched.
    if ((argc != 2 && !isSearch) || (argv[1][0] == '-' && argv[1][1])) {
        std::fputs(Help, stderr);
        return 2;
    }
    const auto sheet = ReadSheet(argv[1]);
    const bool isDone = !sheet     ? TellProblems({std::string(argv[1]) + " can't be read"})
                        : isSearch ? Find(*sheet, argv[3])
                                   : Import(*sheet);
    return isDone ? 0 : 1;
}
