/*
 * Opens the window with its OpenGL context and renderer, feeds what the player does into the
 * world's input, and brings drawn pictures to the screen. Open sets up the library, the window and
 * the renderer in that order, and gives back nothing if a step before the renderer fails. Poll
 * then turns waiting events into touches, keys and the hidden flag, and Show draws. A picture that
 * is painted but not yet swapped is remembered in one flag, which Show and ShowPainted share, so
 * each is swapped at most once.
 */
#include "engine/render/Display.h"

#include "engine/render/gl/GlRenderer.h"
#include "engine/run/Input.h"
#include "engine/scene/World.h"

#include <SDL.h>

#include <algorithm>
#include <cstring>
#include <optional>
#include <utility>
#include <vector>

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace Engine {

namespace {

/// Small numbers for the fingers that are down, the lowest free one for a new finger.
class Fingers {
public:
    // A finger keeps its number while it is down, as places in the list never shift. Fingers A and
    // B get 0 and 1; when A goes up it still gets 0 for that event, but its place is free, so the
    // next finger C becomes 0.
    int Get(SDL_FingerID finger, bool goesUp) {
        auto place = std::ranges::find(down, finger);
        if (place == down.end()) place = std::ranges::find(down, Nobody);
        if (place == down.end()) place = down.insert(place, finger);
        *place = goesUp ? Nobody : finger;
        return int(place - down.begin());
    }

private:
    static constexpr SDL_FingerID Nobody = -1;
    std::vector<SDL_FingerID> down;
};

/// Smaller, in the same shape, where the screen has no room for such a window.
void FitScreen(int& width, int& height) {
    constexpr float WithoutFrame = 0.92f;
    SDL_Rect room;
    // Where the room can't be told, the size stays. A window of 540 by 960 in a room of 1366 by
    // 728 is scaled by 0.92 * 728 / 960, about 0.70, and becomes 376 by 669.
    if (SDL_GetDisplayUsableBounds(0, &room) != 0 || (width <= room.w && height <= room.h)) return;
    const float scale = WithoutFrame * std::min(float(room.w) / float(width), float(room.h) / float(height));
    width = int(float(width) * scale);
    height = int(float(height) * scale);
}

/// A driver that draws in software takes many megabytes for each frame. Given back to the system after it,
/// they would cost more time than the drawing.
void KeepFreedMemory() {
#ifdef __GLIBC__
    // Up to 256 MiB may lie free at the top of the heap before it is handed back.
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
#endif
}

} // namespace

struct Display::State {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    SDL_GameController* pad = nullptr;
    std::unique_ptr<GlRenderer> renderer;
    Fingers fingers;
    bool isOffscreen = false, isHidden = false, isUnshown = false;

    // The renderer goes first, while its context still exists, and the context before its window.
    // Some of them are null when Open gave up halfway.
    ~State() {
        renderer.reset();
        if (pad) SDL_GameControllerClose(pad);
        if (context) SDL_GL_DeleteContext(context);
        if (window) SDL_DestroyWindow(window);
    }

    // Tries one kind of context, ES 3.0 or desktop core 3.3. The attributes have to be set before
    // the window is made, as it is made to fit them. On failure no window is left, so a second try
    // can start anew.
    bool OpenWindow(const Settings& settings, bool isDesktop) {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK,
                            isDesktop ? SDL_GL_CONTEXT_PROFILE_CORE : SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, isDesktop ? 3 : 0);
        const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI |
                             (settings.isOffscreen ? SDL_WINDOW_HIDDEN : 0);
        // What is drawn offscreen never reaches the window, so that one can be tiny.
        int width = settings.isOffscreen ? 16 : settings.width,
            height = settings.isOffscreen ? 16 : settings.height;
        FitScreen(width, height);
        window = SDL_CreateWindow(settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                  width, height, flags);
        if (!window) return false;
        context = SDL_GL_CreateContext(window);
        if (context) {
            // Loads are counted, and destroying the window takes back only its own.
            SDL_GL_LoadLibrary(nullptr); // it stays until the program ends: drivers don't like to be unloaded
            return true;
        }
        SDL_DestroyWindow(std::exchange(window, nullptr));
        return false;
    }

    /// Typing is switched on where somebody wants text: it brings up a phone's keyboard.
    void FollowTyping(const std::optional<Rect>& place, Vec2 pixels, Vec2 pixelsPerPoint) const {
        // Only on a change, so the keyboard isn't asked for in every frame.
        if (bool(place) != bool(SDL_IsTextInputActive())) place ? SDL_StartTextInput() : SDL_StopTextInput();
        if (!place) return;
        // The library counts in points from the top left, the world in pixels from the bottom
        // left: with 1920 pixels of height, 2 per point and an upper edge at 500, the corner is
        // (1920 - 500) / 2 = 710 points down.
        const Vec2 corner = Vec2(place->min.x, pixels.y - place->max.y) / pixelsPerPoint;
        const Vec2 size = place->Size() / pixelsPerPoint;
        const SDL_Rect rect{int(corner.x), int(corner.y), int(size.x), int(size.y)};
        SDL_SetTextInputRect(&rect);
    }

    Vec2 GetSize() const {
        int width = 0, height = 0;
        SDL_GL_GetDrawableSize(window, &width, &height);
        return {width, height};
    }
};

