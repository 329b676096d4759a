#pragma once

#include "dormant/grid/DrawnBoard.h"
#include "dormant/grid/GridItemLerpColorAnimation.h"
#include "dormant/grid/GridOutline.h"
#include "dormant/grid/MovementByGrid.h"

#include <set>

/// A board as it is played: a swipe anywhere on it slides the piece, and what lies on the way acts when the
/// piece is there.
class GridBoard final : public QorCommon::Component {
public:
    using GridCell = View::Grid::GridCell;

    /// A number was eaten. Its cell still holds the coin, unless an earlier try has had it.
    Engine::Event<GridCell&> OnEaten;
    Engine::Event<int> OnNumberChanged;
    Engine::Event<int /*the number at the flag*/> OnWon;
    /// All of the won board is seen, and the next one may come.
    Engine::Event<> OnLeft;

    Engine::Ref<Engine::SceneObject> slots, cells, hand;
    Engine::Ref<Engine::Label> message;

    void Play(Core::Grid::DrawnBoard newBoard);
    /// The same board again, whole.
    void Restart();

    void Created() override;
    void Update(float deltaTime) override;
    void Destroyed() override { Clear(); }

private:
    void Clear();
    void Build();
    GridCell& AddCell(glm::ivec2 place, const Engine::TemplateAsset& prefab);
    void ShowContent(GridCell& view, const Core::Grid::ICell& cell);
    void Hear(GridCell& cell, std::vector<Engine::Subscription>& subscriptions);
    Engine::Vec2 PlaceOf(Engine::Vec2 cell) const;
    GridCell* Find(glm::ivec2 place) const;

    void Drag(Engine::Vec2 pixels);
    void Aim(glm::ivec2 direction);
    void ShowAim();
    void LetGo();
    void SlideOn();
    void Slide(glm::ivec2 direction);
    void Act(const Core::Grid::AfterCellResult& result);
    void Stop(Core::Grid::MovementResult result);
    void Win();
    void Lose(const char* reason);
    void Say(const char* text);

    std::optional<Core::Grid::DrawnBoard> board;
    std::set<std::pair<int, int>> paid; // the cells that have given their coin
    Core::Grid::PlayerStats playerStats{1};
    std::optional<Core::Grid::ItemsGrid> left; // of the board, in this try
    std::optional<Core::Grid::MovementByGrid> movement;
    std::vector<Core::Grid::AfterCellResult> met; // in this slide, but not passed yet

    std::vector<Engine::Ref<Engine::SceneObject>> slotPictures;
    std::vector<Engine::Ref<GridCell>> views;
    Engine::Ref<GridCell> piece, flag;
    std::vector<Engine::Subscription> ownTouches, touches;
    std::unique_ptr<View::Grid::GridOutline> outline;
    std::unique_ptr<View::Grid::GridItemLerpColorAnimation> wave;
    Engine::Vec2 dragged{0};
    glm::ivec2 aim{0}, next{0}; // where the finger points, and where the piece goes after this slide
    bool isBusy = false, isWon = false, hasMoved = false;
    float handTime = 0;
    BOOST_DESCRIBE_CLASS(GridBoard, (), (slots, cells, hand, message), (), ())
};
