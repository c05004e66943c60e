/*
 * Builds popups from JSON settings and checks their errors, contents, buttons, layout and
 * clean-up. The settings are converted first, then the factory makes a view from them, and the
 * view is customized with the same settings before it is shown. Showing returns a task that ends
 * with the action of the clicked button, or is cancelled when the popup is hidden automatically.
 * After that the popup's own objects and pictures must go, while those of the caller and of other
 * popups stay.
 */
#include "framework/popups/PopUpView.h"

#include "corvane/ui/Canvas.h"
#include "framework/ViewFixture.h"
#include "framework/popups/SimplePopUpConfigConverter.h"
#include "framework/popups/SimplePopUpFactory.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using testing::Contains;

namespace {

/// Good settings, but for one part that is replaced.
std::string Settings(const std::string& part = "", const std::string& by = "") {
    // With no arguments an empty text at position 0 is replaced by an empty one, which changes
    // nothing. A part that doesn't occur makes replace throw, so a misspelt part can't pass
    // unnoticed.
    std::string json = R"({"viewname": "SimplePopUpWithImage", "PopUpFrame": {"FrameAsset": "panel"},
        "PopUpBackground": {"BackAsset": "card"}, "Header": {"Text": "Hello", "HeaderBackgroundAsset": "ribbon"},
        "Content": {"ContentImagePath": "burger", "ContentText": "Short"}, "CloseButton": {},
        "ActionButtonBlock": {"ActionButtons": [{"ButtonAction": "A"}]}})";
    return json.replace(json.find(part), part.size(), by);
}
// Must match the button in the settings character for character, because it is used as the part to
// replace.
const std::string OneButton = R"({"ButtonAction": "A"})";

class PopUpViewTest : public ViewTest {
protected:
    PopUpViewTest() { BindSimplePopUp(*world.container); }

    SimplePopUpFactory& Factory() { return world.container->Resolve<SimplePopUpFactory>(); }
    // Each of the three steps may throw, and the test of bad settings lets its error come out of
    // here. The result is customized but not shown.
    PopUpView& Make(const std::string& json) {
        const auto settings = Await(world.container->Resolve<SimplePopUpConfigConverter>().ConvertFrom(json));
        // The cast to a reference throws if the factory made another kind of view.
        auto& view = dynamic_cast<PopUpView&>(*Await(Factory().Instantiate(settings)));
        view.Customize(settings);
        return view;
    }
    static std::vector<std::string> VisibleButtons(const PopUpView& view) {
        std::vector<std::string> names;
        // The search leaves out inactive objects, so the names are those of the buttons that can
        // be seen. It tells something only after the view is shown, as the view is inactive
        // before.
        for (auto* button : view.Owner().GetAllInChildren<SimplePopUpButton>()) names.push_back(button->Owner().name);
        return names;
    }
};

TEST_F(PopUpViewTest, BadSettingsSayWhatIsWrongAndWhere) {
    const std::pair<std::string, std::string> cases[] = {
        {"{\n\n\"Header\": ", "line 3"},
        {"null", "PopUpFrame is missing"},
        {Settings("\"CloseButton\": {}", "\"CloseButton\": null"), "CloseButton is missing"},
        {Settings("\"ActionButtons\"", "\"Buttons\""), "ActionButtonBlock.ActionButtons is missing"},
        {Settings(OneButton, R"({"ButtonTimer": "soon"})"), "ActionButtons.ButtonTimer: "},
        {Settings(OneButton, R"({}, {"ButtonAsset": "nope"})"), "ActionButtons[1].ButtonAsset: there is no Sprite"},
        {Settings("burger", "../../etc/passwd"), "Content.ContentImagePath: there is no Sprite"},
        {Settings("panel", "SimplePopUpView"), "PopUpFrame.FrameAsset: there is no Sprite"},
        {Settings("SimplePopUpWithImage", "Survey"), "ViewName: \"Survey\" is no popup"},
        {Settings("SimplePopUpWithImage", "popups/Button"), "ViewName is missing or unknown"},
        {Settings(OneButton, ""), "ActionButtons is empty"},
    };
    for (const auto& [json, error] : cases) {
        EXPECT_THAT([&] { Make(json); }, FailsWith(error));
        // A failure may not leave a half-made view behind, which would also disturb the next case.
        EXPECT_FALSE(world.Find<Picture>()) << error;
    }
}

