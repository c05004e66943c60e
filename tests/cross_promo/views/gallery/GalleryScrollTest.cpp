/*
 * Plays taps, drags, flicks and pauses against the scrolling gallery and checks at which item
 * strip and banner come to rest. A test names the ready items in Begin, then acts through the
 * finger helpers, which feed an input event and run a frame. Frame keeps a fixed order: world,
 * strip, scroll, and last a new press, so a press takes effect on the scroll from the next frame
 * on. RestsAt lets three seconds pass and gives the item in the middle.
 */
#include "cross_promo/views/gallery/GalleryScroll.h"

#include "corvane/EngineFixture.h"
#include "corvane/TouchPlace.h"
#include "corvane/assets/OwnAsset.h"
#include "corvane/input/Input.h"
#include "corvane/system/Random.h"
#include "media/MediaTypes.h"
#include "media/input/InputMT.h"

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using LegacyInput::InputMT;
using Kind = DeviceEvent::Kind;

/// A strip of icons that are 160 pixels wide, on a screen of 1280 by 720, while game time stands still.
struct GalleryScrollTest : EngineTest {
    static constexpr float OnStrip = 80, OnBanner = 400;
    GalleryScrollTest() { RegisterMediaTypes(); }

    /// An "x" is a ready item.
    void Begin(std::string_view items, int start = 0) {
        Time().scale = 0;
        strip.Reset(int(items.size()));
        for (int i = 0; i < strip.Count(); ++i) strip[i].isReady = items[std::size_t(i)] == 'x';
        scroll.ResetScroll();
        startingIndex = start;
        Wait(1);
    }
    void Frame(float seconds = 1 / 60.f) {
        world.Frame(seconds);
        strip.RefreshItemDistribution();
        scroll.SetStartingItem(startingIndex);
        scroll.Advance();
        if (InputMT::GetMouseButtonDown(0)) scroll.OnTouchScreen(InputMT::mousePosition(), layout);
    }
    void Wait(float seconds) {
        for (int frame = 0; frame < int(seconds * 60); ++frame) Frame();
    }
    void Finger(Kind kind, Vector2 pixel, float seconds = 1 / 60.f) {
        finger = pixel;
        Input::Feed({kind, 1, TouchPlaceOf(pixel), {}});
        Frame(seconds);
    }
    /// Presses, and moves until that is a drag.
    void Grab(float y) {
        // The ten pixels turn the press into a drag and don't shift the gallery: the banner test
        // below expects an offset of the pulled pixels alone, and 10 / 1280 = 0.008 would break
        // its tolerance of 0.001.
        Finger(Kind::TouchBegan, {640, y});
        Finger(Kind::TouchMoved, {650, y});
        Frame();
    }
    void Pull(float pixels, int frames) {
        for (int i = 0; i < frames; ++i) Finger(Kind::TouchMoved, finger + Vector2{pixels / float(frames), 0});
    }
    void LetGo() { Finger(Kind::TouchEnded, finger); }
    void Tap(float y) { Finger(Kind::TouchBegan, {640, y}), Frame(), LetGo(); }
    /// Where strip and banner come to rest.
    int RestsAt() {
        Wait(3);
        EXPECT_FALSE(scroll.IsMoving());
        EXPECT_EQ(scroll.Middle().offset, 0);
        EXPECT_EQ(scroll.Banners().sourceIndex, scroll.Middle().index);
        EXPECT_NEAR(scroll.GlowOpacity(), 1, 0.001);
        return scroll.Middle().index;
    }

    OwnAsset<BannerGalleryOptions> ownOptions;
    Ref<BannerGalleryOptions> options = &ownOptions.Get();
    GalleryStrip strip{options};
    GalleryScroll scroll{options, strip};
    GalleryLayout layout = CalculateElementRects(*options, {0, 0, 1280, 720}, {0, 0, 1280, 720}, false, {1, 1});
    int startingIndex = 0;
    Vector2 finger;
};

TEST_F(GalleryScrollTest, AnItemTakesNoRoomUntilItIsReadyAndThenPushesTheLaterOnesAside) {
    Begin("x-x", 1);
    EXPECT_EQ(scroll.Middle().index, 0);
    EXPECT_EQ(strip[2].Position, 1);
    strip[1].isReady = true;
    Wait(0.25f);
    // After 15 frames item 1 takes half a place, so item 2 stands at 1 + 0.5, while just 0 and 2
    // count as grown.
    EXPECT_NEAR(strip[2].Position, 1.5f, 0.001);
    EXPECT_EQ(strip.GrownCount(), 2);
    EXPECT_EQ(RestsAt(), 0);
    EXPECT_EQ(strip.TotalSize(), 3);

    options->UseInfiniteScroll = false;
    Begin("-xxx-x", -1);
    // With -1 the scroll chooses by itself: of the ready items 1, 2, 3 and 5 it takes the third.
    EXPECT_EQ(scroll.Middle().index, 3);
}

