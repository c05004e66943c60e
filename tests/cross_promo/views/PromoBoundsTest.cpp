/*
 * Checks the boxes by which icons, covers and cameras are compared, and the helpers that measure
 * and scale objects. A box is a rectangle in x and y with a range in depth; Refresh() brings it up
 * to date with its camera or object, and area questions answer with the shared area or with
 * nothing. The fixture sets up a camera whose view comes out in round numbers and fills the world
 * with plain squares, so the expected values can be worked out by hand.
 */
#include "cross_promo/views/PromoBounds.h"

#include "corvane/EngineFixture.h"
#include "corvane/assets/OwnAsset.h"
#include "corvane/core/Register.h"
#include "corvane/system/Device.h"
#include "cross_promo/CrossPromoTypes.h"
#include "cross_promo/views/CrossUtils.h"
#include "cross_promo/views/ReApplyShadersBehaviour.h"

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using testing::ElementsAre, testing::IsEmpty, testing::StartsWith;

/// A square around its position, as wide as its scale.
struct Square final : Renderer {
    FIELDS(Square)
    Bounds WorldBounds() const override { return BoundsOf(Rect{-0.5f, -0.5f, 1, 1}, GetTransform().ToWorld()); }
    // Only the bounds matter here, so nothing is painted.
    void Draw(DrawList&) const override {}
};

class PromoBoundsTest : public EngineTest {
protected:
    PromoBoundsTest() {
        RegisterCrossPromoTypes();
        Register<Square>();
        // Makes the view exactly twice as wide as it is high: 20 by 10 units.
        Screen::width = 1440;
        // The camera looks along z from -10, so a depth in the world is the distance from it less
        // 10.
        camera.GetTransform().SetPosition({0, 0, -10});
    }
    // The screen is global: without this its width would carry over into other tests.
    ~PromoBoundsTest() override { Screen::width = 1280; }

    static PromoObjectBounds Box(Vector3 min, Vector3 max) { return PromoObjectBounds(Bounds::Between(min, max)); }
    SceneObject& SquareAt(float x, const std::string& name = "square", SceneObject* parent = nullptr) {
        SceneObject& object = world.Create(name, parent ? &parent->GetTransform() : nullptr);
        // A position in the world, also for a child; the place of its parent isn't added.
        object.GetTransform().SetPosition({x, 0});
        return object.Add<Square>().Owner();
    }

    Camera& camera = Make<Camera>();
};

TEST_F(PromoBoundsTest, TheBoxOfACameraFollowsAllThatChangesItsView) {
    PromoCameraBounds view(&camera);
    EXPECT_EQ(view.rect, Rect(-10, -5, 20, 10));
    EXPECT_FLOAT_EQ(view.zMin, -8.2f);
    EXPECT_FLOAT_EQ(view.zMax, 990);
    // Refresh() tells whether anything has changed, and nothing has since the constructor.
    EXPECT_FALSE(view.Refresh());

    camera.rect.width = 0.5f; // nothing but its shape
    EXPECT_TRUE(view.Refresh());
    // In the order left, right, bottom, top, near, far. The halved view is -5 to 5 both ways; less
    // 1 and 2 it runs from -4 to 3, less 3 and 4 from -2 to 1. In depth, -8.2 + 5 = -3.2 and 990 -
    // 6 = 984.
    view.SetMargins({1, 2, 3, 4, 5, 6});
    EXPECT_EQ(view.rect, Rect(-4, -2, 7, 3));
    EXPECT_FLOAT_EQ(view.zMin, -3.2f);
    EXPECT_FLOAT_EQ(view.zMax, 984);

    // Without its camera the box can't be refreshed, not even by force, and contains nothing.
    world.Destroy(&camera);
    Run(0.1f);
    EXPECT_FALSE(view.Refresh(true));
    EXPECT_FALSE(view.Contains(Box({-1, -1, 0}, {1, 1, 0})));
}

