/*
 * Renders a unit's view into an icon and prints the framing that belongs into that view. The
 * switches are gathered as JSON under the field names of the view's own data, laid over that data
 * and read back into the loaded view, from which IconsPool then takes the picture. The printed
 * text comes from the same data, shortened to what differs from the defaults, so picture and text
 * agree. The view's file itself isn't changed.
 */
#include "devtools/authoring/AssetPath.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "engine/data/RecordWriting.h"
#include "engine/render/Display.h"
#include "engine/scene/World.h"
#include "foundation/extensions/StringExtensions.h"
#include "presentation/icons/IconsPool.h"
#include "presentation/units/UnitBehaviour.h"

#include <cstdio>
#include <map>

using namespace Engine;
using namespace View::Units;

namespace {

constexpr char Help[] =
    R"(Takes the picture of a unit that goals and windows show, and prints the "unitUiData" for its view.
  unit-icon VIEW OUT.png     VIEW as in "views/tree"
  --camera-position X,Y,Z    where the camera stands; by default so near that the unit fills the picture
  --camera-rotation X,Y,Z    in degrees
  --camera-size SIZE         half the height of what it sees
  --preview-rotation X,Y,Z   how the unit is turned
  --borders L,R,T,B          pixels that are cut off; by default all that is empty
)";

/// A switch and the field that it sets, with as many numbers.
struct Framing {
    // The key in the view's JSON, which has to match the field exactly, as it is used unchanged
    // for laying the values over the view's own.
    const char* field;
    std::size_t length;
};
const std::map<std::string, Framing> Switches = {{"--camera-position", {"overridenCameraPosition", 3}},
                                                 {"--camera-rotation", {"overridenCameraRotation", 3}},
                                                 {"--camera-size", {"overridenCameraSize", 1}},
                                                 {"--preview-rotation", {"overridenPreviewRotation", 3}},
                                                 {"--borders", {"overridenIconBorderInfo", 4}}};

/// Null for a wrong text.
Json ReadValue(const std::string& text, std::size_t length) {
    // The shape depends on the count: "4" with length 1 becomes a bare number, "1,2,3" becomes an
    // array, and "10,12,0,5" becomes an object with left 10, right 12, top 0 and bottom 5. A wrong
    // count or a part that is no number gives null.
    Json numbers = Json::array();
    for (const std::string_view part : QorCommon::Split(text, ",")) {
        const auto number = ReadNumber(part);
        if (!number) return {};
        numbers.push_back(*number);
    }
    if (numbers.size() != length) return {};
    if (length == 1) return numbers[0];
    if (length == 3) return numbers;
    return {{"leftPixelsOffset", numbers[0]},
            {"rightPixelsOffset", numbers[1]},
            {"topPixelsOffset", numbers[2]},
            {"bottomPixelsOffset", numbers[3]}};
}

struct Options {
    std::vector<std::string> names;
    Json framing = Json::object();

    bool Read(int argc, char** argv) {
        for (int i = 1; i < argc; ++i) {
            const auto known = Switches.find(argv[i]);
            if (known == Switches.end()) {
                // A misspelt switch lands here as a name, and so does its value; together with
                // VIEW and OUT.png that makes four names, which the check at the end refuses.
                names.push_back(argv[i]);
                continue;
            }
            // A switch at the very end has no value and gives null, just as a malformed one does.
            const Json value = ++i < argc ? ReadValue(argv[i], known->second.length) : Json();
            if (value.is_null()) return false;
            framing[known->second.field] = value;
        }
        return names.size() == 2 && !names[0].starts_with('-');
    }
};

bool Fail(const std::string& reason) {
    std::fprintf(stderr, "%s\n", reason.c_str());
    return false;
}

/// As views have it: only what differs from one that says nothing, and short vectors.
Json Shortened(Json uiData) {
    using UiData = std::shared_ptr<const BaseUiData>;
    // The data of a default unit is the measure. Its fields are walked rather than those of
    // uiData, so erasing doesn't disturb the loop, and fields that it doesn't know are kept. The
    // type stays even when equal, because it says what to read.
    const Json plain = ToJson(UiData(std::make_shared<UnitUiData>()));
    for (const auto& [name, value] : plain.items())
        if (name != "type" && uiData.value(name, Json()) == value) uiData.erase(name);
    for (auto& [name, value] : uiData.items())
        if (value.contains("x")) value = {value["x"], value["y"], value["z"]};
    return uiData;
}

bool Photograph(const std::string& name, const Json& framing, const std::string& file) {
    const TemplateAsset view(name);
    auto* behaviour = view ? view->GetRoot().Get<UnitBehaviour>() : nullptr;
    if (!behaviour) return Fail(name + " is no view of a unit");
    // A view without such data starts from the bare type, and reading it back below creates the
    // object.
    Json uiData = behaviour->unitUiData ? ToJson(behaviour->unitUiData) : Json{{"type", "UnitUiData"}};
    // The switches describe a camera, so data of another kind is refused here.
    if (behaviour->unitUiData && !dynamic_cast<const CameraIconUiData*>(behaviour->unitUiData.get()))
        return Fail(name + " has a drawing for its icon");
    // Values from the command line replace those of the view; fields without a switch keep what
    // the view has.
    uiData.update(framing);
    RecordReading reading;
    // Has to come before the pool makes the picture, since the framing reaches it through this
    // view.
    FromJson(uiData, behaviour->unitUiData, reading);

    std::string reason;
    // Declared before the world, so that the renderer outlives the world that points to it.
    const auto display = Display::Open({"unit-icon", 256, 256, true}, reason);
    if (!display) return Fail(reason);
    World world;
    world.graphics.renderer = &display->GetRenderer();
    IconsPool pool(world, "icons/studio");
    const Asset<Texture> icon = pool.CreateSprite({{view, {}}, nullptr});
    if (!icon || !icon->GetPicture().Save(file)) return Fail(file + " can't be written");
    // Taken from the object and not from the JSON above, so it shows what was really read.
    std::printf("\"unitUiData\": %s\n", WriteJson(Shortened(ToJson(behaviour->unitUiData))).c_str());
    return true;
}

} // namespace

int main(int argc, char** argv) {
    Options options;
    if (!options.Read(argc, argv)) {
        std::fputs(Help, stderr);
        return 2;
    }
    Log::ShowFrom(LogLevel::Warning);
    return Photograph(QorCommon::AssetPath::ToContentName(options.names[0]), options.framing,
                      options.names[1])
               ? 0
               : 1;
}