TEST_F(GalleryScrollTest, WithOneItemThereAreNoArrowsAndNothingMoves) {
    Begin("-x-");
    EXPECT_EQ(strip.ElementTimeFactor(1), 1);
    EXPECT_EQ(strip.ElementTimeFactor(2), 0);
    scroll.ScrollBy(1);
    Grab(OnStrip);
    EXPECT_FALSE(scroll.IsMoving());
}

TEST_F(GalleryScrollTest, StepsCountReadyItemsOnlyAndEndAtTheEndsUnlessItLoops) {
    struct Case {
        bool loops;
        int from, shift, to;
    };
    Begin("-xx-x-");
    // With 1, 2 and 4 ready, one step from 4 leads round to 1. A longer way isn't wound round the
    // loop: 9 steps from 1 would come back to 1, as 9 % 3 = 0, but they end at 4. An index of -1
    // is handed back as it is.
    for (auto [loops, from, shift, to] : {Case{true, 2, 1, 4},
                                          {true, 4, 1, 1},
                                          {true, 1, -1, 4},
                                          {true, 1, 9, 4},
                                          {false, 4, 1, 4},
                                          {false, 4, -9, 1},
                                          {false, 2, 0, 2},
                                          {true, -1, 1, -1}}) {
        options->UseInfiniteScroll = loops;
        EXPECT_EQ(strip.ShiftInitializedIndex(from, shift), to) << from << " by " << shift;
    }
}

TEST_F(GalleryScrollTest, ItTakesTheShorterWayAndOfTwoEqualOnesThePlain) {
    for (auto [from, to, way] : {std::tuple(0, 3, -1.f), {3, 0, 1}, {0, 2, 2}, {3, 1, -2}}) {
        Begin("xxxx", from);
        scroll.ScrollTo(to);
        Wait(0.25f);
        // The goal counts as the middle while the scroll is still under way, and the offset runs
        // from -way to 0. From 0 to 3 the way is one back, so halfway the offset is 0.5. From 3 to
        // 1 both ways are 2 long, and it goes down through 2.
        EXPECT_NEAR(scroll.Middle().offset, -way / 2, 0.001) << from << " to " << to;
        EXPECT_NEAR(scroll.GlowOpacity(), 0, 0.001);
        scroll.ScrollBy(1); // ignored
        EXPECT_EQ(RestsAt(), to);
    }
}

TEST_F(GalleryScrollTest, ABannerGivesWayToTheNextReadyOneWhenItIsSwipedFastOrFar) {
    struct Case {
        float pixels;
        int frames, to;
    };
    // Ready are 0, 2 and 3. The first two swipes make 1500 pixels a second and count as fast; the
    // others take two seconds, and there the limit lies between 150 and 170 pixels.
    for (auto [pixels, frames, to] : {Case{-100, 4, 2}, {100, 4, 3}, {-170, 120, 2}, {-150, 120, 0}}) {
        Begin("x-xx");
        Grab(OnBanner);
        Pull(pixels, frames);
        EXPECT_TRUE(scroll.AreBannersSynchronized());
        EXPECT_NEAR(scroll.Middle().offset, -pixels / 1280, 0.001);
        LetGo();
        Frame();
        EXPECT_EQ(scroll.Banners().sourceIndex, to) << "it would slide in a second time";
        EXPECT_EQ(RestsAt(), to) << pixels << " in " << frames;
    }
}

TEST_F(GalleryScrollTest, ABannerThatIsFlungBackStays) {
    Begin("xxx");
    Grab(OnBanner);
    // The banner still lies 300 pixels off, farther than the 170 that sufficed above, but the last
    // movement leads back, and that decides.
    Pull(-500, 10), Pull(200, 10);
    LetGo();
    EXPECT_EQ(RestsAt(), 0);
}

