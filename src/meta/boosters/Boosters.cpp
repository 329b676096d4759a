/*
 * Answers for the boosters whether they are unlocked, what their text says and which object
 * carries out their effect in a level. The unlocking part works on the conditions that the base
 * class holds; each kind then puts its own numbers into a text pattern and makes its own applier
 * for the level it is handed. Nothing here changes a booster or counts how many are left.
 */
#include "meta/boosters/Boosters.h"

#include "engine/core/Numbers.h"
#include "meta/boosters/BoosterAppliers.h"
#include "ui/texts/FormatText.h"

namespace Core::Boosters {

using Engine::NumberText;
using QorCommon::FormatText;

bool Booster::IsUnlocked() const {
    return std::ranges::all_of(basics.unlockConditions,
                               [](const auto& condition) { return condition->IsPassed(); });
}

std::optional<int> Booster::GetLevelToUnlock() const {
    std::optional<int> highest;
    for (const auto& condition : basics.unlockConditions) {
        const auto* level = dynamic_cast<const Game::LevelReachedCondition*>(condition.get());
        // One condition of another sort would make a level number alone misleading, so there is no
        // answer at all, even if levels were found before it.
        if (!level) return std::nullopt;
        // Since every condition has to pass, the highest level decides: 5 and 12 give 12. Without
        // conditions the result stays empty, which is not the same as level 0.
        highest = std::max(highest.value_or(0), level->targetLevelNumber);
    }
    return highest;
}

std::string CompassBooster::GetDescription(std::string_view pattern) const {
    // The time is a float, and std::to_string would write 7.5 as 7.500000, so NumberText is used;
    // whole numbers go through std::to_string.
    return FormatText(pattern, {NumberText(compassTime)});
}
std::unique_ptr<IBoosterApplier> CompassBooster::CreateApplier(Game::Level& level) const {
    return std::make_unique<CompasBoosterApplier>(*this, level);
}

std::string ExtraTimeBooster::GetDescription(std::string_view pattern) const {
    return FormatText(pattern, {std::to_string(addedSeconds)});
}
std::unique_ptr<IBoosterApplier> ExtraTimeBooster::CreateApplier(Game::Level& level) const {
    return std::make_unique<ExtraTimeBoosterApplier>(*this, level);
}

std::string FreezeTimerBooster::GetDescription(std::string_view pattern) const {
    return FormatText(pattern, {NumberText(FreezeTime)});
}
std::unique_ptr<IBoosterApplier> FreezeTimerBooster::CreateApplier(Game::Level& level) const {
    return std::make_unique<FreezeTimerBoosterApplier>(*this, level);
}

std::string InstanceXpBooster::GetDescription(std::string_view pattern) const {
    return FormatText(pattern, {std::to_string(addedXp)});
}
std::unique_ptr<IBoosterApplier> InstanceXpBooster::CreateApplier(Game::Level& level) const {
    return std::make_unique<InstanceXpBoosterApplier>(*this, level);
}

std::string PowerUpBooster::GetDescription(std::string_view pattern) const {
    // Only the duration gets into the text; size and speed don't.
    return FormatText(pattern, {NumberText(resizeDuration)});
}
std::unique_ptr<IBoosterApplier> PowerUpBooster::CreateApplier(Game::Level& level) const {
    return std::make_unique<PowerUpBoosterApplier>(*this, level);
}

std::string XpBoostBooster::GetDescription(std::string_view pattern) const {
    // The order counts: experience first, then seconds, so 2 and 30 go in as "2" and "30".
    return FormatText(pattern, {std::to_string(addedXpByCut), std::to_string(duration)});
}
std::unique_ptr<IBoosterApplier> XpBoostBooster::CreateApplier(Game::Level& level) const {
    return std::make_unique<XpBoostBoosterApplier>(*this, level);
}

} // namespace Core::Boosters
