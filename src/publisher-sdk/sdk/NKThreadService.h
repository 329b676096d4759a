#pragma once

#include <exception>
#include <functional>
#include <future>
#include <memory>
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

    bool IsMainThread() const { return std::this_thread::get_id() == mainThread; }
    /// At once on the main thread; work from elsewhere waits for `RunPosted`.
    void RunOnMainThread(std::function<void()> action);
    /// The same for whoever needs the answer, and waits for it. Without one it is the type's default: when
    /// the work failed, or `End` came first.
    template <class T> T RunOnMainThreadWithResult(const std::function<T()>& function) {
        const auto run = [&]() -> T {
            try {
                return function();
            } catch (const std::exception& exception) {
                handleError("[RunOnMainThreadWithResult] exception: " + std::string(exception.what()));
                return T();
            }
        };
        if (IsMainThread()) return run();
        auto answer = std::make_shared<std::promise<T>>();
        std::future<T> answered = answer->get_future();
        Post([&run, answer = std::move(answer)] { answer->set_value(run()); }); // nobody else may keep it
        try {
            return answered.get();
        } catch (const std::future_error&) { // the work was dropped, and the promise with it
            return T();
        }
    }

    void RunPosted();
    /// What still waits is dropped, and so is whatever comes later.
    void End();

private:
    void Run(const std::function<void()>& action) const;
    void Post(std::function<void()> action);

    const std::thread::id mainThread = std::this_thread::get_id();
    const std::function<void(const std::string&)> handleError;
    std::mutex posting;
    std::vector<std::function<void()>> posted;
    bool hasEnded = false;
};

} // namespace NuviKitInternal
