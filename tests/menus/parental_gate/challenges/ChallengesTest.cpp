/*
 * Drives the sum, number and age challenges with touch events and checks how they end, once with
 * the canvas folder and once with the mesh one. A test opens a challenge, which replaces the
 * former view, and taps its parts by name. Each event is fed and followed by a frame, and the
 * view's Closed event writes the outcome into a string for the test to compare. Sums and digits
 * are read from the labels on show, so random tasks can be solved.
 */
#include "corvane/TouchPlace.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/input/Input.h"
#include "corvane/system/Random.h"
#include "corvane/ui/Graphic.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "media/MediaTypes.h"
#include "media/input/InputMT.h"
#include "menus/MenusTypes.h"
#include "menus/parental_gate/ParentalGateSettings.h"
#include "menus/parental_gate/challenges/ParentalGateNumbersTask.h"
#include "menus/parental_gate/challenges/ParentalGateNumbersUIView.h"
#include "services/app_config/AppConfigInject.h"
#include "services/app_state/AppStateInject.h"
#include "services/options/OptionsFactory.h"
#include "services/remote_config/ConfigurationFixture.h"

#include <set>

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::StandardMenus {
namespace {

using Kind = DeviceEvent::Kind;
const std::vector<std::string> words{"zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine"};

/// The challenges of one folder under a real finger, while the game's time stands still.
class ChallengesTest : public Configuration::ConfigurationTest, public WithParamInterface<std::string> {
protected:
    ChallengesTest() {
        Time().utcNow = DateTime::From({2030, 6, 1}).ticks;
        RegisterMediaTypes();
        RegisterMenusTypes();
        for (const char* content : {ORVEL_CONTENT, ORVEL_ASSETS, ORVEL_TEST_CONTENT}) Content::AddFolder(content);
        Content::AddFolder(folder);
        atlas.emplace();
        App::DiAppConfig(Services()).BindAppSettings("settings/AppSettings");
        App::DiAppState(Services()).BindAppState();
        Services().Bind<ParentalGateSettings>();
        Services().Resolve<App::AppState>();
        Load().Forget();
        Serve("{}");

        SceneObject& camera = world.Create("Camera");
        camera.tag = "MainCamera";
        camera.Add<Camera>().GetTransform().SetPosition({0, 0, -10});
        LegacyInput::InputMT::Instance();
        // The pauses of the views still run out at scale 0, so they do not depend on scaled time.
        Time().scale = 0;
    }
    ~ChallengesTest() override { EndWorld(); } // before its sprites

    void Serve(const std::string& settings) {
        ChangeSession();
        server.values = {{"ztk_sk_parentalGate", settings}};
        server.Report(Configuration::ProviderState::Initialized);
    }
    // The ending is cleared after the old view is destroyed, so nothing from that view reaches the
    // next case. Closed appends to it, so a view that closed twice would fail the comparison. The
    // dynamic_cast throws if the challenge is not of the wanted View.
    template<class View = ParentalGateUIView> View& Open(const std::string& challenge) {
        if (view) world.Destroy(&view->Owner());
        ending.clear();
        view = Services().Copy(Assets::Get<SceneObject>(GetParam() + challenge)).Get<ParentalGateUIView>();
        view->Settings = &Services().Resolve<ParentalGateSettings>();
        view->SetCamera(Camera::Main());
        view->Initialize(ParentalGateConfig());
        view->Closed.Add(this, [this](const ParentalGateEventArgs& args) {
            ending += Format("{0} after {1}", args.CloseAction, args.NumberOfAttempts);
            if (args.Answer) ending += Format(" with {0}", args.Answer);
        });
        Run(0.3f, 0.1f);
        return dynamic_cast<View&>(*view);
    }

    SceneObject& Part(const std::string& name) const { return *FindChild(view->Owner(), name); }
    Label& TextOf(const std::string& name) const { return *Part(name).GetInChildren<Label>(Search::InactiveToo); }
    /// What the places show, one character for each.
    std::string Entry() const {
        std::string entry;
        for (const auto& place : dynamic_cast<ParentalGateNumberPadUIView&>(*view).AnswersText.TextPlaces) {
            const bool isFilled = dynamic_cast<Component&>(*place.text).IsActiveAndEnabled();
            // A place shows either its digit or its placeholder, not both and not neither.
            if (place.placeholderObject) EXPECT_NE(place.placeholderObject->IsActive(), isFilled);
            entry += isFilled ? place.text->Text() : "_";
        }
        return entry;
    }

    void Finger(Kind kind, const std::string& part) {
        const Vector3 place = Part(part).GetTransform().Position();
        // On a canvas the position already is a pixel; a mesh is seen through the camera.
        const Vector2 pixel = view->viewCanvas ? place : Camera::Main()->WorldToScreenPoint(place);
        Input::Feed({kind, 0, TouchPlaceOf(pixel), {}});
        world.Frame(0.01f);
    }
    void Tap(const std::string& part) {
        Finger(Kind::TouchBegan, part);
        Finger(Kind::TouchEnded, part);
    }
    /// "<" is the backspace key.
    void Type(std::string_view keys) {
        for (char key : keys) Tap(key == '<' ? "Backspace" : std::string(1, key));
    }
    // The run outlasts the pause in which a complete entry stays in sight, so the answer has been
    // judged when this returns.
    void Enter(std::string_view keys) {
        Type(keys);
        Run(0.4f, 0.1f);
    }

    /// The three buttons of a sum, the right one first.
    std::vector<std::string> SolveSum() const {
        long first = 0, second = 0; // the second with its sign
        EXPECT_THAT(TextOf("Problem").Text(), MatchesRegex("[0-9]+[-+][0-9]+=\\?"));
        // The sign is read as part of the second number: "7-3=?" gives 7 and -3, so the right
        // button shows 4.
        std::istringstream(TextOf("Problem").Text()) >> first >> second;
        std::vector<std::string> buttons{"Answer1", "Answer2", "Answer3"};
        std::ranges::partition(buttons, [&](auto& name) { return std::stol(TextOf(name).Text()) == first + second; });
        return buttons;
    }
    /// The digits whose English words the task has, as they are read.
    std::string ReadTask() const {
        std::string digits;
        const std::string& task = TextOf("Task").Text();
        // Tries every word at every position, which passes over the color tags and the comma:
        // "five, eight" gives "58".
        for (std::size_t at = 0; at < task.size(); ++at)
            for (char digit = '0'; const std::string& word : words) {
                if (task.substr(at).starts_with(word)) digits += digit;
                ++digit;
            }
        return digits;
    }

    Configuration::ProviderByHand& server = AddProvider();
    std::optional<Atlas> atlas;
    Ref<ParentalGateUIView> view;
    std::string ending;
};
INSTANTIATE_TEST_SUITE_P(, ChallengesTest, Values("templates/parental_gate/", "challenges/"),
                         [](const auto& info) { return info.index == 0 ? "Canvas" : "Mesh"; });

TEST_P(ChallengesTest, NothingCoversTheCloseButton) {
    for (const char* challenge : {"Sum", "Numbers", "Age"}) {
        Open(challenge);
        Tap("Close");
        EXPECT_EQ(ending, "Manual after 0") << challenge;
    }
}

TEST_P(ChallengesTest, TheResultOfASumPassesOnWhicheverButtonItIs) {
    std::set<std::string> rightButtons;
    // With a fixed seed the twelve rounds are the same in every run, so the count of right buttons
    // below does not depend on luck.
    Random::Seed(1);
    for (int i = 0; i < 12; ++i) {
        Open("Sum");
        rightButtons.insert(SolveSum()[0]);
        Tap(SolveSum()[0]);
        EXPECT_EQ(ending, "Success after 1");
    }
    EXPECT_EQ(rightButtons.size(), 3u);
}

TEST_P(ChallengesTest, ASumStaysAsItIsForASecondAttempt) {
    // After a wrong first tap the right button still passes, while the same wrong one or the other
    // one uses up the two attempts.
    for (auto [second, result] : {std::pair{0, "Success after 2"}, {1, "Auto after 2"}, {2, "Auto after 2"}}) {
        Open("Sum");
        const std::string problem = TextOf("Problem").Text();
        const std::vector<std::string> buttons = SolveSum();
        Tap(buttons[1]);
        EXPECT_EQ(ending, "");
        EXPECT_EQ(TextOf("Problem").Text(), problem);
        Tap(buttons[second]);
        EXPECT_EQ(ending, result);
    }
}

TEST_P(ChallengesTest, TheLargestSumsOfTheServerCanBeSolved) {
    Serve(R"({"SumMaxValue": 2147483647})");
    Open("Sum");
    // The sign, "=" and "?" take three characters, so more than 18 leaves at least 16 digits for
    // the two operands.
    EXPECT_GT(TextOf("Problem").Text().size(), 18u);
    if (view->viewCanvas)
        for (const char* name : {"Problem", "Answer1"})
            EXPECT_LT(TextOf(name).RenderedSize().x, dynamic_cast<Graphic&>(TextOf(name)).GetElement().Size().x + 1);
    Tap(SolveSum()[0]);
    EXPECT_EQ(ending, "Success after 1");
}

TEST_P(ChallengesTest, TwoNumbersPassOnlyInTheirOrder) {
    for (int i = 0; i < 12; ++i) {
        Open("Numbers");
        const std::string digits = ReadTask();
        ASSERT_EQ(digits.size(), 2u);
        // The two digits differ, so the reversed entry is surely wrong. It empties the places but
        // keeps the task for the second attempt.
        Enter(std::string{digits[1], digits[0]});
        EXPECT_EQ(Entry(), "__");
        EXPECT_EQ(ReadTask(), digits);
        Enter(digits);
        EXPECT_EQ(ending, "Success after 2");
    }
}

TEST_P(ChallengesTest, TheTaskIsWrittenAndPlacedAsItsLanguageWants) {
    WriteData("texts/ar.json", R"({"isRightToLeft": true, "texts": {"ztk/PARENTAL_GATE_FIVE": "\u062e\u0645",
                                                                   "ztk/PARENTAL_GATE_EIGHT": "\u062b\u0646"}})");
    WriteData("texts/ru.json", R"({"texts": {"ztk/PARENTAL_GATE_FIVE": "pyat", "ztk/PARENTAL_GATE_EIGHT": "vosem"}})");
    // Looks for a seed that draws 5 and then 8. Seeding with it again right before each Open()
    // makes the view draw the same digits, as long as nothing else takes a random number in
    // between.
    std::uint64_t seed = 0;
    do Random::Seed(++seed);
    while (ParentalGateNumbersTask(2).Answers != std::vector{5, 8});

    auto openIn = [&](ZomaAppUILang language) -> ParentalGateNumbersUIViewBase& {
        Services().Resolve<App::ILanguageState>().SetCurrentLanguage(language);
        Random::Seed(seed);
        return Open<ParentalGateNumbersUIViewBase>("Numbers");
    };
    auto height = [&] { return Part("Task").GetTransform().LocalPosition().y; };

    const ParentalGateNumbersUIViewBase& english = openIn(ZomaAppUILang::en);
    // Copied now, since the next openIn() destroys the view that english refers to.
    const std::string first = ColorTag(english.FirstAnswerColor), second = ColorTag(english.SecondAnswerColor);
    const float usual = height(), shift = english.RuLocalizationShift;
    EXPECT_EQ(TextOf("Task").Text(), first + "five, " + second + "eight");

    openIn(ZomaAppUILang::ru);
    EXPECT_EQ(TextOf("Task").Text(), first + "pyat, " + second + "vosem");
    EXPECT_FLOAT_EQ(height(), usual + shift);

    openIn(ZomaAppUILang::ar);
    // The text is in visual order: the second word comes first, the letters of each word are
    // reversed and the comma stands before the word it follows, while the color tags stay whole.
    // The digits are still entered in reading order, 5 and then 8.
    EXPECT_EQ(TextOf("Task").Text(), second + "\u0646\u062b " + first + ",\u0645\u062e");
    EXPECT_FLOAT_EQ(height(), usual);
    Enter("58");
    EXPECT_EQ(ending, "Success after 1");
}

