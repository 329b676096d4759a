/*
 * Plays a puzzle in which a piece slides in straight lines over a grid, and eats what it meets or
 * is eaten. Play takes a board, and Build lays it out, again after each loss. Touches go through
 * Hear to Drag and Aim, which choose a direction, and LetGo passes it on to Slide. There movement
 * settles the outcome at once, and a tween shows it: Act handles each met cell as the piece gets
 * there, and Stop leads to Win, Lose or a waiting swipe.
 */
#include "samples/GridBoard.h"

#include "engine/scene/Pools.h"
#include "engine/ui/Canvas.h"
#include "foundation/sound/SoundManager.h"

COMPONENT(GridBoard)

using namespace QorCommon;
using namespace Core::Grid;

namespace {

constexpr float Pitch = 170;         // from one cell to the next, as their templates are drawn
constexpr Vec2 Room{980, 830};       // for all of them
constexpr float CellsPerSecond = 12; // that the piece slides
constexpr float LeastSwipe = 50;     // in units of the layout
const Asset<View::Grid::GridCellBackgroundConfig> Looks = "samples/grid/cell_looks";

std::string SignOf(BoosterOperationType type) {
    switch (type) {
    case BoosterOperationType::Add: return "+";
    case BoosterOperationType::Subtract: return "−";
    case BoosterOperationType::Multiply: return "×";
    default: return "÷";
    }
}

/// Grows it from a scale to its own size.
void Pop(SceneObject& object, float from, float seconds, float delay = 0) {
    // Set at once, as the tween may have a delay before it starts.
    object.transform.SetLocalScale(Vec3(from));
    const auto set = [&object](float scale) { object.transform.SetLocalScale(Vec3(scale)); };
    object.GetWorld()
        ->tweens.To(from, 1.0f, seconds, set)
        .SetEase(Ease::OutBack)
        .SetDelay(delay)
        .Link(object);
}

} // namespace

// Swipes on the board itself count too. They have a list of their own, since Clear empties
// touches.
void GridBoard::Created() { Hear(*GetObject().Get<GridCell>(), ownTouches); }

void GridBoard::Play(DrawnBoard newBoard) {
    board = std::move(newBoard);
    playerStats = {board->startLevel};
    // Emptied here and not in Build, so that another try at the same board shows no coins on
    // enemies already eaten.
    paid.clear();
    Build();
}

void GridBoard::Restart() {
    if (board && !isWon) Build();
}

void GridBoard::Clear() {
    // Both were given references to cells, so they go before the cells do.
    outline.reset();
    wave.reset();
    // A pooled cell would otherwise still be heard, and twice after its next use.
    touches.clear();
    Pools& pools = GetWorld().pools;
    for (const auto& view : std::exchange(views, {})) {
        if (!view) continue;
        // Pooled objects live on, so a running tween would go on changing them. For the piece this
        // also ends a slide, or the Build that Lose has planned, as both are linked to it.
        GetWorld().tweens.Kill(view->GetObject());
        view->Despawn();
        pools.Despawn(view->GetObject());
    }
    for (const auto& slot : std::exchange(slotPictures, {}))
        if (slot) pools.Despawn(*slot);
}

void GridBoard::Build() {
    Clear();
    // Each try starts again from the cells of the board. movement works on left, so it is made
    // second.
    left.emplace(board->cells);
    movement.emplace(*left, board->start, playerStats.Level);
    // Shrinks a board that is too large but enlarges none: 5 × 5 cells take 850 × 850, and the
    // height then gives 830 / 850, about 0.98.
    const Vec2 size = Pitch * Vec2(left->Width(), left->Height());
    const Vec2 fitting = Room / size;
    for (const auto& layer : {slots, cells})
        layer->transform.SetLocalScale(Vec3(std::min({1.0f, fitting.x, fitting.y})));

    static const TemplateAsset slotPrefab = "samples/grid/slot";
    left->ForeachByLines([this](const ICell* cell, glm::ivec2 place) {
        // A hole gets neither a slot nor a view.
        if (!cell) return false;
        SceneObject& slot = GetWorld().pools.Spawn(*slotPrefab, slots.Get());
        slot.Get<RectTransform>()->SetAnchoredPosition(PlaceOf(place));
        slotPictures.emplace_back(slot);
        ShowContent(AddCell(place, "samples/grid/cell"), *cell);
        return false;
    });
    piece = AddCell(board->start, "samples/grid/piece");
    piece->numberText->text = std::to_string(playerStats.Level);
    isBusy = isWon = false;
    // What remains of a slide that was broken off must not be acted out in the next one.
    met.clear();
    next = glm::ivec2(0);
}

