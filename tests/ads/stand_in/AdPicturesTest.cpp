/*
 * Draws the ads with the real art into a picture in memory and counts or compares its pixels.
 * SetScreen gives the size and the safe area, Wait moves the ad on, and Shot draws what is there
 * now and keeps it if it has a name. As an empty world is black, the number of other pixels tells
 * whether an ad fills its area exactly.
 */
#include "ads/stand_in/AdDisplay.h"
#include "ads/stand_in/FullScreenAd.h"
#include "corvane/EngineFixture.h"
#include "corvane/Shots.h"
#include "corvane/app/Overlays.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Screen.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/system/Device.h"
#include "corvane/system/Format.h"

#include <sanitizer/allocator_interface.h>

using namespace Corvane;
using namespace Orvel::ToolKit::AdvertisementService::StandIn;

namespace {

struct Shape {
    const char* name;
    int width, height;
    CutOuts cutOuts{};
};
// GoogleTest finds this by the type of its argument and prints the name instead of the raw bytes
// of the struct.
void PrintTo(const Shape& shape, std::ostream* out) { *out << shape.name; }

/// The real art. What it draws stays in the folder `pictures` of the build, to be looked at.
class AdPicturesTest : public EngineTest {
protected:
    AdPicturesTest() {
        Content::AddFolder(ORVEL_CONTENT);
        // Made here and not as a plain member, which would be made before the folder is added.
        atlas.emplace();
    }

    static void SetScreen(const Shape& shape) {
        Screen::width = shape.width;
        Screen::height = shape.height;
        ThisDevice().safeArea = shape.cutOuts.SafeAreaOf({float(shape.width), float(shape.height)});
    }
    static void Wait(float seconds) {
        for (long frames = std::lround(seconds * 10); frames > 0; --frames) Overlays::Frame(0.1f);
    }
    Image Shot(const std::string& name) {
        Overlays::Draw(painter);
        Image picture = painter.Picture();
        if (!name.empty()) KeepPicture("ad_" + name, picture);
        return picture;
    }
    /// An empty world is black, and no ad is.
    static int Painted(const Image& picture) {
        return int(picture.pixels.size()) - int(std::ranges::count(picture.pixels, Color32(0, 0, 0)));
    }

