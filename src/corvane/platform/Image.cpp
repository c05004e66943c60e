/*
 * Turns the bytes of picture files into pixels and back through SDL_image. Both ways of reading go
 * through Decode, which checks the bytes before the library sees them and gives a surface in
 * RGBA32. RowsOf then views its rows, and these are copied into an Image or made into TexelLevels.
 * Failures of the library leave as std::runtime_error with its own text.
 */
#include "corvane/platform/Image.h"

#include "corvane/platform/Files.h"
#include "corvane/platform/ImageCheck.h"
#include "corvane/platform/Texels.h"

#include <SDL_image.h>
#include <memory>
#include <stdexcept>

namespace Corvane {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

/// The library keeps a text of its last error for each thread, and frees only those of threads that it has started.
struct ErrorTextOfThread {
    ~ErrorTextOfThread() { SDL_TLSCleanup(); }
};

static Surface Decode(std::string_view bytes) {
    thread_local const ErrorTextOfThread errorText;
    [[maybe_unused]] static const int once =
        IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG | IMG_INIT_WEBP); // not by two threads
    CheckImage(bytes);
    // SDL only borrows the bytes, so they must outlive this call; `true` makes it close the
    // stream, also on failure.
    Surface surface(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), true), SDL_FreeSurface);
    // A failed conversion leaves the surface null and ends in the same throw as a failed decoding.
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!surface) throw std::runtime_error(SDL_GetError());
    return surface;
}

static PixelRows RowsOf(const SDL_Surface& surface) {
    return {surface.w, surface.h, static_cast<const Color32*>(surface.pixels), surface.pitch / int(sizeof(Color32))};
}

Image DecodeImage(std::string_view bytes) {
    const Surface surface = Decode(bytes);
    const PixelRows rows = RowsOf(*surface);
    Image image;
    image.width = rows.width;
    image.height = rows.height;
    image.pixels.reserve(std::size_t(rows.width) * std::size_t(rows.height));
    // Row by row, since the surface may pad its rows: a pitch of 1216 bytes is 304 pixels, even if
    // only 300 count.
    for (int y = 0; y < rows.height; ++y)
        image.pixels.insert(image.pixels.end(), rows.Row(y).begin(), rows.Row(y).end());
    return image;
}

// The surface is a temporary that lives until the end of the whole expression, so the rows stay
// valid while the levels are built.
TexelLevels DecodeTexels(std::string_view bytes) { return TexelLevels(RowsOf(*Decode(bytes))); }

Image LoadImage(const std::filesystem::path& file) {
    std::string bytes = ReadFile(file);
    try {
        return DecodeImage(bytes);
    } catch (const std::runtime_error& error) {
        throw std::runtime_error("Can't read the image " + file.string() + ": " + error.what());
    }
}

void SaveImage(const std::filesystem::path& file, const Image& image) {
    Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Color32*>(image.pixels.data()), image.width,
                                                       image.height, 32, image.width * 4, SDL_PIXELFORMAT_RGBA32),
                    SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), file.c_str()) != 0)
        throw std::runtime_error("Can't write the image " + file.string() + ": " + SDL_GetError());
}

} // namespace Corvane
