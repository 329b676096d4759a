#include "engine/render/Display.h"

#include "engine/render/NullRenderer.h"

namespace Engine {

struct Display::State {
    NullRenderer renderer;
};

Display::Display() : state(std::make_unique<State>()) {}
Display::~Display() = default;

std::unique_ptr<Display> Display::Open(const Settings&, std::string& reason) {
    reason = "this program can't draw yet";
    return nullptr;
}

bool Display::Poll(World&) { return true; }
bool Display::IsHidden() const { return false; }
void Display::Show(World& world) { state->renderer.Draw(world); }
Renderer& Display::GetRenderer() { return state->renderer; }
void Display::Rumble(float, float) {}

} // namespace Engine
