/*
 * Starts the built programs as processes of their own and judges them by exit code, output and
 * picture. The names of the samples are read from their sources, so a new SAMPLE line is tested
 * without being listed here. The remaining tests ask for what can't be done and expect a code
 * other than 0 with a message that names the trouble. The folder `samples` is found from the
 * working directory.
 */
#include "engine/render/Texture.h"
#include "tests/play/Playthrough.h"

#include <gtest/gtest.h>

#include <set>

namespace {

class SamplesTest : public testing::TestWithParam<std::string> {};

TEST_P(SamplesTest, DrawsAPictureWithoutAComplaint) {
    Playthrough run;
    const std::string picture = run.Path("picture.png");
    // The shot has to be due before the program quits, here by a tenth of a second, or it counts
    // as an error.
    ASSERT_EQ(run.Start("--sample " + GetParam() + " --profile " + run.Path("profile") +
                            " --offscreen --size 270x480 --shot 0.5 " + picture + " --quit-after 0.6",
                        "vorta-samples"),
              0)
        << run.said;
    EXPECT_EQ(run.said.find("error"), std::string::npos) << run.said;
    EXPECT_EQ(run.said.find("warning"), std::string::npos) << run.said;
    const Engine::Picture drawn = Engine::Picture::Load(picture);
    ASSERT_EQ(drawn.width, 270);
    std::set<int> colors;
    for (int y = 0; y < drawn.height; y += 8)
        for (int x = 0; x < drawn.width; x += 8) {
            const auto* pixel = drawn.At(x, y);
            // Keeps the upper four bits of each channel, so that near shades count as one: 255,
            // 128, 16 gives 15 * 256 + 8 * 16 + 1 = 3969.
            colors.insert(pixel[0] / 16 * 256 + pixel[1] / 16 * 16 + pixel[2] / 16);
        }
    EXPECT_GT(colors.size(), 10u); // something is to be seen
}

std::vector<std::string> AllSamples() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator("samples")) {
        std::ifstream source(file.path());
        // The name runs from behind the bracket to the comma: in `SAMPLE(tweens, ` the comma is at
        // 13, which leaves 6 letters.
        for (std::string line; std::getline(source, line);)
            if (line.starts_with("SAMPLE(")) names.push_back(line.substr(7, line.find(',') - 7));
    }
    // A directory is listed in no fixed order; sorting keeps the order of the tests the same
    // everywhere.
    std::sort(names.begin(), names.end());
    return names;
}

// The sample's name becomes the test's name, so it must be unique and made of letters, digits and
// underscores only.
INSTANTIATE_TEST_SUITE_P(All, SamplesTest, testing::ValuesIn(AllSamples()),
                         [](const auto& name) { return name.param; });

TEST(Program, SaysWhatIsWrongWithASwitch) {
    Playthrough run;
    EXPECT_EQ(run.Start("--size 12"), 2);
    EXPECT_NE(run.said.find("--size: \"12\" is no size"), std::string::npos) << run.said;
    EXPECT_EQ(run.Start("--variant MirrorByY"), 2);
    EXPECT_EQ(run.Start("--offscreen --touch /nowhere --quit-after 1"), 2);
    EXPECT_EQ(run.said, "/nowhere: can't be read\n");
}

TEST(Program, FailsWithoutOneOfItsPictures) {
    Playthrough run;
    const std::string always = "--sample tweens --offscreen --size 64x64 --profile " + run.Path("profile");
    EXPECT_EQ(run.Start(always + " --shot 0.1 /nowhere/a.png", "vorta-samples"), 1) << "it ends by itself";
    EXPECT_NE(run.said.find("error: /nowhere/a.png: can't be written\n"), std::string::npos) << run.said;
    // Due at 2 seconds in a run that ends after 1, so the picture is never taken.
    EXPECT_EQ(run.Start(always + " --shot 2 late.png --quit-after 1", "vorta-samples"), 1);
    EXPECT_NE(run.said.find("error: late.png: the game ended before"), std::string::npos) << run.said;
}

TEST(Program, WithoutADisplaySaysSo) {
    Playthrough run;
    // The program inherits the environment of this process, so it finds neither kind of display.
    unsetenv("DISPLAY");
    unsetenv("WAYLAND_DISPLAY");
    EXPECT_EQ(run.Start("--quit-after 1 --profile " + run.Path("profile")), 2) << run.said;
    EXPECT_NE(run.said.find("--offscreen"), std::string::npos) << run.said;
}

} // namespace
