/*
 * Gives tests of the SDK network and of the ad events their doubles for settings, display options,
 * unit ids and analytics, and the frames to run them in. The constructor binds everything; a test
 * then calls Start and moves on with Play, so what other threads hand over arrives in a frame that
 * the test chooses. `heard` and `tracker` gather what came out, and their Take methods empty them
 * for the next step.
 */
#pragma once
#include "ads/analytics/AdvertisingAnalytics.h"
#include "ads/events/AdEventsHandler.h"
#include "ads/network/AdSdkInject.h"
#include "ads/network/IAdNetwork.h"
#include "corvane/app/Overlays.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/DataFolderFixture.h"
#include "services/options/IOptions.h"

namespace AdNetworkDoubles {

using namespace Orvel;
using namespace Orvel::ToolKit;

// A test can set the two age flags and the test ids; the rest is fixed, with each format on.
struct Settings final : Ads::ICommonAdSettings {
    bool forChild = true, forUnderAge = true;
    std::vector<std::string> testIds;

    int CountOfStarts() const override { return 1; }
    bool BannerEnable() const override { return true; }
    bool InterstitialEnable() const override { return true; }
    bool RewardEnable() const override { return true; }
    bool RewardedInterstitialEnable() const override { return true; }
    std::vector<std::string> TestDeviceIds() const override { return testIds; }
    bool ForChild() const override { return forChild; }
    bool ForUnderAge() const override { return forUnderAge; }
    std::string ContentRating() const override { return "PG"; }
    int DelayToCheckInternetConnection() const override { return 10; }
};

struct DisplayOptions final : Ads::IAdDisplayOptions {
    Ads::BannerSize size = Ads::AdaptiveBannerSize();
    Ads::BannerPosition position = Ads::BannerPosition::Bottom;

    Ads::BannerSize BannerAdSize() const override { return size; }
    Ads::BannerPosition BannerPosition() const override { return position; }
    Corvane::Color BannerBackgroundColor() const override { return {}; }
};

/// Like the real option, it finds the server's value only when that is asked for.
struct Ids final : Configuration::IOptions<Ads::AdSdkAdIds> {
    std::optional<Ads::AdSdkAdIds> ofServer;

    const AnalyticsKey& Key() const override { return key; }
    // Chooses and remembers in one go: after construction `isDefault` is set only here. A test
    // that fills `ofServer` still gets the old answer from IsDefaultValue until Value is called
    // again.
    const Ads::AdSdkAdIds& Value() override { return (isDefault = !ofServer) ? builtIn : *ofServer; }
    const Ads::AdSdkAdIds& DefaultValue() const override { return builtIn; }
    bool IsDefaultValue() const override { return isDefault; }

private:
    AnalyticsKey key = ZtkAnalyticsKey("ad", "adSdkIds");
    Ads::AdSdkAdIds builtIn;
    bool isDefault = true;
};

/// Notes events as "key a=1 b=x".
struct Tracker final : Analytics::IAnalyticsService {
    void TrackEvent(const Analytics::IAnalyticsEvent& event) override { TrackEvent(event.Key(), event.ToDictionary()); }
    void TrackEvent(const AnalyticsKey& key, const Analytics::Parameters& parameters) override {
        std::string line = key.ToString();
        // A null value is written as "null" and not asked for its text.
        for (const auto& [name, value] : parameters)
            line += " " + name + "=" + (value.IsNull() ? "null" : value.ToText());
        // Guards `lines` alone, as the text is finished by now; events may then come on another
        // thread than the one that calls Take.
        std::lock_guard hold(lock);
        lines.push_back(line);
    }
    std::vector<std::string> Take() {
        std::lock_guard hold(lock);
        // Reads and empties the list under one lock, so no event is taken twice or lost in
        // between.
        return std::exchange(lines, {});
    }

private:
    std::mutex lock;
    std::vector<std::string> lines;
};

} // namespace AdNetworkDoubles

/// All that lies behind the loaders, with frames that wait for the network's thread.
class AdNetworkTest : public DataFolderTest {
protected:
    using Status = Orvel::ToolKit::InstructionStatus;
    using State = Orvel::Ads::AdEntityState;

    AdNetworkTest() {
        using namespace Orvel;
        Corvane::WorkerThreads::WaitEachFrame(true);
        Corvane::SetToFixedTime(Corvane::Time());
        ToolKit::BindCorvaneDispatcher(Services());
        Ads::BindAdEvents(Services());
        Services().Bind<ToolKit::Configuration::IOptions<Ads::AdSdkAdIds>>().FromInstance(ids);
        Services().Bind<ToolKit::Analytics::IAnalyticsService>().FromInstance(tracker);
        Ads::AddAdSdk(Ads::BindAdAnalytics(builder.RegisterDisplayOptions(&display)));
    }
    ~AdNetworkTest() override {
        // Ends the world while `ids`, `display` and `tracker`, which the bindings were given, are
        // still there.
        EndWorld();
        // The setting belongs to no fixture object, so it is put back for the tests that follow,
        // and only after EndWorld, which still runs with it on.
        Corvane::WorkerThreads::WaitEachFrame(false);
    }

    static void Start() {
        Services().BuildEagerServices();
        Services().Initialize();
    }
    /// In frames of an exact length, as the application runs them.
    static void Play(float seconds) {
        // Counts up in sixteenths, which a float holds exactly, so Play(1) is 16 frames. Other
        // lengths round up: Play(0.1f) goes past 0.0625 and takes 2.
        for (float passed = 0; passed < seconds; passed += frame) Corvane::Overlays::Frame(frame);
    }
    static constexpr float frame = 1 / 16.0f;

    static Orvel::Ads::IAdNetwork& Network() { return Services().Resolve<Orvel::Ads::IAdNetwork>(); }
    static Orvel::Ads::IAdvertisementFactory& Factory() { return Network().AdvertisementFactory(); }
    static auto& Hub() { return Services().Resolve<Orvel::Ads::IAdvertisementEventsService>(); }

    /// From now on `heard` gets the name of each public event, and after a colon its message, if it has one.
    void ListenToAll() {
// Each list calls this for its events with a name and a record type; further arguments are taken
// and ignored. The parentheses around the choice are needed, as + would otherwise bind before ?:
// does.
#define LISTEN(EVENT, RECORD, ...)                                                                                     \
    Hub().EVENT.Add(this, [this](Orvel::Ads::IAd*, const Orvel::Ads::RECORD& args) {                                   \
        heard.push_back(#EVENT + (args.Message.empty() ? "" : ": " + args.Message));                                   \
    });
        BANNER_AD_EVENTS(LISTEN);
        BANNER_ANALYTICS_EVENTS(LISTEN);
        INTERSTITIAL_AD_EVENTS(LISTEN);
        REWARD_AD_EVENTS(LISTEN);
        REWARDED_INTERSTITIAL_AD_EVENTS(LISTEN);
#undef LISTEN
    }
    // Leaves `heard` empty, so the next call gives only what came since.
    std::vector<std::string> TakeHeard() { return std::exchange(heard, {}); }

    Orvel::Ads::AdServiceBuilder builder{Services()};
    AdNetworkDoubles::Settings settings;
    AdNetworkDoubles::DisplayOptions display;
    AdNetworkDoubles::Ids ids;
    AdNetworkDoubles::Tracker tracker;
    std::vector<std::string> heard;
};