GridBoard::GridCell& GridBoard::AddCell(glm::ivec2 place, const TemplateAsset& prefab) {
    SceneObject& object = GetWorld().pools.Spawn(*prefab, cells.Get());
    auto& view = *object.Get<GridCell>();
    view.SetCoordinates(place);
    view.GetRectTransform().SetAnchoredPosition(PlaceOf(place));
    // Scales the touch area to a whole pitch, so that cells leave no gaps: a view 136 wide gets
    // 1.25.
    view.SetRaycastPaddingScale(Pitch / view.GetRectTransform().GetSize().x);
    // The lower left corner comes first.
    Pop(object, 0, 0.35f, 0.04f * float(place.x + place.y));
    Hear(view, touches);
    return *views.emplace_back(view);
}

void GridBoard::ShowContent(GridCell& view, const ICell& cell) {
    SceneObject& face = view.image->GetObject();
    // A face from the pool may still be shrinking, or have been left at scale 0 by Act.
    GetWorld().tweens.Kill(face);
    face.transform.SetLocalScale(Vec3(1));
    const auto show = [&](const char* picture, const std::string& text) {
        // A picture name without characters hides the face.
        face.SetActive(*picture);
        view.image->sprite = picture;
        view.numberText->text = text;
        view.numberText->color = {};
        view.numberText->outlineWidth = 7;
    };
    if (const auto* enemy = dynamic_cast<const EnemyCell*>(&cell)) {
        face.SetActive(true);
        view.SetupNumber(enemy->Level, *Looks);
        const glm::ivec2 place = view.Coordinates();
        if (!paid.contains({place.x, place.y})) view.TrySpawnReward("pictures/icon_coin");
    } else if (const auto* booster = dynamic_cast<const BoosterCell*>(&cell))
        show(booster->IsPositive() ? "pictures/booster_green" : "pictures/booster_red",
             SignOf(booster->Operation) + std::to_string(booster->Value));
    else if (const auto* finish = dynamic_cast<const FinishCell*>(&cell)) {
        show("pictures/icon_flag", std::to_string(finish->LevelToFinish));
        flag = view;
    } else
        show(cell.GridItemType() == CellType::Wall ? "pictures/icon_rock" : "", "");
}

void GridBoard::Hear(GridCell& cell, std::vector<Subscription>& subscriptions) {
    subscriptions.push_back(cell.OnStartDrag.Subscribe([this](GridCell&) {
        dragged = Vec2(0);
        aim = glm::ivec2(0);
        // Before the first Build there is no piece.
        if (!isBusy && board) piece->PlaySelectAnimation();
    }));
    subscriptions.push_back(cell.OnProcessDrag.Subscribe([this](Vec2 pixels) { Drag(pixels); }));
    subscriptions.push_back(cell.OnEndDragEvent.Subscribe([this] { LetGo(); }));
}

Vec2 GridBoard::PlaceOf(Vec2 cell) const {
    // Centers the board on the origin: of 5 columns, the first is at -340 and the last at 340.
    // Slide passes fractions, for places between two cells.
    return (cell - Vec2(left->Width() - 1, left->Height() - 1) * 0.5f) * Pitch;
}

// Leaves out the piece, which keeps the coordinates of its start while it moves. Gives null for a
// hole.
GridBoard::GridCell* GridBoard::Find(glm::ivec2 place) const {
    for (const auto& view : views)
        if (view && view != piece && view->Coordinates() == place) return view.Get();
    return nullptr;
}

