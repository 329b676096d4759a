/*
 * Loads every template file lying directly in four content folders, creates its objects in a world
 * and looks for meshes and materials that did not load. Errors written to the log and faults
 * counted by the content loader also fail the test, so a broken reference is noticed even where no
 * component is asked about it.
 */
#include "engine/core/Log.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Particles.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "foundation/Vocabulary.h"

#include <gmock/gmock.h>

#include <filesystem>

namespace View {
namespace {

using testing::IsEmpty;

// Here, where all components are known that views may have.
TEST(ViewTemplatesTest, EveryTemplateCanBeUsed) {
    World world;
    std::vector<std::string> faults;
    const auto listening = Log::OnWritten().Subscribe([&](LogLevel level, const std::string& text) {
        if (level == LogLevel::Error) faults.push_back(text);
    });
    // Taken before the loop, so that only faults added by these templates count.
    const int missing = Content::GetFaultCount();
    for (const char* folder : {"views", "effects", "breakables", "scenery"})
        for (const auto& file : std::filesystem::directory_iterator(Content::File(folder))) {
            if (file.is_directory()) continue;
            // A template is named by its folder and its file name without the extension.
            const TemplateAsset loaded(folder + ("/" + file.path().stem().string()));
            ASSERT_TRUE(loaded) << file.path();
            SceneObject& object = world.Instantiate(loaded->GetRoot());
            for (auto* renderer : object.GetAllBelow<MeshRenderer>()) {
                for (const auto& material : renderer->materials) EXPECT_TRUE(material) << file.path();
                // An empty name means that no mesh was asked for, so only a named one has to load.
                if (!renderer->mesh.GetName().empty()) { EXPECT_TRUE(renderer->mesh) << file.path(); }
            }
            for (auto* particles : object.GetAllBelow<ParticleSystem>())
                if (!particles->material.GetName().empty()) {
                    EXPECT_TRUE(particles->material) << file.path();
                }
            object.Destroy();
        }
    EXPECT_THAT(faults, IsEmpty());
    EXPECT_EQ(Content::GetFaultCount(), missing);
}

} // namespace
} // namespace View
