#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/render/Texture.h"
#include "ui/texts/TextMaterial.h"

#include <optional>

namespace View::Grid {

enum class CellTextStyle { Light = 0, Dark = 1, Seventeen = 2 };
BOOST_DESCRIBE_ENUM(CellTextStyle, Light, Dark, Seventeen)

/// How cells with numbers look.
struct GridCellBackgroundConfig {
    struct CellInfo {
        Asset<Texture> backgroundSprite;
        CellTextStyle textStyle = CellTextStyle::Light;
        BOOST_DESCRIBE_CLASS(CellInfo, (), (backgroundSprite, textStyle), (), ())
    };
    struct TextStyleInfo {
        TextMaterial material;
        Color color;
        BOOST_DESCRIBE_CLASS(TextStyleInfo, (), (material, color), (), ())
    };
    OrderedMap<int, CellInfo> cellInfoByNumber;
    OrderedMap<CellTextStyle, TextStyleInfo> textStylesByType;

    struct Look {
        Asset<Texture> sprite;
        TextStyleInfo text;
    };
    /// A number that isn't listed looks like the last one, and a missing style like the first. None, with a
    /// log line, when there is nothing in a table.
    std::optional<Look> GetSpriteByNumber(int number) const;

    BOOST_DESCRIBE_CLASS(GridCellBackgroundConfig, (), (cellInfoByNumber, textStylesByType), (), ())
};

} // namespace View::Grid

template <> struct Engine::ContentLoader<View::Grid::GridCellBackgroundConfig> {
    static std::shared_ptr<View::Grid::GridCellBackgroundConfig> Load(const std::string& name);
};
