/*
 * Components for the templates of stat icons: a stat view instantiates a template, gets the
 * matching component from it and fills in a sprite, one number or two. Plain StatIcon serves where
 * there is nothing to fill in, and gives the others SetSize.
 */
#pragma once

#include "dormant/grid/GridCell.h"

namespace View::UpgradedStats {

/// The picture of a stat, as its template draws it.
class StatIcon : public Component {
public:
    // Sizes the icon's own object, which must have a RectTransform.
    void SetSize(Vec2 size) { GetObject().Get<RectTransform>()->SetSize(size); }

private:
    BOOST_DESCRIBE_CLASS(StatIcon, (), (), (), ())
};

class StatIconWithSprite final : public StatIcon {
public:
    Ref<Image> image;

    // Until this is called the image keeps what its template shows.
    void SetIcon(const Asset<Texture>& sprite) { image->sprite = sprite; }

private:
    BOOST_DESCRIBE_CLASS(StatIconWithSprite, (StatIcon), (image), (), ())
};

/// A cell of the board.
class StatIconWithNumber final : public StatIcon {
public:
    Ref<Grid::GridNumberCell> cell;

    void Setup(int number, const Grid::GridCellBackgroundConfig& config) {
        cell->SetupNumber(number, config);
    }

private:
    BOOST_DESCRIBE_CLASS(StatIconWithNumber, (StatIcon), (cell), (), ())
};

/// Two cells: what is, and what comes.
class StatIconWithChangeNumber final : public StatIcon {
public:
    Ref<Grid::GridNumberCell> fromCell, toCell;

    // At the last level an upgrade manager gives equal values, so both cells get the same number.
    void Setup(int fromNumber, int toNumber, const Grid::GridCellBackgroundConfig& config) {
        fromCell->SetupNumber(fromNumber, config);
        toCell->SetupNumber(toNumber, config);
    }

private:
    BOOST_DESCRIBE_CLASS(StatIconWithChangeNumber, (StatIcon), (fromCell, toCell), (), ())
};

} // namespace View::UpgradedStats
