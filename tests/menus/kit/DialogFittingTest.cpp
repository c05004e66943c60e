/*
 * Checks how dialogs and fullscreen backgrounds are sized and placed in a camera's picture, and
 * how the screen behind a parental gate is coloured. The tests build objects in the fixture's
 * world, call an update or run a frame, and compare the result with numbers worked out by hand.
 * The rects give their centre first and then their size, and the expected offsets rest on that.
 */
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/text/TextRenderer.h"
#include "media/effects/EffectSettings.h"
#include "menus/kit/DialogFittingOptions.h"
#include "menus/kit/FullscreenDialogBackground.h"
#include "menus/kit/KitFixture.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using DialogFittingTest = KitTest;

TEST_F(DialogFittingTest, AFrameIsAsLargeAsFitsWhateverItHangsBelow) {
    camera->orthographicSize = 5;
    Transform& parent = Place("parent", {7, 7, 7}).GetTransform();
    parent.SetLocalScale({2, 4, 1});
    Transform& dialog = world.Create("dialog", &parent).GetTransform();
    DialogFittingOptions fitting;
    // The view is 10 units high, twice orthographicSize, so the 10 by 10 frame fits at scale 1,
    // and the dialog goes to (-2, -1) to bring the frame's centre to the middle. The parent's
    // scale of (2, 4, 1) has to be cancelled out in world space.
    fitting.FrameRect = {2, 1, 10, 10};
    fitting.Initialize(dialog, nullptr, 4);
    EXPECT_EQ(dialog.Owner().layer, 4);

    fitting.Update2D();
    EXPECT_THAT(dialog.Position(), IsAt(-2, -1, 7));
    EXPECT_THAT(dialog.LossyScale(), IsAt(1, 1, 1));
    Resize(720, 1280);
    // The view is now 10 * 720 / 1280 = 5.625 units wide, so the width limits the scale to 0.5625
    // and the offset shrinks with it: -2 * 0.5625 = -1.125.
    fitting.Update(-2, false);
    EXPECT_THAT(dialog.Position(), IsAt(-1.125f, -0.5625f, -6.7f));
    EXPECT_THAT(dialog.LossyScale(), IsAt(0.5625f, 0.5625f, 1));
    EXPECT_EQ(dialog.Parent(), &parent);

    // An empty frame has no size to fit, so the last scale has to stay.
    fitting.FrameRect = {};
    fitting.Update2D();
    EXPECT_THAT(dialog.LossyScale(), IsAt(0.5625f, 0.5625f, 1));
}

TEST_F(DialogFittingTest, ADialogMovesToTheCameraUnlessItHasACanvas) {
    Transform& dialog = Read(R"({"name": "Root", "rect": {}, "components": [{"type": "Canvas"}]})").GetTransform();
    DialogFittingOptionsCanvasUI fitting;
    // Bounds can be asked for before Initialize and are empty then.
    EXPECT_EQ(fitting.Bounds(), Rect());
    fitting.Initialize(dialog, camera);
    fitting.Canvas = dialog.Owner().Get<Canvas>();
    fitting.Update2D();
    EXPECT_EQ(fitting.Bounds(), Rect(640, 360, 1280, 720));
    fitting.Canvas = nullptr;
    fitting.Update2D();
    EXPECT_THAT(dialog.Position(), IsAt(0, 0, -10));
    EXPECT_NEAR(fitting.Bounds().width, 1280, 0.01);
}

