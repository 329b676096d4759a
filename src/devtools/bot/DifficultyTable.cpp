/*
 * Writes the outcomes of the bot's runs as a Markdown page, with one table row for each level.
 * DescribeDifficulty puts the rows between two fixed texts, and small helpers boil the runs of a
 * level down to means, largest values and counts of wins. Each level needs at least one careful
 * run, since its difficulty and full time are read from the first of them.
 */
#include "devtools/bot/DifficultyTable.h"

#include "engine/core/Numbers.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace Game::Bots {

namespace {

// Ends with the line break after the table's head, so that the rows can follow directly. Its
// columns and the cells built in DescribeDifficulty have to change together.
constexpr char Page[] = R"(# How hard the levels are

Played by the bot, and written by `build/level-bot --seeds 6 --report docs/difficulty.md`: do that again after
a change of a level, of its time, or of how the saw moves and grows.

*Clumsy* players are two, then three times as slow and imprecise as a careful one. Time left, size of the saw and waits
are a careful player's: the mean, the largest size, and the longest of all runs. Stars are the mean of a careful and of a
clumsy player's wins. Nobody has boosters or presents here: `--streak 5` and `--streak -2` tell what these change.

| level | | difficulty | seconds | time left | won | clumsy | very clumsy | stars | clumsy stars | saw | first goal piece | longest wait |
| --- | --- | --- | --- | --- | --- | --- | --- | --- | --- | --- | --- | --- |
)";

constexpr char Aims[] = R"(
What to aim for: the first goal piece within 5 s, never 12 s without one, three stars in most of the careful wins and in
few of the clumsy ones, and

| difficulty | time left | clumsy | very clumsy |
| --- | --- | --- | --- |
| easy | 35 to 50 % | 6 of 6 | 4 to 6 |
| medium | 25 to 40 % | 4 to 6 | 1 to 4 |
| hard | 20 to 30 % | 2 to 4 | 0 to 3 |
| very hard | 15 to 25 % | 1 to 3 | 0 to 2 |

The first level may be easier. A bonus level has no goals, and ends with its time.
)";

const char* NameOf(DifficultyType difficulty) {
    switch (difficulty) {
    case DifficultyType::Tutorial: return "first steps";
    case DifficultyType::Easy: return "easy";
    case DifficultyType::Medium: return "medium";
    case DifficultyType::Hard: return "hard";
    case DifficultyType::SuperHard: return "very hard";
    case DifficultyType::Bonus: return "bonus";
    default: return "";
    }
}

std::string Rounded(float number) { return NumberText(std::round(number)); }

// Lost runs count in the total: four wins in six runs give "4 of 6".
std::string WonOf(const std::vector<Outcome>& runs) {
    return std::to_string(std::ranges::count_if(runs, &Outcome::isWon)) + " of " +
           std::to_string(runs.size());
}

// Lost runs add nothing and are not divided by either: wins with 2 and 3 stars and one loss give
// 2.5. As invoke is used, value may be a field or a method without arguments.
float MeanOfWins(const std::vector<Outcome>& runs, auto value) {
    float sum = 0;
    for (const Outcome& run : runs) sum += run.isWon ? float(std::invoke(value, run)) : 0;
    // At least 1, so that runs without a win give 0 instead of a division by zero.
    return sum / float(std::max<long>(1, std::ranges::count_if(runs, &Outcome::isWon)));
}

std::string MeanStars(const std::vector<Outcome>& runs) {
    // Keeps one decimal: 7 stars in three wins are 2.33, then 23 after the rounding, then 2.3.
    return NumberText(std::round(10 * MeanOfWins(runs, &Outcome::stars)) / 10);
}

std::string Largest(const std::vector<Outcome>& runs, auto field) {
    // Here lost runs count as well. There must be at least one run, as max has no answer for an
    // empty range.
    return Rounded(float(std::invoke(field, std::ranges::max(runs, {}, field))));
}

} // namespace

// Time below zero counts as none left, and a full time under one second as one second, which rules
// out a division by zero. 30 of 120 seconds give 0.25.
float Outcome::LeftShare() const { return std::max(0.0f, leftTime) / std::max(fullTime, 1.0f); }

std::string DescribeDifficulty(const std::vector<LevelDifficulty>& levels) {
    std::string text = Page;
    for (const LevelDifficulty& level : levels) {
        const Outcome& first = level.careful.front();
        std::vector<std::string> cells{std::to_string(level.level), level.key, NameOf(first.difficulty),
                                       Rounded(first.fullTime)};
        // A bonus level fills only the first four of the 13 columns, and resize adds nine empty
        // cells. The other branch inserts nine values, so both rows have the same length.
        if (first.difficulty == DifficultyType::Bonus)
            cells.resize(13);
        else
            cells.insert(cells.end(), {Rounded(100 * MeanOfWins(level.careful, &Outcome::LeftShare)) + " %",
                                       WonOf(level.careful), WonOf(level.clumsy), WonOf(level.veryClumsy),
                                       MeanStars(level.careful), MeanStars(level.clumsy),
                                       Largest(level.careful, &Outcome::sawLevel),
                                       Largest(level.careful, &Outcome::firstPiece) + " s",
                                       Largest(level.careful, &Outcome::longestWait) + " s"});
        text += '|';
        for (const std::string& cell : cells) text += ' ' + cell + " |";
        text += '\n';
    }
    // Aims starts with a line break, and the blank line it makes ends the table.
    return text + Aims;
}

} // namespace Game::Bots