// State is complete only from here on, and making or destroying it needs that.
Display::Display() : state(std::make_unique<State>()) {}
Display::~Display() = default;

std::unique_ptr<Display> Display::Open(const Settings& settings, std::string& reason) {
    KeepFreedMemory();
    // Otherwise a finger would also come as a mouse and be counted twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // Has to be set before SDL_Init, which picks the driver.
    if (settings.isOffscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    std::unique_ptr<Display> display(new Display);
    State& state = *display->state;
    state.isOffscreen = settings.isOffscreen;
    if (SDL_Init(SDL_INIT_VIDEO | SDL_INIT_GAMECONTROLLER) != 0) {
        reason = std::string("There is no display: ") + SDL_GetError() + ".";
        return nullptr;
    }
    // Where there is none, the library quietly takes a driver that shows nothing.
    const char* driver = SDL_GetCurrentVideoDriver();
    if (!settings.isOffscreen &&
        (std::strcmp(driver, "offscreen") == 0 || std::strcmp(driver, "dummy") == 0)) {
        reason = "There is no display.";
        return nullptr;
    }
    if (!state.OpenWindow(settings, false) && !state.OpenWindow(settings, true)) {
        reason = std::string("OpenGL ES 3.0 or OpenGL 3.3 is needed: ") + SDL_GetError() + ".";
        return nullptr;
    }
    // Swapping doesn't wait for the screen's refresh.
    SDL_GL_SetSwapInterval(0);
    // Needs the context that OpenWindow has made current.
    state.renderer = std::make_unique<GlRenderer>();
    return display;
}

namespace {

/// Mouse and fingers, in pixels from the bottom left. The mouse counts as the first finger.
std::optional<Touch> ToTouch(const SDL_Event& event, Fingers& fingers, Vec2 pixels, Vec2 pixelsPerPoint) {
    const auto mouse = [&](Touch::Phase phase, int x, int y) {
        return Touch{0, phase, {float(x) * pixelsPerPoint.x, pixels.y - float(y) * pixelsPerPoint.y}};
    };
    const auto finger = [&](Touch::Phase phase) {
        const SDL_TouchFingerEvent& touch = event.tfinger;
        const int id = fingers.Get(touch.fingerId, phase == Touch::Phase::Up);
        // Fingers come as parts of the window from 0 to 1, y downwards: (0.25, 0.25) on 1080 by
        // 1920 is (270, 1440).
        return Touch{id, phase, {touch.x * pixels.x, (1 - touch.y) * pixels.y}};
    };
    switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button != SDL_BUTTON_LEFT) break;
        return mouse(Touch::Phase::Down, event.button.x, event.button.y);
    case SDL_MOUSEBUTTONUP:
        if (event.button.button != SDL_BUTTON_LEFT) break;
        return mouse(Touch::Phase::Up, event.button.x, event.button.y);
    case SDL_MOUSEMOTION:
        if (!(event.motion.state & SDL_BUTTON_LMASK)) break;
        return mouse(Touch::Phase::Move, event.motion.x, event.motion.y);
    case SDL_FINGERDOWN: return finger(Touch::Phase::Down);
    case SDL_FINGERUP: return finger(Touch::Phase::Up);
    case SDL_FINGERMOTION: return finger(Touch::Phase::Move);
    default: break;
    }
    return std::nullopt;
}