TEST_F(DialogFittingTest, AMeshBackgroundFillsThePictureAndLaysOutItsHeader) {
    auto& background =
        *Read(R"({"name": "Root", "components": [{"type": "FullscreenDialogBackground", "Background": "#back",
        "HeaderBackground": "#band", "CloseButton": "#close", "MainRect": [0, 0, 10, 10], "HeaderRect": [0.5, 3.75, 7, 1.5],
        "BackgroundZ": 3, "HeaderBackgroundZ": 2, "HeaderTextZ": 1, "CloseButtonZ": -1}], "children": [
        {"name": "Back", "id": "back", "scale": [9, 9, 1], "children": [{"name": "Part", "rect": {"anchoredPosition": [1, 0], "sizeDelta": [4, 2]}}]},
        {"name": "Band", "id": "band", "rect": {"sizeDelta": [2, 2]}},
        {"name": "Close", "id": "close", "components": [{"type": "ButtonWidget",
            "widgetSettings": {"isAudioEffect": false, "isTouchEffect": false}}]}]})")
             .Get<FullscreenDialogBackground>();
    auto& title = Make<TextRenderer>("Title");
    title.SetText("Hello");
    background.HeaderText = FullscreenDialogBackground::HeaderTextData::Of(&title);
    Frame();
    // Coming back to the first view after a narrow, tall one must give the first layout again, so
    // nothing may add up from call to call.
    for (Vector2 view : {Vector2{20, 10}, {8, 30}, {20, 10}}) background.UpdateLayout({0, 0, view.x, view.y});
    // Part makes Back 4 by 2 with its centre at x = 1. Covering 20 by 10 takes a scale of 5, which
    // replaces the template's 9, and x = -1 * 5 centres it.
    EXPECT_THAT(Find("Back").Position(), IsAt(-5, 0, 3));
    EXPECT_THAT(Find("Back").LocalScale(), IsAt(5, 5, 1));
    // The header reaches from 3.75 - 0.75 = 3 up to the view's top at 5, so its middle is at 4,
    // and the 2 by 2 band is stretched to 20 by 2.
    EXPECT_THAT(Find("HeaderParent/Band").Position(), IsAt(0, 4, 2));
    EXPECT_THAT(Find("Band").LocalScale(), IsAt(10, 1, 1));
    EXPECT_THAT(Find("Title").Position(), IsAt(0, 4, 1));
    EXPECT_EQ(title.box, Vector2(17, 1));
    EXPECT_THAT(Find("Close").Position(), IsAt(9.5f, 4, -1));

    background.HeaderText->RenderedValues.y = 4;
    background.CloseButtonFactor.keys = {{1, 1}, {2, -0.5f}};
    background.UpdateLayout({0, 0, 20, 10});
    EXPECT_THAT(Find("Close").Position(), IsAt(-9.5f, 3, -1));
    background.CloseButton->TriggerTouch();
    Frame();
    EXPECT_THAT(Find("Close").LocalScale(), IsAt(-0.5f, -0.5f, 1));
}

TEST_F(DialogFittingTest, TheBackScreenIsTintedIfItsMaterialCanBe) {
    const Color dark = Bind<Effects::EffectSettings>("settings/Effects", "{}").parentalGateBackScreen.color;
    const SceneObject& screen =
        Template("Screen",
                 R"({"name": "Root", "components": [{"type": "SpriteRenderer"}, {"type": "ParentalGateBackScreen"}]})");
    WriteContent("Glass.json", R"({"shader": "Glass"})");
    auto &plain = *Services().Copy(screen).Get<Renderer>(), &glass = *Services().Copy(screen).Get<Renderer>();
    glass.sharedMaterial = &Assets::Get<Material>("Glass");
    Frame();
    EXPECT_EQ(plain.FinalColor(), dark);
    EXPECT_EQ(glass.FinalColor(), Color::White);
}

TEST_F(DialogFittingTest, ABackScreenThatComesAtTheEndOfAWobbleIsNeverSeenWhite) {
    const Color dark = Bind<Effects::EffectSettings>("settings/Effects", "{}").parentalGateBackScreen.color;
    const SceneObject& screen =
        Template("Screen",
                 R"({"name": "Root", "components": [{"type": "SpriteRenderer"}, {"type": "ParentalGateBackScreen"}]})");
    Ref<Renderer> shown;
    auto& button = Make<ButtonWidget>("button");
    button.widgetSettings.isAudioEffect = false;
    button.Touched.Add(this, [&](ButtonWidget&) { shown = Services().Copy(screen).Get<Renderer>(); });
    button.TriggerTouch();
    Run(0.25f);
    // The check runs inside the frame, because a look after the frame would miss a screen that was
    // white in its first picture.
    world.Frame(0.1f, [&] { EXPECT_EQ(shown->FinalColor(), dark); });
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