TEST_F(PopUpViewTest, EachPictureAndTextComesToItsPlace) {
    const PopUpView& view = Make(R"({"viewname": "SimplePopUpWithImage", "PopUpFrame": {"FrameAsset": "apple"},
        "PopUpBackground": {"BackAsset": "corn"}, "Header": {"Text": "Title", "HeaderBackgroundAsset": "lemon"},
        "Content": {"ContentImagePath": "milk", "ContentText": "Story"},
        "CloseButton": {"ButtonAsset": "egg", "IsNecessary": true},
        "ActionButtonBlock": {"ActionButtons": [{"ButtonAsset": "rice", "ButtonText": "No"},
                                                {"ButtonAsset": "fish", "ButtonText": "Yes"}]}})");
    const PopUpButtonBlock& buttons = *view.buttonBlock;
    // Every place gets a picture of its own, so two that were mixed up would show.
    const std::pair<Ref<Picture>, const char*> pictures[] = {
        {view.Content->PopUpFrame, "apple"},      {view.Content->ContentBackground, "corn"},
        {view.Header->Background, "lemon"},       {view.Content->ContentImage, "milk"},
        {view.Header->CloseButtonImage, "egg"},   {buttons.LeftButton->Background, "rice"},
        {buttons.RightButton->Background, "fish"}};
    for (const auto& [picture, name] : pictures) {
        // Compared by address: the view must use the very sprite that the assets give out under
        // this name.
        EXPECT_EQ(picture->sprite, &Assets::Get<Sprite>(name)) << name;
        EXPECT_TRUE(picture->Owner().IsSwitchedOn()) << name;
    }
    const std::pair<Ref<TextGraphic>, const char*> texts[] = {{view.Header->MainText, "Title"},
                                                              {view.Content->ContentTextMesh, "Story"},
                                                              {buttons.LeftButton->TextLocalize, "No"},
                                                              {buttons.RightButton->TextLocalize, "Yes"}};
    for (const auto& [text, expected] : texts) EXPECT_EQ(text->Text(), expected);
}

TEST_F(PopUpViewTest, TheButtonsFollowTheirNumber) {
    // A timer below zero counts as none. The timer button appears only for a single button, and
    // with more of them the first two take left and right and the third is dropped.
    const std::pair<std::string, std::vector<std::string>> cases[] = {
        {OneButton, {"Central"}},
        {R"({"ButtonTimer": -1})", {"Central"}},
        {R"({"ButtonTimer": 3})", {"Timer"}},
        {R"({"ButtonTimer": 3}, {}, {})", {"Left", "Right"}},
    };
    for (const auto& [buttons, visible] : cases) {
        PopUpView& view = Make(Settings(OneButton, buttons));
        EXPECT_FALSE(view.Owner().IsActive());
        view.Show().Forget();
        EXPECT_EQ(VisibleButtons(view), visible) << buttons;
    }
}

TEST_F(PopUpViewTest, TheFirstClickCountsAndThenAllOfItGoes) {
    PopUpView& view = Make(Settings(OneButton, R"({"ButtonAction": "A"}, {"ButtonAction": "B"})"));
    // This reference doesn't keep the picture, so it shows whether the popup has released it.
    const Ref<Sprite> burger = view.Content->ContentImage->sprite;
    const Task<ViewResult> shown = view.Show();
    // The right button has the second action, B. The click on the left one comes after it and must
    // not change the result.
    view.buttonBlock->RightButton->OnPointerClick({});
    view.buttonBlock->LeftButton->OnPointerClick({});
    EXPECT_EQ(Await(shown).action.value, "B");
    // The result is there before the objects are gone, so a short run lets the removal happen. The
    // search then includes inactive ones, since a hidden canvas would be a leftover too.
    Run(0.05f);
    EXPECT_FALSE(world.Find<Canvas>(Search::InactiveToo));
    EXPECT_FALSE(burger);
}

TEST_F(PopUpViewTest, TheTimerRunsFromTheShowingInRealTime) {
    PopUpView& view = Make(Settings(OneButton, R"({"ButtonTimer": 3})"));
    // Longer than the timer's 3 seconds. If the count began when the view was made, the first
    // click below would already be accepted.
    Run(5, 0.1f);
    const Task<ViewResult> shown = view.Show();
    Run(2.75f, 0.1f);
    // After 2.75 of 3 seconds the click is ignored. With 0.4 more it is 3.15, and the next click
    // closes the popup.
    view.buttonBlock->TimerButton->OnPointerClick({});
    ASSERT_TRUE(shown.IsRunning());
    Run(0.4f, 0.1f);
    view.buttonBlock->TimerButton->OnPointerClick({});
    EXPECT_EQ(Await(shown).action, ViewAction::Empty);
}

