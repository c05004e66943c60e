// Draws the game's pictures and packs them into pages: pack_art PICTURE_FOLDER FONT_FILE OUTPUT_FOLDER ART_FOLDER...
//
// Each ART_FOLDER/art.json lists groups of sprites, each with its name as "group". A sprite is a source, or an object
// whose fields beat its group's:
//     source         an SVG file of ART_FOLDER, or the code point of a picture in PICTURE_FOLDER ("1f354")
//     page           the page it is packed into; a page with one sprite has no border, so that it can repeat
//     late           true if its page isn't read at the start, since many runs never need it
//     pixelsPerUnit  how finely it is drawn; a unit is one of the world, or a pixel of the interface at 1280 x 720
//     drawnAt        lengths in the SVG that make one unit
//     width          its width in units instead, for pictures
//     pivot          the point that its position means, from 0, 0 (bottom left) to 1, 1; the middle if not given
//     borders        what a stretched panel keeps unstretched, in the SVG's lengths: left, bottom, right, top
//     style          a style sheet for the SVG, by which one drawing gives several colours
// An SVG may show a picture too: <image href="picture:1f354" .../>
//
// OUTPUT_FOLDER gets the pages as PNG files with straight alpha, and atlas.json:
//     {"pages": ["scene.png", ...], "late": ["rare.png", ...],
//      "sprites": {"burger": {"page": 0, "rect": [x, y, width, height], "pivot": [0.5, 0.5], "pixelsPerUnit": 80,
//                             "borders": [left, bottom, right, top]}, ...}}
// Rectangles are in pixels from the page's top left corner, borders in pixels too, and there only for stretched panels.

#include "Packing.h"

#include <fontconfig/fontconfig.h>
#include <librsvg/rsvg.h>
#include <nlohmann/json.hpp>
#include <png.h>

#include <array>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <memory>
#include <set>

using nlohmann::json;
namespace fs = std::filesystem;

namespace {

constexpr int Border = 2; // keeps neighbours apart when a page is drawn smaller or between pixels
constexpr int Grid = 4;   // no pixel of a page's copies at a half and a quarter belongs to two sprites
constexpr int LargestPage = 2048;

using Pixel = std::array<uint8_t, 4>; // red, green, blue, alpha

struct Picture {
    int width = 0, height = 0;
    std::vector<Pixel> pixels{size_t(width) * size_t(height)};

    Pixel& At(int x, int y) { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
    const Pixel& Nearest(int x, int y) const {
        return pixels[size_t(std::clamp(y, 0, height - 1)) * size_t(width) + size_t(std::clamp(x, 0, width - 1))];
    }
};

struct Sprite {
    json description;
    Picture picture;
};

std::string ReadFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("can't read " + path.string());
    return {std::istreambuf_iterator<char>(file), {}};
}

/// Puts the pictures themselves where an SVG names them, since the SVG library reads no files from elsewhere.
std::string WithPictures(std::string svg, const fs::path& pictureFolder) {
    std::string mark = "picture:";
    for (size_t start; (start = svg.find(mark)) != std::string::npos;) {
        size_t end = svg.find('"', start);
        std::string code = svg.substr(start + mark.size(), end - start - mark.size());
        std::string file = ReadFile(pictureFolder / (code + ".webp"));
        std::unique_ptr<char, decltype(&g_free)> text(
            g_base64_encode(reinterpret_cast<const guchar*>(file.data()), file.size()), g_free);
        svg.replace(start, end - start, std::string("data:image/webp;base64,") + text.get());
    }
    return svg;
}

/// Gives clear pixels the colour of their neighbours: a smoothly scaled edge would else turn dark.
void SpreadColors(Picture& picture) {
    for (int ring = 0; ring < Border; ++ring) {
        Picture before = picture;
        for (int y = 0; y < picture.height; ++y) {
            for (int x = 0; x < picture.width; ++x) {
                for (const auto& [nearX, nearY] : {std::pair{x - 1, y}, {x + 1, y}, {x, y - 1}, {x, y + 1}}) {
                    if (picture.At(x, y) != Pixel{}) break;
                    auto [red, green, blue, alpha] = before.Nearest(nearX, nearY);
                    picture.At(x, y) = {red, green, blue, 0};
                }
            }
        }
    }
}

/// The cairo surface's pixels with straight alpha, as PNG files and most renderers have it.
Picture FromSurface(cairo_surface_t* surface) {
    cairo_surface_flush(surface);
    Picture picture{cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface)};
    const unsigned char* data = cairo_image_surface_get_data(surface);
    int stride = cairo_image_surface_get_stride(surface);
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            uint32_t value = reinterpret_cast<const uint32_t*>(data + y * stride)[x];
            uint32_t alpha = value >> 24;
            if (alpha == 0) continue;
            auto straight = [&](int shift) {
                return uint8_t(std::min(255u, ((value >> shift & 255) * 255 + alpha / 2) / alpha));
            };
            picture.At(x, y) = {straight(16), straight(8), straight(0), uint8_t(alpha)};
        }
    }
    SpreadColors(picture);
    return picture;
}