/// Both keys of a pair have one name: "Left Shift" is "Shift".
std::string NameOf(SDL_Keycode code) {
    const std::string name = SDL_GetKeyName(code);
    // The space matters: the arrow key "Left" keeps its name.
    for (const std::string side : {"Left ", "Right "})
        if (name.starts_with(side)) return name.substr(side.size());
    return name;
}

std::optional<Key> ToKey(const SDL_Event& event) {
    switch (event.type) {
    case SDL_KEYDOWN:
        return Key{event.key.repeat ? Key::Phase::Repeat : Key::Phase::Down, NameOf(event.key.keysym.sym)};
    case SDL_KEYUP: return Key{Key::Phase::Up, NameOf(event.key.keysym.sym)};
    case SDL_TEXTINPUT: return Key{Key::Phase::Text, event.text.text};
    default: return std::nullopt;
    }
}

} // namespace

bool Display::Poll(World& world) {
    bool isOpen = true;
    const Vec2 size = state->GetSize();
    int width = 1, height = 1;
    SDL_GetWindowSize(state->window, &width, &height);
    // A minimised window can report no size; the world then keeps the last one.
    if (!state->isOffscreen && size.x >= 1 && size.y >= 1 && size != world.graphics.screenSize)
        world.graphics.SetScreen(size);
    const Vec2 pixelsPerPoint = size / Vec2(width, height);
    state->FollowTyping(world.input.textPlace, size, pixelsPerPoint);
    SDL_Event event;
    // Each event goes to the first branch that takes it, and one that closes the window doesn't
    // stop those behind it. Pads plugged in before the start are announced as added too; while one
    // is open, others are passed over.
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT)
            isOpen = false;
        else if (event.type == SDL_APP_DIDENTERBACKGROUND || event.type == SDL_APP_WILLENTERFOREGROUND)
            state->isHidden = event.type == SDL_APP_DIDENTERBACKGROUND;
        else if (event.type == SDL_WINDOWEVENT)
            HandleWindow(event.window.event);
        else if (event.type == SDL_CONTROLLERDEVICEADDED && !state->pad)
            state->pad = SDL_GameControllerOpen(event.cdevice.which);
        else if (const auto touch = ToTouch(event, state->fingers, size, pixelsPerPoint))
            world.input.Add(*touch);
        else if (const auto key = ToKey(event))
            world.input.Add(*key);
    }
    return isOpen;
}

// Losing the focus is only told to listeners: the window may still be in view, so it doesn't count
// as hidden.
void Display::HandleWindow(int event) {
    switch (event) {
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_MINIMIZED: state->isHidden = true; break;
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_EXPOSED: state->isHidden = false; break;
    case SDL_WINDOWEVENT_FOCUS_GAINED: OnFocused.Raise(true); break;
    case SDL_WINDOWEVENT_FOCUS_LOST: OnFocused.Raise(false); break;
    default: break;
    }
}

bool Display::IsHidden() const { return state->isHidden; }

void Display::Show(World& world, bool isKept) {
    GlRenderer& renderer = *state->renderer;
    if (state->isOffscreen) return renderer.Draw(world);
    if (isKept) {
        // The last picture has to leave the back buffer before the next one is copied there.
        ShowPainted();
        renderer.Draw(world);
        renderer.CopyToWindow();
    } else {
        // Prepared before the last picture is shown, so that a software driver gets this time to
        // finish painting it.
        const auto scene = renderer.Prepare(world);
        ShowPainted();
        renderer.PaintWindow(world, scene);
    }
    state->isUnshown = true;
    // With a graphics card the picture is shown at once; in software it waits for the next Show or
    // ShowPainted.
    if (!renderer.IsSoftware()) ShowPainted();
}

void Display::ShowPainted() {
    // Swapping again without painting would show a buffer whose content is undefined.
    if (std::exchange(state->isUnshown, false)) SDL_GL_SwapWindow(state->window);
}

Renderer& Display::GetRenderer() { return *state->renderer; }

void Display::Rumble(float strength, float seconds) {
    // Both motors get the same force: 0.5 becomes 32767. A negative time counts as 0, as it
    // wouldn't fit an unsigned number.
    const auto force = Uint16(Clamp01(strength) * 0xFFFF);
    if (state->pad)
        SDL_GameControllerRumble(state->pad, force, force, Uint32(std::max(seconds, 0.0f) * 1000));
}

} // namespace Engine
