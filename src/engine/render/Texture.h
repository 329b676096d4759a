#pragma once

#include "engine/math/Math.h"
#include "engine/scene/Content.h"

#include <cstdint>
#include <utility>
#include <vector>

namespace Engine {

/// A picture in memory: RGBA, 8 bits each, row 0 at the bottom.
struct Picture {
    int width = 0, height = 0;
    std::vector<std::uint8_t> pixels;

    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(std::size_t(width) * height * 4) {}
    std::uint8_t* At(int x, int y) { return &pixels[(std::size_t(y) * width + x) * 4]; }
    const std::uint8_t* At(int x, int y) const { return &pixels[(std::size_t(y) * width + x) * 4]; }

    struct Part {
        int x = 0, y = 0, width = 0, height = 0;
    };
    Picture Cut(const Part& part) const;
    /// Half as wide and high. What is seen in the world is mixed as light, which is nearly the square of a
    /// colour's value.
    Picture Halve(bool mixesLight = false) const;

    /// Rows are turned, since files begin at the top. Empty when the file can't be read.
    static Picture Load(const std::string& file);
    bool Save(const std::string& file) const;
};

/// A picture that renderers draw with.
class Texture final {
public:
    explicit Texture(Picture picture, bool repeats = false);

    const Picture& GetPicture() const { return picture; }
    void SetPicture(Picture newPicture);
    /// For writing into a part of it: renderers bring only that to the graphics card.
    Picture& Change(const Picture::Part& part);
    /// Around all that was written since it had that version.
    Picture::Part GetChanges(std::uint64_t sinceVersion) const;
    int GetWidth() const { return picture.width; }
    int GetHeight() const { return picture.height; }
    /// No other texture ever has it: what a renderer keeps its copy under.
    std::uint64_t GetId() const { return id; }
    /// Another number after each change; never used twice, also by others.
    std::uint64_t GetVersion() const { return version; }

    /// On UI; in the world every picture repeats beyond its edges.
    bool repeats = false;
    /// Smaller copies (mipmaps) for where it is seen from afar. What is only drawn in its own size needs
    /// none.
    bool hasMipmaps = true;
    /// Left, bottom, right, top, in pixels: what keeps its size when a UI image is stretched.
    Vec4 border{0};

private:
    Picture picture;
    std::uint64_t id, version = 0;
    std::vector<std::pair<std::uint64_t /*the version with it*/, Picture::Part>> changes;
};

/// "pictures/panel" loads content/pictures/panel.png, with its border from pictures/borders.json.
template <> struct ContentLoader<Texture> { static std::shared_ptr<Texture> Load(const std::string& name); };

} // namespace Engine
