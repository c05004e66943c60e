/*
 * Exercises the ICloud that BindCloudService gives when no other was bound before it. Serve writes
 * the file that plays the server, Launch binds the services of the present world, and the tests
 * then follow values, fetches, sessions and diary entries through that interface. Time is moved by
 * hand, so hours in the background cost nothing.
 */
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/DataFolderFixture.h"
#include "services/cloud/CloudAppService.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Cloud;
using namespace testing;
using namespace std::chrono_literals;

namespace {

class LocalCloudTest : public DataFolderTest {
protected:
    // Binds into the services of the current world, so a test has to call it again after Relaunch
    // and go on with the new reference.
    static ICloud& Launch() {
        SetToFixedTime(Time());
        BindCorvaneDispatcher(Services());
        return BindCloudService(Services()).Resolve<ICloud>();
    }
    void Serve(const std::string& text) { WriteData("cloud/server.json", text); }
    // Doesn't wait: the task must already have ended with a value.
    template<class T> static T Now(Task<T> task) { return task.State()->value.value(); }
};

TEST_F(LocalCloudTest, ValuesCountFromTheirActivationOnAndStayForTheNextLaunch) {
    Serve(R"({"values": {"flag": true, "number": 1.5, "record": {"a": [1, "b"]}, "text": "say \"ü\"", "void": ""}})");
    ICloud& cloud = Launch();
    cloud.Fetch(12h).Forget();
    EXPECT_THAT(cloud.ActiveKeys(), IsEmpty());
    cloud.Activate().Forget();
    const std::string instance = Now(cloud.GetAppInstanceId());
    Serve(R"({"values": {"fetched but never activated": 1}})");
    cloud.Fetch(12h).Forget();

    Relaunch();
    ICloud& next = Launch();
    // Nothing was fetched in this launch, so activation brings back the values that were last
    // activated, and not the later ones that were only fetched.
    next.Activate().Forget();
    std::vector<std::string> values;
    for (const std::string& key : next.ActiveKeys()) values.push_back(next.ActiveValue(key));
    // The values come in the order of their keys, from flag to void. The flag, the number and the
    // record are given as JSON text, the record without its spaces, while texts lose their quotes
    // and escapes.
    EXPECT_THAT(values, ElementsAre("true", "1.5", R"({"a":[1,"b"]})", "say \"ü\"", ""));
    EXPECT_EQ(Now(next.GetAppInstanceId()), instance);
}

TEST_F(LocalCloudTest, AFetchThatWasOvertakenBringsNothingBack) {
    ICloud& cloud = Launch();
    // This fetch takes two seconds and the next one none, so the older ends last and must not
    // replace the newer values.
    Serve(R"({"values": {"old": 1}, "seconds": 2})");
    const Task<> slow = cloud.Fetch(12h);
    Serve(R"({"values": {"new": 1}})");
    cloud.Fetch(12h).Forget();
    // A stopped game clock must not hold up a fetch: 2.1 s pass the 2 s although the scale is 0.
    Time().scale = 0;
    Run(2.1f);
    EXPECT_EQ(slow.Status(), TaskStatus::Done);
    cloud.Activate().Forget();
    EXPECT_THAT(cloud.ActiveKeys(), ElementsAre("new"));
}

TEST_F(LocalCloudTest, ABadServerFileFailsTheFetchAndTheLogNamesTheFault) {
    // Each pair is a server file and a part of the message it must cause. The last one has an
    // unknown name, which counts as a fault just like a bad value.
    const std::pair<std::string, std::string> faults[] = {{"{", "parse error"},
                                                          {"null", "not a map"},
                                                          {R"({"values": [1]})", "values: "},
                                                          {R"({"fetch": "canceled"})", "\"canceled\" is none of"},
                                                          {R"({"seconds": -1})", "seconds: "},
                                                          {R"({"dependencies": 1.5})", "dependencies: "},
                                                          {R"({"second": 1})", "second: "}};
    ICloud& cloud = Launch();
    for (const auto& [text, fault] : faults) {
        Serve(text);
        // Even a faulty entry for the dependencies leaves the check at Available, and check and
        // fetch together log a single error for each file.
        EXPECT_EQ(Now(cloud.CheckAndFixDependencies()), DependencyStatus::Available);
        EXPECT_THROW(cloud.Fetch(12h).State()->ThrowUnlessDone(), Error);
        EXPECT_EQ(cloud.LastFetch().reason, FetchInfo::Reason::Error);
        EXPECT_THAT(TakeErrors(), ElementsAre(AllOf(HasSubstr("server.json: "), HasSubstr(fault))));
    }
}

TEST_F(LocalCloudTest, OnlyOneLongTimeInTheBackgroundEndsASession) {
    ICloud& cloud = Launch();
    // Lets the clock pass by played seconds in the foreground and by away seconds while paused,
    // then asks for the id.
    const auto idAfter = [&](int played, int away) {
        Time().utcNow += played * Clock::TicksPerSecond;
        world.SetPaused(true);
        Time().utcNow += away * Clock::TicksPerSecond;
        world.SetPaused(false);
        return Now(cloud.GetSessionId());
    };
    const std::int64_t first = Now(cloud.GetSessionId());
    // The limit is 1800 s for one absence: twice exactly 1800 s keeps the session although the sum
    // is 3600 s, and 1801 s ends it. The two hours of play count for nothing.
    EXPECT_EQ(idAfter(7200, 1800), first);
    EXPECT_EQ(idAfter(0, 1800), first);
    const std::int64_t second = idAfter(0, 1801);
    EXPECT_NE(second, first);
    EXPECT_EQ(idAfter(7200, 0), second);
    cloud.SetSessionTimeout(10s);
    EXPECT_NE(idAfter(0, 11), second);
}

TEST_F(LocalCloudTest, TheDiaryGetsNothingBeforeAnalyticsIsOn) {
    ICloud& cloud = Launch();
    // What comes before EnableAnalytics must be dropped, not held back and written later.
    cloud.SetUserProperty("early", "1");
    cloud.LogEvent("early", {});
    cloud.EnableAnalytics();
    cloud.SetUserProperty("colour", "red");
    const Parameter parameters[] = {{"count", std::int64_t(2)}};
    cloud.LogEvent("served", parameters);
    // The pattern spans both entries, so it also fixes their order: the property first, then the
    // event.
    EXPECT_THAT(ReadData("cloud/events.jsonl"),
                AllOf(Not(HasSubstr("early")),
                      ContainsRegex(R"("property","name":"colour".*"red".*"event","name":"served".*"count")")));
}

} // namespace
