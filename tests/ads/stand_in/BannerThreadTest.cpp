/*
 * Six banners are loaded, shown, hidden and destroyed from the test's loop, while handlers on the
 * worker side show and destroy the same banners. Loads and payments are counted where they are
 * raised and again where the hub and the analytics event tell them, and both counts must agree
 * once the workers have finished. The handlers for loads must not overlap, and a banner that was
 * destroyed has to stay so.
 */
#include "ads/NetworkFixture.h"

using namespace Corvane;
using namespace Orvel::Ads;
using namespace testing;

namespace {

using BannerThreads = AdNetworkTest;

TEST_F(BannerThreads, BannersAreLoadedRefreshedShownAndDestroyedFromBothSides) {
    WriteData("ads.json", R"({"refresh": 1, "units": {
        "good": {"seconds": 0}, "bad": {"answers": ["no fill"], "seconds": 0}}})");
    Start();
    Network().Initialize(settings);
    Play(frame);
    WorkerThreads::WaitEachFrame(false);

    auto& events = Services().Resolve<IBannerEventsHandler>();
    std::atomic<int> inside = 0, loads = 0, payments = 0, paymentsTold = 0;
    int loadsHeard = 0;
    events.BannerAdLoaded.Add(this, [&](IAd* sender, const AdLoadingEventArgs&) {
        EXPECT_EQ(++inside, 1) << "one call after another";
        if (++loads % 3 == 0) sender->Show();
        if (loads % 11 == 0) sender->Destroy();
        --inside;
    });
    events.BannerAdPaid.Add(this, [&](IAd*, const RevenueAdEventArgs&) { ++payments; });
    events.AnalyticsBannerAdPaid.Add(this, [&](IAd*, const RevenueAdEventArgs&) { ++paymentsTold; });
    Hub().BannerAdLoaded.Add(
        this, [&](IAd* sender, const AdLoadingEventArgs&) { loadsHeard += sender->UnitId().Id == "good"; });

    std::array<std::shared_ptr<IBannerAd>, 6> banners;
    // It goes on past 500 rounds until 50 payments have come.
    for (int round = 0; round < 500 || payments < 50; ++round) {
        for (std::size_t i = 0; i < banners.size(); ++i) {
            auto& banner = banners[i];
            if (!banner || banner->AdEntityState() == State::Destroyed) {
                banner = Factory().CreateBanner({i == 0 && round % 20 == 0 ? "bad" : "good"});
                banner->Load(settings, {round});
            }
            (round + i) % 4 ? banner->Show() : banner->Hide();
            EXPECT_GE(banner->ShowingTimeLenghtInSeconds(), 0);
            // At round 15 this picks banner 2: it has just been shown, as 17 % 4 is 1, and is
            // destroyed at once.
            if ((round + i) % 17 != 0) continue;
            banner->Destroy();
            Overlays::Frame(0.5f);
            EXPECT_EQ(banner->AdEntityState(), State::Destroyed);
            EXPECT_FALSE(banner->IsShowing());
        }
        Overlays::Frame(0.5f);
        if (round % 8 == 0) WorkerThreads::Finish(); // or a busy machine may never get to the other side
    }

    for (const auto& banner : banners) banner->Destroy();
    // Finish lets the workers raise their last events and the frame hands them on, so both go
    // before the counts are compared.
    WorkerThreads::Finish();
    Play(frame);
    EXPECT_GT(loads, 50);
    EXPECT_EQ(loadsHeard, loads);
    EXPECT_EQ(paymentsTold, payments) << "each reaches analytics exactly once";
}

} // namespace
