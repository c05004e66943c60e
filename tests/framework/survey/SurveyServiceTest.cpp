/*
 * Checks a survey from its settings to its closing: the settings become a view under a canvas, its
 * slides open in turn, and answers are reported when a slide is left forwards. Make builds the
 * view from a list of slides and Show also opens it; the tests then click the buttons of the open
 * slide as a user would. Answers arrive through UserSetAnswers of the service and are kept as text
 * such as Age:<5-6>. Make replaces option and view, so both belong to the latest survey.
 */
#include "framework/survey/SurveyService.h"

#include "corvane/core/JsonText.h"
#include "corvane/input/Input.h"
#include "framework/ViewFixture.h"
#include "framework/survey/SurveyEventSender.h"
#include "framework/survey/SurveyFactory.h"
#include "framework/survey/SurveyLastSlide.h"
#include "framework/survey/SurveyQuestionSlide.h"
#include "framework/survey/SurveyView.h"
#include "services/options/Options.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace Orvel::ToolKit;
using testing::ElementsAre;

namespace {

struct EventNames final : Analytics::IAnalyticsService {
    std::vector<std::string> names;
    // Both overloads end in the same list, and only the action of the key is kept.
    void TrackEvent(const Analytics::IAnalyticsEvent& event) override { TrackEvent(event.Key(), {}); }
    void TrackEvent(const AnalyticsKey& key, const Analytics::Parameters&) override { names.push_back(key.Action); }
};

class SurveyServiceTest : public ViewTest {
protected:
    // data and canvas are initialised with the members, before this body runs, so BindSurvey can
    // already use data.
    SurveyServiceTest() {
        BindSurvey(*world.container, data);
        service = &world.container->Resolve<SurveyService>();
        service->UserSetAnswers.Add(this, [this](const std::string& slide, const auto& given, int) {
            answers.push_back(slide + ":");
            for (const std::string& each : given) answers.back() += "<" + each + ">";
        });
    }

    // Some tests call this repeatedly with the same data, so the slide names of the survey before
    // are cleared ahead of Construct. The cast is to a reference and throws if the view is no
    // SurveyView.
    void Make(const std::vector<SurveySlideConfig>& slides, const ViewType& viewName = ViewType::Survey) {
        option.emplace(AppAnalyticsKey("pu", "survey"), SurveyConfig{viewName, slides});
        data.SlidesNames.clear();
        data.Construct(*option);
        auto making = world.container->Resolve<SurveyFactory>().Instantiate(option->Value(), &canvas.GetTransform());
        view = &dynamic_cast<SurveyView&>(*Await(making));
    }
    Task<ViewResult> Show(const std::vector<SurveySlideConfig>& slides, const ViewType& viewName = ViewType::Survey) {
        Make(slides, viewName);
        return view->Show();
    }
    // Looked up anew on each call, since Next and Previous change the opened slide; a reference
    // kept across such a click would still mean the slide left behind.
    SurveySlide& Slide() { return *view->OpenedSlide; }
    /// Clicks a choice, and tells whether Next is active then.
    bool Choose(std::size_t index) {
        // at() throws for a choice that is not there, which ends the test.
        Slide().Owner().GetAllInChildren<SurveySelectableAnswer>().at(index)->OnPointerClick({});
        return Slide().NextButton->IsActive();
    }

