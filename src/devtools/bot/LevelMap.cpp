/*
 * Tells the bot how far places are from the saw and which way leads there, on a square grid over
 * the level. The constructor measures once how far each cell is from the shore. Each Update then
 * clears the rest, marks units that are better avoided, and spreads distances outward from the
 * saw's cell. FindWay follows the links of that spread backwards, so it answers for the saw's
 * place at the last Update.
 */
#include "devtools/bot/LevelMap.h"

#include "app/config/AllLevelsConfig.h"
#include "foundation/extensions/StringExtensions.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "units/components/ICuttableUnitComponent.h"

#include <limits>
#include <queue>

namespace Game::Bots {

namespace {

constexpr int Side = 48; // cells along each side; the middle of the level is the middle of the map
constexpr float Endless = std::numeric_limits<float>::infinity();

/// The islands of the level: a running one only knows its name, such as "pond_1_random_MirrorByX".
LevelEnvironment FindIslands(const Level& level) {
    const VortaConfigs::AllLevelsConfig levels;
    std::string best;
    // One key may begin another, so the longest match wins: "pond_10_random" starts with both
    // "pond_1" and "pond_10", and has to get the second.
    for (const std::string& key : levels.GetLevelKeys())
        if (level.LevelKey().starts_with(ToSnakeCase(key)) && key.size() > best.size()) best = key;
    return best.empty() ? LevelEnvironment() : levels.GetLevelByKey({best})->environment;
}

} // namespace

LevelMap::LevelMap(const Level& level) : level(level), cells(Side * Side) {
    for (const IslandGenerator& island : FindIslands(level).generators) {
        const Land land(island);
        for (int i = 0; i < CellsCount(); ++i) {
            // The islands are described as they are before the level's variant is applied, so each
            // cell is taken back there first.
            const Vec3 place = level.levelConfig.variant.Undo(MiddleOf(i));
            // Where islands overlap, the one reaching farther inland counts, so a shore under
            // another island is no barrier.
            cells[i].toShore = std::max(cells[i].toShore, land.DistanceToShore({place.x, place.z}));
        }
    }
}

int LevelMap::IndexOf(Vec3 place) const {
    const auto toCell = [](float value) {
        // floor and not a plain cast, which would round -0.5 up to 0 and put both sides of the
        // middle into cell 24; this way -0.5 lands in 23. Places off the map fall into its edge
        // cells.
        return std::clamp(int(std::floor(value / CellSize)) + Side / 2, 0, Side - 1);
    };
    return toCell(place.z) * Side + toCell(place.x);
}

Vec3 LevelMap::MiddleOf(int cell) const {
    // The counterpart of IndexOf: cell 0 has its middle 23.5 cells from the centre on both axes.
    return Vec3(cell % Side - Side / 2 + 0.5f, 0, cell / Side - Side / 2 + 0.5f) * CellSize;
}

void LevelMap::Update(Vec3 saw, float sawRadius, int sawLevel) {
    // So near to a shore only the saw's teeth get, not its body: it can cut there, but no way leads on.
    for (Cell& cell : cells)
        cell = {.toShore = cell.toShore,
                .effortBeyond = cell.toShore < 0.7f * sawRadius ? 30.0f : 0.0f,
                .distance = Endless};
    // Has to come between the clearing and Spread, which reads the efforts.
    MarkUnits(sawRadius, sawLevel);
    Spread(IndexOf(saw));
}

void LevelMap::MarkUnits(float sawRadius, int sawLevel) {
    for (const auto& group : level.unitsGroups)
        for (const Unit* unit : group->LeftUnits()) {
            const Vec3 place = unit->transform.Position();
            const auto* cuttable = unit->GetUnitComponent<ICuttableUnitComponent>();
            // These are costs and not walls, so a way may still lead through when any other is
            // dearer. Deadly units are given a wider berth for a bigger saw; things that are too
            // hard get a fixed circle.
            if (unit->GetUnitComponentAs<IKillOnCutUnitComponent>())
                MarkAround(place, sawRadius + 1.3f, 25);
            else if (cuttable && cuttable->MaxCount() == 1 && cuttable->MinLevelToCut() > sawLevel)
                MarkAround(place, 1.1f, 12);
        }
}

void LevelMap::MarkAround(Vec3 place, float radius, float effort) {
    for (int i = 0; i < CellsCount(); ++i) {
        const Vec3 way = MiddleOf(i) - place;
        if (way.x * way.x + way.z * way.z > radius * radius) continue;
        // Overlapping marks do not add up: 12 and 25 leave 25.
        cells[i].effort = std::max(cells[i].effort, effort);
    }
}

void LevelMap::Spread(int from) {
    start = from;
    cells[start].distance = 0;
    using Reached = std::pair<float, int>;
    // Dijkstra's search, with the nearest cell on top of the queue.
    std::priority_queue<Reached, std::vector<Reached>, std::greater<>> next;
    next.push({0, start});
    while (!next.empty()) {
        const auto [distance, cell] = next.top();
        next.pop();
        // An outdated entry: the cell was reached more cheaply after this one was queued.
        if (distance > cells[cell].distance) continue;
        for (int z = -1; z <= 1; ++z)
            for (int x = -1; x <= 1; ++x) {
                const int column = cell % Side + x, row = cell / Side + z;
                if (column < 0 || row < 0 || column >= Side || row >= Side) continue;
                Cell& neighbour = cells[row * Side + column];
                // Leaving a cell close to the shore is what costs, not entering it, so it can be a
                // goal but hardly a passage. The start is exempt, as the saw is there already.
                const float effort = neighbour.effort + (cell == start ? 0 : cells[cell].effortBeyond);
                const float reached = distance + effort * CellSize * std::sqrt(float(x * x + z * z));
                // Cells too near the water are never entered. The second test also drops the step
                // of length 0 from a cell to itself.
                if (neighbour.toShore < GrassGround::RimWidth || reached >= neighbour.distance) continue;
                neighbour.distance = reached;
                neighbour.from = cell;
                next.push({reached, row * Side + column});
            }
    }
}

Vec3 LevelMap::FindWay(Vec3 place) const {
    std::vector<int> way;
    // Collected from the place back to the saw, without the saw's own cell: of 5 cells, way[3] is
    // the second step from the saw. With two cells or fewer the place itself is the answer.
    for (int cell = IndexOf(place); cell != -1 && cell != start; cell = cells[cell].from) way.push_back(cell);
    constexpr std::size_t Ahead = 2;
    return way.size() <= Ahead ? place : MiddleOf(way[way.size() - Ahead]);
}

} // namespace Game::Bots
