#include "corvane/platform/Image.h"

#include <SDL_image.h>
#include <cstring>
#include <memory>
#include <stdexcept>

namespace Corvane {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

[[noreturn]] void Fail(const char* what, const std::filesystem::path& file) {
    throw std::runtime_error(std::string(what) + " the image " + file.string() + ": " + SDL_GetError());
}

} // namespace

Image LoadImage(const std::filesystem::path& file) {
    Surface surface(IMG_Load(file.c_str()), SDL_FreeSurface);
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!surface) Fail("Can't read", file);
    Image image(surface->w, surface->h);
    std::size_t rowBytes = std::size_t(image.width) * sizeof(Color32);
    for (int y = 0; y < image.height; ++y)
        std::memcpy(&image.At(0, y), static_cast<char*>(surface->pixels) + std::ptrdiff_t(y) * surface->pitch,
                    rowBytes);
    return image;
}

void SaveImage(const std::filesystem::path& file, const Image& image) {
    Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Color32*>(image.pixels.data()), image.width,
                                                       image.height, 32, image.width * 4, SDL_PIXELFORMAT_RGBA32),
                    SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), file.c_str()) != 0) Fail("Can't write", file);
}

} // namespace Corvane