    SceneObject& canvas = Read(R"({"name": "Canvas", "rect": {}, "components": [{"type": "Canvas"}]})");
    SurveyData& data = Assets::Get<SurveyData>("survey/Data");
    std::optional<Configuration::StaticOptions<SurveyConfig>> option;
    SurveyService* service;
    Ref<SurveyView> view;
    std::vector<std::string> answers;
};

TEST_F(SurveyServiceTest, SettingsThatDoNotFitSayWhyAndLeaveNothing) {
    // The last case uses vector's constructor from a count and a value: seven copies of one slide,
    // one more than the 6 dots can show.
    const std::pair<std::string, std::string> cases[] = {
        {R"({"ViewName": "Survey"})", "SurveySlides is empty"},
        {R"({"ViewName": "../Survey", "SurveySlides": [{}]})", "ViewName is missing or unknown"},
        {R"({"ViewName": "SimplePopUpView", "SurveySlides": [{}]})", "\"SimplePopUpView\" is no survey"},
        {R"({"ViewName": "Survey", "SurveySlides": [{"SlideName": "LastSlide"}, {"SlideName": "age"}]})",
         "no slide \"age\""},
        {R"({"ViewName": "Survey", "SurveySlides": [{"SlideName": "Age"}]})", "none of them ends the survey"},
        {R"({"ViewName": "Survey", "SurveySlides": [{"SlideName": "Intro"}, {"SlideName": "LastSlide"}]})",
         "\"Intro\" can neither be left nor closed"},
        {ToJson(SurveyConfig{ViewType::Survey, {7, {"Age", true, true}}}), "\"Age\": 6 dots can't count 7 slides"},
    };
    for (const auto& [json, error] : cases) {
        const auto config = FromJson<SurveyConfig>(json);
        EXPECT_THAT([&] { Make(config.SurveySlides, config.ViewName); }, FailsWith(error));
        Run(0.01f);
        // Even a view that was made before the error was found may not stay under the canvas.
        EXPECT_THAT(canvas.GetTransform().Children(), testing::IsEmpty()) << error;
    }
}

TEST_F(SurveyServiceTest, ItsParentMayGoWhileItLoads) {
    Make({{"LastSlide"}});
    // Only option is needed from Make; its view has to go, or the search for a SurveyView below
    // would find it.
    view->CleanUpBeforeShow();
    SurveyFactory& factory = world.container->Resolve<SurveyFactory>();
    // Takes the parent away after 0 to 4 frames, so that it goes at different stages of the
    // loading.
    for (int frames = 0; frames < 5; ++frames) {
        SceneObject& parent = world.Create("parent");
        const auto making = factory.Instantiate(option->Value(), &parent.GetTransform());
        for (int frame = 0; frame < frames; ++frame) world.Frame(0.01f);
        world.Destroy(&parent);
        world.Frame(0.01f);
        // Without a frame in between the making must be cancelled. Later it may be done already,
        // and then it only matters that no view is left.
        if (frames == 0 || making.Status() != TaskStatus::Done) EXPECT_THROW(Await(making), Cancelled) << frames;
        EXPECT_FALSE(world.Find<SurveyView>());
    }
}

TEST_F(SurveyServiceTest, NextWaitsForAnAnswerAndEachDepartureReports) {
    Show({{"Age"}, {"Interest"}, {"Gender", true}, {"LastSlide"}}).Forget();
    Slide().PreviousButton->OnPointerClick({}); // there is none before
    // Nothing is chosen yet, so this click neither leaves the slide nor reports anything.
    Slide().NextButton->OnPointerClick({});
    // Age takes one choice: 1 replaces 0, the second click on 1 takes it back and leaves none, and
    // 2 becomes the answer. The braces guarantee evaluation from left to right, which these clicks
    // depend on.
    EXPECT_THAT((std::vector{Choose(0), Choose(1), Choose(1), Choose(2)}), ElementsAre(true, true, false, true));
    Slide().NextButton->OnPointerClick({});
    // Interest takes several choices: 3 goes on, off and on again, then 0 joins it.
    EXPECT_THAT((std::vector{Choose(3), Choose(3), Choose(3), Choose(0)}), ElementsAre(true, false, true, true));
    // Going back reports nothing and the slides keep their answers, so the next two clicks report
    // the same again.
    Slide().PreviousButton->OnPointerClick({});
    Slide().NextButton->OnPointerClick({});
    Slide().NextButton->OnPointerClick({});
    // Gender is set up with true, and its Next stays active even after a second click on the same
    // choice.
    EXPECT_THAT((std::vector{Choose(0), Choose(0)}), ElementsAre(true, true));
    EXPECT_THAT(answers,
                ElementsAre("Age:<5-6>", "Interest:<Animals><Puzzles>", "Age:<5-6>", "Interest:<Animals><Puzzles>"));

    std::vector<std::string> dots;
    for (auto* dot : Slide().pagination->Owner().GetAllInChildren<Picture>()) dots.push_back(dot->sprite->name);
    // The third slide is open, and the third dot is the one that differs.
    EXPECT_THAT(dots, ElementsAre("star_empty", "star_empty", "star"));
}

TEST_F(SurveyServiceTest, BesideChoicesTheTextDecidesAndComesLast) {
    // Makes a survey with a slide that has both choices and a text field. The page map ties the
    // names used in the settings to objects by their id, so End opens the object named Intro.
    WriteContent("Mixed.json", R"({"template": "Survey", "components": [{"type": "SurveyView",
        "TempPageToInstanceMap": {"keys": ["Mixed", "End"], "values": ["#mixed", "#end"]}}], "children": [
        {"name": "Intro", "id": "end"},
        {"template": "survey/Question", "id": "mixed",
         "components": [{"type": "SurveySlideWithSelectableAnswersAndInputField", "NextButton": "#next"}],
         "children": [{"name": "Next", "id": "next"}, {"template": "survey/Field"},
            {"template": "survey/Answer", "components": [{"type": "SurveySelectableAnswer", "Value": "a"}]},
            {"template": "survey/Answer", "components": [{"type": "SurveySelectableAnswer", "Value": "b"}]}]}]})");
    Show({{"Mixed"}, {"End", true, true}}, {"Mixed"}).Forget();
    // Clicked as b, then a, but reported as a, then b: the order on the slide counts, not that of
    // the clicks.
    Choose(1);
    Choose(0);
    Slide().Owner().GetInChildren<TextField>()->OnPointerDown({});
    Run(0.05f);
    // Two choices are taken, yet Next waits for the text; a single space is enough.
    EXPECT_FALSE(Slide().NextButton->IsActive());
    Input::Feed({DeviceEvent::Kind::Typed, 0, {}, " "});
    Run(0.05f);
    // After Reset the slide must have its pagination and buttons, and what was chosen and typed
    // before must still be reported.
    Slide().Reset();
    EXPECT_TRUE(Slide().pagination && Slide().PreviousButton && Slide().CloseButton);
    Slide().NextButton->OnPointerClick({});
    Slide().NextButton->OnPointerClick({}); // there is none after
    EXPECT_THAT(answers, ElementsAre("Mixed:<a><b>< >"));
}

