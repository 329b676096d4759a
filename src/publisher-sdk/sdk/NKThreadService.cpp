#include "publisher-sdk/sdk/NKThreadService.h"

#include <exception>
#include <utility>

namespace NuviKitInternal {

NKThreadService::NKThreadService(std::function<void(const std::string&)> handleError)
    : handleError(std::move(handleError)) {}

void NKThreadService::RunOnMainThread(std::function<void()> action) {
    if (std::this_thread::get_id() == mainThread) return Run(action);
    const std::lock_guard lock(posting);
    posted.push_back(std::move(action));
}

void NKThreadService::RunPosted() {
    std::vector<std::function<void()>> due;
    {
        const std::lock_guard lock(posting);
        due.swap(posted);
    }
    for (const auto& action : due) Run(action);
}

void NKThreadService::Run(const std::function<void()>& action) const {
    try {
        action();
    } catch (const std::exception& exception) {
        handleError(std::string("[RunOnMainThread] error: ") + exception.what());
    }
}

} // namespace NuviKitInternal