TEST_P(ChallengesTest, AYearPassesIfAGrownUpCanBeBornInIt) {
    // With a single attempt a wrong year ends the challenge instead of clearing the entry.
    Serve(R"({"MaxCount": 1})");
    // In 2030 the years 1910 and 2014 give the ages 120 and 16, and both bounds pass. Three digits
    // are no attempt, so nothing ends. In the last row the first backspace meets an empty entry
    // and does nothing, 2 and 6 are typed and removed, and 1965 gives 65.
    const std::pair<const char*, const char*> cases[] = {{"2014", "Success after 1 with 16"},
                                                         {"2015", "Auto after 1"},
                                                         {"1910", "Success after 1 with 120"},
                                                         {"1909", "Auto after 1"},
                                                         {"2031", "Auto after 1"},
                                                         {"0190", "Auto after 1"},
                                                         {"1987", "Success after 1 with 43"},
                                                         {"196", ""},
                                                         {"<26<<1965", "Success after 1 with 65"}};
    for (auto [keys, result] : cases) {
        Open("Age");
        Enter(keys);
        EXPECT_EQ(ending, result) << keys;
    }
}

TEST_P(ChallengesTest, ACompleteEntryStaysInSightWhileNoButtonWorks) {
    Open("Age");
    EXPECT_EQ(Entry(), "____");
    Type("345<");
    EXPECT_EQ(Entry(), "34__");
    // 5 and 6 complete 3456. From then on 7, the backspace and the close button are ignored, and
    // no attempt is counted until the pause is over.
    Type("567<");
    Tap("Close");
    Run(0.2f, 0.01f);
    EXPECT_EQ(Entry(), "3456");
    EXPECT_EQ(view->NumberOfAttempts(), 0);

    // The pause runs out within these frames: 3456 is judged wrong, counted and cleared, and the
    // keys and the close button work again.
    Run(0.1f, 0.01f);
    EXPECT_EQ(Entry(), "____");
    Type("1");
    EXPECT_EQ(Entry(), "1___");
    Tap("Close");
    EXPECT_EQ(ending, "Manual after 1");
}

