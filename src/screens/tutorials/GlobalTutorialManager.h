#pragma once

namespace View {

/// The lessons of the main menu.
class GlobalTutorialManager final {
public:
    /// A developer's switch: no lesson begins any more, in menu and levels, until the program ends.
    static inline bool ShouldDisableTutorialDebug = false;
};

} // namespace View
