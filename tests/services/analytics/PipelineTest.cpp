/*
 * Tracks events through the static and the resolved analytics service and compares the text lines
 * that reach noting clients. An event passes the client's filter first, then waits in a stash or
 * queue until the client is initialized, and is then sent. Install and AddClient have to come
 * before Start, and SetInitialized marks the point at which waiting events go out. Errors and log
 * lines are taken from the fixture, so each Take call also clears them for the next check.
 */
#include "services/analytics/AnalyticsDistributionHub.h"
#include "services/analytics/AnalyticsFixture.h"

using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Analytics;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

using PipelineTest = AnalyticsTest;

// The key and the parameters are changed after the call, yet the line sent later still reads
// "app_gp_a z=1 a=True", so the stash must hold its own copies.
TEST_F(PipelineTest, TheStashKeepsCopiesAndNothingOvertakesIt) {
    Install();
    auto& client = AddClient();
    IAnalyticsService& analytics = Start();
    AnalyticsKey key = AppAnalyticsKey("gp", "a");
    Parameters parameters{{"z", 1}, {"a", true}};
    analytics.TrackEvent(key, parameters);
    key.MarkAsTest();
    parameters["z"] = 2;
    analytics.TrackEvent(KeptEvent(Key("b"), {}));
    EXPECT_THAT(client.sent, IsEmpty());

    // This event is tracked while the stash is being sent. It has to line up behind "b", which was
    // stashed earlier, instead of going straight to the client that is already initialized.
    client.whileSending = [&](const std::string& line) {
        if (line.starts_with("app_gp_a")) analytics.TrackEvent(Key("meanwhile"), {});
    };
    client.SetInitialized();
    // A repeated report of initialization must not send the stash a second time.
    client.SetInitialized();
    analytics.TrackEvent(Key("later"), "name", 0.1f);
    EXPECT_THAT(client.sent, ElementsAre("app_gp_a z=1 a=True", "b", "meanwhile", "later name=0.1"));
}

// A failure while the stash is sent is logged and the next stashed event still goes out. A failure
// of a direct call reaches the caller and ends the round, which is why the second client has "bad"
// once, from its own stash, and not twice.
TEST_F(PipelineTest, AFailureStopsTheClientsAfterItButNotTheStash) {
    Install();
    auto& first = AddClient<1>();
    auto& second = AddClient<2>();
    IAnalyticsService& analytics = Start();
    first.whileSending = [](const std::string& line) {
        if (line == "bad") throw Corvane::Error("refused");
    };
    analytics.TrackEvent(Key("bad"), {});
    analytics.TrackEvent(Key("good"), {});
    first.SetInitialized();
    second.SetInitialized();
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("refused")));
    EXPECT_THROW(analytics.TrackEvent(Key("bad"), {}), Corvane::Error);
    EXPECT_THAT(first.sent, ElementsAre("good"));
    EXPECT_THAT(second.sent, ElementsAre("bad", "good"));
}

TEST_F(PipelineTest, TheLogShowsEventsFromTheLoadOn) {
    Install().BindSimulated();
    IAnalyticsService& analytics = Start();
    // The value "{0}" looks like a format placeholder and has to appear in the log unchanged.
    analytics.TrackEvent(ZtkAnalyticsKey("an", "x"), {{"b", "{0}"}, {"a", 2.5}});
    analytics.TrackEvent(Key("bare"), {});
    EXPECT_THAT(TakeLines(), IsEmpty());
    std::vector<float> progress;
    // The listener is added before Load, since the one report, with the full share 1, is made
    // during it.
    Services().Resolve<IServiceLoader>().ProgressChanged.Add(
        this, [&](IGameServiceLoader&, float share) { progress.push_back(share); });
    Load();
    EXPECT_THAT(progress, ElementsAre(1));
    EXPECT_THAT(
        TakeLines(),
        ElementsAre(EndsWith("SimulatedAnalyticsClient |Event|: \"app_an_x\n|Parameter(s)|: b : {0};\na : 2.5;\n"),
                    EndsWith("|Event|: \"bare\n|Parameter(s)|:  --- ")));
}

