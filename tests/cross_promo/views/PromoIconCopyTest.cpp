/*
 * Checks when a shown icon counts as seen, when its animation runs, and what is reported for
 * analytics. A still icon depends on being active; a moving one also on how much of its box is in
 * view and uncovered, with different limits for starting and stopping. The tests move or cover an
 * icon, let time pass, and read the reports and the state of its animation controller. Steps in
 * one table build on one another, so their order matters.
 */
#include "corvane/graphics/Drawing.h"
#include "corvane/graphics/Enclosure.h"
#include "corvane/platform/SoftwarePainter.h"
#include "cross_promo/service/CPLocalPrefs.h"
#include "cross_promo/views/ViewsFixture.h"

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using testing::ElementsAre, testing::HasSubstr;

class PromoIconCopyTest : public ViewsTest {
protected:
    /// How often an icon reports that it is seen within so many seconds.
    std::size_t SeenWithin(float seconds) {
        // The reports are taken out as they are read, so each call counts only those that are new.
        Run(seconds);
        return Reported().size();
    }
    /// The picture ends 1000 above its middle.
    static void Raise(const Ref<PromoIconCopy>& icon, float shareInView) {
        // An icon is 800 high and placed by its middle. For a share of 0.25 it goes to 1200, its
        // lower edge to 800, and 200 of its 800 are below the picture's edge at 1000.
        icon->SetPosition({0, 1400 - 800 * shareInView}, false);
    }
    static bool Moves(const Ref<PromoIconCopy>& icon) {
        // The icon needs a frame or two to notice a change. This time counts towards whatever the
        // test measures next.
        Run(0.05f);
        return icon->animationController()->IsPlaying();
    }
};

TEST_F(PromoIconCopyTest, AStillIconIsSeenAfterASecondAndAgainAfterALongerBreak) {
    const Ref<PromoIconCopy> icon = Show(NewIcon());
    icon->SetPositionForAnalytics(2);
    icon->CategoryForAnalytics = "top";
    EXPECT_EQ(SeenWithin(0.9f), 0);
    // However long the icon stays after that, it is reported once.
    Run(3);
    EXPECT_THAT(Reported(), ElementsAre("icon action=visible tag=splish position=2 category=top bundle=1-1 lang=en"));

    // An absence of 0.9 s is still the same view; after 1.1 s the icon is seen anew.
    for (const auto& [away, seen] : {std::pair(0.9f, 0), {1.1f, 1}}) {
        icon->Owner().SetActive(false);
        EXPECT_FALSE(Moves(icon));
        // Moves() has used up 0.05 s of the absence already.
        Run(away - 0.05f);
        icon->Owner().SetActive(true);
        // Checked before any frame is run: the old pose mustn't flash up when the icon returns.
        EXPECT_EQ(Part(*icon, "Body").LocalScale().x, 0) << "from its intro on";
        EXPECT_TRUE(Moves(icon));
        EXPECT_EQ(SeenWithin(2), seen) << away;
    }
}

TEST_F(PromoIconCopyTest, TheNextCopyGoesOnWhereTheLastOneEnded) {
    // Entries under a key without a language, which have to be gone by the end; the ones in use
    // end in "_en".
    CPLocalPrefs::SetCurrentTimeOffset("ztk.cp.icon.destroyTime.splish");
    CPLocalPrefs::SetBool("ztk.cp.icon.destroyState.splish", true);
    PromoIconOriginal& original = NewIcon();
    Show(original)->DestroyThisCopy();
    // Half a second isn't enough to be seen, so the second copy is still to be reported. The third
    // comes 0.9 s after one that was seen and goes on with that view. The fourth comes after 1.1 s
    // and begins a new one.
    const struct {
        float gap, stay;
        std::size_t seen;
    } cases[] = {{0.1f, 0.5f, 0}, {0.1f, 2, 1}, {0.9f, 2, 0}, {1.1f, 2, 1}};
    for (const auto& [gap, stay, seen] : cases) {
        Run(gap);
        const Ref<PromoIconCopy> icon = Show(original);
        EXPECT_EQ(SeenWithin(stay), seen) << gap;
        // A new copy takes up the stored time and removes it; it is written again when that copy
        // goes.
        EXPECT_FALSE(CPLocalPrefs::HasKey("ztk.cp.icon.destroyTime.splish_en"));
        icon->DestroyThisCopy();
    }
    Run(0.1f);
    EXPECT_TRUE(CPLocalPrefs::GetBool("ztk.cp.icon.destroyState.splish_en", false));
    EXPECT_FALSE(CPLocalPrefs::HasKey("ztk.cp.icon.destroyState.splish"));
}