    SoftwarePainter painter;
    std::optional<Atlas> atlas;
};

class AdShapesTest : public AdPicturesTest, public testing::WithParamInterface<Shape> {};
INSTANTIATE_TEST_SUITE_P(, AdShapesTest,
                         testing::Values(Shape{"16x9", 1280, 720}, Shape{"4x3", 960, 720},
                                         Shape{"20x9", 1600, 720, {.left = 90, .bottom = 24}},
                                         Shape{"upright", 540, 1140, {.top = 50}}, Shape{"square", 600, 600}));

TEST_P(AdShapesTest, EachAdFillsTheScreenMovesAndGetsItsButton) {
    const Shape& shape = GetParam();
    SetScreen(shape);
    const Rect button = FullScreenAd::CloseButton(), safe = ThisDevice().safeArea;
    // At least 96 parts of 720 of the height: on the upright screen of 1140 that is 152 pixels.
    EXPECT_GE(button.height / float(shape.height) * 720, 96);
    EXPECT_TRUE(safe.Contains(button.Min()) && safe.Contains(button.Max()));
    auto hasCross = [&](Image& picture) {
        // The button counts y from the bottom, the picture from the top. One pixel is taken in the
        // middle of the cross and one a third of the width to its right, on the ground, where
        // green must be below 100.
        const int x = int(button.Center().x), y = shape.height - int(button.Center().y);
        return picture.At(x, y) == Color32() && picture.At(x + int(button.width / 3), y).g < 100;
    };

    // The names only label the pictures: ShowFullScreenAd takes none, and the ads come in turn by
    // themselves.
    for (const char* ad : {"kite", "book", "train"}) {
        SCOPED_TRACE(ad);
        ASSERT_TRUE(ShowFullScreenAd({.rewarded = [] {}}));
        // 3.2 seconds is before the button's 5, and 3.2 + 7.3 = 10.5 is after it. The 10 at the
        // end pass the 20 at which the ad closes, so the next one isn't refused.
        Wait(3.2f);
        Image early = Shot(Format("{0}_{1}_early", ad, shape.name));
        EXPECT_EQ(Painted(early), shape.width * shape.height);
        EXPECT_FALSE(hasCross(early));
        Wait(7.3f);
        Image late = Shot(Format("{0}_{1}_late", ad, shape.name));
        EXPECT_EQ(Painted(late), shape.width * shape.height);
        EXPECT_TRUE(hasCross(late));
        // The button alone would make the pictures differ, so only the middle third of the rows is
        // compared.
        auto middle = [](const Image& picture) {
            return std::span(picture.pixels).subspan(picture.pixels.size() / 3, picture.pixels.size() / 3);
        };
        EXPECT_FALSE(std::ranges::equal(middle(early), middle(late)));
        Wait(10);
    }
}

TEST_F(AdPicturesTest, StripsOfAnySizeFillTheirAreaAndNoMore) {
    SetScreen({"", 1600, 1180, {.left = 90, .bottom = 20}});
    const Rect areas[] = {{0, 0, 1600, 72},    {100, 80, 1280, 72}, {100, 160, 960, 72}, {1070, 160, 320, 50},
                          {100, 240, 728, 90}, {840, 240, 468, 60}, {1400, 80, 1, 1},    {1320, 240, 270, 114}};
    std::vector<std::shared_ptr<AdStrip>> strips;
    int wanted = 0;
    for (Rect area : areas) {
        // The areas don't overlap, and the highest ends at 240 + 114 = 354, so a step of 390
        // clears them all; the third round ends at 1134 of 1180. A pixel left out or painted
        // outside therefore shows in the sum.
        for (int ad = 0; ad < 3; ++ad, area.y += 390) {
            strips.push_back(MakeAdStrip([area] { return area; }, {}));
            strips.back()->SetVisible(true);
            wanted += int(area.width * area.height);
        }
    }
    EXPECT_EQ(Painted(Shot("strips")), wanted);
}

TEST_F(AdPicturesTest, StripsComeInTurn) {
    const auto strip = MakeAdStrip([] { return Rect{0, 0, 1280, 72}; }, {});
    EXPECT_EQ(Painted(Shot("")), 0);
    strip->SetVisible(true);
    std::vector<Image> seen;
    for (int i = 0; i < 4; ++i, strip->Refresh()) seen.push_back(Shot(""));
    EXPECT_TRUE(seen[0] != seen[1] && seen[1] != seen[2] && seen[2] != seen[0] && seen[3] == seen[0]);
}

TEST_F(AdPicturesTest, AFrameWithAStripAllocatesNothing) {
    // Static, because the hook is a plain function pointer and can capture nothing; per thread, so
    // that the work of other threads doesn't count.
    static thread_local int allocations;
    ASSERT_TRUE(__sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++allocations; },
                                                          [](const volatile void*) {}));
    const auto strip = MakeAdStrip([] { return Rect{0, 0, 1280, 72}; }, {});
    strip->SetVisible(true);
    // Made once as a std::function, so the counted calls don't have to build one from a lambda.
    const std::function<void()> draw = [this] {
        Overlays::Draw(painter);
        painter.Pixels();
    };
    for (int ad = 0; ad < 3; ++ad, strip->Refresh()) {
        // The first frame of each ad may allocate; only the three after it are counted.
        Overlays::Frame(0.1f, draw);
        allocations = 0;
        for (int frame = 0; frame < 3; ++frame) Overlays::Frame(0.1f, draw);
        EXPECT_EQ(allocations, 0);
    }
}

TEST_F(AdPicturesTest, AWindowOfAlmostNothingStillHasItsButton) {
    ShowFullScreenAd({.rewarded = [] {}});
    Wait(6);
    // The last two have a cut-out of 90 that is wider than the window of 80 or leaves one pixel of
    // 91; the middle of the button must still be in the window.
    for (const Shape& shape : {Shape{"", 1, 1}, Shape{"", 2000, 3}, Shape{"", 3, 2000}, Shape{"", 80, 60, {.left = 90}},
                               Shape{"", 91, 600, {.left = 90}}}) {
        SetScreen(shape);
        Shot("");
        EXPECT_TRUE(Rect(0, 0, float(shape.width), float(shape.height)).Contains(FullScreenAd::CloseButton().Center()));
    }
    // No frame was played since the 6 seconds, so the ad is still open and the sizes haven't
    // closed it.
    EXPECT_TRUE(Overlays::IsCovered());
}

} // namespace
