/*
 * Checks how units and their pooled views come together and part. Most tests show a unit, give its
 * view back to the factory and show another unit, which receives the very same view; whatever the
 * first unit changed must then be gone. Others follow the order of the factory's events, the
 * materials that variants choose and the asset names written in the template files. They read
 * materials, meshes and transforms from the view itself.
 */
#include "presentation/units/cutting/GrassFieldViewComponent.h"
#include "presentation/units/cutting/SingleCuttableUnitComponentBehaviour.h"
#include "presentation/units/overrides/ModelByIdUnitComponentBehaviour.h"
#include "tests/presentation/UnitsRun.h"

#include <filesystem>
#include <fstream>
#include <regex>

namespace View::Units {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct UnitViewTest : UnitsRun {
    static std::string MaterialOf(const UnitBehaviour& view) {
        return view.DefaultRenderers().front()->materials.front().GetName();
    }
};

TEST_F(UnitViewTest, TemplatesNameOnlyWhatIsThere) {
    // Group 1 is the name without its quotes. It takes small letters, digits, underscores and
    // slashes, so a name written with other characters is passed over.
    const std::regex name("\"((?:views|effects|breakables|pictures)/[a-z0-9_/]+)\"");
    for (const char* folder : {"views", "effects", "breakables"})
        for (const auto& file : std::filesystem::recursive_directory_iterator(Content::File(folder))) {
            if (file.is_directory()) continue;
            std::ifstream stream(file.path());
            // Kept in a variable because the regex iterators point into this text while the loop
            // runs.
            const std::string text((std::istreambuf_iterator<char>(stream)), {});
            for (std::sregex_iterator found(text.begin(), text.end(), name), end; found != end; ++found) {
                const std::string named = (*found)[1];
                // Names carry no extension: "pictures/a" is looked up as pictures/a.png, and
                // "effects/a" as effects/a.json.
                const auto path = Content::File(named + (named.starts_with("pictures/") ? ".png" : ".json"));
                EXPECT_TRUE(std::filesystem::exists(path)) << file.path() << " names " << named;
            }
        }
}

TEST_F(UnitViewTest, RefusedConnectionLeavesTheViewToItsUnit) {
    Unit &first = Make("flower_daisy", 0, {1, 0, 0}, {"Pink"}), &second = Make("flower_daisy", 0, {2, 0, 0});
    UnitBehaviour& view = Show(first);
    // The view already belongs to the first unit, so this call must change neither side: the
    // second unit gets no transform and the pink material stays.
    view.Connect(second, updates);
    EXPECT_EQ(view.ConnectedUnit(), &first);
    EXPECT_EQ(second.transform.ConnectedTransform(), nullptr);
    EXPECT_EQ(MaterialOf(view), "flower_pink");

    factory.DespawnUnit(&view); // the very same view comes back
    EXPECT_EQ(&Show(second), &view);
    // The second unit has no variant, so white shows that the pink of the first one was undone.
    EXPECT_EQ(MaterialOf(view), "flower_white");
    EXPECT_EQ(view.GetTransform().GetPosition(), Vec3(2, 0, 0));
}

TEST_F(UnitViewTest, PooledViewKeepsNothingOfItsLastUnit) {
    Unit &first = Make("barrel", 100), &second = Make("barrel", 100);
    UnitBehaviour& view = Show(first);
    Unit& saw = Make("flower_daisy", 0, {-1, 0, 0});
    // The flower at x = -1 serves as the source of the hit. The 0.06 s that follow stop in the
    // middle of the reaction, so the view goes back to the pool while it is still leaning and
    // swollen.
    first.GetUnitComponent<HealthComponent>()->RemoveHealth(10, &saw);
    Run(0.06f);
    Transform& parent = view.MainParent().transform;
    EXPECT_NE(parent.GetLocalRotation(), NoRotation); // leans, flashes and swells
    EXPECT_NE(parent.GetLocalScale(), Vec3(1));

    factory.DespawnUnit(&view);
    ASSERT_EQ(&Show(second), &view);
    // Looks before each step, so the first round sees the view as it was handed out and the last
    // one sees it 0.38 s later. An animation left running from the first unit would show up in
    // between.
    for (int i = 0; i < 20; ++i) {
        EXPECT_EQ(parent.GetLocalRotation(), NoRotation);
        EXPECT_EQ(parent.GetLocalScale(), Vec3(1));
        EXPECT_EQ(view.DefaultRenderers().front()->look.emission, Look().emission);
        EXPECT_TRUE(view.visualTransform->IsActive());
        Run(0.02f);
    }
}

TEST_F(UnitViewTest, LooseFruitFallsAlsoWithAViewThatHungInATree) {
    Unit& hanging = Make("apple", 0, {0, 3, 0});
    // Set before the view is shown, so the view meets a body that does not fall. The loose apple
    // then gets this view and must still drop from 3 to below 2.5.
    hanging.rigidbody.SetKinematic(true);
    UnitBehaviour& view = Show(hanging);
    factory.DespawnUnit(&view);
    Unit& loose = Make("apple", 0, {0, 3, 0});
    ASSERT_EQ(&Show(loose), &view);
    Run(2);
    EXPECT_LT(loose.transform.Position().y, 2.5f);
}

TEST_F(UnitViewTest, EachUnitKeepsItsOwnFace) {
    const UnitTypeSerialized type{"views/balloon", {}};
    // Returns the mesh name that a unit with this id is shown with. The view goes back to the pool
    // before the next call, so one view wears all the faces in turn.
    const auto faceOf = [&](const std::string& id) {
        Unit& unit = factory.CreateUnit(UnitConfig(id, {}, type), Vec3(0));
        UnitBehaviour& view = Show(unit); // the one that the last unit gave back
        const std::string face = view.DefaultRenderers().front()->mesh.GetName();
        factory.DespawnUnit(&view);
        return face;
    };
    // The second round starts with the view that "player" left behind, so a face has to follow
    // from the id and not from what the view wore before. An id without a number gets the same
    // face as number 0.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(faceOf("unit_0_a"), "models/balloon_red");
        EXPECT_EQ(faceOf("unit_2_a"), "models/balloon_pink");
        EXPECT_EQ(faceOf("unit_10_a"), "models/balloon_blue");
        EXPECT_EQ(faceOf("player"), "models/balloon_red");
    }

