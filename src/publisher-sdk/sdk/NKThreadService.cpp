/*
 * Runs work at once on the main thread, and queues work from other threads under a mutex until the
 * main thread calls RunPosted. After End nothing is queued any more.
 */
#include "publisher-sdk/sdk/NKThreadService.h"

#include "foundation/logging/StackTrace.h"

#include <utility>

namespace NuviKitInternal {

NKThreadService::NKThreadService(std::function<void(const std::string&)> handleError)
    : handleError(std::move(handleError)) {}

void NKThreadService::RunOnMainThread(std::function<void()> action) {
    if (IsMainThread())
        Run(action);
    else
        Post(std::move(action));
}

void NKThreadService::Post(std::function<void()> action) {
    const std::lock_guard lock(posting);
    if (!hasEnded) posted.push_back(std::move(action));
}

void NKThreadService::RunPosted() {
    std::vector<std::function<void()>> due;
    {
        const std::lock_guard lock(posting);
        // Taken out under the lock and run without it, so other threads can post meanwhile; their
        // work waits for the next call.
        due.swap(posted);
    }
    for (const auto& action : due) Run(action);
}

void NKThreadService::End() {
    // Declared before the lock, so the dropped actions are destroyed after it is released. Their
    // promises break then, which wakes the threads that wait for an answer.
    std::vector<std::function<void()>> dropped;
    const std::lock_guard lock(posting);
    hasEnded = true;
    dropped.swap(posted);
}

void NKThreadService::Run(const std::function<void()>& action) const {
    // A failed action is reported, and those behind it still run.
    try {
        action();
    } catch (const std::exception& exception) {
        handleError("[RunOnMainThread] error: " + std::string(exception.what()) +
                    ", stacktrace: " + QorCommon::StackTrace::Take().ToText());
    }
}

} // namespace NuviKitInternal
