#pragma once

#include "publisher-sdk/sdk/NuviKitGameConfig.h"

#include <map>
#include <string>

namespace Game {

/// The settings that ship with the game: each record is `content/config/game_settings/KEY.json`, the single
/// values are in `scalars.json` there.
NuviKitGameConfig LoadShippedGameConfig();
/// The same, read once. What is changed in it holds for everybody.
NuviKitGameConfig& GetShippedGameConfig();

/// Why the game can't use a record: it is unreadable, or lacks what the game can't run without. Any other
/// field may be absent. Empty when all is well.
std::string FindRecordFault(const std::string& key, const std::string& text);
/// The text, or the copy built into the program when the text has a fault.
std::string GetSoundRecord(const std::string& key, const std::string& text);

/// What shipped when the program was built, by key.
const std::map<std::string, std::string>& GetBuiltInRecords();

} // namespace Game
