#pragma once

#include <cstdint>
#include <functional>
#include <future>
#include <istream>
#include <map>
#include <memory>
#include <string>

namespace QorCommon::Http {

/// The body of a request, which tells how much of it is sent.
class ProgressableHttpContent final {
public:
    using Headers = std::map<std::string, std::string>;
    /// Called from the thread that sends.
    using Progress = std::function<void(std::int64_t uploaded, std::int64_t length)>;
    static constexpr std::size_t DEFAULT_BUFFER_SIZE = 20480;

    ProgressableHttpContent(std::unique_ptr<std::istream> content, Headers headers, Progress progress,
                            std::size_t bufferSize = DEFAULT_BUFFER_SIZE);

    const Headers headers;
    /// What the header "Content-Length" says; 0 without one.
    std::int64_t GetLength() const;
    /// In a thread of its own. The request's stream and this must live until it is over.
    std::future<void> Send(std::ostream& request);

private:
    std::unique_ptr<std::istream> content;
    Progress progress;
    std::size_t bufferSize;
};

} // namespace QorCommon::Http
