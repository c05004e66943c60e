/*
 * Checks how originals of icons and banners are prepared from a bundle, measured, copied and let
 * go. An original unpacks its content, measures it, puts it at its first frame and switches it
 * off; only then does it hand out copies. Show() and Ready() of the fixture wait for that, while
 * RequestCopy() by itself gives nothing too early. Several tests damage the content first and
 * check that an original still gets ready, with sizes that can be used.
 */
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/physics/BoxCollider.h"
#include "cross_promo/service/OpenUIViewPromo.h"
#include "cross_promo/views/ViewsFixture.h"

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using testing::Contains, testing::HasSubstr;

using PromoOriginalsTest = ViewsTest;

TEST_F(PromoOriginalsTest, AnIconIsMeasuredAtRestAndHandedOutAtItsFirstFrame) {
    // Puts an inactive marker next to the content; the copy has to switch it on and place it.
    Change("icon.json", R"({"name": "CTRL")",
           R"json({"name": "(tech)serverMarker", "active": false}, {"name": "CTRL")json");
    PromoIconOriginal& original = NewIcon();
    // Getting ready must not depend on game time, as a game may be paused while it loads.
    Time().scale = 0;
    world.Frame(0.1f);
    EXPECT_FALSE(original.RequestCopy()) << "it would have no touch and the wrong size";
    const Ref<PromoIconCopy> icon = Show(original);
    EXPECT_FALSE(original.PrefabRealRoot().IsActive());
    // The original is measured far from the picture, around -10000, where nobody sees it. It is
    // 800 wide, its size at rest, although its body is back at the width 0 of the first frame.
    EXPECT_EQ(original.boundsForAnimation->rect, Rect(-10400, -10400, 800, 800));
    EXPECT_EQ(Part(original, "Body").LocalScale().x, 0);

    Time().scale = 1;
    // The intro takes a second; only after it has the body its full size, 400 to each side of the
    // middle.
    Run(1.1f);
    EXPECT_EQ(Part(*icon, "Body").Owner().Get<Renderer>()->WorldBounds(), Bounds({}, {400, 400, 0}));
    const SceneObject &touch = Part(*icon, "TOUCH_CTRL").Owner(), &marker = Part(*icon, "(tech)serverMarker").Owner();
    EXPECT_EQ(touch.Get<BoxCollider>()->size, Vector3(800, 800, 1));
    EXPECT_FALSE(touch.Get<OpenUIViewPromo>()->widgetSettings.parentalGate);
    EXPECT_TRUE(marker.IsActive());
    // The marker sits at the upper right corner of the icon.
    EXPECT_EQ(marker.GetTransform().Position(), Vector3(400, 400, 0));
}

