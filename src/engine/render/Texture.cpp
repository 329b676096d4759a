#include "engine/render/Texture.h"

#include "engine/data/Records.h"

#include <png.h>

#include <fstream>
#include <sstream>

namespace Engine {

Picture Picture::Load(const std::string& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, file.c_str())) return {};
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
    image.flags = PNG_IMAGE_FLAG_FAST;
    return png_image_write_to_file(&image, file.c_str(), 0, pixels.data(), -width * 4, nullptr) != 0;
}

static std::uint64_t NextNumber() {
    static std::uint64_t last = 0;
    return ++last;
}

Texture::Texture(Picture picture, bool repeats) : repeats(repeats), id(NextNumber()) {
    SetPicture(std::move(picture));
}

void Texture::SetPicture(Picture newPicture) {
    picture = std::move(newPicture);
    version = NextNumber();
}

static void ReadBorder(const std::string& name, Vec4& border) {
    std::ifstream file(Content::File("pictures/borders.json"));
    if (!file) return;
    std::ostringstream text;
    text << file.rdbuf();
    RecordReading reading;
    std::string error;
    const Json borders = ParseJson(text.str(), error);
    if (const auto found = borders.find(name); found != borders.end()) FromJson(*found, border, reading);
    if (!error.empty()) reading.Problem(error);
    for (const std::string& problem : reading.problems) Log::Error("pictures/borders.json: " + problem);
}

std::shared_ptr<Texture> ContentLoader<Texture>::Load(const std::string& name) {
    Picture picture = Picture::Load(Content::File(name + ".png").string());
    if (picture.pixels.empty()) {
        Content::ReportMissing("picture", name);
        return nullptr;
    }
    auto texture = std::make_shared<Texture>(std::move(picture));
    ReadBorder(name.substr(name.rfind('/') + 1), texture->border);
    return texture;
}

} // namespace Engine
