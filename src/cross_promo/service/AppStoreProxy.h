#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/Injected.h"
#include "corvane/scene/Component.h"
#include "cross_promo/service/DeepLinkContainer.h"
#include "cross_promo/service/PromoSettings.h"
#include "foundation/enums/ZomaAppStore.h"
#include "foundation/enums/ZomaAppUILang.h"

#include <optional>

namespace Orvel::ToolKit {
namespace App {
class UriUtilities;
}
namespace Analytics {
class IAnalyticsService;
}
} // namespace Orvel::ToolKit

namespace Orvel::ToolKit::CrossPromotion {

class AppIdentifierInfo;
class AppsIdentifiersController;
class CrossPromoConfigProvider;
class CrossPromoState;
class CrossPromoTrafficProvider;

/// The one door from this app to another: it opens that app or its page in the store, and reports each step. The return
/// from an app is reported when this one goes on, that from a store page at the next launch.
class AppStoreProxy final : public Corvane::Component {
    FIELDS(AppStoreProxy)
public:
    /// Not for the gallery that follows a purchase.
    Corvane::Event<const AppIdentifierInfo&, ZomaAppUILang> StoreOpened;
    /// The player is back from an installed app.
    Corvane::Event<> ReturnFromStore;

    void Construct(Corvane::Ref<PromoSettings> settings, CrossPromoState& state, CrossPromoConfigProvider& configs,
                   App::UriUtilities& uris, AppsIdentifiersController& apps, CrossPromoTrafficProvider& traffic,
                   Analytics::IAnalyticsService& analytics);

    /// Opens the paid edition if that is installed, else the app, else its store page. False for a tag that the
    /// registry doesn't know.
    bool OpenApp(const std::string& appTag, const std::string& analyticsEventName, ZomaAppReferalsSource referralSource,
                 const std::string& iconTag = {});
    void OpenStore(const AppIdentifierInfo& app, const std::string& analyticsEventName,
                   ZomaAppReferalsSource referralSource, const std::string& iconTag = {});
    /// An action with "open" in it is remembered, for the report of the player's return.
    void SendAnalytics(const std::string& eventName, const std::string& action, const std::string& appTag,
                       const std::string& appAlias = {}, const std::string& iconTag = {});
    /// This platform's store has no page that could be fetched ahead.
    void PreloadAppStoreViewer(const std::string&) {}

    /// That of the project's file of deep links, if it has one for this app.
    std::optional<DeeplinkInfo> GetDefaultDeepLink(const AppIdentifierInfo& targetAppInfo) const;

protected:
    void Wake() override;
    void Start() override { SendComeBackAnalytics(); }
    void OnPause(bool paused) override;

private:
    enum class ComeBackSource { StorePage = 0, StoreApp = 1, InstalledApp = 2 };
    static const char* ActionOf(ComeBackSource source);

    bool TryOpenInstalledApp(const AppIdentifierInfo& app, const std::string& appTag,
                             const std::string& analyticsEventName, const std::string& iconTag);
    void RememberOpening(const std::string& eventName, const std::string& appTag, const std::string& appAlias) const;
    void SendComeBackAnalytics();

    Corvane::Ref<PromoSettings> promoSettings;
    Corvane::Injected<CrossPromoState> promoState;
    Corvane::Injected<CrossPromoConfigProvider> configProvider;
    Corvane::Injected<App::UriUtilities> uriUtilities;
    Corvane::Injected<AppsIdentifiersController> registry;
    Corvane::Injected<CrossPromoTrafficProvider> trafficProvider;
    Corvane::Injected<Analytics::IAnalyticsService> analyticsService;

    bool waitForComeBack = false; // from an installed app
    ComeBackSource comeBackSource = ComeBackSource::StorePage;
};

} // namespace Orvel::ToolKit::CrossPromotion
