#pragma once

#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace NuviKitInternal {

/// Brings work from other threads to the main one, which is the one that made this.
class NKThreadService final {
public:
    /// Hears of work that failed.
    explicit NKThreadService(std::function<void(const std::string&)> handleError);

    /// At once on the main thread; work from elsewhere waits for `RunPosted`.
    void RunOnMainThread(std::function<void()> action);
    void RunPosted();

private:
    void Run(const std::function<void()>& action) const;

    const std::thread::id mainThread = std::this_thread::get_id();
    const std::function<void(const std::string&)> handleError;
    std::mutex posting;
    std::vector<std::function<void()>> posted;
};

} // namespace NuviKitInternal
