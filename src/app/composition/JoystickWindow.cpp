/*
 * Builds the joystick window in code: MakeTemplate gives the bare window, and Created adds the
 * touch area and the two pictures once an instance comes to life.
 */
#include "app/composition/JoystickWindow.h"

COMPONENT(View::JoystickWindow)

namespace View {

namespace {

RectTransform& AddPicture(SceneObject& parent, const char* name, float size, float alpha) {
    SceneObject& object = parent.AddChild(name);
    auto& rect = object.Add<RectTransform>();
    rect.SetSizeDelta(Vec2(size));
    auto& image = object.Add<Image>();
    image.sprite = Asset<Texture>(std::string("pictures/") + name);
    image.color.a = alpha;
    // The touch has to reach the area behind the pictures, which the joystick listens on.
    image.isTouchable = false;
    return rect;
}

} // namespace

TemplateAsset JoystickWindow::MakeTemplate() {
    auto root = std::make_unique<SceneObject>("JoystickWindow");
    root->Add<RectTransform>();
    root->Add<Canvas>();
    root->Add<JoystickWindow>();
    return TemplateAsset(std::make_shared<Template>(std::move(root)), "JoystickWindow");
}

void JoystickWindow::Created() {
    // The base class sets itself up before anything is added to the window.
    BaseWindow::Created();
    SceneObject& area = GetObject().AddChild("Joystick");
    area.Add<RectTransform>().Stretch();
    area.Add<Image>().color.a = 0; // catches the finger
    joystick = area.Add<View::FloatingJoystick>();
    joystick->isStaticEvent = false;
    joystick->background = AddPicture(area, "joystick_ring", 300, 0.6f);
    // The handle is a child of the ring, so it moves along wherever the ring is put.
    joystick->handle = AddPicture(joystick->background->GetObject(), "joystick_handle", 130, 0.9f);
}

} // namespace View
