#pragma once
#include "corvane/core/Event.h"
#include "cross_promo/loading/NamedQueue.h"
#include "cross_promo/loading/PromoPrefabLoadEventArgs.h"

#include <map>
#include <optional>

namespace Orvel::ToolKit::StandardMenus {
class IParentalGateMenu;
}

namespace Orvel::ToolKit::CrossPromotion {

class AppStoreProxy;
class CPAnimRemoteSettings;
class CPIconRemoteSettings;
class CrossBundleProvider;
class CrossPromoConfigProvider;
class CrossPromoState;
struct PromoSettings;

/// Fetches the icons and banners that its queues list for the current language, one bundle at a time, and keeps their
/// originals as its children, out of sight, while any queue lists them. The program has one.
class CrossItemLoader final : public Corvane::Component {
    FIELDS(CrossItemLoader)
public:
    // The originals have come, and prepare themselves from now on.
    Corvane::Event<PromoIconOriginal&> OnIconDownloaded;
    Corvane::Event<PromoBannerOriginal&> OnBannerDownloaded;

    void Construct(CrossPromoConfigProvider& configs, Corvane::Ref<CrossBundleProvider> bundles, CrossPromoState& state,
                   Corvane::Ref<AppStoreProxy> store, StandardMenus::IParentalGateMenu& gate,
                   CPIconRemoteSettings& iconSettings, CPAnimRemoteSettings& animSettings,
                   Corvane::Ref<PromoSettings> settings);

    /// The queue begins at the front of this list: what was unloaded comes again, what has failed doesn't. Once it has
    /// been told to start, it stays active.
    void SetBundleInfos(std::string_view queueName, ZomaAppUILang language, std::span<const AppBundleInfo> bundleInfos,
                        bool startDownloading);
    void Remove(std::string_view queueName);

    // These four make the queue if there is none. Of equal priorities the younger queue wins; a pause is game time.
    int GetPriority(std::string_view queueName) { return QueueOf(queueName).MaxPriority(); }
    void SetPriority(std::string_view queueName, int priority) { QueueOf(queueName).SetMaxPriority(priority); }
    float GetPause(std::string_view queueName);
    void SetPause(std::string_view queueName, float pauseDuration);

    /// Whether more may become usable: the queue is active, and something is still to come or being prepared.
    bool IsDownloading(std::string_view queueName, ZomaAppUILang language);
    bool IsDownloading(ZomaAppUILang language);

    /// In the order of the list; without a language, those of all. They are valid until a list changes.
    std::vector<CrossItem*> Enumerate(std::string_view queueName, std::optional<ZomaAppUILang> language = {});
    /// Those of the usable items.
    std::vector<Corvane::Ref<PromoIconOriginal>> EnumerateIcons(std::string_view queueName,
                                                                std::optional<ZomaAppUILang> language = {});
    std::vector<Corvane::Ref<PromoBannerOriginal>> EnumerateBanners(std::string_view queueName,
                                                                    std::optional<ZomaAppUILang> language = {});

protected:
    void Wake() override;
    void Update() override;

private:
    NamedQueue* FindQueue(std::string_view queueName);
    NamedQueue& QueueOf(std::string_view queueName);
    void CollectGarbage(ZomaAppUILang language);
    CrossItem* PickItem(ZomaAppUILang language);
    void Request(const CrossItem& item, CrossItem::Download& download, const std::string& bundleName);
    void OnAnswer(ZomaAppUILang language, const std::string& appTag, const PromoPrefabLoadEventArgs& answer);
    void TakeIcon(CrossItem& item, const PromoPrefabLoadEventArgs& answer);
    void TakeBanner(CrossItem& item, const PromoPrefabLoadEventArgs& answer);
    Corvane::SceneObject& MakeHolder(Corvane::SceneObject& content, const std::string& holderName);

    Corvane::Injected<CrossPromoConfigProvider> configProvider;
    Corvane::Ref<CrossBundleProvider> bundleProvider;
    Corvane::Injected<CrossPromoState> promoState;
    Corvane::Ref<AppStoreProxy> appStoreProxy;
    Corvane::Injected<StandardMenus::IParentalGateMenu> parentalGate;
    Corvane::Injected<CPIconRemoteSettings> cpIconRemoteSettings;
    Corvane::Injected<CPAnimRemoteSettings> cpAnimRemoteSettings;
    Corvane::Ref<PromoSettings> promoSettings;

    std::map<ZomaAppUILang, std::map<std::string, CrossItem>> languageItems; // by app tag
    std::vector<std::optional<NamedQueue>> queues;                           // a new one takes the first free place
    std::optional<std::string> awaitedBundle;                                // the one download that runs
};

} // namespace Orvel::ToolKit::CrossPromotion
