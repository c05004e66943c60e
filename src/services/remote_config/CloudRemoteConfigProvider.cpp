/*
 * Fetches configuration values from the cloud and serves those that are active. Each
 * initialization makes a Run, for which a fetch and a timeout compete; whichever claims it goes
 * through FetchComplete, which activates what was fetched, takes the keys, settles the state and
 * raises Updated. A new session starts another run a frame later. The getters refuse to work until
 * the state is Initialized, then take texts from the cloud, while HasValue looks in the list of
 * keys that the last run took.
 */
#include "services/remote_config/CloudRemoteConfigProvider.h"

#include "foundation/services/InjectExtensions.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Configuration {

using namespace Corvane;
using Cloud::FetchInfo;

static ILog& Logger() { return LogFactory::CreateFor<CloudRemoteConfigProvider>(LogTag); }

std::string ProviderConfigurations::ToString() const {
    return Format("FetchTime: {0},\tThrottledTimeout: {1}", FetchTime, ThrottledTimeout);
}

CloudRemoteConfigProvider::CloudRemoteConfigProvider(
    CloudRemoteConfigStateChangeToken& changeToken,
    Named<"cloud", IServiceStateChangeToken<Cloud::CloudState>> cloudState,
    ProviderConfigurations& providerConfigurations, Network::INetworkService& networkService,
    Ref<IUserSessionEvents> sessionEvents, Cloud::ICloud& cloud)
    : changeToken(changeToken),
      cloudStateChangeToken(*cloudState),
      providerConfigurations(providerConfigurations),
      networkService(networkService),
      cloud(cloud) {
    Logger().Debug("Provider configuration {0}", providerConfigurations.ToString());
    sessionEvents->OnUpdateSession.Add(this, [this](const ISessionInfo&) { InitializeNextFrame().Forget(); });
}

/// A run may end at once, and by then everybody must have heard of the new session.
Task<> CloudRemoteConfigProvider::InitializeNextFrame() {
    co_await NextFrame();
    co_await Initialize();
}

Task<> CloudRemoteConfigProvider::Initialize() {
    Logger().Debug("Start initialization");
    // Every coroutine of the run holds its own share of it, so the flag and the start time last as
    // long as one of them still needs them.
    const auto run = std::make_shared<Run>();
    const Task<> fetching = InitializeCloudRemotes(run);
    const Task<> waiting = ThrottledDelay(run);
    co_await FirstOf(fetching, waiting);
}

Task<> CloudRemoteConfigProvider::InitializeCloudRemotes(std::shared_ptr<Run> run) {
    // The timeout is already counting during this wait, so a cloud that never gets ready can't
    // hold up the run.
    co_await cloudStateChangeToken.InitializationTask();
    RequestInstallationToken(run).Forget();
    const TaskStatus status = co_await Fetch();
    // Logged before the claim, so a fetch that ends after the timeout is still reported. With a
    // timeout of 4 seconds, one that takes 6 gets its line here but is not activated by this run.
    LogFetchTaskStatus(status, *run);
    if (run->Claim()) FetchComplete().Forget();
}

Task<> CloudRemoteConfigProvider::ThrottledDelay(std::shared_ptr<Run> run) {
    // Without a network there is no delay, and the run is claimed at once with whatever the cloud
    // has active.
    if (HasInternetConnection()) co_await Delay(providerConfigurations.ThrottledTimeout.count());
    // Only the first Claim returns true, which keeps one run from raising Updated twice. The flag
    // is a plain bool, so the coroutines of a run must not resume on different threads at once.
    if (!run->Claim()) co_return;
    Logger().Warning("Toolkit Cloud Remote Fetch throttled. HasInternetConnection: '{0}'.", HasInternetConnection());
    co_await FetchComplete();
}

Task<> CloudRemoteConfigProvider::RequestInstallationToken(std::shared_ptr<Run> run) {
    try {
        co_await cloud.GetInstallationToken();
        if (!run->isClaimed) Logger().Debug("The installation token has arrived");
    } catch (const std::exception&) { // the fetch does without it
    }
}

