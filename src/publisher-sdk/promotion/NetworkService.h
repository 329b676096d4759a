#pragma once

#include <functional>
#include <string>

namespace NuviKitInternal {

/// The way to the web. The game has none: here every request fails as without a connection.
class NetworkService {
public:
    struct Request {
        std::string address;
        int timeout = 3; // seconds
        bool isPost = false, followsRedirects = true;
        std::string body; // JSON
    };
    /// Without an error there is an answer, be it an empty one.
    using Answered = std::function<void(const std::string& answer, const std::string& error)>;

    virtual ~NetworkService() = default;
    /// The answer comes on the main thread, at once or later, but never when the kit has ended.
    virtual void Send(const Request& request, const Answered& answered) {
        answered("", std::string("NetworkService ") + (request.isPost ? "Post" : "Get") +
                         " method exception: There is no connection.");
    }
};

} // namespace NuviKitInternal
