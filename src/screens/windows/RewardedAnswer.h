#pragma once

#include "foundation/service/ApiService.h"

#include <memory>

namespace View {

/// Shows an advertisement that can be earned. It may last longer than whoever asks for it: what was promised
/// is paid all the same, but once the subscription has ended nobody goes on from there.
[[nodiscard]] inline Subscription ShowRewarded(const std::string& place, std::function<void()> pay,
                                               std::function<void()> onPaid) {
    const auto paid = std::make_shared<Event<>>();
    Subscription goingOn = paid->Subscribe(std::move(onPaid));
    ApiService::Instance()->ShowRewarded(place, [paid, pay = std::move(pay)](bool isEarned) {
        if (!isEarned) return;
        if (pay) pay();
        paid->Raise();
    });
    return goingOn;
}

} // namespace View
