#include "level-content/figures/AnnulusCreators.h"
#include "level-content/figures/FigureCreatorConverter.h"
#include "tests/level-content/Figures.h"

using namespace QorCommon;
using namespace CustomTypes::Figures;
using namespace CustomTypes::Figures::Annulus;

namespace {

std::shared_ptr<IFigureCreator> Read(const char* text, RecordReading& reading) {
    std::string error;
    std::shared_ptr<IFigureCreator> creator;
    FromJson(ParseJson(text, error), creator, reading);
    return creator;
}

} // namespace

TEST(FigureCreators, ComeFromAuthoredTextAndGoBack) {
    for (const char* text : {
             R"({"type":"Circle","radius":2.5,"figureModifier":"XyToXz"})",
             R"({"type":"Polygon","offsets":[{"x":1.0,"y":0.0}],"figureModifier":"None"})",
             R"({"type":"Tube","outerRadius":2.0,"innerRadius":0.6,"height":2.0,"isFromCenter":true})",
         }) {
        RecordReading reading;
        EXPECT_EQ(WriteJson(ToJson(Read(text, reading))), text);
        EXPECT_TRUE(reading.problems.empty());
    }
}

TEST(FigureCreators, TellTheFaultsOfAText) {
    for (const char* text :
         {R"({"type":"Hexagon"})", R"({"radius":2})", R"("Circle")", R"({"type":"Circle","size":2})",
          R"({"type":"Circle","radius":"2"})", R"({"type":"Circle","figureModifier":"Up"})"}) {
        RecordReading reading;
        reading.reportsUnknownFields = true;
        Read(text, reading);
        EXPECT_EQ(reading.problems.size(), 1u) << text;
    }
}

TEST(FigureCreators, LayTheirFigureOnTheGround) {
    SquareFigureCreator creator;
    creator.size = {4, 2};
    EXPECT_EQ(creator.Create()->GetBounds().extents, Vec3(2, 1, 0));
    creator.SetModifierXyToXZ();
    EXPECT_EQ(creator.Create()->GetBounds().extents, Vec3(2, 0, 1));
}

TEST(FigureCreators, TurnIntoOtherKinds) {
    using FigureCreatorConverter::TryConvert;
    const auto square = std::make_shared<SquareFigureCreator>();
    square->size = {3, 1};
    square->SetModifierXyToXZ();
    EXPECT_EQ(TryConvert(square, typeid(SquareFigureCreator)), square);
    EXPECT_EQ(TryConvert(square, typeid(CircleFigureCreator)), nullptr);
    EXPECT_EQ(TryConvert(nullptr, typeid(CircleFigureCreator)), nullptr);

    const auto round = TryConvert(square, typeid(RoundSquareFigureCreator));
    EXPECT_EQ(WriteJson(ToJson(round)),
              R"({"type":"RoundSquare","width":3.0,"height":1.0,"radius":0.25,"figureModifier":"None"})");
    const auto ring = TryConvert(square, typeid(SquareAnnulusFigureCreator));
    const auto& annulus = dynamic_cast<SquareAnnulusFigureCreator&>(*ring);
    EXPECT_EQ(annulus.outerSize, Vec2(3, 1));
    EXPECT_EQ(annulus.innerSize, Vec2(1, 0.5f));
}
