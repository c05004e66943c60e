/*
 * Checks which units a meeting shows at a launch and how a simple unit gets onto the screen. The
 * session number is kept in the preferences and goes up with each Initialize; a session with its
 * own list of units uses that list, and other sessions use the default units, paced by the
 * counters in MeetingFlowProgress. Shown turns the outcome into a short text, so a test can write
 * several launches as one story.
 */
#include "corvane/system/Preferences.h"
#include "framework/vizu_services/KeyValuePrefsService.h"
#include "game/GameFixture.h"
#include "game/meeting/MeetingPlacementViewFlow.h"
#include "game/meeting/ShowUnitFactories.h"
#include "game/views/SimpleView.h"
#include "services/options/Options.h"

namespace Orvel::Yumbalo {
namespace {

using namespace Template::Vizu;

class MeetingTest : public GameTest {
protected:
    /// The names of the units that the server's text would show now.
    std::string Shown(const std::string& config) {
        // Option and flow are built anew for each question. Only progress and sessions carry
        // anything over from one call to the next.
        ToolKit::Configuration::StaticOptions option(ToolKit::AppAnalyticsKey("pu", "Onboarding"),
                                                     FromJson<MeetingFlowConfig>(config));
        MeetingPlacementViewFlow flow(option, progress, sessions);
        std::string names;
        // An inactive flow and an active one without units both give an empty text.
        if (flow.IsActive())
            for (const ShowUnit& unit : flow.GetUnits()) names += unit.Value;
        return names;
    }
    static std::string Usually(const std::string& pacing) {
        // Session 2 has three units of its own, one of them twice, and session 3 has an empty
        // list, which also counts as its own. The pacing text goes inside DefaultUnits and so has
        // to begin with a comma.
        return R"({"UnitsBySession": {"2": [{"Value": "b"}, {"Value": "a"}, {"Value": "b"}], "3": []},
                   "DefaultUnits": {"Units": [{"Value": "u"}])" +
               pacing + "}}";
    }

    KeyValuePrefsService prefs;
    SessionProvider sessions{prefs};
    MeetingFlowProgress progress;
};

TEST_F(MeetingTest, ASessionsOwnUnitsComeWhateverThePacing) {
    // Each text covers sessions 1 to 4, with a comma after each. "u,bab,,u," has the default unit
    // in 1 and 4, the own units in 2 and nothing in 3. The counters stand still here, so a Step of
    // 2 is never reached, while a negative MaxShows lets the unit come in spite of it.
    const std::pair<const char*, const char*> cases[] = {
        {R"(, "MaxShows": 5)", "u,bab,,u,"},
        {R"(, "MaxShows": 5, "Step": 2)", ",bab,,,"},
        {R"(, "MaxShows": -1, "Step": 2)", "u,bab,,u,"},
        {"", ",bab,,,"},
    };
    for (const auto& [pacing, expected] : cases) {
        // The first Initialize then makes this session 1, whatever the case before has left.
        prefs.Save(SessionProvider::SaveKey, 0);
        std::string story;
        for (int launch = 0; launch < 4; ++launch) {
            sessions.Initialize();
            story += Shown(Usually(pacing)) + ",";
        }
        EXPECT_EQ(story, expected) << pacing;
    }
}

TEST_F(MeetingTest, TheCountersWouldPaceTheOthers) {
    std::string story;
    for (int meeting = 0; meeting < 9; ++meeting) {
        const std::string shown = Shown(Usually(R"(, "MaxShows": 2, "Step": 2)"));
        // The flow does not count for itself here; the test reports each outcome. Two skipped
        // meetings come before each show, and after two shows MaxShows ends it.
        shown.empty() ? progress.IncreaseSkippedShown() : progress.IncreaseShownCount();
        story += shown.empty() ? "-" : shown;
    }
    EXPECT_EQ(story, "--u--u---");
}

TEST_F(MeetingTest, AnOddSessionNumberIsReplaced) {
    // Text that is no number, or one too large for an int, starts again at 1. The largest int
    // stays as it is, since adding one would overflow.
    for (const auto& [stored, next] : {std::pair("{oops", 1), {"1e99", 1}, {"2147483647", 2147483647}}) {
        Preferences::Set("meeting_sessionNumber", std::string(stored));
        sessions.Initialize();
        EXPECT_EQ(sessions.SessionNumber(), next) << stored;
    }
}

TEST_F(MeetingTest, ASimpleUnitIsLoadedOntoThePopUpCanvasByItsName) {
    WriteContent("Party.json", R"({"name": "Party", "rect": {}, "components": [{"type": "SimpleView"}]})");
    Container& services = *world.container;
    BindAssetProvider(services);
    services.Bind<CanvasStorage>().FromTemplate(Assets::Get<SceneObject>("templates/CanvasStorage"));
    services.Bind<SimpleViewFactory>();
    // Only Manual has an entry in this map, which makes Survey the unknown unit further down.
    services.Bind<SimpleUIShowUnitFactory>().Single(SimpleUIShowUnitFactory::ConfigsMap{{"Manual", {{"Party"}}}});
    auto& factory = services.Resolve<SimpleUIShowUnitFactory>();

    const auto known = factory.Create(ProjectShowUnit::Manual), unknown = factory.Create(ProjectShowUnit::Survey);
    // Loading takes some frames, and the results can be read only after them. Create itself does
    // not throw for the unknown unit; the error is kept in its task.
    Run(0.1f);
    EXPECT_EQ(&*known.State()->value.value(),
              world.Find<CanvasStorage>()->PopUpCanvas->Owner().GetInChildren<SimpleView>());
    EXPECT_THROW(unknown.State()->ThrowUnlessDone(), OutOfRange);
}

} // namespace
} // namespace Orvel::Yumbalo