TEST_F(PromoBoundsTest, BoxesMeetOnlyWhereTheyShareAnArea) {
    camera.nearClip = 0.5f;
    const PromoCameraBounds view(&camera);
    const PromoObjectBounds cover = Box({-10, -5, 3}, {10, 5, 4});
    // The two numbers are the area in view and the area covered. An icon of 2 by 3 has 6; over the
    // corner only x 9 to 10 and y 3 to 5 are shared, which makes 2. A common edge counts as no
    // meeting at all, not as an area of 0. In depth a box must lie within the camera's limits, so
    // one that reaches to 990 is out of view, and a cover hides what is level with it or behind
    // it.
    const struct {
        const char* what;
        PromoObjectBounds icon;
        std::optional<float> inView, covered;
    } cases[] = {{"behind the cover", Box({0, 0, 5}, {2, 3, 5}), 6, 6},
                 {"level with it", Box({0, 0, 2}, {2, 3, 3}), 6, 6},
                 {"in front of it", Box({0, 0, 0}, {2, 3, 0}), 6, {}},
                 {"over a corner", Box({9, 3, 5}, {12, 8, 5}), 2, 2},
                 {"along an edge", Box({10, 0, 5}, {12, 2, 5}), {}, {}},
                 {"as far as the camera sees", Box({0, 0, 5}, {2, 3, 990}), {}, 6},
                 {"as near as it sees", Box({0, 0, -8}, {2, 3, 5}), {}, 6}};
    for (const auto& [what, icon, inView, covered] : cases) {
        EXPECT_EQ(view.Contains(icon), inView) << what;
        EXPECT_EQ(cover.Overlaps(icon), covered) << what;
    }
}

TEST_F(PromoBoundsTest, ABoxFollowsItsObjectOrACopyOfThatWhileItIsActive) {
    SceneObject &first = SquareAt(10), &second = SquareAt(0);
    // A depth of 0 means that the measured box can't simply be divided by the scale; zMax has to
    // come out as 0 nevertheless.
    first.GetTransform().SetLocalScale({2, 2, 0});
    const PromoIconBounds measured(Bounds::Between({10, 0, 0}, {14, 2, 0}), &first, 0.25f, 1);
    // The box is carried over relative to the object: from 10 to 14 at a scale of 2 becomes 0 to 2
    // at a scale of 1, and the height of 2 becomes 1.
    PromoIconBounds box(measured, &second);
    EXPECT_TRUE(box.Refresh());
    EXPECT_FALSE(box.Refresh());
    EXPECT_EQ(box.rect, Rect(0, 0, 2, 1));
    EXPECT_EQ(box.zMax, 0);
    // The shares given above, 0.25 and 1, are taken of the area of 2 * 1 = 2. What is already
    // visible may shrink to nothing before it changes back, hence a minimum of 0.
    EXPECT_EQ(box.GetAreaForNewState(true).minVisibleArea, 0.5f);
    EXPECT_EQ(box.GetAreaForNewState(false).minVisibleArea, 0);
    EXPECT_EQ(box.GetAreaForNewState(false).maxOverlappedArea, 2);

    // A negative scale swaps left and right; the rectangle must still have a positive width.
    second.GetTransform().SetLocalScale({-1, 1, 1});
    box.Refresh();
    EXPECT_EQ(box.rect, Rect(-2, 0, 2, 1)) << "mirrored";

    // The flags decide whether a box goes on counting once its object is switched off: `following`
    // stops, `still` stays. The latter shares x from -0.5 to 0 and y from 0 to 0.5 with the icon,
    // which is 0.25.
    const PromoObjectBounds following(&second, false, false), still(&second, true, true);
    EXPECT_TRUE(following.Overlaps(box));
    second.SetActive(false);
    EXPECT_FALSE(box.Refresh(true));
    EXPECT_FALSE(following.Overlaps(box));
    EXPECT_EQ(still.Overlaps(box), 0.25f);
}

