/*
 * Reports analytics events from several threads while the clients are being initialized, and
 * checks that none is lost, doubled, torn or sent out of order. ReportWhile makes the overlap, and
 * the tests differ in the pipeline they put behind it. The last test lets threads compete for the
 * stored user id.
 */
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/analytics/AnalyticsFixture.h"
#include "services/analytics/ids/OrvelAnalyticsId.h"
#include "services/cloud/CloudAppService.h"
#include "services/cloud/DiaryLines.h"

#include <latch>
#include <map>
#include <set>
#include <thread>

using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Analytics;

namespace {

class AnalyticsThreadTest : public AnalyticsTest {
protected:
    static constexpr int count = 400;

    /// Three threads report numbers from 0 on, and in the midst of it the clients are initialized.
    static void ReportWhile(const std::function<void()>& initialize) {
        // Counts one arrival per thread, at event 100 of 400, so initialize runs when all three
        // have reported and may still have up to 299 events to go. The jthreads join at the end of
        // the function, so after it returns all 1200 events have been reported.
        std::latch underWay(3);
        std::vector<std::jthread> threads;
        for (const char* name : {"a", "b", "c"})
            threads.emplace_back([&, name] {
                for (int i = 0; i < count; ++i) {
                    AnalyticsService::TrackEvent(name, i);
                    if (i == count / 4) underWay.count_down();
                }
            });
        underWay.wait();
        initialize();
    }
};

TEST_F(AnalyticsThreadTest, EachThreadsEventsAreSentOnceAndInOrder) {
    Install();
    auto& client = AddClient();
    Start();
    ReportWhile([&] { client.SetInitialized(); });
    std::map<char, int> next;
    // Threads may mix, but each must keep its own order: next counts from 0 for a, b and c, and
    // the rest of a line must be that number.
    for (const std::string& line : client.sent) ASSERT_EQ(line.substr(1), " value=" + std::to_string(next[line[0]]++));
    EXPECT_EQ(client.sent.size(), 3u * count);
}

TEST_F(AnalyticsThreadTest, TheDiaryGetsEachEventAsAWholeLineAfterTheProperties) {
    WriteData("cloud/server.json", "{}");
    BindCorvaneDispatcher(Services());
    Cloud::BindCloudService(Services());
    Install().BindOrvelAnalyticsId().BindFirstOpenTime().BindSimulated().BindCloudAnalytics();
    Start();
    ReportWhile([] {
        Load();
        Run(0.1f);
    });
    const std::vector<std::string> lines = TakeDiaryLines(folder);
    // Two properties and 3 * 400 events make 1202 different lines. A doubled or broken line would
    // change that number.
    ASSERT_EQ(std::set(lines.begin(), lines.end()).size(), 2 + 3u * count);
    EXPECT_THAT(lines[1], testing::StartsWith("cloud property orvel_id"));
}

TEST_F(AnalyticsThreadTest, AQueueLosesNothingThatComesWhileItIsEmptied) {
    Install().UseQueueProxy();
    auto& client = AddClient();
    IAnalyticsService& analytics = Start();
    ReportWhile([&] { client.SetInitialized(); });
    // Comes after the threads have ended, so a queue that is already emptied must still pass it
    // on.
    analytics.TrackEvent(Key("last"), {});
    EXPECT_EQ(client.sent.size(), 3u * count + 1);
    EXPECT_EQ(std::set(client.sent.begin(), client.sent.end()).size(), client.sent.size());
}

TEST_F(AnalyticsThreadTest, ThreadsThatAskAtOnceGetOneId) {
    Prefs::AndroidShareService shared;
    OrvelAnalyticsId id(shared);
    std::string answers[4];
    {
        // Holds the four threads until the last has arrived, so that they ask for the id together.
        std::latch together(std::size(answers));
        std::vector<std::jthread> threads;
        for (std::string& answer : answers)
            threads.emplace_back([&] {
                together.arrive_and_wait();
                answer = id.AnalyticsId();
                // The distance from the start of the array gives each thread its own key, "0" to
                // "3". The writes also run against the storing of the id.
                shared.Set(std::to_string(&answer - answers), answer);
            });
    }
    const std::string stored = shared.GetBy("ztk_sa_userId").value();
    EXPECT_THAT(answers, testing::Each(stored));
    for (const char* key : {"0", "1", "2", "3"}) EXPECT_EQ(shared.GetBy(key), stored);
}

} // namespace
