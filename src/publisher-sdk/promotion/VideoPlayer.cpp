/*
 * Checks and plays films stored as one PNG strip. Play cuts the strip into square textures, and
 * Update picks one by the time played. A film counts as playing as long as there are textures, so
 * Stop only has to clear them.
 */
#include "publisher-sdk/promotion/VideoPlayer.h"

#include "engine/scene/ComponentType.h"

#include <cstring>
#include <fstream>

COMPONENT(NuviKitInternal::VideoPlayer)

namespace NuviKitInternal {

using Engine::Picture, Engine::Texture;

namespace {

constexpr int LargestSide = 1024;

/// The header tells the size before anybody makes room for the pictures.
bool HasSizeOfFilm(const std::filesystem::path& file) {
    // The zeros stand in for what a short or missing file doesn't fill, and a height of zero is
    // refused.
    unsigned char header[24]{};
    std::ifstream(file, std::ios::binary).read(reinterpret_cast<char*>(header), sizeof header);
    const auto read = [&](int at) {
        // PNG stores its numbers with the highest byte first.
        return header[at] << 24 | header[at + 1] << 16 | header[at + 2] << 8 | header[at + 3];
    };
    const int width = read(16), height = read(20);
    // The height is limited before it is multiplied. A height of 256 needs a width of 2048.
    return std::memcmp(header + 1, "PNG", 3) == 0 && height > 0 && height <= LargestSide &&
           width == height * VideoPlayer::Pictures;
}

Picture ReadFilm(const std::filesystem::path& file) {
    return HasSizeOfFilm(file) ? Picture::Load(file.string()) : Picture();
}

} // namespace

bool VideoPlayer::CanPlay(const std::filesystem::path& file) { return ReadFilm(file).width > 0; }

void VideoPlayer::Created() {
    if (!screen) screen = GetObject().Get<Engine::Image>();
}

void VideoPlayer::Play() {
    // The old pictures go first, so after a failure nothing is playing.
    Stop();
    time = 0;
    const Picture film = ReadFilm(source);
    if (film.width == 0) return errorReceived.Raise("Can't play " + source.filename().string());
    for (int i = 0; i < Pictures; ++i) {
        Picture picture(film.height, film.height);
        // Rows are copied one by one, as those of the strip are eight times as long; a pixel takes
        // 4 bytes.
        for (int y = 0; y < film.height; ++y)
            std::memcpy(picture.At(0, y), film.At(i * film.height, y), std::size_t(film.height) * 4);
        pictures.emplace_back(std::make_shared<Texture>(std::move(picture)));
    }
    // Shows the first picture at once.
    Update(0);
}

void VideoPlayer::Update(float deltaTime) {
    if (!IsPlaying() || !screen) return;
    time += deltaTime;
    // After 1.3 seconds, 1.3 * 8 gives 10, and 10 % 8 picks picture 2 of the second round.
    screen->sprite = pictures[std::size_t(time * PicturesPerSecond) % Pictures];
}

} // namespace NuviKitInternal
