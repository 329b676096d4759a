#pragma once

#include "engine/run/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

#include <functional>
#include <optional>
#include <string>

// Simple controls for samples. Places are from the top left of 1080 × 1920, y upwards.

/// All of these 1080 × 1920 are seen in a window of any shape, in its middle.
void ShowWhole(Engine::Canvas& canvas);

/// A sliced picture; the size is without its shadow.
Engine::Image& AddBox(Engine::SceneObject& parent, const char* picture, Engine::Vec2 middle,
                      Engine::Vec2 size);
/// Fills its parent.
Engine::Label& AddText(Engine::SceneObject& parent, std::string text, float size);
/// Gives its text.
Engine::Label& AddButton(Engine::SceneObject& parent, const std::string& text, Engine::Vec2 middle,
                         std::function<void()> click);
/// Green while it is on.
void AddSwitch(Engine::SceneObject& parent, const char* text, Engine::Vec2 middle, bool isOn,
               std::function<void(bool)> change);

/// The first finger, for scenes without controls of their own.
struct FirstFinger {
    std::optional<Engine::Vec2> place; // in pixels, while it is down

    void Read(const Engine::Input& input);
};
