/*
 * Changes the look of the board's cells: number, blend colour, touch area, selection and reward.
 * The parts that a cell may lack are skipped when absent. Despawn() undoes the passing effects, so
 * that the pool hands out a cell without traces of its last use.
 */
#include "dormant/grid/GridCell.h"

#include "engine/scene/Pools.h"

COMPONENT(View::Grid::GridNumberCell)
COMPONENT(View::Grid::CellReward)
COMPONENT(View::Grid::GridCell)

namespace View::Grid {

void GridNumberCell::SetupNumber(int number, const GridCellBackgroundConfig& config) {
    const auto look = config.GetSpriteByNumber(number);
    if (!look) return;
    image->sprite = look->sprite;
    if (!numberText) return;
    numberText->text = std::to_string(number);
    numberText->color = look->text.color;
    look->text.material.Apply(*numberText);
}

void GridCell::SetLerpColor(const Color& color) {
    // The alpha holds the blend factor, so it is kept; colour and factor can be set in either
    // order.
    if (lerpImage) lerpImage->color = color.WithAlpha(lerpImage->color.a);
}

void GridCell::SetLerpFactor(float factor) {
    if (lerpImage) lerpImage->color.a = factor;
}

void GridCell::SetRaycastPaddingScale(float coefficient) {
    // Measured from the cell, not from the area's present size, so repeated calls don't add up: a
    // cell 100 wide at 1.2 gives 120 each time.
    if (touchArea) touchArea->GetRectTransform().SetSize(coefficient * GetRectTransform().GetSize());
}

void GridCell::PlaySelectAnimation() {
    if (selectedAnimation) selectedAnimation->Show();
}

void GridCell::HideSelectedAnimation(bool isImmediate) {
    if (selectedAnimation) selectedAnimation->Hide(isImmediate);
}

void GridCell::TrySpawnReward(const Asset<Texture>& rewardSprite) {
    // A reward that is already there is kept and only gets the new picture.
    if (!spawnedCellReward)
        spawnedCellReward = GetWorld().pools.Spawn(*rewardPrefab, &GetObject()).Get<CellReward>();
    spawnedCellReward->SetReward(rewardSprite);
}

void GridCell::DespawnReward() {
    // The reference is cleared before the despawn; without a reward nothing happens.
    if (auto* reward = std::exchange(spawnedCellReward, nullptr).Get())
        GetWorld().pools.Despawn(reward->GetObject());
}

void GridCell::Despawn() {
    DespawnReward();
    SetLerpFactor(0);
    HideSelectedAnimation(true);
}

} // namespace View::Grid
