/*
 * Checks how the factories make views, and how simple views and effects run. The fixture registers
 * ProbeView, writes an asset that uses it and binds what the factories need, all before a test
 * asks for a factory. The probe then tells whether it was injected before it woke, which is where
 * the two factories differ. The remaining tests make their components directly and steer them with
 * the world's clock.
 */
#include "corvane/core/Register.h"
#include "corvane/ui/Picture.h"
#include "game/GameFixture.h"
#include "game/views/BounceEffect.h"
#include "game/views/DefaultViewFactory.h"
#include "game/views/FakeParent.h"
#include "game/views/SelectorEffect.h"
#include "game/views/SimpleView.h"
#include "game/views/SimpleViewFactory.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace Orvel::Yumbalo;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

struct Cook {};

// Remembers in which order it was set up. wokeInjected stays empty until Wake and then says
// whether Construct had already come, so a view that is still asleep differs from one that woke
// without its cook.
struct ProbeView : Component, IView {
    FIELDS(ProbeView)
    void Construct(Cook& given) { cook = &given; }
    void Wake() override { wokeInjected = cook != nullptr; }
    Task<ViewResult> Show() override {
        // Switching the object on is what wakes a view that was made inactive.
        Owner().SetActive(true);
        co_return ViewResult();
    }
    Task<> Hide(ViewAction) override { return {}; }
    void CleanUpBeforeShow() override {}

    Cook* cook = nullptr;
    std::optional<bool> wokeInjected;
};

class ViewsTest : public GameTest {
protected:
    ViewsTest() {
        Register<ProbeView>();
        WriteContent("Probe.json",
                     R"({"name": "Probe", "rect": {}, "components": [{"type": "Canvas"}, {"type": "ProbeView"}]})");
        world.container->Bind<Cook>();
        world.container->Bind<CanvasStorage>().FromTemplate(Assets::Get<SceneObject>("templates/CanvasStorage"));
        world.container->Bind<DefaultViewFactory>();
        world.container->Bind<FakeParent>().FromInstance(Assets::Get<FakeParent>("templates/FakeParent"));
    }
};

TEST_F(ViewsTest, AViewWakesInjectedAndOnlyWhenItIsShown) {
    auto& factory = world.container->Resolve<DefaultViewFactory>();
    EXPECT_THROW(factory.InstantiateMeshView({"Probe"}), Error);
    auto& camera = Make<Camera>();
    // The mesh view looks for a camera with this tag; without one the call above had to throw.
    camera.Owner().tag = "PopupCamera";

    auto& popUp = dynamic_cast<ProbeView&>(factory.Instantiate({"Probe"}));
    auto& mesh = dynamic_cast<ProbeView&>(factory.InstantiateMeshView({"Probe"}));
    EXPECT_EQ(popUp.GetTransform().Parent(), &world.Find<CanvasStorage>()->PopUpCanvas->GetTransform());
    EXPECT_EQ(mesh.GetTransform().Parent(), nullptr);
    EXPECT_EQ(mesh.Owner().scene, camera.Owner().scene);
    EXPECT_EQ(mesh.Owner().Get<Canvas>()->worldCamera, &camera);
    for (ProbeView* view : {&popUp, &mesh}) {
        Run(0.1f);
        // An optional converts to false only while it is empty, so this says that Wake has not
        // run, not that it ran without a cook.
        EXPECT_FALSE(view->wokeInjected);
        view->Show().Forget();
        EXPECT_EQ(view->wokeInjected, true);
    }
}

TEST_F(ViewsTest, ViewsAreMadeBelowOneHiddenObject) {
    auto& factory = world.container->Resolve<DefaultViewFactory>();
    auto hidden = [&] {
        // Gives destroyed objects time to leave the hierarchy before the children are listed.
        Run(0.1f);
        std::vector<SceneObject*> found;
        for (Transform* child : world.Find<CanvasStorage>()->PopUpCanvas->GetTransform().Children())
            if (child->Owner().name.starts_with("FakeParent")) found.push_back(&child->Owner());
        return found;
    };
    factory.Instantiate({"Probe"});
    factory.Instantiate({"Probe"});
    ASSERT_THAT(hidden(), SizeIs(1));
    EXPECT_FALSE(hidden()[0]->IsActive());
    // Only the object is needed as a parent; the copy has lost the component it was found by.
    EXPECT_FALSE(hidden()[0]->Get<FakeParent>());
    // The factory has to notice that its hidden object is gone and make a new one, or the next
    // view would get a dead parent.
    world.Destroy(hidden()[0]);
    ASSERT_THAT(hidden(), IsEmpty());
    factory.Instantiate({"Probe"});
    EXPECT_THAT(hidden(), SizeIs(1));
}

