/*
 * Converts a square figure creator into other kinds and checks the results: the same object for
 * its own kind, null for a circle or a null source, and new creators for the round square and the
 * annulus.
 */
#include "dormant/figures/FigureCreatorConverter.h"
#include "engine/data/RecordWriting.h"
#include "level-content/figures/AnnulusCreators.h"
#include "level-content/figures/FigureCreatorJson.h"

#include <gtest/gtest.h>

using namespace QorCommon;
using namespace CustomTypes::Figures;
using namespace CustomTypes::Figures::Annulus;

TEST(FigureCreators, TurnIntoOtherKinds) {
    using FigureCreatorConverter::TryConvert;
    const auto square = std::make_shared<SquareFigureCreator>();
    square->size = {3, 1};
    // Set so that the JSON below can show that the modifier is not carried over: it says None.
    square->SetModifierXyToXZ();
    EXPECT_EQ(TryConvert(square, typeid(SquareFigureCreator)), square);
    EXPECT_EQ(TryConvert(square, typeid(CircleFigureCreator)), nullptr);
    EXPECT_EQ(TryConvert(nullptr, typeid(CircleFigureCreator)), nullptr);

    const auto round = TryConvert(square, typeid(RoundSquareFigureCreator));
    EXPECT_EQ(WriteJson(ToJson(round)),
              R"({"type":"RoundSquare","width":3.0,"height":1.0,"radius":0.25,"figureModifier":"None"})");
    const auto ring = TryConvert(square, typeid(SquareAnnulusFigureCreator));
    // A cast to a reference throws on a wrong kind instead of giving null.
    const auto& annulus = dynamic_cast<SquareAnnulusFigureCreator&>(*ring);
    EXPECT_EQ(annulus.outerSize, Vec2(3, 1));
    EXPECT_EQ(annulus.innerSize, Vec2(1, 0.5f));
}
