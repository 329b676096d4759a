#pragma once

#include <string>
#include <vector>

namespace QorCommon {

/// The way that led to a place in the code. Taking it is quick, its text is not.
class StackTrace final {
public:
    StackTrace() = default;
    explicit StackTrace(std::vector<const void*> frames) : frames(std::move(frames)) {}
    /// Of this thread, now.
    static StackTrace Take();

    /// A line for each function of ours, the last one called first, without those that only log.
    std::string ToText() const;
    bool operator==(const StackTrace&) const = default;

private:
    std::vector<const void*> frames;
};

} // namespace QorCommon