TEST_F(PromoIconCopyTest, AWrongPositionIsLoggedAndSent) {
    const Ref<PromoIconCopy> icon = Show(NewIcon());
    // The position is wrong, but it is kept and sent all the same, so the report shows what the
    // app has set.
    icon->SetPositionForAnalytics(0);
    icon->SendAnalytics("touch");
    EXPECT_THAT(Reported(), ElementsAre(HasSubstr("position=0")));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("must be > 0"), HasSubstr("must be > 0")));
}

TEST_F(PromoIconCopyTest, AMovingIconCountsByHowMuchOfItIsInView) {
    Settings().iconMovementType = IconMovementType::Dynamic;
    const Ref<PromoIconCopy> icon = Show(NewIcon());
    // Movement starts somewhere between 0.15 and 0.25 of the icon in view, but a moving one goes
    // on down to 0.05 and stops at 0. To be seen it needs more, between 0.45 and 0.55, for a whole
    // second. The 0.7 s out of view are too short a break for a new report when it returns; the 2
    // s at 0.45 are long enough, so the last step reports again.
    const struct {
        float shareInView, seconds;
        bool moves;
        std::size_t seen;
    } steps[] = {{0.15f, 2, false, 0}, {0.25f, 2, true, 0}, {0.55f, 0.7f, true, 0},
                 {0.05f, 2, true, 0},  {0.55f, 2, true, 1}, {0, 0.7f, false, 0},
                 {1, 2, true, 0},      {0.45f, 2, true, 0}, {1, 2, true, 1}};
    for (int i = 0; const auto& [shareInView, seconds, moves, seen] : steps) {
        Raise(icon, shareInView);
        EXPECT_EQ(Moves(icon), moves) << "step " << i;
        EXPECT_EQ(SeenWithin(seconds), seen) << "step " << i++;
    }
    // Narrows the view from the left until the icon at its right share lies outside it.
    icon->SetCameraMargins({.left = 2500});
    EXPECT_FALSE(Moves(icon));
    icon->SetCamera({});
    EXPECT_TRUE(Moves(icon));

    // A reference, so that the second check reads the area as it has become by then.
    const auto& room = icon->Owner().Get<Enclosure>()->area;
    EXPECT_EQ(room, CrossConstants::IcoEntrance) << "since its intro begins anew";
    // The intro needs more room than the icon at rest; afterwards the area shrinks to the usual
    // one.
    Run(CrossConstants::IcoEntranceTime);
    EXPECT_EQ(room, CrossConstants::IcoRoom);
}

TEST_F(PromoIconCopyTest, AMovingIconStopsWhileItIsCovered) {
    const Ref<PromoIconCopy> icon = Show(NewIcon());
    // Middle and half size: 450 to each side, enough to cover the icon's 400.
    const Bounds all{{0, 0, -1}, {450, 450, 0}};
    // The same box would cover the icon entirely, but one added while it is Static isn't kept, as
    // the check after the change of type shows.
    icon->AddStaticOverlappingArea(all); // too early
    icon->SetMovementType(IconMovementType::Dynamic);
    EXPECT_TRUE(Moves(icon));

    SceneObject& curtain = world.Create("curtain");
    icon->AddDynamicOverlappingBounds(all, &curtain);
    // At 150 the curtain hides 700 of 800 units, at 300 only 550. An icon that has stopped stays
    // so at 150 and starts at 300, but a moving one goes on at 150 and stops only when covered
    // entirely. At a depth of 2 the curtain is behind it.
    const struct {
        Vector3 place;
        bool moves;
    } steps[] = {{{}, false}, {{150, 0}, false}, {{300, 0}, true}, {{150, 0}, true}, {{}, false}, {{0, 0, 2}, true}};
    for (const auto& [place, moves] : steps) {
        curtain.GetTransform().SetPosition(place);
        EXPECT_EQ(Moves(icon), moves) << place.x;
    }
    curtain.GetTransform().SetPosition({});
    EXPECT_FALSE(Moves(icon));
    // A cover whose object is gone must not hold the icon back.
    world.Destroy(&curtain);
    EXPECT_TRUE(Moves(icon));
}