TEST_F(PopUpViewTest, HidingTakesNeitherTheCallersCanvasNorAnotherPopupsPictures) {
    // A view without header, content or buttons, so hiding has to cope with references that were
    // never set.
    WriteContent("Bare.json", R"({"name": "Bare", "rect": {}, "components": [{"type": "PopUpView"}]})");
    const Ref canvas = &world.Create("canvas");
    const Ref bare = &dynamic_cast<PopUpView&>(*Await(Factory().Instantiate(ViewType{"Bare"})));
    bare->GetTransform().SetParent(&canvas->GetTransform());
    const PopUpView& other = Make(Settings());
    const Task<ViewResult> shown = bare->Show();
    // Nobody has clicked, so the task from showing ends as cancelled and not with an action.
    bare->Hide(ViewAction::Auto).Forget();
    Run(0.05f);
    EXPECT_FALSE(bare);
    EXPECT_EQ(shown.Status(), TaskStatus::Cancelled);
    EXPECT_TRUE(canvas);
    // Hiding the bare view must not unload a picture that another popup still uses.
    EXPECT_TRUE(other.Content->ContentImage->sprite);
}

TEST_F(PopUpViewTest, OnTheCallersCanvasItsOwnRootGoesAndNothingElse) {
    for (bool withRoot : {true, false}) { // which of the two the caller has put there
        const Ref canvas = &Read(R"({"name": "Canvas", "rect": {}, "components": [{"type": "Canvas"}],
                                     "children": [{"name": "Other"}]})");
        PopUpView& view = Make(Settings());
        // The parent the factory gave the view. It has to be remembered now, because in one round
        // the view is moved out of it.
        const Ref root = view.GetTransform().Parent();
        (withRoot ? *root : view.GetTransform()).SetParent(&canvas->GetTransform());
        const Task<ViewResult> shown = view.Show();
        view.buttonBlock->CentralButton->OnPointerClick({});
        Run(0.05f);
        // The root goes even when the view no longer hangs below it, so it can't be found through
        // the view's parent at that time.
        EXPECT_FALSE(root);
        ASSERT_TRUE(canvas);
        // The other child was there first and is the only one allowed to remain.
        ASSERT_EQ(canvas->GetTransform().Children().size(), 1) << withRoot;
        EXPECT_EQ(canvas->GetTransform().Children()[0]->Owner().name, "Other");
    }
}

TEST_F(PopUpViewTest, WithoutAHeaderTheContentGetsItsRoom) {
    const PopUpHeader& header = *Make(Settings("Hello", "")).Header;
    EXPECT_THAT(TakeLines(), Contains("You have linked TextMesh for Header, but text from config was empty!."));
    EXPECT_FALSE(header.HeaderEnabled || header.MainText->Owner().IsSwitchedOn());
    // With the header off, the content is fitted again to a new place and size. These numbers hold
    // for that layout only.
    EXPECT_EQ(header.TextContentFitter->Content->LocalPosition().y, 60);
    EXPECT_EQ(header.TextContentFitter->Content->Size(), Vector2(620, 310));
}

TEST_F(PopUpViewTest, ATextThatGrowsTooTallScrollsWithAHintUntilItsEnd) {
    PopUpView& view = Make(Settings());
    view.Show().Forget();
    const PopUpContent& content = *view.Content;
    const SceneObject& hint = content.TextContentAlphaStateChanger->AlphaForText->Owner();
    // The short text fits, so it neither scrolls nor shows the hint. This is the state from which
    // the growth below starts.
    EXPECT_EQ(content.ContentTextMesh->GetTransform().LocalPosition().y, -85);
    EXPECT_FALSE(content.ContentTextScroller->enabled || hint.IsActive());

    // The text is changed after the popup was shown and customized, so the view has to notice the
    // new height by itself in a later frame. Scrolling then begins at the top, which is position
    // 1.
    content.ContentTextMesh->SetText(std::string(400, 'm'));
    Run(0.05f);
    EXPECT_NEAR(content.ContentTextScroller->VerticalNormalizedPosition(), 1, 0.001f);
    EXPECT_TRUE(hint.IsActive());
    PointerEvent drag;
    // Far more than the text is tall, so one drag reaches the end, where the hint has nothing left
    // to point to.
    drag.delta = {0, 5000};
    content.ContentTextScroller->OnDrag(drag);
    Run(0.05f);
    EXPECT_FALSE(hint.IsActive());
}

TEST_F(PopUpViewTest, AFactoryWhoseContainerEndsMakesNothingMore) {
    // A child of the world's container, so that it can end alone. The loading has begun but not
    // finished when it goes, and whoever waits for the view gets the cancellation.
    auto scene = std::make_unique<Container>(world.container.get());
    BindSimplePopUp(*scene);
    const auto making = scene->Resolve<SimplePopUpFactory>().Instantiate(ViewType::SimplePopUpView);
    scene.reset();
    EXPECT_THROW(Await(making), Cancelled);
}

} // namespace
