#pragma once
#include "corvane/EngineFixture.h"
#include "corvane/core/PerWorld.h"
#include "corvane/graphics/Formats.h"
#include "graphics/extensions/TextureExtensions.h"
#include "graphics/rendering/MakeTextureExtensions.h"

/// A test that makes textures, and looks at small pictures as letters.
class PictureTest : public EngineTest {
protected:
    using Color32 = Corvane::Color32;
    using MakeTexture = Orvel::ToolKit::Utilities::MakeTexture;
    static constexpr Color32 Red{255, 0, 0}, Green{0, 255, 0}, Blue{0, 0, 255}, White{}, Nothing{0, 0, 0, 0};

    /// It goes with the world, or with the next frame.
    template<class T> T& Own(T& made) {
        world.Destroy(&made);
        return made;
    }
    Corvane::RenderTexture& NewTarget(int width, int height) {
        return Own(Corvane::RenderTexture::Make({width, height}));
    }
    /// "BW" above "RG".
    Corvane::Texture2D& FourColors() {
        auto& texture = Own(*Corvane::Build<Corvane::Texture2D>());
        texture.Reinitialize(2, 2);
        texture.SetPixels32(std::array{Red, Green, Blue, White});
        return texture;
    }
    static void Support(Corvane::GraphicsFormat format) {
        auto& all = Corvane::PerWorld<Corvane::FormatSupport>().graphicsFormats;
        all[format] = all.at(Corvane::GraphicsFormat::R8G8B8A8_UNorm);
    }

    /// Rows from the top with a blank between them; a dot is transparent or black.
    static std::string Letters(const Corvane::Image& image) {
        constexpr std::pair<Color32, char> known[] = {{Red, 'R'},   {Green, 'G'},   {Blue, 'B'},
                                                      {White, 'W'}, {Nothing, '.'}, {{0, 0, 0}, '.'}};
        std::string letters;
        for (Color32 pixel : image.pixels) {
            if (std::ssize(letters) % (image.width + 1) == image.width) letters += ' ';
            const auto* found = std::ranges::find(known, pixel, &std::pair<Color32, char>::first);
            letters += found == std::end(known) ? '?' : found->second;
        }
        return letters;
    }
    static std::string Letters(const Corvane::TextureAsset& texture) { return Letters(texture.Picture()); }

    Corvane::Material& material = Own(*Corvane::Build<Corvane::Material>());
};
