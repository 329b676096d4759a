/*
 * Fetches a list of promoted applications, keeps their films in the data folder and plays them in
 * turn in a box of the game. Init sends the ids of the cached films; the answer replaces the list,
 * clears out films no longer listed and starts the downloads, which run as a chain of callbacks.
 * Only the end of that chain sets isInitialized, and until then Show just warns. Show moves
 * currentLine on, and Click and the shown title refer to that line. The list keeps its length and
 * order once the answer is read, so callbacks may hold indexes into it.
 */
#include "publisher-sdk/promotion/CrossPromoService.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/data/Records.h"
#include "engine/run/Desktop.h"
#include "publisher-sdk/sdk/NuviKit.h"
#include "publisher-sdk/sdk/NuviKitDebug.h"

#include <unistd.h>

#include <algorithm>

namespace NuviKitInternal {

namespace fs = std::filesystem;

namespace {

constexpr char Prefix[] = "crosspromo_", OldPrefix[] = "nuvipromo_", Film[] = ".mp4";
constexpr char CataloguePlacement[] = "crosspromo";
constexpr std::size_t LargestCreative = 20'000'000; // bytes

// Percent-encodes a value for an address, byte by byte: "a b&c" becomes "a%20b%26c". The bytes
// must be unsigned, or those of UTF-8 text above 127 would give negative indexes into the digits.
std::string Escape(const std::string& text) {
    std::string escaped;
    for (const unsigned char c : text) {
        constexpr char digits[] = "0123456789ABCDEF";
        if (std::isalnum(c) || std::strchr("-._~", c))
            escaped += char(c);
        else
            escaped += {'%', digits[c >> 4], digits[c & 15]};
    }
    return escaped;
}

/// It becomes a part of a file's name.
bool IsSafeId(const std::string& id) {
    return !id.empty() && id.size() <= 100 && std::ranges::all_of(id, [](unsigned char c) {
        return c < 128 && (std::isalnum(c) || c == '-' || c == '_');
    });
}

void LogOfPromotion(const std::string& text) { NuviKitDebug::Log("[CrossPromo] " + text); }

} // namespace

// The id abc gives crosspromo_abc.mp4 for a video and crosspromo_abc for any other type.
// RemoveFromCache and GetCachedIds take these names apart again, so the three must agree.
std::string CrossPromoResponseLine::GetLocalName() const {
    return Prefix + external_id + (creative_type == "video" ? Film : "");
}

void CrossPromoService::Init() {
    // The flag is set before anything can fail, so a failed request is not repeated by a second
    // Init.
    if (std::exchange(wasInitialized, true)) return LogOfPromotion("init was started earlier.");
    if (kit.config.dataFolder.empty()) return; // there is no room for films
    // Whatever has the old prefix goes, whichever id it has.
    RemoveFromCache(OldPrefix, [](auto&) { return true; });
    const std::string address = GetRequestAddress();
    LogOfPromotion("Getting cross promo config from " + address);
    const std::vector<std::string> cached = GetCachedIds();
    // With nothing cached the body is empty text, not an empty JSON list.
    const std::string body = cached.empty() ? "" : WriteJson(cached);
    kit.config.network->Send({.address = address, .isPost = true, .body = body},
                             [this](const std::string& answer, const std::string& error) {
                                 if (error.empty() && !answer.empty())
                                     TakeAnswer(answer);
                                 else
                                     NuviKitDebug::LogError("[NetworkService] Post message: " + error);
                             });
}

std::string CrossPromoService::GetRequestAddress() {
    const RuntimeInfo device = kit.runtimeInfo();
    // Dividing by the pages in a megabyte keeps the numbers small: with pages of 4096 bytes,
    // 2097152 pages / 256 = 8192 MB.
    const long memory = sysconf(_SC_PHYS_PAGES) / (1024 * 1024 / sysconf(_SC_PAGESIZE)); // MB
    return kit.config.promotionAddress + "/promo/v1?bundle=" + Escape(kit.config.bundle) +
           "&os=android&idfa=" + Escape(device.idfa) + "&device_id=" + Escape(device.idfv) +
           "&lang=" + Escape(device.language) + "&nuvikit=" + std::to_string(NuviKit::Version) +
           "&_=" + std::to_string(random.Int(100'000'000, 900'000'000)) +
           "&memory=" + std::to_string(memory) + "&device_os=" + Escape(device.deviceOs) +
           "&device_name=" + Escape(device.deviceModel);
}

// Removes the files whose name starts with the prefix and whose remaining stem is stale. A film
// left half saved as crosspromo_abc.mp4.part has the stem crosspromo_abc.mp4, so its id reads
// abc.mp4, which no accepted line can have, and it goes too.
void CrossPromoService::RemoveFromCache(const std::string& prefix,
                                        const std::function<bool(const std::string& id)>& isStale) {
    std::error_code error;
    // Files are gathered first and removed afterwards, so that the folder doesn't change while it
    // is being walked.
    std::vector<fs::path> stale;
    for (const fs::directory_entry& entry : fs::directory_iterator(kit.config.dataFolder, error)) {
        const std::string name = entry.path().stem().string();
        if (name.starts_with(prefix) && isStale(name.substr(prefix.size()))) stale.push_back(entry.path());
    }
    for (const fs::path& file : stale) {
        fs::remove(file, error);
        if (error) HandleError("Removing creatives from cache exception " + error.message() + ", ");
    }
}

std::vector<std::string> CrossPromoService::GetCachedIds() const {
    std::vector<std::string> ids;
    std::error_code error;
    for (const fs::directory_entry& entry : fs::directory_iterator(kit.config.dataFolder, error)) {
        const std::string name = entry.path().stem().string();
        // The extension keeps out unfinished .part files and creatives that are not videos.
        if (name.starts_with(Prefix) && entry.path().extension() == Film)
            ids.push_back(name.substr(sizeof Prefix - 1));
    }
    // A folder is listed in no certain order; sorting makes the request the same for the same
    // films.
    std::ranges::sort(ids);
    return ids;
}

// Takes in the list, reports its ids and brings the cache in line with it. The order matters: ids
// are checked before any file name is made from them, and stale films go before new ones are
// fetched.
void CrossPromoService::TakeAnswer(const std::string& answer) {
    std::string fault = "no {…}";
    const Json json = Engine::ParseJson(answer, fault);
    if (!json.is_object())
        return HandleError("Error parsing response. Message: " + fault +
                           ", Data Size: " + std::to_string(answer.size()));
    Engine::RecordReading reading;
    // An object without "lines" counts as an empty list.
    FromJson(json.value("lines", Json::array()), lines, reading);
    std::erase_if(lines, [](const CrossPromoResponseLine& line) { return !IsSafeId(line.external_id); });
    Json ids = Json::array();
    for (const CrossPromoResponseLine& line : lines) ids.push_back(line.external_id);
    Track("cross_config", WriteJson(ids));
    // An empty list leaves the cached films on the disk. The download step still runs, finds
    // nothing to do and finishes the initialization.
    if (lines.empty())
        NuviKitDebug::LogWarning("[CrossPromo][DownloadCrossPromoCreatives] lines is empty");
    else
        RemoveFromCache(Prefix, [this](const std::string& id) {
            return !std::ranges::count(lines, id, &CrossPromoResponseLine::external_id);
        });
    DownloadCreatives(0);
}

/// One after the other, and one for each external id.
void CrossPromoService::DownloadCreatives(std::size_t from) {
    for (std::size_t i = from; i < lines.size(); ++i) {
        const CrossPromoResponseLine& line = lines[i];
        const auto first = std::ranges::find(lines, line.external_id, &CrossPromoResponseLine::external_id);
        // Only the first line with an id may ask for its creative. Later ones would write the same
        // file, and with a failed download they would ask again.
        if (&*first != &line || fs::exists(kit.config.dataFolder / line.GetLocalName())) continue;
        return kit.config.network->Send(
            {.address = line.creative_url}, [this, i](const std::string& bytes, const std::string& error) {
                const CrossPromoResponseLine& asked = lines[i];
                if (error.empty())
                    SaveCreative(asked, bytes);
                else
                    LogOfPromotion("Download error: True. (external_id: " + asked.external_id +
                                   ", creative_url: " + asked.creative_url + ").");
                // A failed download is only logged; the chain goes on, or isInitialized would
                // never be set.
                DownloadCreatives(i + 1);
            });
    }
    TrackTitles("cross_downloaded", downloaded, "No downloaded cross promo creatives");
    // This sets WasLoaded, which IsAvailable reads, so it comes before the flag.
    CheckCachedCreatives();
    isInitialized = true;
}

/// It gets its name only when it is whole.
void CrossPromoService::SaveCreative(const CrossPromoResponseLine& line, const std::string& bytes) {
    const fs::path file = kit.config.dataFolder / line.GetLocalName(), unchecked = file.string() + ".part";
    std::error_code error;
    // Bytes above the limit are not written at all; the check below then finds no film, and that
    // is what gets reported.
    if (bytes.size() <= LargestCreative) error = Engine::WriteFile(unchecked, bytes);
    if (!error && VideoPlayer::CanPlay(unchecked)) {
        fs::rename(unchecked, file, error);
        if (!error) downloaded[line.external_id] = line.app_title;
        return;
    }
    HandleError("[DownloadCrossPromoCreatives] Error saving file. Line: " + line.external_id +
                ", Exception: " + (error ? error.message() : "this is no film"));
    // This comes after the report, since it overwrites the error.
    fs::remove(unchecked, error);
}

// Marks the lines whose file exists, be it from this run or an earlier one, and reports their
// titles.
void CrossPromoService::CheckCachedCreatives() {
    if (lines.empty())
        return NuviKitDebug::LogWarning(
            "[CrossPromo][CheckAppInstalledAndCachedCreatives] Cross promo lines are empty.");
    Titles cached;
    for (CrossPromoResponseLine& line : lines) {
        line.WasLoaded = fs::exists(kit.config.dataFolder / line.GetLocalName());
        if (!line.WasLoaded) continue;
        std::string& titles = cached[line.external_id];
        // Lines that share an id are joined under it: "Chess" and "Ludo" give "Chess, Ludo", while
        // "Chess" twice stays "Chess".
        if (titles != line.app_title) titles += (titles.empty() ? "" : ", ") + line.app_title;
    }
    Track("cross_installed", "No installed apps"); // the native side can't tell
    TrackTitles("cross_cached", cached, "No cached creatives");
}

bool CrossPromoService::IsAvailable() const {
    return isInitialized && std::ranges::any_of(lines, &CrossPromoResponseLine::WasLoaded);
}

void CrossPromoService::NextLine() {
    for (int moves = 0; moves < 100; ++moves) {
        currentLine = (currentLine + 1) % int(lines.size());
        if (lines[std::size_t(currentLine)].WasLoaded) return;
    }
}

void CrossPromoService::Show(Engine::SceneObject* newBox, Engine::Clickable* button, VideoPlayer* newPlayer) {
    if (!isInitialized) return NuviKitDebug::LogWarning("[CrossPromo] service not initialized.");
    if (!newBox || !button || !newPlayer)
        return NuviKitDebug::LogError("[CrossPromo][Show] Invalid arguments.");
    // Both are kept even if there is nothing to show, so a later Hide reaches them.
    box = newBox;
    player = newPlayer;
    if (!IsAvailable()) return;
    NextLine();
    const CrossPromoResponseLine& line = lines[std::size_t(currentLine)];
    player->Stop();
    player->SetSource(kit.config.dataFolder / line.GetLocalName());
    isClickProcessing = false;
    clicks = button->OnClick.Subscribe([this] { Click(); });
    // The box must be active before the player is asked whether it runs, as a player inside a
    // hidden box would not.
    box->SetActive(true);
    if (!player->IsRunning()) {
        const std::string reasons =
            std::string(player->GetObject().IsActive() ? "" : "the player is hidden; ") +
            (player->IsEnabledSelf() ? "" : "the player is switched off; ");
        NuviKitDebug::LogError("[CrossPromo] Show failed. " + reasons);
        return Track("cross_error", "Show failed. " + reasons);
    }
    Track("cross_show", line.app_title, line.external_id);
    LogOfPromotion("Show: " + line.app_title + " - " + line.external_id);
    if (line.hasCatalog) kit.Call("trackNuviCatalogueOffer", {{"sourceType", CataloguePlacement}});
    // The answer is only logged, so a lost impression doesn't hold up the film.
    kit.config.network->Send({.address = line.impression_url, .timeout = 5}, [](const std::string& answer,
                                                                                const std::string& error) {
        LogOfPromotion(error.empty() ? answer : "TrackImpression NetworkError: " + error);
    });
    // Playing comes last: a film that can't be read raises an error, through which
    // HandleVideoError hides the box again.
    player->Play();
}

// The references are let go last, since stopping and hiding need them. A tap after this finds no
// box.
void CrossPromoService::Hide() {
    clicks.End();
    if (player) player->Stop();
    if (box) box->SetActive(false);
    box = nullptr;
    player = nullptr;
}

// Reports the tap, then opens either the catalogue through the native side or an address once the
// click request is answered.
void CrossPromoService::Click() {
    if (!box || !box->IsActive() || isClickProcessing || lines.empty()) return;
    // A copy, because the answer may come when another line is shown.
    const CrossPromoResponseLine line = lines[std::size_t(currentLine)];
    Track("cross_click", line.app_title, line.external_id);
    if (line.hasCatalog)
        return kit.Call("showNuviCatalogue",
                        {{"placement", CataloguePlacement}, {"catalogParams", line.catalogParams}});
    // Further taps are ignored until the answer arrives or another film is shown.
    isClickProcessing = true;
    constexpr std::string_view alphabet = "0123456789qwertyuiopasdfghjklzxcvbnmQWERTYUIOPASDFGHJKLZXCVBNM";
    std::string clickId;
    for (int i = 0; i < 10; ++i) clickId += alphabet[std::size_t(random.Int(0, int(alphabet.size())))];
    Track("cross_click_id", clickId, line.external_id);
    // Redirects are not followed, because the page to open comes from result_url and not from this
    // answer. It opens even if the request failed.
    kit.config.network->Send({.address = line.click_url + "&click_id=" + clickId, .followsRedirects = false},
                             [this, line](const std::string&, const std::string&) {
                                 isClickProcessing = false;
                                 // Only https addresses are opened. An empty one leads to the
                                 // store page of the application, if a store address is set;
                                 // anything else opens nothing.
                                 if (line.result_url.starts_with("https://"))
                                     Engine::Desktop::OpenAddress(line.result_url);
                                 else if (line.result_url.empty() && !kit.config.storeAddress.empty())
                                     Engine::Desktop::OpenAddress(kit.config.storeAddress +
                                                                  Escape(line.app_store_id));
                             });
}

void CrossPromoService::HandleVideoError(const std::string& message) {
    NuviKitDebug::LogError(message);
    // The box is hidden but not forgotten; Click checks that it is active and so ignores it.
    if (box) box->SetActive(false);
    Track("cross_error", message);
}

void CrossPromoService::Track(const char* event, const std::string& extra1, const std::string& extra2) {
    kit.TrackEvent(event, {.extra1 = extra1, .extra2 = extra2});
}

// Sends the titles as JSON under their ids, or the given sentence if there are none.
void CrossPromoService::TrackTitles(const char* event, const Titles& titles, const char* ifEmpty) {
    Track(event, titles.empty() ? ifEmpty : WriteJson(titles));
}

void CrossPromoService::HandleError(const std::string& text, const std::string& extra) {
    NuviKitDebug::LogError("[CrossPromo]" + text);
    Track("nk_vorta_exception", text, extra);
}

} // namespace NuviKitInternal