void GridBoard::Drag(Vec2 pixels) {
    if (!board) return;
    dragged += pixels / GetObject().GetAbove<Canvas>()->GetScaleFactor();
    const Vec2 way = glm::abs(dragged);
    if (std::max(way.x, way.y) < LeastSwipe) return Aim({0, 0});
    // The longer way wins, and a tie goes to y: (60, -80) gives (0, -1).
    Aim(way.x > way.y ? glm::ivec2(glm::sign(dragged.x), 0) : glm::ivec2(0, glm::sign(dragged.y)));
}

void GridBoard::Aim(glm::ivec2 direction) {
    if (std::exchange(aim, direction) != direction) ShowAim();
}

/// Marks where a slide would lead.
void GridBoard::ShowAim() {
    outline.reset();
    const auto slide = isBusy ? std::nullopt : left->TryMove(movement->CurrentCoordinates(), aim);
    if (!slide) return;
    std::vector<Ref<GridCell>> passed;
    for (const glm::ivec2 place : slide->visited) passed.emplace_back(Find(place));
    passed.emplace_back(Find(slide->resultPoint));
    outline = std::make_unique<View::Grid::GridOutline>("samples/grid/outline", *cells, std::move(passed));
    outline->ShowOutline();
}

void GridBoard::LetGo() {
    if (!board) return;
    if (outline) outline->HideOutline();
    piece->HideSelectedAnimation();
    // A newer swipe replaces the one that waits, and one too short to aim cancels it.
    next = std::exchange(aim, glm::ivec2(0));
    if (!isBusy) SlideOn();
}

/// A swipe that comes while the piece slides waits for its end.
void GridBoard::SlideOn() {
    // The finger may have aimed during the slide, when no outline was shown.
    if (next == glm::ivec2(0)) return ShowAim();
    Slide(std::exchange(next, glm::ivec2(0)));
}

void GridBoard::Slide(glm::ivec2 direction) {
    const glm::ivec2 from = movement->CurrentCoordinates();
    // From here on movement is already at the end of the slide, and met holds what happens on the
    // way.
    const MovementResult result = movement->TryMoveTo(direction, met);
    const Vec2 way(movement->CurrentCoordinates() - from);
    // One of the two is zero, so the sum is a number of cells: from (1, 2) to (4, 2) it is 3,
    // which takes 0.25 s.
    const float length = std::abs(way.x) + std::abs(way.y);
    if (length == 0) return;
    isBusy = hasMoved = true;
    PlaySound("saw_start");
    const auto move = [this, from, direction](float passed) {
        piece->GetRectTransform().SetAnchoredPosition(PlaceOf(Vec2(from) + Vec2(direction) * passed));
        piece->image->GetTransform().SetLocalRotation(AngleAxis(-240 * passed, Forward));
        // A loop, since one long frame can pass several cells. It relies on met being sorted by
        // distance from the start.
        while (!met.empty() && glm::length(Vec2(met.front().cellPosition - from)) <= passed) {
            Act(met.front());
            met.erase(met.begin());
        }
    };
    GetWorld()
        .tweens.To(0.0f, length, length / CellsPerSecond, move)
        .SetEase(Ease::Linear)
        .Link(piece->GetObject())
        .OnComplete([this, result] { Stop(result); });
}

