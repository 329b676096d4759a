/*
 * Loads, saves, cuts and shrinks pictures, and records for each texture which parts changed at
 * which version. A renderer that remembers the version it last copied can ask for one rectangle
 * around everything written since. Loading a texture by name also looks up its border in a table
 * shared by all pictures.
 */
#include "engine/render/Texture.h"

#include "engine/core/NextNumber.h"
#include "engine/scene/RecordFile.h"

#include <png.h>

#include <algorithm>
#include <cmath>
#include <map>

namespace Engine {

Picture Picture::Load(const std::string& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, file.c_str())) return {};
    // libpng converts whatever the file holds to four bytes a dot, which is what the picture's
    // constructor makes room for.
    image.format = PNG_FORMAT_RGBA;
    Picture picture(int(image.width), int(image.height));
    // A negative stride turns the rows.
    if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), -int(image.width) * 4, nullptr))
        return {};
    return picture;
}

bool Picture::Save(const std::string& file) const {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(width);
    image.height = png_uint_32(height);
    image.format = PNG_FORMAT_RGBA;
    // Trades a larger file for faster writing.
    image.flags = PNG_IMAGE_FLAG_FAST;
    return png_image_write_to_file(&image, file.c_str(), 0, pixels.data(), -width * 4, nullptr) != 0;
}

// The part must lie wholly within the picture, as rows are copied without clipping.
Picture Picture::Cut(const Part& part) const {
    Picture cut(part.width, part.height);
    for (int y = 0; y < part.height; ++y)
        std::copy_n(At(part.x, part.y + y), std::size_t(part.width) * 4, cut.At(0, y));
    return cut;
}

Picture Picture::Halve(bool mixesLight) const {
    Picture half(std::max(width / 2, 1), std::max(height / 2, 1));
    for (int y = 0; y < half.height; ++y)
        for (int x = 0; x < half.width; ++x) {
            // A width of 5 becomes 2, taken from columns 0, 1 and 2, 3; the last is left out. A
            // width of 1 stays 1, and its only column counts twice.
            const int left = x * width / half.width, low = y * height / half.height;
            const int right = std::min(left + 1, width - 1), high = std::min(low + 1, height - 1);
            const std::uint8_t* const dots[] = {At(left, low), At(right, low), At(left, high),
                                                At(right, high)};
            for (int k = 0; k < 4; ++k) {
                // Alpha is no light and is averaged plainly. Two dots of 0 and two of 255 give 180
                // as light, but 128 otherwise.
                const bool isLight = mixesLight && k < 3;
                int sum = 0;
                for (const std::uint8_t* dot : dots) sum += isLight ? dot[k] * dot[k] : dot[k];
                const float mean = float(sum) / 4;
                half.At(x, y)[k] = std::uint8_t((isLight ? std::sqrt(mean) : mean) + 0.5f);
            }
        }
    return half;
}

Texture::Texture(Picture picture, bool repeats) : repeats(repeats), id(NextNumber()) {
    SetPicture(std::move(picture));
}

void Texture::SetPicture(Picture newPicture) {
    picture = std::move(newPicture);
    // The whole new picture counts as changed, which covers all older entries.
    changes.clear();
    Change({0, 0, picture.width, picture.height});
}

// The version rises here, before the caller writes; the writing must be done before a renderer
// next copies the texture, or it would miss it.
Picture& Texture::Change(const Picture::Part& part) {
    version = NextNumber();
    changes.emplace_back(version, part);
    return picture;
}

Picture::Part Texture::GetChanges(std::uint64_t sinceVersion) const {
    // Starts inside out, so that the first part sets all four sides. Without any newer change the
    // size comes out as 0. Parts of 2 by 2 at (0, 0) and (6, 6) give 8 by 8 from (0, 0).
    int left = picture.width, low = picture.height, right = 0, high = 0;
    for (const auto& [version, part] : changes) {
        if (version <= sinceVersion) continue;
        left = std::min(left, part.x);
        low = std::min(low, part.y);
        right = std::max(right, part.x + part.width);
        high = std::max(high, part.y + part.height);
    }
    return {left, low, std::max(right - left, 0), std::max(high - low, 0)};
}

namespace {

struct Borders {
    std::map<std::string, Vec4> byPicture;
};

} // namespace

template <> struct ContentLoader<Borders> {
    static std::shared_ptr<Borders> Load(const std::string& name) {
        Borders borders;
        if (std::filesystem::exists(Content::File(name + ".json"))) // else no picture has any
            if (auto read = LoadRecord<decltype(borders.byPicture)>("table of borders", name))
                borders.byPicture = std::move(*read);
        return std::make_shared<Borders>(std::move(borders));
    }
};

std::shared_ptr<Texture> ContentLoader<Texture>::Load(const std::string& name) {
    Picture picture = Picture::Load(Content::File(name + ".png").string());
    if (picture.pixels.empty()) {
        Content::ReportMissing("picture", name);
        return nullptr;
    }
    auto texture = std::make_shared<Texture>(std::move(picture));
    const Asset<Borders> borders = "pictures/borders";
    // The table goes by the bare file name, so pictures of the same name in different folders
    // share a border. Without a slash, `npos + 1` is 0 and the whole name is used.
    const auto border = borders->byPicture.find(name.substr(name.rfind('/') + 1));
    if (border != borders->byPicture.end()) texture->border = border->second;
    return texture;
}

} // namespace Engine
