/*
 * Checks how textures and render textures are made from flags, copied into each other, read,
 * reset, cleared and drawn into. Pictures are compared through Letters, which writes a letter per
 * pixel and a word per row, with the row at y = 0 last. Formats are unsupported until a test adds
 * them to FormatSupport, so many calls must settle for R8G8B8A8 or refuse. Several tests also look
 * at what a call leaves behind: the active target, the pool of temporary textures and the update
 * counts.
 */
#include "corvane/graphics/Immediate.h"
#include "foundation/scene/CorvaneExtensions.h"
#include "graphics/PictureFixture.h"

using namespace Corvane;
using namespace Orvel::ToolKit::Extensions::TextureExtensions;
using namespace testing;
using enum GraphicsFormat;
namespace New = Orvel::ToolKit::Utilities::MakeTextureExtensions;

namespace {

using TextureTest = PictureTest;

auto SettingsOf(const TextureAsset& t) { return std::tuple(t.format, t.mipmapCount, t.filter, t.wrap); }

TEST_F(TextureTest, IsMadeAsItsFlagsSay) {
    using enum MakeTexture;
    using enum TextureFilter;
    using enum TextureWrap;
    auto made = [&](MakeTexture flags, int limit) {
        return SettingsOf(Own(New::Texture2D(flags, {64, 64}, TextureFormat::RGBA32, limit)));
    };
    // Default brings sRGB, filtering and repeating along, which the other flags given on their own
    // leave out.
    EXPECT_EQ(made(Default, 5), std::tuple(R8G8B8A8_SRGB, 1, Bilinear, Repeat));
    EXPECT_EQ(made(Mipmapped, 5), std::tuple(R8G8B8A8_UNorm, 5, Point, Clamp));
    EXPECT_EQ(made(Mipmapped | Filtered, 5), std::tuple(R8G8B8A8_UNorm, 5, Trilinear, Clamp));
    // Trilinear filtering needs more than one mipmap, so with a limit of 0, which still makes one,
    // the filter is bilinear.
    EXPECT_EQ(made(Mipmapped | Filtered, 0), std::tuple(R8G8B8A8_UNorm, 1, Bilinear, Clamp));
    // 63 has six bits set, and clearing 16 and 32 leaves 15.
    EXPECT_EQ(int(New::NotAutoMipmapped(MakeTexture(63))), 15);

    auto& target = Own(New::RenderTexture(AutoMipmapped, {8, 4, 24}, R8G8B8A8_SRGB, 3));
    EXPECT_EQ(SettingsOf(target), std::tuple(R8G8B8A8_UNorm, 3, Point, Clamp));
    EXPECT_TRUE(target.autoGenerateMips);
    EXPECT_EQ(Size3D(target), (Vector3Int{8, 4, 24}));
    // The 24 shows in Size3D but does not count as depth here: 8 * 4 = 32, whereas the array below
    // has 3 slices and gives 96.
    EXPECT_EQ(Volume(target), 32);
    EXPECT_EQ(Volume(Own(New::Texture2DArray(Default, {8, 4, 3}, R8_SRGB, 1))), 96);
    target.flags = 52;
    EXPECT_FALSE(IsTemporary(target));
}

TEST_F(TextureTest, IsCopiedIntoARenderTexture) {
    Texture2D& source = FourColors();
    source.format = R16G16B16A16_SFloat;
    source.mipmapCount = 2;
    auto& lent = New::RenderTexture(MakeTexture::Temporary, source, false);
    EXPECT_EQ(Letters(lent), "BW RG");
    EXPECT_EQ(SettingsOf(lent), std::tuple(R8G8B8A8_UNorm, 1, TextureFilter::Point, TextureWrap::Clamp));

    // Hands the texture back to the pool. The next request gets the same object with new settings,
    // which is why lent can still be looked at below.
    Orvel::ToolKit::Dispose(&lent);
    Support(source.format);
    PerWorld<FormatSupport>().renderFormats.insert(RenderTextureFormat::ARGBHalf);
    EXPECT_EQ(&New::RenderTexture(MakeTexture::Temporary | MakeTexture::AutoUpdated, source, true), &lent);
    EXPECT_EQ(SettingsOf(lent), std::tuple(source.format, 32, TextureFilter::Trilinear, TextureWrap::Repeat));
    EXPECT_FALSE(lent.autoGenerateMips);
    EXPECT_THROW(New::RenderTexture(MakeTexture::Default, source, RenderTextureFormat::Depth, false), NotSupported);
}

TEST_F(TextureTest, GivesItsPixelsAlsoByADetour) {
    Texture2D& texture = FourColors();
    const std::vector<Color32> pixels{Red, {0, 255, 0, 128}, Nothing, {1, 2, 3}};
    texture.SetPixels32(pixels);
    EXPECT_EQ(GetColors32(texture), pixels);
    // From here on the texture refuses to give its pixels directly, and GetColors32 must reach
    // them in another way, without losing the alpha of 128 or the order.
    texture.Apply(true);
    EXPECT_THROW(texture.GetPixels32(), InvalidOperation);
    EXPECT_EQ(GetColors32(texture), pixels);
    EXPECT_EQ(GetColors(texture)[0], (Color{1, 0, 0, 1}));
    EXPECT_THROW(GetColors(Own(New::Texture3D(MakeTexture::Default, {2, 2, 2}, R8G8B8A8_SRGB, 1))), NotSupported);

    const std::size_t before = Object::Count().living;
    RenderTexture::GetTemporary({2, 2});
    EXPECT_EQ(Object::Count().living, before) << "the one that served them all is back in the pool";
}

TEST_F(TextureTest, IsReadFromARenderTexture) {
    auto& target = Own(New::RenderTexture(MakeTexture::Default, FourColors(), false));
    // The compressed format is replaced by one that can be read back, while the overload that
    // names DXT5 as a TextureFormat throws instead.
    Texture2D& copy = Own(ToTexture2D(target, RGBA_DXT5_SRGB, true));
    EXPECT_EQ(std::tuple(Letters(copy), copy.format, copy.mipmapCount), std::tuple("BW RG", R8G8B8A8_UNorm, 32));
    EXPECT_THROW(ToTexture2D(target, TextureFormat::DXT5, 1, true), NotSupported);

    copy.Reinitialize(1, 1);
    ::Read(copy, target, {}, true, false);
    EXPECT_EQ(Letters(copy), "R");
    // Three pixels are wider than the target's two, so reading at the present size fails. The call
    // after it resizes the copy to the target first.
    copy.Reinitialize(3, 1);
    EXPECT_THROW(::Read(copy, target, {}, {}, false), OutOfRange);
    ::Read(copy, target, false, true, true);
    EXPECT_EQ(Letters(copy), "BW RG");
    EXPECT_FALSE(copy.IsReadable());
}

TEST_F(TextureTest, BeginsAnew) {
    RenderTexture &target = NewTarget(2, 1), &model = NewTarget(1, 2);
    model.depthBits = 16;
    model.mipmapCount = 2;
    model.format = R8G8B8A8_UNorm;
    Clear(target, Red);
    // The flags say what is taken from the model. The depth and the mipmaps are, but not the size,
    // still two pixels in one row, nor the format, still sRGB.
    EXPECT_TRUE(ReinitializeTo(target, model, false, true, false, true));
    EXPECT_EQ(std::tuple(Letters(target), target.depthBits, target.format), std::tuple("..", 16, R8G8B8A8_SRGB));
    EXPECT_GT(target.mipmapCount, 1);
    // A refusal does not restore the target: it is left with the unsupported format, so clearing
    // it throws.
    EXPECT_FALSE(Reinitialize(target, 2, 2, {}, RenderTextureFormat::ARGBHalf));
    EXPECT_THROW(Clear(target), NotSupported);
    for (int side : {0, -1, 8192, INT_MAX}) EXPECT_FALSE(Reinitialize(model, side, side));

    Texture2D& texture = FourColors();
    // A refused texture keeps its picture, while an accepted one is emptied.
    EXPECT_FALSE(ReinitializeTo(texture, model, true, true, true));
    EXPECT_EQ(Letters(texture), "BW RG");
    EXPECT_TRUE(ReinitializeTo(texture, NewTarget(3, 1), true, false, false));
    EXPECT_EQ(Letters(texture), "...");
}

TEST_F(TextureTest, IsActiveForAScope) {
    RenderTexture &outer = NewTarget(1, 1), &inner = NewTarget(1, 1);
    {
        // The scope makes outer the target until the block ends. Each Clear of another target is a
        // scope within it and must put outer back.
        const auto scope = Activate(outer, Red);
        Clear(inner, Green);
        // Without a color the clear leaves the picture green, yet it counts as the second update
        // of inner.
        Clear(inner, {}, 1);
        Clear(outer, Blue);
        EXPECT_EQ(Immediate::Target(), &outer);
        EXPECT_EQ(outer.updateCount, 0u);
    }
    EXPECT_EQ(Immediate::Target(), nullptr);
    // However often outer was drawn to, it is updated once, when its scope ends.
    EXPECT_EQ(std::tuple(Letters(outer), outer.updateCount), std::tuple("B", 1u));
    EXPECT_EQ(std::tuple(Letters(inner), inner.updateCount), std::tuple("G", 2u));

    // This scope ends after its target is gone, and its end must cope with that.
    const auto scope = Activate(outer);
    world.Frame(0.1f); // destroys it
}

TEST_F(TextureTest, IsBlittedIntoAndLeftInOrderAfterAFailure) {
    RenderTexture& target = NewTarget(4, 2);
    // The rectangle is in fractions of the target, here the right half, and Green clears the rest
    // first.
    Blit(target, {0.5f, 0, 0.5f, 1}, Green, FourColors(), &material, 0);
    EXPECT_EQ(Letters(target), "GGBW GGRG");
    material.values.color = Red;
    // A quarter of the width and half of the height of 4 by 2 is the one pixel at the origin, the
    // first letter of the last word.
    Blit(target, {0, 0, 0.25f, 0.5f}, {}, &material, -1);
    Blit(target, {}, nullptr, 0);
    EXPECT_EQ(Letters(target), "GGBW RGRG");

    // There is no pass 1, so the blit fails after it has begun. It must still give back the
    // target, the material's texture and the matrix; PopMatrix throws because nothing is left on
    // the stack.
    EXPECT_THROW(Blit(target, {}, FourColors(), &material, 1), OutOfRange);
    EXPECT_EQ(Immediate::Target(), nullptr);
    EXPECT_EQ(material.mainTexture, nullptr);
    EXPECT_THROW(Immediate::PopMatrix(), InvalidOperation);
}

} // namespace
