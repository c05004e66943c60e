#include "corvane/app/Splash.h"

#include "corvane/assets/Content.h"
#include "corvane/core/JsonText.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/platform/Window.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace Corvane::Splash {

namespace {

Window* covered = nullptr;

/// A sprite of the splash page. It comes straight from the file, since nothing else runs yet.
struct Part {
    Vector2 corner, size; // in pixels of the page
    float pixelsPerUnit;

    explicit Part(const Json& sprite)
        : corner(sprite.at("rect").at(0), sprite.at("rect").at(1)),
          size(sprite.at("rect").at(2), sprite.at("rect").at(3)),
          pixelsPerUnit(sprite.at("pixelsPerUnit")) {}

    Vector2 Units() const { return size / pixelsPerUnit; }

    void Draw(Painter& painter, const Texture& page, Vector2 middle, float scale) const {
        Vector2 half = Units() * (scale / 2), whole(float(page.Width()), float(page.Height()));
        Vertex corners[4];
        for (int i = 0; i < 4; ++i) {
            Vector2 place(float(i % 2), float(i / 2)), onPage = corner + place * size;
            corners[i] = {middle + (place * 2 - Vector2(1, 1)) * half, {onPage.x / whole.x, onPage.y / whole.y}, {}};
        }
        const int indices[] = {0, 1, 2, 2, 1, 3};
        painter.Draw(corners, indices, &page);
    }
};

Image Compose(int width, int height) {
    Json atlas = ParseJson(ReadFile(Content::Find("art/atlas.json")));
    const Json& logo = atlas.at("sprites").at("logo");
    std::string page = atlas.at("pages").at(logo.at("page").get<std::size_t>());
    Part front(logo), back(atlas.at("sprites").at("splash_back"));

    SoftwarePainter painter;
    auto texture = painter.CreateTexture(LoadImage(Content::Find("art/" + page)));
    Vector2 size{float(width), float(height)};
    painter.Begin(width, height, {});
    back.Draw(painter, *texture, size / 2, std::max(size.x / back.Units().x, size.y / back.Units().y));
    front.Draw(painter, *texture, size / 2, std::min(size.x / 1280, size.y / 720));
    return painter.Picture();
}

} // namespace

void Show(Window& window) {
    window.ShowSplash(Compose(window.Width(), window.Height()));
    covered = &window;
}

void Hide() {
    if (covered) std::exchange(covered, nullptr)->HideSplash();
}

} // namespace Corvane::Splash
