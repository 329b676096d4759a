#pragma once

#include "app/flow/ILevelManager.h"
#include "devtools/bot/LevelMap.h"
#include "engine/core/Random.h"
#include "engine/run/Input.h"
#include "engine/scene/World.h"
#include "units/components/ICuttableUnitComponent.h"

#include <deque>
#include <fstream>

namespace Game::Bots {

/// Plays levels with one finger, about as well as a careful person: it drives to the nearest thing that its
/// goals ask for, keeps away from bombs, answers late and steers roughly. What it touches can be kept as a
/// file that plays the same game again.
class Bot final {
public:
    /// All must outlive it. The touches are kept in the file, if there is a name. Twice as clumsy is twice as
    /// slow, and twice as far off the mark.
    Bot(World& world, ILevelManager& levelManager, std::uint64_t seed, const std::string& touchFile,
        float clumsiness = 1);

    /// After each frame.
    void Play();

private:
    struct Aim {
        Vec3 place{0};
        float cost = 0;       // as a distance
        bool isThing = false; // no field
    };

    /// Taps on what leads to the next game.
    void GoOn();
    void Think();
    /// Whoever gets nowhere in a field goes on elsewhere, and comes back later.
    void NoticeStandstill(const Aim& aim);
    std::optional<Aim> FindPresent() const;
    /// Nothing when all that is left is too hard to cut.
    std::optional<Aim> FindAim(bool isOnlyForGoals) const;
    void Consider(const ICuttableUnitComponent& cuttable, std::optional<Aim>& best) const;
    void ConsiderField(const ICuttableUnitComponent& field, std::optional<Aim>& best) const;
    void Offer(std::optional<Aim>& best, Vec3 place, float bonus) const;
    bool IsWithinBorder(Vec3 place) const;
    void Steer(Vec2 direction);
    void MoveFinger(Touch::Phase phase, Vec2 position);

    World& world;
    ILevelManager& levelManager;
    Random random;
    const float clumsiness;
    std::ofstream touches;

    const Level* level = nullptr;
    std::optional<LevelMap> map;
    int sawLevel = 1;
    Vec3 saw{0}, heading{0, 0, 1};
    double nextThought = 0;
    Vec3 lastSaw{0}, avoided{0};
    int standstill = 0; // thoughts without a way made
    double avoidedUntil = 0;
    struct Decision {
        double due;
        Vec2 direction;
    };
    std::deque<Decision> decisions;
    std::optional<Vec2> finger; // as shares of the screen, from its top left
};

} // namespace Game::Bots
