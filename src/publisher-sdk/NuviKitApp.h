#pragma once

#include "engine/run/Program.h"
#include "publisher-sdk/native/LocalNativeSide.h"
#include "publisher-sdk/native/LocalScreens.h"
#include "publisher-sdk/sdk/NuviKit.h"

/// The publisher's kit as the game starts it, before the first scene. It lasts as long as the program, also
/// when the game is loaded anew.
class NuviKitApp final {
public:
    explicit NuviKitApp(Engine::Program& program);

    void init();

private:
    Engine::Program& program;
    NuviKitInternal::LocalScreens screens{program};
    NuviKitInternal::LocalNativeSide nativeSide;

public:
    NuviKit kit{nativeSide};

private:
    Engine::Subscription frames;
};