Picture Draw(const json& description, const fs::path& artFolder, const fs::path& pictureFolder) {
    std::string source = description.at("source");
    std::string svg = source.ends_with(".svg") ? ReadFile(artFolder / source)
                                               : "<svg xmlns='http://www.w3.org/2000/svg' width='256' height='256'>"
                                                 "<image width='256' height='256' href=\"picture:" +
                                                     source + "\"/></svg>";
    svg = WithPictures(std::move(svg), pictureFolder);

    GError* error = nullptr;
    auto check = [&](bool done) {
        if (!done) throw std::runtime_error(source + ": " + (error ? error->message : "can't be drawn"));
    };
    std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error), g_object_unref);
    check(handle != nullptr);
    std::string style = description.value("style", "");
    check(
        rsvg_handle_set_stylesheet(handle.get(), reinterpret_cast<const guint8*>(style.data()), style.size(), &error));
    RsvgRectangle drawing{};
    check(rsvg_handle_get_intrinsic_size_in_pixels(handle.get(), &drawing.width, &drawing.height));

    double unit = description.contains("width") ? drawing.width / description["width"].get<double>()
                                                : description.at("drawnAt").get<double>();
    double scale = description.at("pixelsPerUnit").get<double>() / unit;
    int width = int(std::lround(drawing.width * scale));
    int height = int(std::lround(drawing.height * scale));
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context(cairo_create(surface.get()), cairo_destroy);
    cairo_scale(context.get(), width / drawing.width, height / drawing.height);
    check(rsvg_handle_render_document(handle.get(), context.get(), &drawing, &error));
    return FromSurface(surface.get());
}

/// Lays out the boxes on the smallest page that holds them.
Picture LayOut(std::vector<Box>& boxes, const std::string& pageName) {
    int widest = std::ranges::max(boxes, {}, &Box::width).width;
    int bestWidth = 0, bestArea = LargestPage * LargestPage + 1;
    for (int width = widest; width <= LargestPage; width += Grid) {
        int height = PlaceOnStrip(boxes, width);
        if (height > LargestPage || width * height >= bestArea) continue;
        bestWidth = width;
        bestArea = width * height;
    }
    if (bestWidth == 0) throw std::runtime_error("page " + pageName + " is too full");
    return {bestWidth, PlaceOnStrip(boxes, bestWidth)};
}

/// Copies the sprites of one page into it, each with its outermost pixels repeated around it, and notes their places.
Picture Pack(std::vector<Sprite*>& sprites, const std::string& pageName) {
    const bool isAlone = sprites.size() == 1;
    const int border = isAlone ? 0 : Border;
    auto roomFor = [&](int length) { return isAlone ? length : (length + 2 * Border + Grid - 1) / Grid * Grid; };
    std::vector<Box> boxes;
    for (const Sprite* sprite : sprites)
        boxes.push_back({roomFor(sprite->picture.width), roomFor(sprite->picture.height)});
    Picture page = LayOut(boxes, pageName);
    for (size_t i = 0; i < sprites.size(); ++i) {
        const Box& box = boxes[i];
        const Picture& picture = sprites[i]->picture;
        for (int y = 0; y < box.height; ++y)
            for (int x = 0; x < box.width; ++x) page.At(box.x + x, box.y + y) = picture.Nearest(x - border, y - border);
        sprites[i]->description["rect"] = {box.x + border, box.y + border, picture.width, picture.height};
    }
    return page;
}

