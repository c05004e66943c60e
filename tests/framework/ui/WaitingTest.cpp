/*
 * Checks the loading screen, whose shown progress follows the reported one slowly, and a spinner
 * that darkens and turns. The fixture writes the template and settings first and then binds the
 * service to them; After lets time pass and returns the progress shown by then. As the clock's
 * scale is 0, whatever moves in these tests has to run on unscaled time.
 */
#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "framework/FrameworkTypes.h"
#include "framework/ui/LoadingScreenService.h"
#include "framework/ui/SpinnerView.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;

namespace {

/// The game's time stands still throughout.
class WaitingTest : public ContentTest {
protected:
    WaitingTest() {
        RegisterFrameworkTypes();
        world.clock.scale = 0;
        // The list holds one empty entry, which the screen has to put up with.
        WriteContent(
            "Screen.json",
            R"({"name": "Screen", "components": [{"type": "LoadingScreen", "ProgressingComponents": [null]}]})");
        WriteContent("Service.json", "{}");
        WriteContent("Factory.json", R"({"LoadingScreenAsset": "Screen"})");
        BindLoadingScreen(*world.container, Assets::Get<LoadingScreenServiceSettings>("Service"), FactorySettings());
    }
    static LoadingScreenFactorySettings& FactorySettings() {
        return Assets::Get<LoadingScreenFactorySettings>("Factory");
    }
    LoadingScreenService& Service() { return world.container->Resolve<ILoadingScreenService>(); }
    void Show(bool autoHide, float start = 0) {
        Service().Show(nullptr, autoHide, start).Forget();
        Run(0.1f);
    }
    // The comma lets the time pass first and reads the progress afterwards.
    float After(float seconds) { return Run(seconds, 0.05f), Service().ShownProgress(); }
    std::size_t Screens() { return world.FindAll<LoadingScreen>().size(); }
};

TEST_F(WaitingTest, TheProgressCreepsAndStaysOneReportBehind) {
    // Reported before the screen is shown, so it does not count: without a newer report the shown
    // value stops at 0.3.
    Service().UpdateProgress(0.9f);
    Show(true);
    EXPECT_LT(After(18), 0.29f);
    EXPECT_FLOAT_EQ(After(30), 0.3f);
    Service().UpdateProgress(0.5f);
    // The report of 0.5 does not move it yet; that becomes the goal only with the next report.
    EXPECT_FLOAT_EQ(After(5), 0.3f);
    // Given as part and total, 4 / 5 = 0.8. The shown value first runs up to the former report of
    // 0.5 and then creeps on to 0.8.
    Service().UpdateProgress(4, 5);
    EXPECT_NEAR(After(2.1f), 0.5f, 0.01f);
    EXPECT_FLOAT_EQ(After(37), 0.8f);
    // Neither a NAN nor a lower report may move the shown value.
    Service().UpdateProgress(NAN);
    Service().UpdateProgress(0.3f);
    Service().UpdateProgress(0.4f);
    EXPECT_FLOAT_EQ(After(5), 0.8f) << "never backwards";
}

TEST_F(WaitingTest, AFullScreenGoesIfItMay) {
    // Each list counts as full: 0.995 is near enough, 1.2 is more than enough, and 0.5 afterwards
    // does not take it back.
    for (const std::vector<float>& reports : {std::vector{1.0f}, {0.995f}, {1.2f}, {1.2f, 0.5f}}) {
        Show(true);
        for (float report : reports) Service().UpdateProgress(report);
        After(10.1f);
        EXPECT_EQ(Screens(), 0) << reports[0];
        EXPECT_EQ(Service().RealProgress(), 0);
    }
    Show(true);
    // 0 of 0 counts as finished, so the screen goes.
    Service().UpdateProgress(0, 0);
    After(1.1f);
    EXPECT_EQ(Screens(), 0) << "there was nothing to load";

    // Without autoHide a full screen ends its showing, but its object stays in the world.
    Show(false, 1);
    EXPECT_TRUE(Service().IsShowingNow());
    EXPECT_FLOAT_EQ(After(1.1f), 1);
    EXPECT_FALSE(Service().IsShowingNow());
    EXPECT_EQ(Screens(), 1);
}

TEST_F(WaitingTest, ASecondScreenTakesThePlaceOfTheFirst) {
    const auto first = Service().Show(nullptr, true);
    // Showing again ends the first task and replaces its screen; the new one begins at 0.5 and
    // stays near it without reports.
    Show(true, 0.5f);
    EXPECT_FALSE(first.IsRunning());
    EXPECT_EQ(Screens(), 1);
    EXPECT_NEAR(After(5), 0.5f, 0.01f);

    // The screen goes without the service being told, which must then fall back to 0 and no longer
    // count as showing.
    world.Destroy(&world.Find<LoadingScreen>()->Owner());
    EXPECT_EQ(After(1), 0);
    EXPECT_FALSE(Service().IsShowingNow());
}

TEST_F(WaitingTest, WithoutItsTemplateTheScreenFails) {
    // Changes the same settings that the constructor bound, before a screen is made from them.
    FactorySettings().LoadingScreenAsset = "Missing";
    const auto shown = Service().Show(nullptr, true);
    Run(0.1f);
    EXPECT_THROW(shown.State()->ThrowUnlessDone(), Error);
    EXPECT_FALSE(Service().IsShowingNow());
}

TEST_F(WaitingTest, TheSpinnerTurnsAndDarkensUntilItIsHidden) {
    const Ref spinner = Read(R"({"name": "Spinner", "active": false, "rect": {}, "components": [
        {"type": "Picture", "id": "back", "color": [1, 0, 0, 0]},
        {"type": "SpinnerView", "Background": "#back", "LockObject": "#lock"},
        {"type": "SpinnerRotationElement", "Direction": -2, "Duration": 4}],
        "children": [{"name": "Lock", "id": "lock"}]})")
                            .Get<SpinnerView>();
    spinner->Configure(false, 1, 1);
    const Task<ViewResult> shown = spinner->Show();
    EXPECT_EQ(world.FindByPath("Spinner/Lock"), nullptr);
    // Nothing darkens in the first 0.9 s; by 4.5 s the alpha has reached 0.7 and the red is
    // unchanged.
    Run(0.9f);
    EXPECT_EQ(spinner->Background->color.a, 0);
    Run(3.6f);
    EXPECT_EQ(spinner->Background->color, (Color{1, 0, 0, 0.7f}));
    // After 4.5 s, 4.5 / 4 turns times -2 make -2.25 turns or -810 degrees, which is 270 within a
    // full circle. At 180 degrees a second, the tolerance of 7 equals about 0.04 s.
    EXPECT_NEAR(spinner->GetTransform().LocalEulerAngles().z, 270, 7);

    spinner->Hide(ViewAction::Auto).Forget();
    // The first Hide decides: its action is the result before another frame has passed, and this
    // second one changes nothing.
    spinner->Hide(ViewAction::Close).Forget();
    EXPECT_EQ(shown.State()->value.value().action, ViewAction::Auto);
    Run(0.1f);
    EXPECT_FALSE(spinner);
}

} // namespace
