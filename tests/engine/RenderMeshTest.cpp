/*
 * Checks loaded and built meshes for their place, size and the side their triangles face, and
 * pictures for a faithful way to disk and back. The facing check is shared by the loaded crate and
 * the built plateau and relies on corner normals being filled in. Content that cannot be found is
 * expected to come back empty.
 */
#include "engine/render/Mesh.h"
#include "engine/render/Shapes.h"
#include "engine/render/Texture.h"

#include <gmock/gmock.h>

#include <filesystem>

using namespace Engine;

namespace {

/// Every triangle shows its front to the side that its corners' normals point to.
void ExpectFrontsOutside(const MeshData& mesh) {
    int wrong = 0;
    for (const auto& part : mesh.parts)
        for (std::size_t i = 0; i + 2 < part.size(); i += 3) {
            const Vec3 a = mesh.positions[part[i]], b = mesh.positions[part[i + 1]],
                       c = mesh.positions[part[i + 2]];
            // Only the sign counts, so the normals are summed and not averaged. A triangle is
            // wrong if its corner order faces away from that sum.
            wrong += glm::dot(glm::cross(b - a, c - a), mesh.normals[part[i]] + mesh.normals[part[i + 1]] +
                                                            mesh.normals[part[i + 2]]) < 0;
        }
    // One triangle in 50 may be wrong, so 120 triangles allow 2 and fewer than 50 allow none.
    EXPECT_LE(wrong, mesh.CountTriangles() / 50);
}

TEST(RenderMesh, ModelsStandUprightWithTheirFrontsOutside) {
    const auto crate = ContentLoader<Mesh>::Load("models/crate");
    ASSERT_TRUE(crate);
    const Bounds& bounds = crate->GetBounds();
    EXPECT_NEAR(bounds.Min().y, 0, 0.05f);
    EXPECT_NEAR(bounds.center.x, 0, 0.05f);
    EXPECT_EQ(crate->GetData().colors.size(), crate->GetData().positions.size());
    ExpectFrontsOutside(crate->GetData());
}

TEST(RenderMesh, ANodeOfAModelStandsAroundItsOwnOrigin) {
    const auto lid = ContentLoader<Mesh>::Load("models/crate_parts#lid");
    const auto all = ContentLoader<Mesh>::Load("models/crate_parts");
    ASSERT_TRUE(lid && all);
    // A node loaded by itself loses its place in the model, while the whole model keeps its parts
    // where they stand.
    EXPECT_LT(glm::length(lid->GetBounds().center), 0.2f);
    EXPECT_GT(all->GetBounds().center.y, 0.3f);
    EXPECT_LT(lid->GetData().CountTriangles(), all->GetData().CountTriangles());
    EXPECT_FALSE(ContentLoader<Mesh>::Load("models/crate_parts#no such part"));
    EXPECT_FALSE(ContentLoader<Mesh>::Load("models/no such model"));
}

TEST(RenderMesh, APlateauIsSeenFromAboveAndFromAllSides) {
    const MeshData mesh =
        MakePlateau({{1, 0}, {0, 1}, {-1, 0}, {0, -1}}, {{0, 2, {}}, {0, 2, {}}, {0.5f, 0, {}}});
    ExpectFrontsOutside(mesh);
    // The outline's corner at x = 1 moves out by the last ring's 0.5.
    EXPECT_FLOAT_EQ(mesh.GetBounds().Max().x, 1.5f);
    const Vec3 top = mesh.normals.back();
    EXPECT_FLOAT_EQ(top.y, 1);
}

TEST(RenderMesh, PicturesReadBackAsTheyWereWritten) {
    Picture picture(3, 2);
    // The 24 bytes get distinct values up to 253, so swapped channels or rows would show. Alpha
    // varies too, which would reveal colours altered by it.
    for (std::size_t i = 0; i < picture.pixels.size(); ++i) picture.pixels[i] = std::uint8_t(i * 11);
    const std::string file = std::filesystem::temp_directory_path() / "vorta picture test.png";
    ASSERT_TRUE(picture.Save(file));
    EXPECT_EQ(Picture::Load(file).pixels, picture.pixels);
    std::filesystem::remove(file);
    EXPECT_TRUE(Picture::Load(file).pixels.empty());
}

} // namespace