TEST_P(ChallengesTest, WithoutAPauseTheLastDigitDecidesAtOnce) {
    // No Run() follows, so an entry has to be judged within the frames of its own taps. 0000 is
    // the first attempt, 2000 the second.
    Open<ParentalGateNumberPadUIView>("Age").LastAnswerDisplayTime = 0;
    Type("0000");
    EXPECT_EQ(Entry(), "____");
    Type("2000");
    EXPECT_EQ(ending, "Success after 2 with 30");
}

TEST_P(ChallengesTest, AViewThatGoesInItsPauseJudgesNothing) {
    Open("Age");
    Type("2000");
    // The view goes between the last digit and the judgement, so 2000, a year that would pass,
    // must not reach Closed during the run.
    world.Destroy(&view->Owner());
    Run(1, 0.1f);
    EXPECT_EQ(ending, "");
}

TEST_P(ChallengesTest, DigitsBeyondThePlacesCount) {
    // Two places are left, yet four digits are still collected: 19 is shown while 1980 is judged,
    // which gives 50.
    Open<ParentalGateNumberPadUIView>("Age").AnswersText.TextPlaces.resize(2);
    Type("198");
    EXPECT_EQ(Entry(), "19");
    Enter("0");
    EXPECT_EQ(ending, "Success after 1 with 50");
}