TEST_F(ViewsTest, ASimpleViewIsAPlainCopyAndWhatIsNoViewLeavesNothing) {
    BindAssetProvider(*world.container);
    auto factory = world.container->Make<SimpleViewFactory>();
    SceneObject& parent = world.Create("parent");
    const auto view = factory->Instantiate(SimpleViewConfig{{"Probe"}}, &parent);
    // The first name has no asset, while the second has one that is no view; both must fail alike.
    for (const char* name : {"Missing", "templates/FakeParent"}) {
        const auto none = factory->Instantiate(ViewType{name}, &parent);
        Run(0.1f);
        EXPECT_THROW(none.State()->ThrowUnlessDone(), Error);
        EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::StartsWith("There no SimpleViewType. ")));
    }
    EXPECT_EQ(view.State()->value.value().Get(), parent.GetInChildren<ProbeView>());
    // False and not empty: the copy woke at once, and nobody had given it a cook.
    EXPECT_EQ(parent.GetInChildren<ProbeView>()->wokeInjected, false);
    // The one child is the view from before the loop, so the two failures left nothing behind.
    EXPECT_EQ(std::ranges::distance(parent.GetTransform().Children()), 1);
}

TEST_F(ViewsTest, AMarkerMovesBehindWhatIsOnTheButton) {
    auto& effect = Make<SelectorEffect>();
    world.Create("text", &effect.GetTransform());
    effect.Selector = &world.Create("marker");
    effect.Selector->SetActive(false);
    EXPECT_EQ(effect.Execute().Status(), TaskStatus::Done);
    EXPECT_TRUE(effect.Selector->IsActive());
    // Siblings are drawn in their order, so the first child lies behind the text.
    EXPECT_EQ(effect.GetTransform().Children().front(), &effect.Selector->GetTransform());
}

TEST_F(ViewsTest, ASimpleViewStaysForFifteenSecondsOfTheGame) {
    auto& view = Make<SimpleView>();
    Task<ViewResult> shown = view.Show();
    world.clock.scale = 0;
    // These 20 s pass while the game's clock stands still and must not count. Of the game's own
    // time 14.5 s are too few and 15.5 s are enough.
    Run(20, 0.1f);
    world.clock.scale = 1;
    Run(14.5f, 0.1f);
    EXPECT_EQ(shown.Status(), TaskStatus::Running);
    Run(1, 0.1f);
    EXPECT_EQ(shown.Status(), TaskStatus::Done);

    auto& other = Make<SimpleView>();
    shown = other.Show();
    world.Destroy(&other.Owner());
    Run(0.1f);
    EXPECT_EQ(shown.Status(), TaskStatus::Done) << "destruction ends the wait";
}

TEST_F(ViewsTest, EffectsPlayWhileTheGameStandsStill) {
    world.clock.scale = 0;
    auto& bounce = Make<BounceEffect>();
    auto& tinted = Make<ColorBounceEffect>();
    auto& picture = Make<Picture>();
    tinted.BouncingObject = &picture.GetTransform();
    tinted.EndColor = Color::Black;
    Task<> first = bounce.Execute(), second = tinted.Execute();
    Run(0.1f);
    // After 0.1 s the bounce is near its largest change, and by 0.25 s it must be back at its
    // normal size.
    EXPECT_NEAR(bounce.GetTransform().LocalScale().x, bounce.EndScale.x, 0.03f);
    Run(0.15f);
    EXPECT_EQ(first.Status(), TaskStatus::Done);
    EXPECT_EQ(bounce.GetTransform().LocalScale(), Vector3::One);
    Run(0.1f);
    EXPECT_EQ(second.Status(), TaskStatus::Done);
    // Unlike the scale of a bounce, the tint stays at its end colour.
    EXPECT_EQ(picture.color, Color::Black);
}

} // namespace