TEST_F(SurveyServiceTest, TheLastSlideClosesItInRealTime) {
    const Task<ViewResult> shown = Show({{"LastSlide"}});
    // By 2.75 s the bar is full but the view is still up. It then closes without a click, which
    // gives Auto, and view refers to nothing any more.
    Run(2.75f, 0.1f);
    ASSERT_TRUE(shown.IsRunning());
    EXPECT_GE(Slide().Owner().GetInChildren<SurveyProgressBar>()->FilledScrollBar->fillAmount, 1);
    EXPECT_EQ(Await(shown).action, ViewAction::Auto);
    EXPECT_FALSE(view);
}

TEST_F(SurveyServiceTest, ASenderReportsOneSurveyAndThatClosesOnce) {
    // ToSelf lets the test resolve the class as well as the interface, and so read the names that
    // the sender caused.
    world.container->Bind<EventNames>().To<Analytics::IAnalyticsService>().ToSelf();
    // One sender lives through both surveys, yet only one opening and one closing are tracked.
    const Owned<SurveyEventSender> sender = world.container->Make<SurveyEventSender>();
    int closings = 0;
    service->SurveyClosed.Add(this, [&](const std::string&, const std::string&) { ++closings; });
    for (int survey = 0; survey < 2; ++survey) {
        const Task<ViewResult> shown = Show({{"Intro", true, true}, {"Age"}});
        Slide().CloseButton->OnPointerClick({});
        // The slide is still there for the second click, which must not close the survey again:
        // four clicks make two closings.
        Slide().CloseButton->OnPointerClick({});
        EXPECT_EQ(Await(shown).action, ViewAction::Close);
    }
    EXPECT_EQ(closings, 2);
    EXPECT_THAT(world.container->Resolve<EventNames>().names, ElementsAre("openSurvey", "closeSurvey"));
}

TEST_F(SurveyServiceTest, ASecondSurveyTakesThePlaceOfTheFirst) {
    // Declarators are initialised from left to right, so the second survey is shown after the
    // first.
    const Task<ViewResult> first = Show({{"LastSlide"}}), second = Show({{"Intro", true, true}});
    Run(4, 0.1f);
    EXPECT_EQ(first.Status(), TaskStatus::Cancelled);
    EXPECT_TRUE(second.IsRunning());
    EXPECT_EQ(canvas.GetTransform().Children().size(), 1u);
}

} // namespace
