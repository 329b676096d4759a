#pragma once

#include "engine/core/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiInput.h"
#include "publisher-sdk/promotion/NetworkService.h"
#include "publisher-sdk/promotion/VideoPlayer.h"

#include <boost/describe/class.hpp>
#include <map>
#include <vector>

class NuviKit;

namespace NuviKitInternal {

/// One promoted application; lines of one external id share a creative.
struct CrossPromoResponseLine {
    std::string external_id, app_title, app_store_id, app_scheme, click_url, impression_url, result_url,
        creative_text, creative_button, creative_type, creative_url;
    bool hasCatalog = false; // it leads to the publisher's catalogue instead of a store
    std::string catalogParams;
    BOOST_DESCRIBE_CLASS(CrossPromoResponseLine, (),
                         (external_id, app_title, app_store_id, app_scheme, click_url, impression_url,
                          result_url, creative_text, creative_button, creative_type, creative_url, hasCatalog,
                          catalogParams),
                         (), ())

    bool WasLoaded = false; // the creative lies in the cache
    std::string GetLocalName() const;
};

/// Shows short films of the publisher's other applications, and leads who taps one to that application. It
/// asks for the list once, and keeps the films beside the profile.
class CrossPromoService final {
public:
    explicit CrossPromoService(NuviKit& kit) : kit(kit) {}

    void Init();
    bool IsAvailable() const;
    /// Plays the next film in a box. All three belong to it.
    void Show(Engine::SceneObject* box, Engine::Clickable* button, VideoPlayer* player);
    void Hide();
    void Click();
    void HandleVideoError(const std::string& message);
    /// Of the application that is shown, or was last.
    std::string GetShownTitle() const {
        return currentLine < 0 ? "" : lines[std::size_t(currentLine)].app_title;
    }

private:
    using Lines = std::vector<CrossPromoResponseLine>;
    using Titles = std::map<std::string /*external id*/, std::string>;

    std::string GetRequestAddress();
    void RemoveFromCache(const std::string& prefix,
                         const std::function<bool(const std::string& id)>& isStale);
    std::vector<std::string> GetCachedIds() const;
    void TakeAnswer(const std::string& answer);
    void DownloadCreatives(std::size_t from);
    void SaveCreative(const CrossPromoResponseLine& line, const std::string& bytes);
    void CheckCachedCreatives();
    void NextLine();
    void Track(const char* event, const std::string& extra1, const std::string& extra2 = "");
    void TrackTitles(const char* event, const Titles& titles, const char* ifEmpty);
    void HandleError(const std::string& text, const std::string& extra = "");

    NuviKit& kit;
    Engine::Random random = Engine::Random::Shared(); // a copy, so that the game's draws stay its own
    bool wasInitialized = false, isInitialized = false, isClickProcessing = false;
    int currentLine = -1;
    Lines lines;
    Titles downloaded;
    Engine::Ref<Engine::SceneObject> box;
    Engine::Ref<VideoPlayer> player;
    Engine::Subscription clicks;
};

} // namespace NuviKitInternal
