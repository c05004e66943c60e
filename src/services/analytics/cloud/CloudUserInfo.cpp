/*
 * Finds the cloud's id for this installation, first in memory, then in the local preferences, and
 * at last by asking the cloud. Each path ends in Announce, whether or not an id was found.
 * AskCloud only stores its answer; AnalyticsId reads it from there.
 */
#include "services/analytics/cloud/CloudUserInfo.h"

#include "corvane/core/PerWorld.h"
#include "services/logging/LogFactory.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::Analytics {

using namespace Corvane;

namespace {

const std::string pseudoIdKey = "cloudinfo_pseudoid";

/// Once known, the id stays for this launch, whatever becomes of the preferences.
struct KnownId {
    std::string text;
};

} // namespace

std::string CloudAnalyticsInstanceIdProvider::AnalyticsId() const {
    std::string& known = PerWorld<KnownId>().text;
    // An empty result isn't final: the next call looks again, and so finds what AskCloud has
    // stored since.
    if (known.empty()) known = Prefs::LocalPrefs().GetBy(pseudoIdKey).value_or("");
    return known;
}

void CloudAnalyticsInstanceIdProvider::Initialize() {
    if (!AnalyticsId().empty()) return Announce();
    stateChangeToken.Subscribe(this, [this](const std::string&, const Cloud::CloudState&) { AskCloud().Forget(); });
}

Task<> CloudAnalyticsInstanceIdProvider::AskCloud() {
    ILog& log = LogFactory::CreateFor<CloudUserInfo>();
    try {
        const std::string id = co_await cloud.GetAppInstanceId();
        if (!id.empty()) Prefs::LocalPrefs().SetValue(pseudoIdKey, id);
    } catch (const std::exception& error) {
        // A failure is only logged, so that Announce still runs and subscribers aren't left
        // waiting.
        log.Debug("The cloud tells no user id: {0}", error.what());
    }
    Announce();
    log.Debug("CloudAnalytics user id set to {0}", AnalyticsId());
}

void CloudAnalyticsInstanceIdProvider::Announce() {
    // Set before the event is raised, so a subscriber that asks Initialized gets true.
    initialized = true;
    OnInitialized(AnalyticsId());
}

} // namespace Orvel::ToolKit::Analytics
