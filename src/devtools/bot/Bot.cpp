/*
 * Plays a level by turning what it sees into touches of one finger. Play runs after each frame: at
 * intervals Think updates the map, picks an aim and queues a direction, and Steer carries it out
 * once its reaction time is over. While no level runs, or a tap is asked for, GoOn taps its way
 * onward instead. Both end in MoveFinger, which feeds the game's input and writes the same touch
 * to the file. The finder methods rely on the saw, heading and map that Think has just refreshed.
 */
#include "devtools/bot/Bot.h"

#include "app/level/CutUnitsGoal.h"
#include "devtools/bot/WayOn.h"
#include "engine/core/Numbers.h"
#include "engine/render/Graphics.h"
#include "meta/perks/GardenerItemUnitComponent.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/InsidePoints.h"
#include "units/components/UnitLevelComponent.h"
#include "units/systems/MoveSystem.h"
#include "units/systems/SystemsContainer.h"

namespace Game::Bots {

namespace {

constexpr float ReactionTime = 0.22f;     // seconds from seeing to steering
constexpr float ThinkingTime = 0.25f;     // between two decisions
constexpr float SteeringError = 9;        // degrees, to either side
constexpr Vec2 RestingPlace{0.5f, 0.74f}; // of the finger
constexpr float FingerReach = 0.142f;     // of the width: to the joystick's ring, which would follow beyond
constexpr double HalfFrame = 1.0 / 120;

/// A fruit takes what its tree takes.
int FindLevelToCut(const ICuttableUnitComponent& cuttable) {
    const auto* sitting = cuttable.GetUnit().GetUnitComponent<ConnectedToInsidePointsUnitComponent>();
    const auto* host = sitting ? sitting->connectedComponent : nullptr;
    const auto* tree = host ? host->GetUnit().GetUnitComponent<ICuttableUnitComponent>() : nullptr;
    // The harder of the two counts: a fruit of level 1 on a tree of level 3 needs a saw of level
    // 3.
    return std::max(cuttable.MinLevelToCut(), tree ? tree->MinLevelToCut() : 0);
}

} // namespace

Bot::Bot(World& world, ILevelManager& levelManager, std::uint64_t seed, const std::string& touchFile,
         float clumsiness)
    : world(world), levelManager(levelManager), random(seed), clumsiness(clumsiness) {
    if (!touchFile.empty()) touches.open(touchFile);
}

void Bot::Play() {
    const Level* current = levelManager.CurrentLevel();
    const double now = world.clock.UnscaledTime();
    // The map and the queued directions belong to the level that is gone, so they must not outlast
    // it.
    if (current != level) {
        level = current;
        map.reset();
        decisions.clear();
        nextThought = now + 1; // a look around
    }
    if (!level || level->IsStopped() || IsAskedToTap(world)) return GoOn();
    if (now >= nextThought) {
        Think();
        // With a clumsiness of 1 the next thought follows after 0.2 to 0.35 seconds.
        nextThought = now + clumsiness * ThinkingTime * random.Float(0.8f, 1.4f);
    }
    while (!decisions.empty() && decisions.front().due <= now) {
        Steer(decisions.front().direction);
        decisions.pop_front();
    }
}

void Bot::GoOn() {
    // One step for each call: a finger that is down is lifted first, and only a later call presses
    // a button. So a tap takes two calls.
    if (finger) {
        MoveFinger(Touch::Phase::Up, *finger);
        // MoveFinger stores the position even for a lift, so the finger has to be cleared after
        // it.
        finger.reset();
    } else if (const SceneObject* button = FindWayOn(world)) {
        const Vec2 place = GetMiddle(*button) / world.graphics.screenSize;
        MoveFinger(Touch::Phase::Down, {place.x, 1 - place.y});
    }
}

void Bot::Think() {
    const Unit& player = *level->GetPlayerUnit();
    saw = player.transform.Position();
    sawLevel = player.GetUnitComponent<UnitLevelComponent>()->Level();
    if (!map) map.emplace(*level);
    map->Update(saw, player.GetUnitComponent<CuttingUnitComponent>()->CutRadius(), sawLevel);

    // Presents come first, then pieces of the goals, then whatever else can be cut. With no aim at
    // all, the finger stays as it was last steered.
    auto aim = FindPresent();
    if (!aim) aim = FindAim(true);
    if (!aim) aim = FindAim(false);
    if (!aim) return;
    // This affects later thoughts only; the present one still steers to its aim.
    NoticeStandstill(*aim);
    const Vec3 way = (map->FindWay(aim->place) - saw) * Vec3(1, 0, 1);
    if (glm::length(way) < 0.05f) return;
    // Kept without the steering error, because Offer measures turns against the intended
    // direction.
    heading = Normalized(way);
    const float error = clumsiness * random.Float(-SteeringError, SteeringError);
    // Near a small thing the stick is pushed less, or the saw would circle around it.
    const float push = aim->isThing ? std::clamp(glm::distance(saw, aim->place) / 2.5f, 0.55f, 1.0f) : 1;
    // The length of the direction is the push: a thing 2 away gets 0.8, and from 1.375 inward it
    // stays at 0.55.
    const Vec3 direction = AngleAxis(error, Up) * heading * push;
    // The delay is the same for each decision, so the queue is in order of due times and Play need
    // only look at its front.
    decisions.push_back({world.clock.UnscaledTime() + clumsiness * ReactionTime, {direction.x, direction.z}});
}

void Bot::NoticeStandstill(const Aim& aim) {
    const bool stands = !aim.isThing && glm::distance(saw, lastSaw) < 0.1f;
    standstill = stands ? standstill + 1 : 0;
    lastSaw = saw;
    // Six thoughts in a row with less than 0.1 of movement make a standstill. An aim at a single
    // thing starts the count again.
    if (standstill < 6) return;
    standstill = 0;
    avoided = aim.place;
    // Counted from nextThought, which still holds the time at which this thought was due; Offer
    // compares with the same variable.
    avoidedUntil = nextThought + 5;
}

/// Nobody leaves them lying.
std::optional<Bot::Aim> Bot::FindPresent() const {
    std::optional<Aim> best;
    for (const auto& group : level->unitsGroups)
        for (const Unit* unit : group->LeftUnits())
            if (unit->GetUnitComponent<GardenerItemUnitComponent>())
                Consider(*unit->GetUnitComponent<ICuttableUnitComponent>(), best);
    // An endless cost means that no way leads there. Giving nothing lets Think turn to the goals.
    return best && std::isfinite(best->cost) ? best : std::nullopt;
}

std::optional<Bot::Aim> Bot::FindAim(bool isOnlyForGoals) const {
    std::optional<Aim> best;
    const auto* goals = level->GetLevelController<CutUnitsLevelGoalController>();
    // With goals the answer may be nothing, and Think then asks again for any unit. A level
    // without this controller goes straight on to the wide search, which leaves out units that
    // kill on cutting.
    if (isOnlyForGoals && goals) {
        for (const CutUnitsGoal* goal : goals->CutGoals())
            for (const ICuttableUnitComponent* cuttable : goal->Units()) Consider(*cuttable, best);
        return best;
    }
    for (const auto& group : level->unitsGroups)
        for (const Unit* unit : group->LeftUnits())
            if (const auto* cuttable = unit->GetUnitComponent<ICuttableUnitComponent>())
                if (!unit->GetUnitComponentAs<IKillOnCutUnitComponent>()) Consider(*cuttable, best);
    return best;
}

void Bot::Consider(const ICuttableUnitComponent& cuttable, std::optional<Aim>& best) const {
    if (cuttable.MaxCount() > 1) return ConsiderField(cuttable, best); // tall grass only slows a small saw
    if (FindLevelToCut(cuttable) > sawLevel) return;
    if (cuttable.IsSubUnitAlive(0)) Offer(best, cuttable.GetSubUnitPosition(0), 0);
}

/// Thick grass is worth a longer way than a few blades that were left over.
void Bot::ConsiderField(const ICuttableUnitComponent& field, std::optional<Aim>& best) const {
    struct Patch {
        int blades = 0;
        Vec3 sum{0};
    };
    // One patch for each cell of the map, so blades are grouped by the cell they stand in.
    std::vector<Patch> patches(map->CellsCount());
    int most = 1;
    for (int i = 0; i < field.MaxCount(); ++i) {
        if (!field.IsSubUnitAlive(i)) continue;
        const Vec3 place = field.GetSubUnitPosition(i);
        Patch& patch = patches[map->IndexOf(place)];
        patch.sum += place;
        most = std::max(most, ++patch.blades);
    }
    // The fullest cell earns a bonus of 1.5 and one with half as many blades 0.75, so fullness
    // makes up for at most that much distance. The aim is the mean place of the cell's blades.
    for (const Patch& patch : patches)
        if (patch.blades > 0)
            Offer(best, patch.sum / float(patch.blades), 1.5f * float(patch.blades) / float(most));
}

void Bot::Offer(std::optional<Aim>& best, Vec3 place, float bonus) const {
    if (!IsWithinBorder(place)) return;
    if (nextThought < avoidedUntil && glm::distance(place, avoided) < 2) return;
    const Vec3 way = Normalized((place - saw) * Vec3(1, 0, 1));
    const float turn = 1 - glm::dot(way, heading); // 0 straight on, 2 back
    // Turning back costs as much as a distance of 2: a thing 3 away behind the saw costs 5, and
    // loses to one 4 away straight ahead.
    const float cost = map->DistanceTo(place) + turn - bonus;
    // A bonus of exactly 0 marks a single thing; patches of a field always have more. On equal
    // costs the earlier offer stays.
    if (!best || cost < best->cost) best = {place, cost, bonus == 0};
}

/// A lesson may keep the saw in a part of the level.
bool Bot::IsWithinBorder(Vec3 place) const {
    const auto& border = level->systemsContainer.GetSystem<MoveSystem>()->BorderBounds();
    // The border's own height is put in, so only the place on the ground decides.
    return !border || border->Contains({place.x, border->center.y, place.z});
}

void Bot::Steer(Vec2 direction) {
    if (!finger) MoveFinger(Touch::Phase::Down, RestingPlace);
    const Vec2 screen = world.graphics.screenSize;
    // FingerReach is a share of the width, so the vertical part is converted to a share of the
    // height: on 1080 by 1920 a full push is about 153 pixels either way, 0.142 across or 0.08
    // down. The sign turns because finger positions count from the top.
    MoveFinger(Touch::Phase::Move,
               RestingPlace + Vec2(direction.x, -direction.y * screen.x / screen.y) * FingerReach);
}

/// Arrives with the next frame, just as when it is played back.
void Bot::MoveFinger(Touch::Phase phase, Vec2 position) {
    constexpr float Steps = 1000; // what the file can hold
    // Rounded before the game gets it, so that the running game and the file have the same
    // position.
    const Vec2 rounded(std::round(position.x * Steps) / Steps, std::round(position.y * Steps) / Steps);
    finger = rounded;
    world.input.Add({0, phase, Vec2(rounded.x, 1 - rounded.y) * world.graphics.screenSize});
    if (!touches.is_open()) return;
    const char* names[] = {"down", "move", "up"};
    // Half a frame at 60 per second is taken off, which puts the time between two frames, where
    // rounding to thousandths cannot carry it across one.
    touches << NumberText(std::round((world.clock.UnscaledTime() - HalfFrame) * Steps) / Steps) << ' '
            << names[int(phase)] << ' ' << NumberText(rounded.x) << ' ' << NumberText(rounded.y) << '\n';
}

} // namespace Game::Bots
