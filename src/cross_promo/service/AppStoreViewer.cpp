/*
 * Reads the remote switch for in-app store pages into the shared state and passes page messages on
 * to its events. The switch is read on waking and again through the configuration's Initialized
 * callback.
 */
#include "cross_promo/service/AppStoreViewer.h"

#include "services/logging/LogFactory.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::CrossPromotion {

static ILog& Logger() { return LogFactory::CreateFor<AppStoreViewer>(); }

void AppStoreViewer::Construct(Configuration::IRemoteConfiguration& remote) {
    remoteConfiguration = &remote;
    remote.Initialized(this, [this] { ReadSwitch(); });
}

void AppStoreViewer::DoAwake() {
    ReadSwitch();
    Prefs::LocalPrefs().Save();
}

void AppStoreViewer::ReadSwitch() {
    const ZtkAnalyticsKey key("asv", "enable", true);
    // Stays off unless the configuration says otherwise.
    Pages().IsEnabled = remoteConfiguration->GetBool(key, false);
    Prefs::LocalPrefs().DeleteKey(key.ToString()); // former versions kept it there
}

void AppStoreViewer::OnAppPageLoaded(const std::string& message) {
    Logger().Info("AppstoreHandler: OnAppPageLoaded: " + message);
    Pages().OnPageLoaded(message);
}

void AppStoreViewer::OnAppPageNotLoaded(const std::string& message) {
    Logger().Info("AppstoreHandler: OnAppPageNotLoaded: " + message);
    // Without a blank the whole message is the app and the reason is empty. With one, the reason
    // keeps it: "abc timeout" gives "abc" and " timeout".
    const std::size_t blank = std::min(message.find(' '), message.size());
    Pages().OnPageNotLoaded(message.substr(0, blank), message.substr(blank));
}

void AppStoreViewer::OnAppPageClosed() {
    Pages().OnPageClosed();
    Logger().Info("AppstoreHandler:: AppPage closed.");
}

} // namespace Orvel::ToolKit::CrossPromotion