TEST_F(PipelineTest, NoNameIsAnErrorAndNoValueAWarning) {
    Install();
    auto& client = AddClient();
    client.SetInitialized();
    Start().TrackEvent(Key(""), 1);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Couldn't track track event without name")));
    // Drops the lines logged so far, so that the next check sees the warning alone.
    TakeLines();
    // An empty optional is a parameter without a value: it brings a warning, but the event is
    // still sent, as "why=".
    AnalyticsService::TrackEvent("ztk_goo_an_x", "why", std::optional<int>());
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("Are you sure you want track event ztk_an_x without data?")));
    EXPECT_THAT(client.sent, ElementsAre("ztk_an_x why="));
}

// Without a living container the static call logs a refusal and does not throw. The two refusals
// belong to "early" and "late"; "in time" falls into the life of the inner container and adds
// none.
TEST_F(PipelineTest, TheStaticServiceLivesAsLongAsItsContainer) {
    AnalyticsService::TrackEvent("early", 1);
    {
        Corvane::Container inner;
        DiAnalytics(inner);
        inner.BuildEagerServices();
        AnalyticsService::TrackEvent("in time", 1);
    }
    AnalyticsService::TrackEvent(KeptEvent(Key("late"), {}));
    const auto refusal = HasSubstr("AnalyticsService TrackEvent fail.\r\nBefore using");
    EXPECT_THAT(TakeErrors(), ElementsAre(refusal, refusal));
}

TEST_F(PipelineTest, WhatAClientsFilterRefusesOrFailsOnIsNotEvenStashed) {
    Install().BindClientFilter<CompositeAndAnalyticsFilter>("noting");
    AcceptAllFilter all;
    EventFilter positive;
    // At throws when there is no "value". So 0 is refused silently, {} makes the filter fail with
    // an error line, and 1 passes; a bare value is stored under the name "value".
    positive.Add([](const AnalyticsKey&, const Parameters& given) { return given.At("value") != Value(0); });
    auto& composite = dynamic_cast<CompositeAndAnalyticsFilter&>(Services().Resolve<IAnalyticsFilter>("noting"));
    // A null filter in the chain is passed over, as "taken" still gets through.
    composite.And(&all).And(nullptr).And(&positive);
    auto& client = AddClient();
    IAnalyticsService& analytics = Start();
    analytics.TrackEvent(Key("refused"), 0);
    analytics.TrackEvent(Key("fails"), {});
    analytics.TrackEvent(Key("taken"), 1);
    client.SetInitialized();
    EXPECT_THAT(client.sent, ElementsAre("taken value=1"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("filtering event 'fails' fail, 'the map doesn't have this key'")));

    EXPECT_TRUE(composite.Accepts(KeptEvent(Key("object"), SingleValue(1))));
    // A null condition turns the same event from accepted to refused.
    positive.Add(nullptr);
    EXPECT_FALSE(composite.Accepts(KeptEvent(Key("object"), SingleValue(1))));
}

// Neither the load nor the initialization empties the queue; the next tracked event does. Waiting
// event objects go before waiting key and parameter pairs, so "object" overtakes the older "pair",
// and the new event comes last.
TEST_F(PipelineTest, AQueueEmptiesWithTheNextEventObjectsFirst) {
    Install().UseQueueProxy();
    auto& client = AddClient();
    IAnalyticsService& analytics = Start();
    analytics.TrackEvent(Key("pair"), {});
    analytics.TrackEvent(KeptEvent(Key("object"), {}));
    Load();
    client.SetInitialized();
    EXPECT_THAT(client.sent, IsEmpty());
    analytics.TrackEvent(Key("next"), {});
    EXPECT_THAT(client.sent, ElementsAre("object", "pair", "next"));
    // With the queue in place, the resolved client still answers with the token of the client that
    // does the sending.
    EXPECT_EQ(Services().Resolve<IAnalyticsClient>().MetadataToken(), MetadataTokenOf<NotingClient<>>());
}

} // namespace
