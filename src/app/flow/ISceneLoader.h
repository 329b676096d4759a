#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <functional>

namespace Game {

enum class SceneType { None = 0, MainMenu = 1, Level = 2 };
/// A new scene replaces all others, or joins them.
enum class LoadSceneMode { Single = 0, Additive = 1 };

/// Switches between the main menu and the level scene.
class ISceneLoader {
public:
    /// A load begins, with the scene that is active until then.
    Event<SceneType> OnUnloadScene;
    /// A load is complete; the callbacks of who asked for it follow.
    Event<SceneType> OnNewScene;
    /// The new scene can be seen.
    Event<SceneType> OnNewSceneShown;

    virtual ~ISceneLoader() = default;

    virtual SceneType CurrentSceneType() const = 0;
    /// When the scene is there, `onSceneLoaded` runs first, then `callback`; both may be empty.
    virtual void LoadScene(SceneType type, LoadSceneMode mode, bool isWithTransition,
                           std::function<void()> callback, std::function<void()> onSceneLoaded = {}) = 0;
    /// The scene stays; what changes in it is covered meanwhile.
    virtual void ChangeBehindTransition(std::function<void()> change) = 0;
};

} // namespace Game
