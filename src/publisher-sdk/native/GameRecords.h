#pragma once

#include "engine/data/Records.h"
#include "publisher-sdk/sdk/NuviKitGameConfig.h"

#include <map>
#include <string>

/// Tells what a record is read into, so that a misspelt field of it is found. It stands where that is read,
/// outside of every function: `GAME_RECORD(lives_remote_config, LivesRemoteConfig)`
#define GAME_RECORD(key, Type)                                                                               \
    static const bool isTypeKnown_##key =                                                                    \
        Game::AddRecordType(#key, [](const Engine::Json& json, Engine::RecordReading& reading) {             \
            Type record;                                                                                     \
            Engine::FromJson(json, record, reading);                                                         \
        });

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

using RecordTrial = void (*)(const Engine::Json& json, Engine::RecordReading& reading);
bool AddRecordType(const std::string& key, RecordTrial read);
/// What the game doesn't know or can't take in a record that was written for it. A delivered one may be of a
/// newer game, whose fields are passed over.
std::vector<std::string> FindRecordMistakes(const std::string& key, const std::string& text);

/// What shipped when the program was built, by key.
const std::map<std::string, std::string>& GetBuiltInRecords();

} // namespace Game
