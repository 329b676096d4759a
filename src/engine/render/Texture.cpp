#include "engine/render/Texture.h"

#include "engine/core/NextNumber.h"
#include "engine/scene/RecordFile.h"

#include <png.h>

#include <map>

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

Texture::Texture(Picture picture, bool repeats) : repeats(repeats), id(NextNumber()) {
    SetPicture(std::move(picture));
}

void Texture::SetPicture(Picture newPicture) {
    picture = std::move(newPicture);
    version = NextNumber();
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
    const auto border = borders->byPicture.find(name.substr(name.rfind('/') + 1));
    if (border != borders->byPicture.end()) texture->border = border->second;
    return texture;
}

} // namespace Engine