void WritePng(const Picture& picture, const fs::path& path) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(picture.width);
    image.height = png_uint_32(picture.height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    if (!png_image_write_to_file(&image, path.c_str(), 0, picture.pixels.data(), 0, nullptr))
        throw std::runtime_error(path.string() + ": " + image.message);
}

void RefuseUnknownFields(const json& description, const std::string& sprite) {
    static const std::set<std::string> known{"group", "source",  "page",  "late",    "pixelsPerUnit",
                                             "width", "drawnAt", "pivot", "borders", "style"};
    for (const auto& [name, value] : description.items())
        if (!known.contains(name)) throw std::runtime_error("art.json: " + sprite + " has an unknown \"" + name + '"');
}

/// Adds every sprite of the folder's list by name, its group's fields filled in, drawn.
void DrawAll(const fs::path& artFolder, const fs::path& pictureFolder, std::map<std::string, Sprite>& sprites) {
    json list = json::parse(ReadFile(artFolder / "art.json"));
    for (const json& group : list.at("groups")) {
        for (const auto& [name, own] : group.at("sprites").items()) {
            json description = group;
            description.erase("sprites");
            description.update(own.is_string() ? json{{"source", own}} : own);
            RefuseUnknownFields(description, name);
            if (!sprites.emplace(name, Sprite{description, Draw(description, artFolder, pictureFolder)}).second)
                throw std::runtime_error("two sprites are named " + name);
        }
    }
}

void PackArt(const std::vector<fs::path>& artFolders, const fs::path& pictureFolder, const fs::path& outputFolder) {
    std::map<std::string, Sprite> sprites;
    for (const fs::path& artFolder : artFolders) DrawAll(artFolder, pictureFolder, sprites);
    std::map<std::string, std::vector<Sprite*>> pages;
    for (auto& [name, sprite] : sprites) pages[sprite.description.at("page")].push_back(&sprite);

    json atlas{{"pages", json::array()}, {"sprites", json::object()}};
    fs::create_directories(outputFolder);
    for (auto& [pageName, onPage] : pages) {
        WritePng(Pack(onPage, pageName), outputFolder / (pageName + ".png"));
        for (Sprite* sprite : onPage) sprite->description["page"] = atlas["pages"].size();
        atlas["pages"].push_back(pageName + ".png");
        auto isLate = [](const Sprite* sprite) { return sprite->description.value("late", false); };
        if (std::ranges::all_of(onPage, isLate)) atlas["late"].push_back(pageName + ".png");
    }
    for (auto& [name, sprite] : sprites) {
        const json& from = sprite.description;
        json& to = atlas["sprites"][name];
        to = {{"page", from["page"]},
              {"rect", from["rect"]},
              {"pivot", from.value("pivot", json{0.5, 0.5})},
              {"pixelsPerUnit", from["pixelsPerUnit"]}};
        for (const json& side : from.value("borders", json::array())) {
            to["borders"].push_back(
                std::lround(side.get<double>() * from["pixelsPerUnit"].get<double>() / from["drawnAt"].get<double>()));
        }
    }
    std::ofstream file(outputFolder / "atlas.json");
    if (!(file << atlas.dump(1) << std::endl)) throw std::runtime_error("can't write " + outputFolder.string());
}

} // namespace

int main(int count, char** arguments) {
    if (count < 5) {
        std::cerr << "pack_art PICTURE_FOLDER FONT_FILE OUTPUT_FOLDER ART_FOLDER...\n";
        return 2;
    }
    try {
        FcConfigAppFontAddFile(nullptr, reinterpret_cast<const FcChar8*>(arguments[2]));
        PackArt({arguments + 4, arguments + count}, arguments[1], arguments[3]);
    } catch (const std::exception& error) {
        std::cerr << "pack_art: " << error.what() << '\n';
        return 1;
    }
}
