/*
 * Checks the arithmetic behind the gallery without opening one: where its elements go for a camera
 * and a safe area, how sizes and places are rounded, how a root is aligned to a camera, and how
 * opacity is spread over renderers. The layout is a plain function of its arguments, so most
 * expected numbers can be worked out by hand from the rectangles that are passed in.
 */
#include "cross_promo/views/gallery/GalleryLayout.h"

#include "corvane/EngineFixture.h"
#include "corvane/assets/OwnAsset.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "cross_promo/views/gallery/BannerGalleryOpacityManager.h"

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using testing::FloatNear;

auto IsRect(float x, float y, float width, float height) {
    return testing::FieldsAre(FloatNear(x, 0.01f), FloatNear(y, 0.01f), FloatNear(width, 0.01f),
                              FloatNear(height, 0.01f));
}

struct GalleryLayoutTest : EngineTest {
    GalleryLayout For(Rect camera, Rect safeArea, bool isSingleBanner = false) {
        // The last argument is a size of 96 by 64. Its ratio returns in the badge below: at a
        // width of 120 the height is 120 * 64 / 96 = 80.
        return CalculateElementRects(options.Get(), camera, safeArea, isSingleBanner, {96, 64});
    }
    OwnAsset<BannerGalleryOptions> options;
};

TEST_F(GalleryLayoutTest, TheCornersAreTheCamerasAndTheRestKeepsInsideTheSafeArea) {
    // Results count from the camera's corner, so its offset of 100 is gone from them. The safe
    // area reaches from 90 to 1960: the left arrow begins at 90, the right one ends at 1840 + 120
    // = 1960, and the banners fill the 1630 between them.
    const GalleryLayout layout = For({0, 100, 2000, 1000}, {90, 0, 1870, 1080}); // above an ad, beside a notch
    EXPECT_THAT(layout.camera, IsRect(0, 0, 2000, 1000));
    EXPECT_THAT(layout.closeButton, IsRect(0, 880, 120, 120));
    EXPECT_THAT(layout.adAlert, IsRect(0, 0, 120, 80));
    EXPECT_THAT(layout.icons, IsRect(0, 0, 2000, 200));
    EXPECT_THAT(layout.leftArrow, IsRect(90, 200, 120, 600));
    EXPECT_THAT(layout.rightArrow, IsRect(1840, 200, 120, 600));
    EXPECT_THAT(layout.banners, IsRect(210, 200, 1630, 750));
}

TEST_F(GalleryLayoutTest, ASingleBannerHasTheWholeWidthAndIsNeverBelowTheMiddle) {
    const GalleryLayout layout = For({0, 0, 2000, 1000}, {90, 30, 1910, 970}, true);
    EXPECT_EQ(layout.icons.height, 0);
    EXPECT_EQ(layout.leftArrow.width, 0);
    // From 125 to 875, so its middle is at 500, that of the camera.
    EXPECT_THAT(layout.banners, IsRect(90, 125, 1910, 750));
}

TEST_F(GalleryLayoutTest, OnAnUprightScreenStripAndCloseButtonMoveInwards) {
    const GalleryLayout layout = For({0, 0, 1000, 2000}, {0, 0, 1000, 2000});
    // The strip ends at 600, where the arrows begin, and they end at 1400, where the close button
    // begins.
    EXPECT_THAT(layout.icons, IsRect(0, 350, 1000, 250));
    EXPECT_THAT(layout.closeButton, IsRect(0, 1400, 120, 120));
    EXPECT_THAT(layout.leftArrow, IsRect(0, 600, 100, 800));
}

TEST_F(GalleryLayoutTest, HalvesAreRoundedToEven) {
    // 900 / 100 is 9 icons or 4.5 pairs, rounded to 4 pairs, so 900 / 8 = 112.5. With 1100 it is
    // 5.5 pairs, rounded to 6, so 1100 / 12. With 90 it would be no pair, and one is taken: 90 / 2
    // = 45.
    EXPECT_EQ(SnapIconsHeight(100, {0, 0, 900, 500}), 112.5f); // 4.5 pairs
    EXPECT_EQ(SnapIconsHeight(100, {0, 0, 1100, 500}), 1100 / 12.f);
    EXPECT_EQ(SnapIconsHeight(100, {0, 0, 90, 500}), 45); // and never to none
    // The middle of the rectangle, x + 5, is brought nearest to 0 in steps of 400. For 595 it is
    // 600, or 1.5 steps, rounded to 2: 595 - 800 = -205. For 995 it is 2.5 steps, also rounded to
    // 2, which gives 195.
    for (auto [x, closest] : {std::pair(195.f, 195.f), {196, -204}, {595, -205}, {995, 195}, {-405, -5}})
        EXPECT_EQ(PlaceClosestForInfiniteScroll({x, 0, 10, 10}, 400, 0).x, closest) << x;
}

TEST_F(GalleryLayoutTest, AUnitOfTheRootIsAPixelOfItsCamera) {
    auto& camera = Make<Camera>();
    // The camera is shifted, turned and starts a quarter up the screen, so an alignment that
    // ignores one of these misses the expected point.
    camera.rect = {0, 0.25f, 1, 0.75f};
    camera.GetTransform().SetPosition({3, 4, -10});
    camera.GetTransform().SetLocalEulerAngles({0, 0, 30});
    Transform& root = world.Create("root").GetTransform();
    AlignToCamera(root, camera, 15, 1);
    EXPECT_THAT(camera.WorldToScreenPoint(root.TransformPoint({100, 50, 1})),
                testing::AllOf(testing::Field(&Vector3::x, FloatNear(100, 0.01f)),
                               testing::Field(&Vector3::y, FloatNear(50 + camera.PixelRect().y, 0.01f)),
                               testing::Field(&Vector3::z, FloatNear(16.3f, 0.01f))));
}

TEST_F(GalleryLayoutTest, OpacityGoesIntoWhatEachRendererHasForItAndNeverIntoAMaterial) {
    OwnAsset<Material> withAlpha, withNeither;
    withAlpha.Get().values.alpha = 0.5f;
    withNeither.Get().shader = "Outline";
    Renderer &plain = Make<SpriteRenderer>(), &second = Make<SpriteRenderer>(), &third = Make<SpriteRenderer>();
    plain.material.color = {1, 0, 0, 1};
    second.sharedMaterial = &withAlpha.Get();
    third.sharedMaterial = &withNeither.Get();
    BannerGalleryOpacityManager manager({&plain, &second, &third});
    // The mean of 1, 0.5 and 1: a renderer that has no place for opacity counts as opaque.
    EXPECT_FLOAT_EQ(manager.GetOpacity(), 2.5f / 3);

    manager.SetOpacity(0.25f);
    EXPECT_EQ(plain.FinalColor(), (Color{1, 0, 0, 0.25f}));
    EXPECT_EQ(second.FinalColor().a, 0.25f);
    EXPECT_EQ(third.FinalColor().a, 1);
    // The shared material keeps its value, as other renderers may use it too.
    EXPECT_EQ(withAlpha.Get().values.alpha, 0.5f);

    world.Destroy(&third);
    Run(0.1f);
    // The destroyed renderer adds nothing but is still counted in the divisor: (0.25 + 0.25) / 3.
    EXPECT_FLOAT_EQ(manager.GetOpacity(), 0.5f / 3);
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
