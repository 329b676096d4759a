/*
 * Draws a field as one instance batch and keeps the state of its blades beside it.
 * InitializeByPregenerated lays the blades out in the grid's order, so that blades and batch share
 * one numbering, the place, while callers use the index from their own lists. Cut and Bend ask the
 * grid for the places near a point. Cut fells blades at once and raises events; Bend only gathers
 * pushes, which LateUpdate turns into lean.
 */
#include "units/grass/QorGrassGPUInstancing.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/ComponentType.h"

#include <algorithm>
#include <cmath>
#include <string>

COMPONENT(TalvexGrass::QorGrassGPUInstancing)

namespace TalvexGrass {

namespace {

/// How far a full push moves the tip of a blade as wide as it is high. At the edge of a saw, where blades
/// still stand, they feel less than half of it.
constexpr float FullLean = 2.4f;
constexpr float UnseenLean = 0.01f;
/// Of a light and a dark band together, which run along the way of the saw.
constexpr float BandWidth = 1.6f;

Mat4 GetPose(const Instance& blade) {
    return glm::transpose(Mat4(blade.row0, blade.row1, blade.row2, Vec4(0, 0, 0, 1)));
}

/// A direction on the ground as the blade sees it.
Vec2 AlongOwnAxes(const Instance& blade, Vec2 way) {
    // The columns of the pose are the blade's axes in the world; normalizing takes its scale out.
    const Vec3 x(blade.row0.x, blade.row1.x, blade.row2.x), z(blade.row0.z, blade.row1.z, blade.row2.z);
    const Vec3 world(way.x, 0, way.y);
    return {glm::dot(Normalized(x), world), glm::dot(Normalized(z), world)};
}

} // namespace

void QorGrassGPUInstancing::InitializeByPregenerated(const std::vector<Vec3>& positions,
                                                     const std::vector<Vec3>& scales,
                                                     const std::vector<Quat>& rotations,
                                                     const Engine::Bounds& fieldBounds, bool drawsIfCut) {
    if (batch) return;
    if (!grassMesh || grassMaterials.empty()) {
        Log::Warning("The grass of \"" + GetObject().name + "\" has no mesh or no material and stays unseen");
        SetEnabled(false);
    }
    if (gridCellSize <= 0) {
        Log::Error("Invalid grid cell size. Resetting to default value.");
        gridCellSize = 2;
    }
    shouldDrawIfCut = drawsIfCut;
    bounds = fieldBounds;
    grid = BladeGrid(positions, gridCellSize);
    standingCount = int(positions.size());

    std::vector<float> seeds(positions.size());
    for (float& seed : seeds) seed = Random::Shared().Float();

    batch = std::make_unique<InstanceBatch>(GetWorld().graphics, grassMesh, grassMaterials);
    batch->Resize(positions.size());
    places.resize(positions.size());
    // With the order 2, 0, 1, blade 2 gets place 0, so places[2] is 0, places[0] is 1 and
    // places[1] is 2. Blades and batch must be filled in step, as the other methods use one place
    // for both.
    for (const std::uint32_t index : grid.GetOrder()) {
        const auto place = std::uint32_t(blades.size());
        places[index] = place;
        blades.push_back({{positions[index].x, positions[index].z}, index});
        Instance& drawn = batch->Change(place);
        drawn.SetPose(Compose(positions[index], rotations[index], scales[index]));
        drawn.bend.w = seeds[index];
        drawn.wind = windMultiplier;
    }
    batch->RecalculateBounds();
    batch->castsShadow = castsShadow;
    batch->receivesShadow = useDynamicShadows;
    batch->layer = GetObject().layer;
    Show();
}

void QorGrassGPUInstancing::Dispose() {
    batch.reset();
    grid = {};
    blades.clear();
    places.clear();
    movements.clear();
    benders.clear();
    cutters.clear();
    standingCount = 0;
}

// Called by whatever changes one of its conditions. Without a batch it does nothing, so
// InitializeByPregenerated calls it last.
void QorGrassGPUInstancing::Show() {
    if (batch) batch->isVisible = isUpdateAvailable && IsRunning();
}

void QorGrassGPUInstancing::SetUpdateAvailable(bool isAvailable) {
    isUpdateAvailable = isAvailable;
    Show();
}

bool QorGrassGPUInstancing::Cut(const IGrassCutter& cutter) {
    const Vec3 center = cutter.Position();
    const float radius = cutter.CutRadius();
    const int before = standingCount;
    FollowMower({center.x, center.z});
    grid.ForEachNear(center, radius, [&](std::uint32_t place) {
        const Vec2 off = blades[place].root - Vec2(center.x, center.z);
        // The exact circle is tested here, on squares to save a root. Fallen blades are passed
        // over, or the count would drop twice for them.
        if (!blades[place].stands || glm::dot(off, off) >= radius * radius) return;
        // The signed distance from the line through the saw along its way. On the line the cosine
        // is 1; at 0.8 beside it, half of BandWidth, it is -1.
        const float aside = off.x * mowingWay.y - off.y * mowingWay.x;
        Fell(place, center, std::cos(aside * 2 * Pi / BandWidth));
    });
    if (standingCount == before) return false;
    OnGrassesCountChanged.Raise(*this, before, standingCount);
    return true;
}

void QorGrassGPUInstancing::FollowMower(Vec2 place) {
    constexpr float Step = 0.2f; // a shorter one hardly has a direction
    const float distance = glm::distance(place, mowedAt);
    // mowedAt stays put on short moves, so that slow ones add up: at 0.05 a frame, the way is
    // renewed about every fourth frame. This also keeps the division below from zero.
    if (distance < Step) return;
    mowingWay = (place - mowedAt) / distance;
    mowedAt = place;
}

void QorGrassGPUInstancing::CutAll() {
    const int before = standingCount;
    for (std::uint32_t place = 0; place < blades.size(); ++place)
        if (blades[place].stands) Fell(place, Vec3(0), 0);
    OnGrassesCountChanged.Raise(*this, before, standingCount);
}

void QorGrassGPUInstancing::Fell(std::uint32_t place, Vec3 interactPosition, float brightness) {
    // Taken before LayDown, which may strip the blade of its size.
    const Mat4 pose = GetPose(batch->Get(place));
    LayDown(place, brightness);
    OnCut.Raise(pose, int(blades[place].index), interactPosition, batch->Get(place).bend.w);
}

void QorGrassGPUInstancing::LayDown(std::uint32_t place, float brightness) {
    blades[place].stands = false;
    --standingCount;
    Vec4& bend = batch->ChangeBend(place);
    // While a blade stands, x and z carry its lean; once it is down, x carries the brightness and
    // y the cut height. The seed in w stays, as Fell still reports it.
    bend = {brightness, cutHeightTarget, 0, bend.w};
    if (shouldDrawIfCut) return;
    Instance& drawn = batch->Change(place);
    for (Vec4* row : {&drawn.row0, &drawn.row1, &drawn.row2}) *row = {0, 0, 0, row->w}; // no size, no picture
}

void QorGrassGPUInstancing::RestoreAlive(const std::vector<bool>& alive) {
    // The list goes by index, not by place, and must cover all blades. Blades that are already
    // down do not rise again.
    for (std::uint32_t place = 0; place < blades.size(); ++place)
        if (blades[place].stands && !alive[blades[place].index]) LayDown(place, 0);
}

void QorGrassGPUInstancing::Bend(const IGrassBender& bender) {
    const Vec3 center = bender.Position();
    const float radius = bender.BendRadius();
    grid.ForEachNear(center, radius, [&](std::uint32_t place) {
        Blade& blade = blades[place];
        const Vec2 off = blade.root - Vec2(center.x, center.z);
        const float distance = glm::length(off);
        if (!blade.stands || distance >= radius || distance <= 0.0001f) return;
        // A blade has one movement at most, however many benders reach it, and their pushes add
        // up. At half the radius, without stiffness, a push is 0.5 long.
        if (blade.movement == Still) {
            blade.movement = std::uint32_t(movements.size());
            movements.push_back({place});
        }
        movements[blade.movement].push += off / distance * (1 - distance / radius) * (1 - bendingStiffness);
    });
}

void QorGrassGPUInstancing::LateUpdate(float deltaTime) {
    if (!isUpdateAvailable) return;
    const bool isTheirTurn = GetWorld().clock.Frame() % std::max(interactionUpdateRate, 1) == 0;
    for (std::size_t i = 0; i < movements.size();) {
        Movement& movement = movements[i];
        const bool isMoving = !isTheirTurn || Ease(movement, deltaTime);
        // Cleared even when it is not the blades' turn, so that pushes do not pile up over the
        // frames between.
        movement.push = Vec2(0);
        if (isMoving) {
            ++i;
            continue;
        }
        blades[movement.blade].movement = Still;
        if (i + 1 < movements.size()) {
            // The last movement fills the gap, and its blade learns the new place. The index i
            // stays, so that the moved one is handled next.
            movement = movements.back();
            blades[movement.blade].movement = std::uint32_t(i);
        }
        movements.pop_back();
    }
}

bool QorGrassGPUInstancing::Ease(const Movement& movement, float deltaTime) {
    // The bend of a fallen blade holds brightness and height, which a lean would overwrite.
    if (!blades[movement.blade].stands) return false;
    Vec4& bend = batch->ChangeBend(movement.blade);
    const float strength = glm::length(movement.push);
    const bool isPushedHard = strength > std::max(bendDirectionMagnitudeThreshold, 0.1f);
    const float share = std::min(deltaTime * (isPushedHard ? bendDownSpeed : straightenSpeed), 1.0f);
    Vec2 lean(bend.x, bend.z);
    // With the default speeds, a push of 0.5 along the blade's x aims at 1.2, and a frame of 0.02
    // seconds covers 0.2 of the way: 0.24 from upright. Without a push the aim is 0 and the blade
    // rises. The share is capped at 1, so a long frame does not overshoot.
    lean += (AlongOwnAxes(batch->Get(movement.blade), movement.push) * FullLean - lean) * share;
    // Easing comes ever closer to upright without quite arriving, so a tiny lean is cut to zero. A
    // blade that is still pushed keeps its movement, however little it leans.
    const bool isStill = strength == 0 && glm::length(lean) < UnseenLean;
    if (isStill) lean = Vec2(0);
    bend.x = lean.x;
    bend.z = lean.y;
    return !isStill;
}

bool QorGrassGPUInstancing::IsGrassAlive(int index) const {
    if (index >= 0 && index < StartCount()) return blades[places[std::size_t(index)]].stands;
    Log::Warning("IsGrassAlive: Index " + std::to_string(index) + " is out of bounds!");
    return false;
}

Vec3 QorGrassGPUInstancing::GetGrassPosition(int index) const {
    if (index >= 0 && index < StartCount()) return batch->Get(places[std::size_t(index)]).GetPosition();
    Log::Warning("GetGrassPosition: Index " + std::to_string(index) + " is out of bounds!");
    return Vec3(0);
}

Vec3 QorGrassGPUInstancing::MiddlePosition() const {
    if (standingCount == 0) return GetTransform().GetPosition();
    Vec3 sum(0);
    for (std::size_t place = 0; place < blades.size(); ++place)
        if (blades[place].stands) sum += batch->Get(place).GetPosition();
    return sum / float(standingCount);
}

void QorGrassGPUInstancing::SetInstanceColors(const std::vector<Color>& colors) {
    // Colours come by index, while the batch goes by place.
    for (std::size_t i = 0; i < std::min(colors.size(), places.size()); ++i) {
        Instance& drawn = batch->Change(places[i]);
        drawn.tint = drawn.rootTint = PackColor(colors[i]);
    }
}

void QorGrassGPUInstancing::ClearInstanceColors() { SetInstanceColors(std::vector<Color>(places.size())); }

void QorGrassGPUInstancing::SetWindMultiplier(float multiplier) {
    // Kept for blades that are made later, too.
    windMultiplier = multiplier;
    for (std::size_t place = 0; place < blades.size(); ++place) batch->Change(place).wind = multiplier;
}

} // namespace TalvexGrass
