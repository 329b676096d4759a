#include "composition/SampleList.h"

#include "engine/render/Camera.h"
#include "engine/run/Program.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"

using namespace Engine;

namespace {

SceneObject& AddRow(SceneObject& canvas, float y, float height) {
    SceneObject& row = canvas.AddChild("Row");
    auto& rect = row.Add<RectTransform>();
    rect.SetAnchors({0.5f, 1}, {0.5f, 1});
    rect.SetPivot({0.5f, 1});
    rect.SetAnchoredPosition({0, -y});
    rect.SetSizeDelta({920, height});
    return row;
}

Label& AddLabel(SceneObject& parent, const std::string& text, float size, float bottom, float top) {
    SceneObject& object = parent.AddChild("Label");
    auto& rect = object.Add<RectTransform>();
    rect.SetAnchors({0, bottom}, {1, top});
    rect.SetSizeDelta({-90, 0});
    auto& label = object.Add<Label>();
    label.text = text;
    label.fontSize = size;
    label.minFontSize = 12;
    label.isTouchable = false;
    return label;
}

} // namespace

void ShowSampleList(Program& program) {
    World& world = program.world;
    SceneObject& list = world.Create("Samples");
    list.Add<Canvas>();
    list.Add<Camera>();
    AddLabel(AddRow(list, 40, 110), "Samples", 90, 0, 1).outlineWidth = 6;
    float y = 160;
    for (const Sample& sample : Sample::All()) {
        SceneObject& row = AddRow(list, y, 142);
        auto& image = row.Add<Image>();
        image.sprite = "pictures/button_blue";
        image.kind = Image::Kind::Sliced;
        AddLabel(row, sample.name, 46, 0.45f, 0.85f).outlineWidth = 4;
        AddLabel(row, sample.description, 28, 0.18f, 0.5f);
        row.Add<Clickable>()
            .OnClick
            .Subscribe([&world, &list, &sample] {
                list.Destroy();
                sample.start(world);
            })
            .Detach();
        y += 124;
    }
}