    Unit& last = factory.CreateUnit(UnitConfig("unit_2_a", {}, type), Vec3(0));
    UnitBehaviour& view = Show(last);
    view.GetViewComponent<ModelByIdUnitComponentBehaviour>()->models.resize(1);
    // Changes the pooled view itself, not its template, so the next unit meets a single model
    // without a mesh. The view then has to fall back on the mesh of its template, although it last
    // showed unit_2_a.
    view.GetViewComponent<ModelByIdUnitComponentBehaviour>()->models[0].mesh = {};
    factory.DespawnUnit(&view);
    EXPECT_EQ(faceOf("unit_0_a"),
              TemplateAsset("views/balloon")->GetRoot().GetBelow<MeshRenderer>()->mesh.GetName())
        << "what a model leaves out is the view's own, not the last unit's";
}

TEST_F(UnitViewTest, FactoryTellsWhatHappensInOrder) {
    std::vector<std::string> events;
    // The handler looks into the factory while the unit is being created: the event has to come
    // before the unit is listed. This works as a check because no other unit is listed at either
    // creation.
    const auto created = factory.OnUnitCreated.Subscribe([&](Unit& unit) {
        events.push_back(factory.GetUnitsCashed().empty() ? "created" : "created too late");
    });
    const auto ended = factory.OnUnitPreDestroyed.Subscribe([&](Unit&) { events.push_back("ends"); });
    const auto spawned =
        factory.OnUnitViewSpawned.Subscribe([&](Unit&, UnitBehaviour&) { events.push_back("spawned"); });
    const auto despawned =
        factory.OnUnitViewDespawned.Subscribe([&](UnitBehaviour&) { events.push_back("despawned"); });

    Unit& tree = Make("tree"); // appears with the first look at it
    EXPECT_THAT(events, ElementsAre("created"));
    Show(tree);
    // Ends the unit but leaves its view out and the unit listed, which is why no "despawned"
    // follows here.
    factory.OnlyDestroyUnit(tree);
    EXPECT_THAT(events, ElementsAre("created", "spawned", "ends"));
    EXPECT_THAT(factory.GetUnitsCashed(), ElementsAre(&tree));
    events.clear();
    factory.DestroyUnit(tree);
    // The second call finds nothing left to end and must raise no further event.
    factory.DestroyUnit(tree);
    EXPECT_THAT(events, ElementsAre("ends", "despawned"));

    events.clear();
    // A field gets its view during creation, so "spawned" comes before "created", the other way
    // round than for the tree.
    Unit& grass = MakeField("grass_field", 2); // keeps its view, and its stubble
    factory.DestroyUnit(grass);
    EXPECT_THAT(events, ElementsAre("spawned", "created", "ends"));
    // Takes back the view that outlived its unit, and only then comes "despawned".
    factory.DespawnAll();
    EXPECT_THAT(events, ElementsAre("spawned", "created", "ends", "despawned"));
    EXPECT_THAT(factory.CreatedUnits(), IsEmpty());
}

TEST_F(UnitViewTest, VariantsChangeWhatLevelsAndUnitsRead) {
    const UnitTypeSerialized type{"views/grass_field", {"Autumn"}};
    const auto kind = type.ToUnitType(nullptr);
    // The key joins the last part of the view's name, NO_CONFIG for the null config and the
    // variant in capitals.
    EXPECT_EQ(kind->CreateKey(), "grass_field_NO_CONFIG_AUTUMN");
    Unit& field = Make(type, {}, {}, Vec3(0));
    const auto* grass = Show(field).GetObject().Get<TalvexGrass::QorGrassGPUInstancing>();
    EXPECT_EQ(grass->grassMaterials.front().GetName(), "grass_autumn");
}

TEST_F(UnitViewTest, NothingStaysOfTwoVariantsAtOnce) {
    const UnitBehaviour& view = Show(Make("grass_field", 0, Vec3(0), {"Autumn", "Mint"}));
    const auto* grass = view.GetObject().Get<TalvexGrass::QorGrassGPUInstancing>();
    // Both variants set the same material, and the later one in the list wins.
    EXPECT_EQ(grass->grassMaterials.front().GetName(), "grass_mint");
    factory.DespawnAll();
    ASSERT_EQ(&Show(Make("grass_field")), &view) << "from the pool";
    // The pointer from before still holds, as the view was pooled and not destroyed. Without
    // variants it must be back at its plain material, not at that of "Autumn", which "Mint" had
    // covered.
    EXPECT_EQ(grass->grassMaterials.front().GetName(), "grass");
}

} // namespace
} // namespace View::Units
