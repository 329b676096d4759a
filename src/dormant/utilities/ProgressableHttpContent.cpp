/*
 * Copies a body stream into a request piece by piece on another thread, reporting the running
 * total against the declared length.
 */
#include "dormant/utilities/ProgressableHttpContent.h"

#include "engine/core/Numbers.h"

#include <ostream>
#include <vector>

namespace QorCommon::Http {

ProgressableHttpContent::ProgressableHttpContent(std::unique_ptr<std::istream> content, Headers headers,
                                                 Progress progress, std::size_t bufferSize)
    : headers(std::move(headers)), content(std::move(content)), progress(std::move(progress)),
      bufferSize(bufferSize) {}

// A header that can't be read as a number also counts as 0.
std::int64_t ProgressableHttpContent::GetLength() const {
    const auto header = headers.find("Content-Length");
    return header == headers.end() ? 0 : std::int64_t(Engine::ReadNumber(header->second).value_or(0));
}

// The future comes from std::async, so destroying it waits for the sending to end; an exception
// from the thread surfaces in its get(). The content is used up, so one object serves one Send.
std::future<void> ProgressableHttpContent::Send(std::ostream& request) {
    return std::async(std::launch::async, [this, &request] {
        std::vector<char> buffer(bufferSize);
        std::int64_t uploaded = 0;
        for (;;) {
            content->read(buffer.data(), std::streamsize(buffer.size()));
            // The last read may come up short and still deliver bytes, so the count decides when
            // to stop, not the stream's state. A bufferSize of 0 would end the loop at once.
            const std::streamsize count = content->gcount();
            if (count == 0) break;
            uploaded += count;
            if (progress) progress(uploaded, GetLength());
            request.write(buffer.data(), count).flush();
        }
        request.flush();
    });
}

} // namespace QorCommon::Http
