#pragma once

#include "engine/data/Json.h"
#include "publisher-sdk/sdk/RemoteConfig.h"

#include <filesystem>
#include <optional>
#include <vector>

/// What the publisher would send: what ships with the game, and over it what a tester has put into `folder`.
/// What is wrong there is logged, and left out.
namespace NuviKitInternal::Delivery {

/// With `remote_config.json`: of its sections the keys that it has, and of these lists and records whole.
/// Records may be written as objects.
RemoteConfig PackConfig(const std::filesystem::path& folder, bool withOwnConfig);

/// The languages of the files nuvikit_localization_CODE.json, each laid over the shipped texts of its
/// language. Gives the files that hold the results.
std::vector<std::string> PackTexts(const std::filesystem::path& folder);

/// Writes into the folder `cache` and gives the path; nothing when the disk refuses.
std::optional<std::string> Put(const std::filesystem::path& folder, const std::string& name,
                               const std::string& text);

} // namespace NuviKitInternal::Delivery