Task<TaskStatus> CloudRemoteConfigProvider::Fetch() {
    try {
        co_await cloud.Fetch(providerConfigurations.FetchTime);
        co_return TaskStatus::Done;
    } catch (const Cancelled&) {
    } catch (const std::exception&) {
        co_return TaskStatus::Failed;
    }
    // A handler can't contain co_await, so the one for Cancelled is empty and control falls
    // through to here.
    co_await NextFrame(); // when the program's end has cancelled the fetch, no frame comes and nothing is reported
    co_return TaskStatus::Cancelled;
}

void CloudRemoteConfigProvider::LogFetchTaskStatus(TaskStatus status, const Run& run) const {
    // Counted from the making of the run, so the wait for the cloud to get ready is included.
    const std::chrono::duration<double> duration(DateTime::UtcNow().SecondsSince(run.startTime));
    if (status == TaskStatus::Cancelled)
        Logger().Warning("Toolkit Cloud Remote Fetch canceled. HasInternetConnection: {0}. Fetch duration {1}",
                         HasInternetConnection(), duration);
    else if (status == TaskStatus::Failed)
        Logger().Error(
            "Toolkit Cloud Remote Fetch encountered an error. HasInternetConnection: {0}. Fetch duration {1}",
            HasInternetConnection(), duration);
    else
        Logger().Info("Toolkit Fetch completed successfully! Fetch duration {0}", duration);
}

/// The launch waits for Updated, so nothing may keep that from being raised.
Task<> CloudRemoteConfigProvider::FetchComplete() {
    try {
        co_await ActivateIfPossible();
    } catch (...) {
        Logger().Error(std::current_exception());
    }
    // Runs after a failed activation too, since values from an earlier launch may still be active.
    EndInitialization();
}

Task<> CloudRemoteConfigProvider::ActivateIfPossible() {
    constexpr const char* note = "Fetched configuration wasn't found or the configuration was previously activated.";
    // The cloud is asked, not the result of Fetch, because after a timeout the fetch may still be
    // pending.
    const FetchInfo info = cloud.LastFetch();
    if (info.status == FetchInfo::Status::Success) {
        // Must be finished before TakeKeys, which reads the active keys.
        co_await cloud.Activate();
        Logger().Info("Toolkit Remote data loaded and ready (last fetch time {0}).\nFetch configuration was activated.",
                      info.fetchTime);
    } else if (info.status == FetchInfo::Status::Pending) {
        Logger().Warning("Toolkit Latest Fetch call still pending.\n{0}", note);
    } else if (info.reason == FetchInfo::Reason::Throttled) {
        Logger().Error("Toolkit Fetch throttled until {0}\n{1}", info.throttledUntil, note);
    } else if (info.reason == FetchInfo::Reason::Error) {
        Logger().Error("Toolkit Fetch failed for unknown reason\n{0}", note);
    }
}

void CloudRemoteConfigProvider::EndInitialization() {
    try {
        TakeKeys();
    } catch (...) {
        Logger().Error(std::current_exception());
        // Only a state that was never settled becomes Broken; a provider that was Initialized by
        // an earlier run stays so.
        if (GetProviderState() == ProviderState::Undefine) SetState(ProviderState::Broken);
    }
    // A try of its own, so that trouble with the keys doesn't keep Updated from being raised.
    try {
        Updated.RaiseUnguarded(*this);
    } catch (...) {
        Logger().Error(std::current_exception());
    }
}

void CloudRemoteConfigProvider::TakeKeys() {
    keys = cloud.ActiveKeys();
    // No keys means Broken even after a good run, and a later run that finds some leads back to
    // Initialized. If it is Initialized already, only the list is renewed.
    if (keys.empty()) {
        Logger().Error("Toolkit cloud keys is empty.\nHasInternetConnection: {0}", HasInternetConnection());
        SetState(ProviderState::Broken);
    } else if (!IsInitialized()) {
        Logger().Warning("Toolkit init by cache.\n{0}", keys.size());
        SetState(ProviderState::Initialized);
    }
}

