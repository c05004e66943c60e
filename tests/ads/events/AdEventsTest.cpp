/*
 * Checks how an ad's reports travel. A Handle call raises the inner handler's events at once, on
 * the calling thread, and the public hub passes them on to its own subscribers when a frame is
 * played. So a test subscribes, clicks and then calls Play before it looks at `heard`.
 * OnStartLoadAd is the exception: it is raised inside Load and needs no frame.
 */
#include "ads/NetworkFixture.h"

#include <thread>

using namespace Corvane;
using namespace Orvel::Ads;
using namespace testing;

namespace {

class AdEvents : public AdNetworkTest {
protected:
    AdEvents() { Start(); }

    static void Click(std::string message = {}) {
        Rewards().HandleRewardedAdClicked(nullptr, std::make_shared<AdEventArgs>(message));
    }
    static RewardEventsHandler& Rewards() { return Services().Resolve<IRewardEventsHandler>(); }

public:
    // Public because a test body belongs to a derived class, which could not form
    // `&AdEvents::First` of a protected member.
    void First(IAd*, const AdEventArgs& args) { heard.push_back("first" + args.Message); }
    void Second(IAd*, const AdEventArgs& args) { heard.push_back("second" + args.Message); }
    void Throw(IAd*, const AdEventArgs&) { throw Error("out of order"); }
};

struct Listener {
    std::vector<std::string>* heard = nullptr;
    void Hear(IAd*, const AdEventArgs&) { heard->push_back("listener"); }
};

TEST_F(AdEvents, ARewardFromAnotherThreadReachesTheMainOneAsTheSameRecord) {
    const AdEventArgs *inside = nullptr, *outside = nullptr;
    Rewards().RewardAdUserEarnedReward.Add(this, [&](IAd*, const AdEventArgs& args) {
        EXPECT_FALSE(MainThread::IsCurrent());
        inside = &args;
    });
    Services().Resolve<IRewardAdEvents>().RewardAdUserEarnedReward.Add(this, [&](IAd*, const AdEventArgs& args) {
        EXPECT_TRUE(MainThread::IsCurrent());
        EXPECT_TRUE(dynamic_cast<const RewardedEventArgs*>(&args));
        outside = &args;
    });
    std::thread([&rewards = Rewards()] {
        rewards.HandleUserEarnedReward(nullptr, std::make_shared<RewardedEventArgs>());
    }).join();
    // After join the write to `inside` can be read here, and no frame has run yet to reach the
    // outer subscriber. The equal addresses below mean that the record is passed on and not
    // copied.
    EXPECT_TRUE(inside && !outside);
    Play(frame);
    EXPECT_EQ(outside, inside);
}

TEST_F(AdEvents, ReachThoseWhoWereSubscribedWhenTheAdReported) {
    Click(" before anybody");
    Hub().RewardAdClicked.Add(this, &AdEvents::First);
    Click(" a");
    // The listeners are settled at the click and not at the frame: First is taken off before Play
    // and still gets " a", while Second gets only " b".
    Hub().RewardAdClicked.Remove(this, &AdEvents::First);
    Hub().RewardAdClicked.Add(this, &AdEvents::Second);
    Click(" b");
    Play(frame);
    EXPECT_THAT(heard, ElementsAre("first a", "second b"));
}

TEST_F(AdEvents, SkipWhoHasEndedSince) {
    auto listener = Services().Make<Listener>();
    listener->heard = &heard;
    Hub().RewardAdClicked.Add(listener.Get(), &Listener::Hear);
    Hub().RewardAdClicked.Add(this, &AdEvents::First);
    Click();
    Hub().RewardAdClicked.Remove(listener.Get(), &Listener::Hear);
    // Taking a subscription off doesn't hold back a click already reported, as the test above
    // shows; it is the listener's end that does.
    listener = nullptr;
    Play(frame);
    EXPECT_THAT(heard, ElementsAre("first"));
}

TEST_F(AdEvents, UnsubscribingTakesOffTheLastEqualSubscription) {
    for (auto method : {&AdEvents::First, &AdEvents::Second, &AdEvents::First, &AdEvents::First})
        Hub().RewardAdClicked.Add(this, method);
    // Takes the fourth entry and leaves First, Second, First; taking the earliest would leave
    // Second, First, First. Throw was never added, so its removal changes nothing.
    Hub().RewardAdClicked.Remove(this, &AdEvents::First);
    Hub().RewardAdClicked.Remove(this, &AdEvents::Throw);
    Click();
    Play(frame);
    EXPECT_THAT(heard, ElementsAre("first", "second", "first"));
}

TEST_F(AdEvents, APublicSubscriberThatThrowsIsLoggedAndTheOthersAreCalled) {
    for (auto method : {&AdEvents::First, &AdEvents::Throw, &AdEvents::Second}) Hub().RewardAdClicked.Add(this, method);
    Click();
    Play(frame);
    EXPECT_THAT(heard, ElementsAre("first", "second"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("out of order")));
}

TEST_F(AdEvents, AnInternalSubscriberThatThrowsEndsTheReport) {
    Rewards().RewardAdClicked.Add(this, &AdEvents::Throw);
    Rewards().RewardAdClicked.Add(this, &AdEvents::First);
    Hub().RewardAdClicked.Add(this, &AdEvents::Second);
    // The exception comes out of the Handle call itself, so neither the next inner subscriber nor
    // the hub's gets the click, even after a frame.
    EXPECT_THROW(Click(), Error);
    Play(frame);
    EXPECT_THAT(heard, IsEmpty());
}

TEST_F(AdEvents, TheStartOfALoadIsToldAtOnceAndUnguarded) {
    for (auto method : {&AdEvents::First, &AdEvents::Throw, &AdEvents::Second}) Hub().OnStartLoadAd.Add(this, method);
    EXPECT_THROW(Factory().CreateReward({"unit"})->Load(settings, {1}), Error);
    EXPECT_THAT(heard, ElementsAre("first"));
}

} // namespace
