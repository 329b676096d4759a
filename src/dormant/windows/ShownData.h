#pragma once

#include <string>

namespace Core {

/// Whether a window came up by itself, or from where the player opened it.
struct ShownData {
    bool isAutoShown = false;
    std::string placement;

    int IsAutoShownInt() const { return isAutoShown ? 2 : 1; }
    bool IsEmpty() const { return placement.empty(); }
};

} // namespace Core