TEST_F(PromoBoundsTest, NamesAndSizesDecideWhatIsMeasured) {
    SceneObject& root = SquareAt(-100);
    // "_excl" leaves out the object itself but not what is below it, so the square at 1 counts.
    // "_exclgr" leaves out the whole branch, so the one at 60 doesn't.
    SquareAt(1, "below", &SquareAt(50, "glow_excl", &root));
    SquareAt(60, "below", &SquareAt(70, "sky_exclgr", &root));
    SquareAt(-3, "asleep", &root).SetActive(false);
    SquareAt(200, "hidden", &root).GetTransform().SetLocalScale({0, 1, 1});

    // From the sleeper at -3 to the square at 1, each half a unit wide to either side. An inactive
    // object counts, one without width doesn't, and the root's own square is left out as well.
    EXPECT_EQ(CrossUtils::GetBoundsOfFilteredObjectGroup(&root), Bounds::Between({-3.5f, -0.5f}, {1.5f, 0.5f}));
    EXPECT_EQ(CrossUtils::GetBoundsOfObjectGroup(&root), Bounds::Between({-100.5f, -0.5f}, {70.5f, 0.5f}));
    // Here names alone decide: the root, the square at 1, the sleeper and the hidden one.
    EXPECT_EQ(CrossUtils::GetAllAcceptableRenderers(&root).size(), 4);
    EXPECT_EQ(CrossUtils::GetBoundsOfObjectGroup(&camera.Owner()), Bounds());
}

TEST_F(PromoBoundsTest, SizesCountInTheWorldAndWhatFailsChangesNothing) {
    Transform& parent = world.Create("parent").GetTransform();
    Transform& icon = world.Create("icon", &parent).GetTransform();
    parent.SetLocalScale({2, 4, 1});
    // The sides would allow 1600 / 800 = 2 and 3200 / 800 = 4; the smaller factor is used for
    // both, so the icon keeps its shape. The depth stays as it was.
    CrossUtils::SetSize(&icon, {800, 800, 10}, {1600, 3200, 30});
    EXPECT_EQ(icon.LossyScale(), Vector3(2, 2, 1));

    // Under a parent without width no local scale can give a width of 1 in the world. The icon
    // keeps the local scale from before, and no infinity gets into it.
    parent.SetLocalScale({0, 1, 1});
    CrossUtils::SetScale(&icon, Vector3::One, false);
    EXPECT_EQ(icon.LocalScale(), Vector3(1, 0.5f, 1));
    EXPECT_THAT(TakeErrors(), IsEmpty());

    ThisDevice().isDevelopmentBuild = true;
    // This would put an object below its own child.
    CrossUtils::SetParent(&parent, &icon, true);
    EXPECT_EQ(CrossUtils::GetRendBounds(&icon.Owner()), Bounds());
    EXPECT_FALSE(CrossUtils::SafeAddComponent<Square>(nullptr));
    EXPECT_THAT(TakeErrors(), ElementsAre(StartsWith("SetParent() failed! "), StartsWith("GetRendBounds() failed! "),
                                          StartsWith("SafeAddComponent() failed! ")));
}

TEST_F(PromoBoundsTest, DownloadedMaterialsGetTheProgramsShaders) {
    OwnAsset<Material> own;
    Material* material = &own.Get();
    material->shader = "Sprites";
    SceneObject &root = SquareAt(0), &asleep = SquareAt(0, "asleep", &root);
    asleep.Get<Square>()->sharedMaterial = material;
    // Renderers on inactive objects have to be reached too, as they may be switched on later.
    asleep.SetActive(false);
    const Ref binder = &root.Add<ReApplyShadersBehaviour>();
    world.Frame(0.1f);
    EXPECT_EQ(material->boundShader, &Shader::Find("Sprites"));
    // The behaviour does its work once and then removes itself.
    EXPECT_FALSE(binder);
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
