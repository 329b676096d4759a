/*
 * Keeps the place of each finger that is down and raises TouchManager::OnDebug after a long enough
 * hold, or on the key. Update follows the fingers first, so a move in this frame restarts the wait
 * before it is checked.
 */
#include "devtools/debug/DebugGesture.h"

#include "app/shell/GameExtensions.h"
#include "engine/render/Graphics.h"
#include "engine/run/Input.h"
#include "foundation/device/TouchManager.h"
#include "foundation/update/IApplicationPauseHandler.h"

#include <algorithm>

namespace DebugElements {

void DebugGesture::Created() {
    if (auto* tracker = Game::Extensions::GameExtensions::Resolve<IApplicationEventsTracker>())
        pauses = tracker->OnPause.Subscribe([this](bool) { fingers.clear(); });
}

void DebugGesture::FollowFingers() {
    constexpr float Tolerance = 0.05f; // of the screen's shorter side
    const Vec2 screen = GetWorld().graphics.screenSize;
    for (const Touch& touch : GetWorld().input.GetTouches()) {
        Vec2& place = fingers.try_emplace(touch.id, touch.position).first->second;
        const bool isMoved = glm::distance(place, touch.position) > Tolerance * std::min(screen.x, screen.y);
        // The stored place isn't updated for a small move, so slow drift adds up. On a screen of
        // 1080 by 1920 a finger may stray 54 pixels before it counts as moved.
        if (touch.phase == Touch::Phase::Move && !isMoved) continue;
        place = touch.position;
        if (touch.phase == Touch::Phase::Up) fingers.erase(touch.id);
        stillSince = GetWorld().clock.UnscaledTime();
        isAsked = false;
    }
}

void DebugGesture::Update(float) {
    constexpr double Seconds = 1;
    FollowFingers();
    const bool isHeld =
        fingers.size() == 3 && !isAsked && GetWorld().clock.UnscaledTime() - stillSince >= Seconds;
    if (!isHeld && !GetWorld().input.WentDown("F12")) return;
    // Without this a hold would ask again in the next frame.
    isAsked = isHeld;
    TouchManager::OnDebug.Raise();
}

} // namespace DebugElements
