#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tweens.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Audio;
class Graphics;
class Input;
class Physics;
class Pools;
class UiInput;

/// Everything that lives, with the services that it uses. `Step` plays one frame of it, in this order:
/// pointer events, fixed steps (fixed updates, physics, contacts), updates, tweens, late updates, UI layout;
/// drawing is the program's; `EndFrame` then lets go of what was destroyed.
class World final {
    struct Services;
    std::unique_ptr<Services> services; // before the references to them

public:
    World();
    ~World();

    Clock clock;
    Tweens tweens{clock};
    Physics& physics;
    Audio& audio;
    /// What there is to draw; a renderer draws it.
    Graphics& graphics;
    Input& input;
    UiInput& uiInput;
    Pools& pools;

    SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    /// A copy of an object or of a template's tree; references inside it point into the copy. Its local pose
    /// stays.
    SceneObject& Instantiate(const SceneObject& original, SceneObject* parent = nullptr);
    SceneObject& Instantiate(const SceneObject& original, Vec3 position, const Quat& rotation);

    const std::vector<std::unique_ptr<SceneObject>>& GetRoots() const { return roots; }
    template <class T> T* FindFirst() const {
        for (const auto& root : roots)
            if (T* found = root->GetBelow<T>()) return found;
        return nullptr;
    }

    /// One frame that lasts `seconds`, at most 0.1.
    void Step(float seconds);
    void EndFrame();

    /// From now on every topmost object that is made, or taken from a pool, belongs to a new scene, and ends
    /// with it. What there was before the first scene outlives them all, as does what asks for it.
    int OpenScene() { return scene = ++lastScene; }
    /// Ends all that belongs to it, down to the memory. Only between frames.
    void CloseScene(int closed);
    /// Between two frames, when nothing of the world is running: the moment to change scenes.
    Event<> OnFrameOver;

private:
    friend class Pools;
    friend class SceneObject;
    friend class Component;

    /// Components with the same hook, by order; holes are left while it runs.
    struct HookList {
        std::vector<Component*> components, added;
        bool isRunning = false;
        void Add(Component& component);
        void Remove(Component& component);
        template <class Call> void Run(Call call);
    };
    void Register(Component& component);
    void Unregister(Component& component);
    void StartNew();
    void FreeDestroyed();

    int scene = 0, lastScene = 0; // 0 is none
    std::vector<std::unique_ptr<SceneObject>> roots;
    HookList updates, lateUpdates, fixedUpdates;
    std::vector<Ref<Component>> unstarted;
    std::vector<std::unique_ptr<SceneObject>> destroyedObjects;
    std::vector<std::unique_ptr<Component>> destroyedComponents;
};

} // namespace Engine
