#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Graphic.h"

#include <filesystem>

namespace NuviKitInternal {

/// Plays a short film again and again: one PNG with eight square pictures side by side.
class VideoPlayer final : public Engine::Component {
public:
    static constexpr int Pictures = 8;
    static constexpr float PicturesPerSecond = 8;

    Engine::Ref<Engine::Image> screen; // left out: that of its object
    Engine::Event<const std::string&> errorReceived;

    /// Whether a file holds such a film.
    static bool CanPlay(const std::filesystem::path& file);

    void SetSource(std::filesystem::path file) { source = std::move(file); }
    void Play();
    void Stop() { pictures.clear(); }
    bool IsPlaying() const { return !pictures.empty(); }

    void Created() override;
    void Update(float deltaTime) override;

private:
    std::filesystem::path source;
    std::vector<Engine::Asset<Engine::Texture>> pictures;
    float time = 0;
    BOOST_DESCRIBE_CLASS(VideoPlayer, (), (screen), (), ())
};

} // namespace NuviKitInternal
