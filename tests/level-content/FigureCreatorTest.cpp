/*
 * Checks that figure creators are read from JSON and written back unchanged, that faults in a text
 * are recorded, and that a figure can be laid flat.
 */
#include "engine/data/RecordWriting.h"
#include "level-content/figures/AnnulusCreators.h"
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
        // Equal text means that the order of fields and the form of numbers, as in 1.0, are kept
        // too.
        EXPECT_EQ(WriteJson(ToJson(Read(text, reading))), text);
        EXPECT_TRUE(reading.problems.empty());
    }
}

TEST(FigureCreators, TellTheFaultsOfAText) {
    for (const char* text :
         {R"({"type":"Hexagon"})", R"({"radius":2})", R"("Circle")", R"({"type":"Circle","size":2})",
          R"({"type":"Circle","radius":"2"})", R"({"type":"Circle","figureModifier":"Up"})"}) {
        RecordReading reading;
        // Makes the unknown field size of one Circle count as a problem.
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
    // Half of 4 by 2 is (2, 1, 0) as made; the modifier moves the 1 from y to z.
    EXPECT_EQ(creator.Create()->GetBounds().extents, Vec3(2, 0, 1));
}
