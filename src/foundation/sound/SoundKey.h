#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <string>
#include <string_view>

namespace QorCommon {

/// Names a sound of the sound table; "none" and "" mean no sound.
struct SoundKey {
    static constexpr std::string_view NONE_KEY = "none";

    std::string key;
    float soundDelay = 0; // seconds before each sound that is played through this reference

    SoundKey() = default;
    SoundKey(const char* key) : key(key) {}
    SoundKey(std::string key, float soundDelay = 0) : key(std::move(key)), soundDelay(soundDelay) {}

    static bool IsKeyEmpty(std::string_view key) { return key.empty() || key == NONE_KEY; }
    bool IsKeyEmpty() const { return IsKeyEmpty(key); }

    bool operator==(const SoundKey&) const = default;
    BOOST_DESCRIBE_CLASS(SoundKey, (), (key, soundDelay), (), ())
};

} // namespace QorCommon