void CloudRemoteConfigProvider::SetState(ProviderState state) {
    // Logged first, because GetProviderState reads the token that the next step changes.
    Logger().Debug("Set new state, previous state {0}, new state {1}", GetProviderState(), state);
    changeToken.SetState(state);
}

bool CloudRemoteConfigProvider::HasInternetConnection() const {
    return networkService.GetInternetReachability() != Reachability::None;
}

void CloudRemoteConfigProvider::RefuseUnlessInitialized() const {
    if (!IsInitialized()) throw InvalidOperation("A call to a healthy service has been made");
}

std::vector<std::string> CloudRemoteConfigProvider::GetKeys() const {
    // Asks the cloud anew and gives an empty list where HasValue would throw.
    return IsInitialized() ? cloud.ActiveKeys() : std::vector<std::string>();
}

bool CloudRemoteConfigProvider::HasValue(const AnalyticsKey& key) const {
    RefuseUnlessInitialized();
    return std::ranges::find(keys, key.ToStringWithoutStore()) != keys.end();
}

std::string CloudRemoteConfigProvider::GetString(const AnalyticsKey& key) const {
    RefuseUnlessInitialized();
    const std::string name = key.ToStringWithoutStore();
    std::string text = cloud.ActiveValue(name);
    Logger().Debug("Source: Remote, key: '{0}', value: '{1}'", name, text);
    return text;
}

void CloudRemoteConfigProvider::ReadText(const AnalyticsKey& key, const TextReader& reader) const {
    // Outside the try, so a provider that isn't initialized throws to the caller. Only a failed
    // conversion ends in the log.
    const std::string text = GetString(key);
    try {
        reader.read(text);
    } catch (...) {
        Logger().Error(std::current_exception(),
                       "Configuration-ToolKit: Key {0}, with value '{1}' cannot be casted to type {2}", key.ToString(),
                       text, reader.type);
    }
}

template<class T> T CloudRemoteConfigProvider::Read(const AnalyticsKey& key, T (*convert)(std::string_view)) const {
    // The value is assigned only once convert has succeeded, so a text that can't be converted
    // leaves 0 or false.
    T value{};
    ReadText(key, {FullNameOf<T>(), false, [&](const std::string& text) { value = convert(text); }});
    return value;
}

static float FromTextWithCommas(std::string_view text) {
    // Finds the whole part, from the first digit to the point or exponent. In "-1,234.5" that is
    // "1,234", so the result is "-1234.5". Commas further on stay and reach FromText. min turns
    // "not found" into a valid position: ".5" has an empty whole part and is left as it is.
    const std::size_t wholeEnd = std::min(text.find_first_of(".eE"), text.size());
    const std::size_t wholeBegin = std::min(text.find_first_of("0123456789"), wholeEnd);
    std::string whole(text.substr(wholeBegin, wholeEnd - wholeBegin));
    std::erase(whole, ',');
    return FromText<float>(std::string(text).replace(wholeBegin, wholeEnd - wholeBegin, whole));
}

// Commas are removed for floats only; FromText<int> gets "1,000" unaltered.
int CloudRemoteConfigProvider::GetInteger(const AnalyticsKey& key) const { return Read(key, FromText<int>); }
float CloudRemoteConfigProvider::GetFloat(const AnalyticsKey& key) const { return Read(key, FromTextWithCommas); }
bool CloudRemoteConfigProvider::GetBool(const AnalyticsKey& key) const { return Read(key, FromText<bool>); }

ConfigurationDiBuilder& BindCloudRemoteProvider(ConfigurationDiBuilder& builder,
                                                ProviderConfigurations providerConfigurations) {
    // The provider takes this token by its class; others can watch the same state under the name.
    BindServiceStateChangeToken<CloudRemoteConfigStateChangeToken>(builder.Container, "cloud_remote_state");
    builder.Container.Bind<CloudRemoteConfigProvider>().To<IRemoteConfigProvider>().Single(providerConfigurations);
    return builder;
}

} // namespace Orvel::ToolKit::Configuration