TEST_F(GalleryScrollTest, WhileTheBannersChangeOnlyTheStripTakesADrag) {
    Begin("xxxx");
    // One icon's width in a second, then half a second of rest, so that no speed is left to carry
    // the strip on.
    Grab(OnStrip), Pull(-160, 60), Wait(0.5f), LetGo();
    Wait(0.6f);
    ASSERT_FALSE(scroll.IsMoving());
    ASSERT_LT(scroll.Banners().time, 1);
    Grab(OnBanner), Pull(-600, 5), LetGo();
    EXPECT_EQ(RestsAt(), 1);

    scroll.ScrollBy(1);
    // The strip is caught when it has hardly left 1; two icons back from there is -1, which is 3
    // in a loop of four.
    Grab(OnStrip), Pull(320, 60), Wait(0.5f), LetGo();
    EXPECT_EQ(RestsAt(), 3);
}

TEST_F(GalleryScrollTest, AFlickRunsOutAndAFrameOfNoTimeKeepsItsSpeed) {
    for (bool stalls : {false, true}) {
        Begin("xxxxxxxxxxxx");
        Grab(OnStrip);
        Pull(-640, 16); // 4 items at 15 a second, which then go 3.75 more
        // No distance in no time has no speed, so the one from before has to stay.
        if (stalls) Frame(0);
        LetGo();
        // 4 + 3.75 = 7.75, which settles at the nearest item.
        EXPECT_EQ(RestsAt(), 8);
    }
}

TEST_F(GalleryScrollTest, ATapStopsAFlickWhereItIs) {
    Begin("xxxxxxxxxxxx");
    Grab(OnStrip), Pull(-640, 16), LetGo();
    Wait(0.15f);
    Tap(OnStrip);
    EXPECT_EQ(RestsAt(), 6);
}

TEST_F(GalleryScrollTest, AfterATapTheScrollThatItHeldEndsAtItsOwnGame) {
    Begin("xxxxx");
    scroll.ScrollTo(2);
    Wait(0.1f);
    Tap(OnStrip);
    EXPECT_TRUE(scroll.IsMoving());
    EXPECT_EQ(RestsAt(), 2);
}

TEST_F(GalleryScrollTest, WithoutALoopTheStripEndsAtItsFirstAndLastReadyItem) {
    options->UseInfiniteScroll = false;
    Begin("-x-x-", 1);
    Grab(OnStrip), Pull(-600, 6);
    EXPECT_EQ(scroll.Middle().offset, 1);
    LetGo();
    EXPECT_EQ(RestsAt(), 3);
    Grab(OnBanner), Pull(-600, 6), LetGo();
    EXPECT_EQ(RestsAt(), 3);
    Grab(OnStrip), Pull(100, 2), LetGo();
    EXPECT_EQ(RestsAt(), 1);
}

TEST_F(GalleryScrollTest, WhateverAChildDoesWhileGamesArriveItComesToRestAtAReadyOne) {
    RandomGenerator chance(7);
    for (int round = 0; round < 40; ++round) {
        options->UseInfiniteScroll = round % 2;
        options->SynchronizeBannersToIcons = round % 3 == 0;
        options->ScrollDuration = round % 5 ? 0.5f : 0;
        Begin("-x---", chance.Range(-1, 5));
        bool isDown = false;
        for (int step = 0; step < 300; ++step) {
            const Vector2 pixel{chance.Range(0.f, 1280.f), chance.Range(0.f, 320.f)};
            const float seconds = chance.Range(0, 10) ? 1 / 60.f : chance.Range(0, 2) * 0.3f;
            const int index = chance.Range(0, 5), deed = chance.Range(0, 40);
            if (deed == 0) strip[index].isReady = true;
            if (deed == 1) scroll.ScrollBy(index % 2 ? 1 : -1);
            if (deed == 2 && strip[index].isReady) scroll.ScrollTo(index);
            // A step that presses or lifts the finger runs a second frame in the next line.
            if (deed > 35) Finger((isDown = !isDown) ? Kind::TouchBegan : Kind::TouchEnded, pixel, seconds);
            isDown&& deed > 20 ? Finger(Kind::TouchMoved, pixel, seconds) : Frame(seconds);
            // One check for three values: infinity or NaN in any of them makes the sum non-finite.
            ASSERT_TRUE(std::isfinite(scroll.Middle().offset + scroll.GlowOpacity() + scroll.Banners().time));
            ASSERT_TRUE(strip[scroll.Middle().index].isReady);
        }
        // A finger left down would hold the gallery, and the next round begins with the finger up.
        if (isDown) LetGo();
        Wait(2);
        RestsAt();
    }
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
