#pragma once

#include "engine/core/Event.h"
#include "engine/render/Graphics.h"

#include <memory>
#include <string>

namespace Engine {

/// The window on the screen, or a place to draw without one, with its graphics context and renderer.
class Display final {
public:
    struct Settings {
        std::string title;
        int width = 540, height = 960;
        bool isOffscreen = false;
    };
    /// Null, with the reason, when there is no screen or no OpenGL.
    static std::unique_ptr<Display> Open(const Settings& settings, std::string& reason);
    ~Display();

    /// Brings touches, size and safe area to the world. False once the player closed the window.
    bool Poll(World& world);
    /// Nobody sees it: minimised or covered. The loop then rests.
    bool IsHidden() const;
    Event<bool /*focused*/> OnFocused;

    /// Draws the world and shows the picture. Only one that is kept can be captured afterwards.
    void Show(World& world, bool isKept = false);
    /// Without a graphics card the last picture is still being painted when the next frame begins, and is
    /// shown meanwhile. Whoever rests first calls this.
    void ShowPainted();
    Renderer& GetRenderer();
    /// A short buzz on a pad that can; ignored elsewhere.
    void Rumble(float strength, float seconds);

private:
    Display();
    void HandleWindow(int event);

    struct State;
    std::unique_ptr<State> state;
};

} // namespace Engine
