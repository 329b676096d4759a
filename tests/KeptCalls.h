/*
 * Records each call to the native side in order and answers it from a table that the test fills
 * beforehand. Afterwards the test reads the calls directly or through Count and Events, and can
 * use the kept callbacks to speak for the native side.
 */
#pragma once

#include "publisher-sdk/native/NativeBridge.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

/// A native side that keeps what it is called with, and answers what it was told to.
class KeptCalls final : public NuviKitInternal::NativeBridge {
public:
    using Json = Engine::Json;

    struct Kept {
        std::string method;
        Json arguments;
    };
    std::vector<Kept> calls;
    // The transparent comparison lets Call look up a string_view without making a string of it.
    std::map<std::string, Json, std::less<>> answers;
    NuviKitInternal::INuviKitBridgeCallbacks* callbacks = nullptr;

    Json Call(std::string_view method, const Json& arguments) override {
        calls.push_back({std::string(method), arguments});
        const auto answer = answers.find(method);
        // A method without a prepared answer gets a null Json, not an error.
        return answer == answers.end() ? Json() : answer->second;
    }
    void SetCallback(NuviKitInternal::INuviKitBridgeCallbacks* newCallbacks) override {
        callbacks = newCallbacks;
    }

    int Count(std::string_view method) const { return int(std::ranges::count(calls, method, &Kept::method)); }
    /// The events of that name, as "param1 param2 extra1 extra2".
    std::vector<std::string> Events(std::string_view name) const {
        // The params are dumped as JSON, so numbers appear as digits; the extras must be strings,
        // and get leaves out the quotes that dump would add.
        std::vector<std::string> events;
        for (const auto& [method, arguments] : calls)
            if (method == "trackEvent" && arguments["name"] == name)
                events.push_back(arguments["param1"].dump() + ' ' + arguments["param2"].dump() + ' ' +
                                 arguments["extra1"].get<std::string>() + ' ' +
                                 arguments["extra2"].get<std::string>());
        return events;
    }
};
