/*
 * Plays an ad network from a script, so that a test can decide each answer and read back what was
 * asked and when. The Create methods give out ads that hold a callback into their network; Load
 * calls it to note the request and draw the next Reply. The ad then turns that Reply into its own
 * state and the task's status. A silent ad stays open until the test calls Arrive or Destroy on
 * it.
 */
#pragma once
#include "ads/network/IAdNetwork.h"
#include "corvane/system/Format.h"

#include <deque>
#include <map>

namespace Orvel::ToolKit::AdvertisementService {

// Silence leaves the task as it was made and the ad in Loading; Throw leaves Load before there is
// a task to return. The others are settled inside Load, Fill as Completed and the rest as Faulted.
enum class Reply { Fill, NoFill, Error, ErrorWithoutCode, Silence, Throw };

/// An ad of any format, which answers inside its Load, or when the test says so.
template<class Contract> struct AdByHand : Contract {
    AdByHand(AdUnitId unit, std::function<Reply(int)> request) : unit(std::move(unit)), request(std::move(request)) {}

    void Arrive() {
        state = Ads::AdEntityState::Loaded;
        loadingTime = Corvane::DateTime::UtcNow();
    }

    Corvane::DateTime LoadingTime() const override { return loadingTime; }
    const AdUnitId& UnitId() const override { return unit; }
    std::string UniqueId() const override { return unit.Id; }
    Ads::AdEntityState AdEntityState() const override { return state; }
    void Show() override { ++shows; }
    void Destroy() override { state = Ads::AdEntityState::Destroyed; }

    // ErrorWithoutCode matches none of the lines that set Error, so its task ends as Faulted with
    // Error as it was made.
    std::shared_ptr<AdLoadingTask> Load(const ICommonAdSettings&, LoaderParameters args) override {
        auto task = std::make_shared<AdLoadingTask>();
        const Reply reply = request(args.RequestNumber);
        if (reply == Reply::Throw) throw Corvane::Error("the network has fallen over");
        if (reply == Reply::Silence) return task;
        if (reply == Reply::NoFill) task->Error = AdLoadError{AdLoadError::NoFill};
        if (reply == Reply::Error) task->Error = AdLoadError{2};
        reply == Reply::Fill ? Arrive() : Destroy();
        task->status = reply == Reply::Fill ? InstructionStatus::Completed : InstructionStatus::Faulted;
        return task;
    }

    AdUnitId unit;
    std::function<Reply(int)> request;
    Ads::AdEntityState state = Ads::AdEntityState::Loading;
    Corvane::DateTime loadingTime;
    int shows = 0;
};

struct BannerByHand final : AdByHand<IBannerAd> {
    using AdByHand::AdByHand;

    void Show() override {
        ++shows;
        // A second Show while the banner is up is counted in `shows` but doesn't start its clock
        // again.
        if (!since) since = Corvane::Time().unscaled;
    }
    // Seconds has to be read before `since` is cleared, or the running stretch would be lost. Up
    // from 10 to 13 leaves 3 in `shown`; up again at 20, it gives 5 at 22.
    void Hide() override { shown = Seconds(), since.reset(); }
    void Destroy() override { AdByHand::Destroy(), since.reset(); }
    bool IsShowing() const override { return since.has_value(); }
    int ShowingTimeLenghtInSeconds() const override { return int(Seconds()); }

    float HeightInPixels() const override { return 72; }
    float WidthInPixels() const override { return 1280; }
    BannerAdSize Size() const override { return BannerAdSize::Adaptive; }
    BannerPosition Position() const override { return BannerPosition::Bottom; }
    Corvane::Color BackgroundColor() const override { return {}; }
    void SetPosition(BannerPosition) override {}
    void SetPosition(int, int) override {}

private:
    double Seconds() const { return shown + (since ? Corvane::Time().unscaled - *since : 0); }
    double shown = 0;
    std::optional<double> since;
};

/// Its units answer in turn as `replies` says; the last reply stays, and without any they fill.
struct NetworkByHand final : IAdNetwork, IAdvertisementFactory, IAdUnitConfiguration {
    using FullScreen = AdByHand<IRewardAd>;

    std::string alias = "by hand";
    AdIds ids;
    std::map<std::string, std::deque<Reply>> replies;
    NetworkStatus status = NetworkStatus::Created, statusWhenInitialized = NetworkStatus::IsReady;

    std::vector<int> initializations;  // the second of each
    std::vector<std::string> requests; // "UNIT@SECOND"
    std::vector<int> requestNumbers;
    std::vector<std::shared_ptr<FullScreen>> rewards;
    std::vector<std::shared_ptr<BannerByHand>> banners;

    std::string Alias() const override { return alias; }
    NetworkStatus Status() const override { return status; }
    IAdvertisementFactory& AdvertisementFactory() override { return *this; }
    IAdUnitConfiguration& AdUnitConfiguration() override { return *this; }

    // Takes the final status at once. One that is neither IsReady nor Broken leaves the task as it
    // was made, so a test can have a network that isn't ready.
    std::shared_ptr<LoadingTask> Initialize(const ICommonAdSettings&) override {
        initializations.push_back(Second());
        status = statusWhenInitialized;
        auto task = std::make_shared<LoadingTask>();
        if (status == NetworkStatus::IsReady) task->status = InstructionStatus::Completed;
        if (status == NetworkStatus::Broken) task->status = InstructionStatus::Faulted;
        return task;
    }

    const std::vector<AdUnitId>& InterstitialIds() override { return ids.Interstitial; }
    const std::vector<AdUnitId>& BannerIds() override { return ids.Banner; }
    const std::vector<AdUnitId>& RewardIds() override { return ids.Reward; }
    const std::vector<AdUnitId>& RewardedInterstitialIds() override { return ids.RewardedInterstitial; }

    // Also kept in `banners`, so a test can still settle or inspect the ad; `rewards` does the
    // same for rewards.
    std::shared_ptr<IBannerAd> CreateBanner(const AdUnitId& id) override {
        return banners.emplace_back(Create<BannerByHand>(id));
    }
    std::shared_ptr<IRewardAd> CreateReward(const AdUnitId& id) override {
        return rewards.emplace_back(Create<FullScreen>(id));
    }
    std::shared_ptr<IInterstitialAd> CreateInterstitial(const AdUnitId& id) override {
        return Create<AdByHand<IInterstitialAd>>(id);
    }
    std::shared_ptr<IRewardedInterstitialAd> CreateRewardedInterstitial(const AdUnitId& id) override {
        return Create<AdByHand<IRewardedInterstitialAd>>(id);
    }

private:
    static int Second() { return int(Corvane::Time().unscaled); }

    template<class Ad> std::shared_ptr<Ad> Create(const AdUnitId& id) {
        // Runs at each Load and not at creation. It holds `this`, so the network has to outlive
        // any loading its ads still do.
        return std::make_shared<Ad>(id, [this, unit = id.Id](int number) {
            requests.push_back(Corvane::Format("{0}@{1}", unit, Second()));
            requestNumbers.push_back(number);
            std::deque<Reply>& next = replies[unit];
            const Reply reply = next.empty() ? Reply::Fill : next.front();
            // With {NoFill, Fill} the first request takes NoFill and drops it; the second takes
            // Fill, which is then the only entry and stays for each later request.
            if (next.size() > 1) next.pop_front();
            return reply;
        });
    }
};

} // namespace Orvel::ToolKit::AdvertisementService
