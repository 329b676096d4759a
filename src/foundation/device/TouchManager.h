#pragma once

#include "engine/core/Event.h"
#include "engine/core/Token.h"
#include "foundation/singletons/Singleton.h"

#include <vector>

namespace QorCommon {

/// Keeps the player's fingers off the UI for as long as anybody wants it. Each owner holds one block, however
/// often it asks; `who` is any object, usually the caller.
class TouchManager final : public Singleton<TouchManager> {
public:
    /// Asks for the debug tools.
    inline static Event<> OnDebug;

    void DisableInput(const void* who);
    void EnableInput(const void* who);
    /// Lifts everybody's blocks.
    void ForceEnableInput();
    bool IsEnabled() const;

    // The same for the one instance, if there is one.
    static void DisableInputStatic(const void* who);
    static void EnableInputStatic(const void* who);
    static void ForceEnableInputStatic();

    void Created() override { ForceEnableInput(); }

private:
    // A new manager takes over from the old one.
    inline static std::vector<const void*> disableObjects;
    inline static Token block;
    BOOST_DESCRIBE_CLASS(TouchManager, (), (), (), ())
};

} // namespace QorCommon