TEST_F(PromoOriginalsTest, TheLongerSideAndTheDepthOfAnIconFitItsBox) {
    // The anchors now enclose 4 by 8 units around (1, -1). The longer side decides: 800 / 8 = 100,
    // and the middle moves to (-100, 100) to bring it to the origin.
    Change("icon.json", "[3, -1]", "[3, -5]");
    // A depth of 40 is pressed into 10, so its scale is 10 / 40 = 0.25, and -5 centres it.
    Change("icon.json", R"({"name": "Body")",
           R"({"name": "Far", "position": [0, 0, 40], "components": [{"type": "SpriteRenderer", "sprite": "body"}]},
              {"name": "Body")");
    const Transform& ctrl = Part(Ready(NewIcon()), "CTRL");
    EXPECT_EQ(ctrl.LocalScale(), Vector3(100, 100, 0.25f));
    EXPECT_EQ(ctrl.LocalPosition(), Vector3(-100, 100, -5));
}

TEST_F(PromoOriginalsTest, ThereIsOneCopyUnlessThereMayBeSeveral) {
    PromoIconOriginal& original = NewIcon();
    const Ref<PromoIconCopy> first = Show(original);
    first->Owner().SetActive(false);
    // A copy that is switched off is still the one copy: it is handed out again and not switched
    // on.
    EXPECT_EQ(original.RequestCopy(), first);
    EXPECT_FALSE(first->Owner().IsActive());

    first->DestroyThisCopy();
    // The destroyed copy may still exist until the frame ends, but it must not be handed out
    // again.
    const Ref<PromoIconCopy> second = original.RequestCopy();
    EXPECT_NE(second, first) << "also in the same frame";
    PromoIconOriginal::enableMultipleCopies() = true;
    EXPECT_NE(original.RequestCopy(), second);
    original.RemoveAllCopies();
    Run(0.1f);
    EXPECT_FALSE(world.Find<PromoIconCopy>(Search::InactiveToo));
}

TEST_F(PromoOriginalsTest, AnIconThatNobodyUsesGoesWithItsBanner) {
    const Ref original = &NewIcon();
    const Ref<PromoIconCopy> icon = Show(*original);
    const Ref banner = &NewBanner();
    EXPECT_FALSE(icon->banner());
    // The icon finds its banner only once that is ready.
    const Ref<SceneObject> bannerCopy = Ready(*banner).RequestPrefabCopy();
    EXPECT_EQ(icon->banner(), banner);

    // Starts a wait, but a copy is still in use: the original outlives 130 s.
    original->MarkAsUnused();
    Run(130, 1);
    world.Destroy(&icon->Owner());
    Run(1, 1);
    original->MarkAsUnused();
    Run(100, 1);
    // Asking for a copy ends the wait, even if the copy is returned at once. Otherwise the
    // original would be gone within the next 100 s.
    original->RemoveCopy(original->RequestCopy());
    Run(100, 1);
    // This is the wait that counts: 100 + 21 = 121 s, with the second call in between not starting
    // it over. The banner and its copy go along with the icon.
    original->MarkAsUnused();
    Run(100, 1);
    original->MarkAsUnused(); // begins no new wait
    Run(21, 1);
    EXPECT_FALSE(original || banner || bannerCopy);
}

TEST_F(PromoOriginalsTest, AnIconThatIsUnloadedHandsNothingOut) {
    PromoIconOriginal& original = NewIcon();
    const Ref<PromoIconCopy> icon = Show(original);
    original.Unload();
    // Refused at once, while the copies that are out need a frame to disappear.
    EXPECT_FALSE(original.RequestCopy());
    Run(0.1f);
    EXPECT_FALSE(icon);
}

TEST_F(PromoOriginalsTest, ABannerIsMeasuredDownToItsButton) {
    const TestBundle::Parts whole = parts;
    // Height 3.5 around 1.25 reaches from -0.5 to 3. Without the face it is 3 around 1.5, so the
    // bottom rises to 0. If the face's parent draws a picture instead of having a collider, the
    // bottom is at -0.5 again. An inactive prefab is measured like an active one, and without the
    // link button there is nothing to measure down to, so all three are zero.
    const struct {
        const char *from, *to;
        Vector3 size, center, extra;
    } cases[] = {{"", "", {4, 3.5f, 3}, {1, 1.25f, -1.5f}, {1, 0, 0}},
                 {R"("Face")", R"("Face_excl")", {4, 3, 3}, {1, 1.5f, -1.5f}, {1, 0, 0}},
                 {R"({"type": "BoxCollider"}],
                 "children": [{"name": "Face")",
                  R"({"type": "SpriteRenderer", "sprite": "body"}], "children": [{"name": "Face_excl")",
                  {4, 3.5f, 3},
                  {1, 1.25f, -1.5f},
                  {1, 0, 0}},
                 {R"("banner",)", R"("banner", "active": false,)", {4, 3.5f, 3}, {1, 1.25f, -1.5f}, {1, 0, 0}},
                 {"button_open_app_link", "x", {}, {}, {}}};
    for (const auto& [from, to, size, center, extra] : cases) {
        parts = whole;
        Change("banner.json", from, to);
        const PromoBannerOriginal& banner = Ready(NewBanner());
        EXPECT_EQ(std::tie(banner.Size, banner.CenterShift, banner.ExtraShift), std::tie(size, center, extra)) << to;
    }
}

TEST_F(PromoOriginalsTest, ABannerThatDrawsNothingHasNoSize) {
    // Once for each of the two pictures.
    for (int i = 0; i < 2; ++i) Change("banner.json", R"({"type": "SpriteRenderer", "sprite": "body"})", "");
    const PromoBannerOriginal& banner = Ready(NewBanner());
    EXPECT_EQ(std::tie(banner.Size, banner.CenterShift, banner.ExtraShift),
              std::tuple(Vector3(), Vector3(), Vector3()));
}

TEST_F(PromoOriginalsTest, AnOddIconGetsReadyWithAPlaceAndAButton) {
    Settings().iconMovementType = IconMovementType::Dynamic;
    Timings().bckgDelay = FloatInterval(0);
    const TestBundle::Parts whole = parts;
    // What may go wrong in a division or product: clips with a single key and so without length,
    // sizes close to the largest float that overflow when scaled, a scale of 0, and content that
    // is switched off.
    const struct {
        const char *part, *from, *to;
    } cases[] = {{"intro.json", ", [1, 4, 4]", ""},
                 {"background.json", ", [0.25, 1, 2], [0.5, 1, 1]", ""},
                 {"intro.json", "[1, 4, 4]", "[1, 3e38, 3e38]"},
                 {"icon.json", R"("Bounds",)", R"("Bounds", "scale": [3e38, 3e38, 1],)"},
                 {"icon.json", R"("Body", "position": [1, 1])", R"("Body", "position": [1, 1, 3e38])"},
                 {"icon.json", R"("CTRL",)", R"("CTRL", "scale": [0, 0, 0],)"},
                 {"icon.json", R"("ICO_CTRL",)", R"("ICO_CTRL", "active": false,)"},
                 {"icon.json", R"("icon",)", R"("icon", "active": false,)"}};
    for (const auto& [part, from, to] : cases) {
        parts = whole;
        Change(part, from, to);
        const Ref<PromoIconCopy> icon = Show(NewIcon());
        Run(2);
        // One infinite or undefined part makes the whole sum so, which means a single check covers
        // all six numbers.
        const Vector3 sum = Part(*icon, "CTRL").LocalPosition() + Part(*icon, "CTRL").LocalScale();
        EXPECT_TRUE(std::isfinite(sum.x + sum.y + sum.z)) << from << to;
        EXPECT_TRUE(icon->Owner().GetInChildren<OpenUIViewPromo>()) << from << to;
        // There is one copy at a time, and the next case needs its own.
        icon->DestroyThisCopy();
    }
}

TEST_F(PromoOriginalsTest, ACopiedHolderPreparesNothing) {
    PromoBannerOriginal& banner = Ready(NewBanner());
    auto& bannerCopy = *world.Copy(banner.Owner()).Get<PromoBannerOriginal>();
    bannerCopy.CopyFrom(banner);
    const SceneObject& iconCopy = world.Copy(Ready(NewIcon()).Owner());
    // Preparing would switch this root off again, as it does in an original; it has to stay on.
    bannerCopy.PrefabRealRoot().SetActive(true);
    Run(0.5f);
    EXPECT_TRUE(bannerCopy.PrefabRealRoot().IsActive());
    // A copy that prepared itself would get a second behaviour next to the one it was copied with.
    EXPECT_EQ(iconCopy.GetAllInChildren<PromoAnimationBehaviour>(Search::InactiveToo).size(), 1);

    // The button in the copy has to work without any preparation of its own.
    bannerCopy.GetLinkButton()->TriggerTouch();
    Run(0.5f);
    EXPECT_THAT(opener.Opened(), testing::ElementsAre(HasSubstr("com.orvel.splish&referrer=utm_source%3DCross")));
}

TEST_F(PromoOriginalsTest, AnEmptyHolderSaysSoAndGetsReady) {
    PromoIconOriginal& original = NewIcon();
    // Takes the prefab out before the holder begins to prepare it.
    original.GetTransform().Children().front()->SetParent(nullptr);
    // Getting ready must end even so, or whoever waits for this icon would wait for ever.
    Ready(original);
    EXPECT_THAT(TakeErrors(), Contains(HasSubstr("This object should have prefab as a child: splish-ico-en.")));
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