TEST_F(PromoIconCopyTest, TheIconsOfTheSampleStorageStopBehindACurtain) {
    Settings().iconMovementType = IconMovementType::Dynamic;
    LoadPromos();
    const std::vector<Ref<PromoIconCopy>> icons = Loader().GetIconCopiesForCurrentLanguage();
    ASSERT_EQ(icons.size(), 4);
    SceneObject& curtain = world.Create("curtain");
    for (const Ref<PromoIconCopy>& icon : icons) {
        // All in one place, so that a single curtain covers every one of them.
        icon->SetPosition({}, false);
        icon->SetPositionForAnalytics(1);
        icon->AddDynamicOverlappingBounds({{0, 0, -6}, {450, 450, 0}}, &curtain);
    }
    for (const bool isCovered : {false, true, false}) {
        // An inactive curtain covers nothing; the third round checks that the icons start again.
        curtain.SetActive(isCovered);
        Run(0.5f);
        for (const Ref<PromoIconCopy>& icon : icons)
            EXPECT_NE(icon->animationController()->IsPlaying(), isCovered) << icon->appTag;
    }
}

TEST_F(PromoIconCopyTest, WithoutUsableAnchorsOnlyAStillIconIsVisible) {
    Ready(NewIcon(1, "tumtum")); // with the first good one, reports begin
    // Anchors by which the icon can't be measured: its content keeps the scale of 1, and there is
    // no box to compare with the view.
    Change("icon.json", "[3, -1]", "[-1, -1]");
    Settings().iconMovementType = IconMovementType::Dynamic;
    const Ref<PromoIconCopy> icon = Show(NewIcon());
    EXPECT_EQ(Part(*icon, "CTRL").LocalScale(), Vector3::One);
    EXPECT_FALSE(Moves(icon));
    EXPECT_EQ(SeenWithin(2), 0);
    // A still icon isn't judged by its box, so it plays and is reported without one.
    icon->SetMovementType(IconMovementType::Static);
    EXPECT_TRUE(Moves(icon));
    EXPECT_EQ(SeenWithin(2), 1);
}

TEST_F(PromoIconCopyTest, ADeveloperSeesItsBoxForAsLongAsTheSwitchIsOn) {
    Settings().iconMovementType = IconMovementType::Dynamic;
    Settings().drawIconBoundingBoxes.analytics.drawIconBoundingBox = true;
    const Ref<PromoIconCopy> icon = Show(NewIcon());
    // Otherwise the picture's own pixels could be counted along with the lines.
    Part(*icon, "Body").Owner().SetActive(false);
    auto pixelsOf = [](Color color) {
        static SoftwarePainter painter;
        DrawFrame(painter);
        return std::ranges::count(painter.Picture().pixels, Color32(color));
    };
    // Four sides of 800 units at 720 pixels to 2000 units make 1152 pixels. The tolerance is for
    // corners and rounding.
    constexpr int Outline = 4 * 800 * 720 / 2000;
    world.Frame(0.1f);
    EXPECT_NEAR(pixelsOf({0.5f, 0.5f, 0.5f, 1}), Outline, 8) << "while it waits";
    // Longer than the second after which the icon counts as seen; the colour turns from grey to
    // green with that.
    Run(1.1f);
    EXPECT_NEAR(pixelsOf({0, 1, 0, 1}), Outline, 8);
    // The switch is looked at while the icon lives, so one frame is enough to make the lines go.
    Settings().drawIconBoundingBoxes.analytics.drawIconBoundingBox = false;
    world.Frame(0.1f);
    EXPECT_EQ(pixelsOf({0, 1, 0, 1}), 0);
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
