#pragma once

#include "engine/scene/Content.h"

/// For as long as it lives, the game reads its content from that folder.
struct ContentFolder {
    explicit ContentFolder(const char* folder) { Use(folder); }
    ~ContentFolder() { Use("content"); }
    ContentFolder(const ContentFolder&) = delete;

private:
    static void Use(const char* folder) {
        Engine::Content::SetFolder(folder);
        Engine::Content::Clear();
    }
};