TEST_P(ChallengesTest, AKeyIsMarkedAsLongAsItIsPressed) {
    ParentalGateNumberPadBase& pad = *Open<ParentalGateNumberPadUIView>("Age").NumberPad;
    const Color idle = TextOf("7").Tint();
    // A finger that slides from 7 to 8 types neither, losing focus types nothing, and a lift on
    // the key itself types it. The last case leaves a 7 in the entry, so it has to stay last.
    const std::pair<std::function<void()>, const char*> ends[] = {
        {[&] { Finger(Kind::TouchMoved, "8"), Finger(Kind::TouchEnded, "8"); }, "____"},
        {[&] { Finger(Kind::FocusLost, "7"); }, "____"},
        {[&] { Finger(Kind::TouchEnded, "7"); }, "7___"}};
    for (const auto& [end, entry] : ends) {
        EXPECT_EQ(pad.ActiveNumber(), -1);
        Finger(Kind::TouchBegan, "7");
        EXPECT_TRUE(Part("Halo").IsActive());
        EXPECT_LT(Length(Vector2(Part("Halo").GetTransform().Position() - Part("7").GetTransform().Position())), 0.01f);
        EXPECT_EQ(TextOf("7").Tint(), pad.highlightedNumberColor);
        end();
        EXPECT_FALSE(Part("Halo").IsActive());
        EXPECT_EQ(TextOf("7").Tint(), idle);
        EXPECT_EQ(Entry(), entry);
    }
    // A disposed pad takes no more keys, so even the backspace leaves the 7.
    pad.Dispose();
    Type("<12");
    EXPECT_EQ(Entry(), "7___");
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
