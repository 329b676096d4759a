#pragma once

#include "engine/core/Event.h"
#include "engine/core/Token.h"
#include "foundation/singletons/Singleton.h"

#include <map>

namespace QorCommon {

/// Keeps the player's fingers off the UI for as long as anybody wants it. Each owner holds one block, however
/// often it asks; `who` is any object, usually the caller.
class TouchManager final : public Singleton<TouchManager> {
public:
    /// Asks for the debug tools.
    inline static Event<> OnDebug;

    void DisableInput(const void* who);
    void EnableInput(const void* who);
    /// Lifts everybody's blocks, also those of windows and transitions.
    void ForceEnableInput();
    bool IsEnabled() const;

    // The same for the one instance, if there is one.
    static void DisableInputStatic(const void* who);
    static void EnableInputStatic(const void* who);
    static void ForceEnableInputStatic();

    void Created() override { ForceEnableInput(); }

private:
    inline static std::map<const void*, Token> disableObjects; // a new manager takes over from the old one
    BOOST_DESCRIBE_CLASS(TouchManager, (), (), (), ())
};

} // namespace QorCommon
