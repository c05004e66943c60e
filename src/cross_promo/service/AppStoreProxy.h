#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/Injected.h"
#include "corvane/scene/Component.h"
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

    /// Opens the paid edition if that is installed, else the app, else its store page. False for a tag that the
    /// registry doesn't know.
    bool OpenApp(const std::string& appTag, const std::string& analyticsEventName, ZomaAppReferalsSource referralSource,
                 const std::string& iconTag = {});
    /// An action with "open" in it is remembered, for the report of the player's return.
    void SendAnalytics(const std::string& eventName, const std::string& action, const std::string& appTag,
                       const std::string& appAlias = {}, const std::string& iconTag = {});
    /// This platform's store has no page that could be fetched ahead.
    void PreloadAppStoreViewer(const std::string&) {}
};

} // namespace Orvel::ToolKit::CrossPromotion