void GridBoard::Act(const AfterCellResult& result) {
    GridCell& cell = *Find(result.cellPosition);
    const CellType type = result.interactedCell->GridItemType();
    piece->numberText->text = std::to_string(result.levelAfter);
    Pop(piece->numberText->GetObject(), 1.6f, 0.3f);
    constexpr Color Enough{0.78f, 1, 0.45f};
    flag->numberText->color = result.levelAfter >= left->Finish()->LevelToFinish ? Enough : Color();
    OnNumberChanged.Raise(result.levelAfter);
    // The flag isn't eaten; Stop deals with the end of the slide.
    if (type == CellType::Finish) return;

    // One eats the other.
    SceneObject& eaten = result.levelAfter > 0 ? cell.image->GetObject() : piece->GetObject();
    const auto scale = [&eaten](float value) { eaten.transform.SetLocalScale(Vec3(value)); };
    GetWorld().tweens.To(1.0f, 0.0f, 0.25f, scale).SetEase(Ease::InBack).Link(eaten);
    const bool isEaten = type == CellType::Enemy && result.IsLevelPositiveChanged();
    PlaySound(isEaten ? "unit_cut" : result.IsLevelPositiveChanged() ? "item_taken" : "unit_hit");
    if (!isEaten) return;
    OnEaten.Raise(cell);
    // On another try OnEaten is raised again for this cell, but no coin is shown on it.
    paid.emplace(result.cellPosition.x, result.cellPosition.y);
}

void GridBoard::Stop(MovementResult result) {
    // After a win or a loss isBusy stays true, so no swipe starts a slide until the next Build.
    if (result == MovementResult::Win) return Win();
    if (result == MovementResult::Lose) {
        const ICell& end = *left->GetCellInfo(movement->CurrentCoordinates());
        return Lose(end.GridItemType() == CellType::Booster ? "Nothing left!" : "Too small!");
    }
    if (!movement->IsWinPossible()) return Lose("No way to win");
    isBusy = false;
    SlideOn();
}

void GridBoard::Win() {
    isWon = true;
    PlaySound("win");
    OnWon.Raise(movement->CurrentLevel);
    Say("Well done!");
    View::Grid::GridItemLerpColorAnimation::Config config;
    config.color = {1, 0.89f, 0.36f};
    config.delayToNextCells = 0.07f;
    config.lerpColorAnimationInfo.duration = 0.55f;
    config.lerpColorAnimationInfo.curve = Curve::Smooth({{0, 0}, {0.4f, 1}, {1, 0}});
    std::vector<Ref<GridCell>> all;
    for (const auto& view : views)
        if (view != piece) all.push_back(view);
    wave = std::make_unique<View::Grid::GridItemLerpColorAnimation>(config, std::move(all));
    // OnLeft comes 0.35 s after the wave has ended.
    wave->PlayAnimation(
        [this] { GetWorld().tweens.Call(0.35f, [this] { OnLeft.Raise(); }).Link(GetObject()); });
}

void GridBoard::Lose(const char* reason) {
    PlaySound("too_big");
    Say(reason);
    // Linked to the piece, so that a Restart in the meantime cancels it.
    GetWorld().tweens.Call(1.1f, [this] { Build(); }).Link(piece->GetObject());
}

void GridBoard::Say(const char* text) {
    message->text = text;
    auto& animation = *message->GetObject().Get<BaseAnimation>();
    animation.Show(false, [&animation] { animation.Hide(false, nullptr, 0.6f); });
}

/// Until the first move a hand shows how.
void GridBoard::Update(float deltaTime) {
    auto& group = *hand->Get<CanvasGroup>();
    if (hasMoved || !board) {
        // Fades out within 0.2 s at any frame rate.
        group.alpha = std::max(group.alpha - 5 * deltaTime, 0.0f);
        return;
    }
    constexpr float Round = 1.8f;
    handTime = std::fmod(handTime + deltaTime, Round);
    // In each round the hand waits 0.3 s, moves until 1.2 s, and stays there until 1.8 s.
    const float share = Evaluate(Ease::InOutSine, Clamp01((handTime - 0.3f) / 0.9f));
    // Goes 1.3 cells along the first step of the board's way, which must have at least one.
    const Vec2 way = Vec2(board->way.front()) * (1.3f * share);
    // Goes through the matrix of the cells, because Build may have scaled them.
    hand->transform.SetPosition(
        TransformPoint(cells->transform.GetMatrix(), Vec3(PlaceOf(Vec2(board->start) + way), 0)));
    group.alpha = Clamp01(handTime / 0.25f) * Clamp01((Round - handTime) / 0.3f);
}
