/*
 * Shows a title and a button for each sample in two columns on a canvas of its own. A click
 * destroys the whole list and then starts the chosen sample in the same world.
 */
#include "composition/SampleList.h"

#include "engine/render/Camera.h"
#include "engine/run/Program.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"

#include <algorithm>

using namespace Engine;

namespace {

/// Its place is from the middle of the upper edge.
SceneObject& AddBox(SceneObject& canvas, Vec2 place, Vec2 size) {
    SceneObject& box = canvas.AddChild("Box");
    auto& rect = box.Add<RectTransform>();
    rect.SetAnchors({0.5f, 1}, {0.5f, 1});
    rect.SetPivot({0.5f, 1});
    rect.SetAnchoredPosition(place);
    rect.SetSizeDelta(size);
    return box;
}

Label& AddLabel(SceneObject& parent, const std::string& text, float size, float bottom, float top) {
    SceneObject& object = parent.AddChild("Label");
    auto& rect = object.Add<RectTransform>();
    rect.SetAnchors({0, bottom}, {1, top});
    // The anchors span the parent's width, so this makes the label 90 narrower than its box: 430
    // in a button of 520.
    rect.SetSizeDelta({-90, 0});
    auto& label = object.Add<Label>();
    label.text = text;
    label.fontSize = size;
    label.minFontSize = 12;
    // Leaves clicks on the text to the box that carries the Clickable.
    label.isTouchable = false;
    return label;
}

} // namespace

void ShowSampleList(Program& program) {
    World& world = program.world;
    SceneObject& list = world.Create("Samples");
    list.Add<Canvas>();
    list.Add<Camera>();
    AddLabel(AddBox(list, {0, -40}, {920, 110}), "Samples", 90, 0, 1).outlineWidth = 6;
    const int rows = (int(Sample::All().size()) + 1) / 2;
    // Up to 8 rows stand 196 apart; more are squeezed, so 20 samples make 10 rows at a distance of
    // 175. Without samples the float division by zero gives infinity, and min still picks 196.
    const float distance = std::min(196.0f, 1750.0f / float(rows));
    int index = 0;
    for (const Sample& sample : Sample::All()) {
        // Index 3, for example, is the right column of the second row: x is 260, y is -160 less
        // one distance.
        const Vec2 place(index % 2 ? 260 : -260, -160 - distance * float(index / 2));
        ++index;
        SceneObject& box = AddBox(list, place, {520, distance + 6});
        auto& image = box.Add<Image>();
        image.sprite = "pictures/button_blue";
        image.kind = Image::Kind::Sliced;
        AddLabel(box, sample.name, 50, 0.56f, 0.86f).outlineWidth = 4;
        AddLabel(box, sample.description, 28, 0.17f, 0.58f).wraps = true;
        box.Add<Clickable>()
            .OnClick
            .Subscribe([&world, &list, &sample] {
                // The handler holds references only, so the entries of Sample::All() have to
                // outlive the list. Nothing touches `list` after this call.
                list.Destroy();
                sample.start(world);
            })
            .Detach();
    }
}
