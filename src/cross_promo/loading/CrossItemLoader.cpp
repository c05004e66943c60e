/*
 * Turns the lists of the queues into loaded originals. SetBundleInfos fills languageItems, which
 * owns the items, while the queues only point to them; CollectGarbage disposes of those that no
 * queue lists any more. Update picks an item from the strongest queue, requests its icon or its
 * banner, and then rests until OnAnswer clears awaitedBundle. TakeIcon and TakeBanner wrap what
 * came in a holder and announce it. An answer finds its item again by language and tag, never by
 * pointer, as the item may have gone meanwhile.
 */
#include "cross_promo/loading/CrossItemLoader.h"

#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Enclosure.h"
#include "corvane/scene/World.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/config/PromoBundleRevisions.h"
#include "cross_promo/loading/CrossBundleProvider.h"
#include "cross_promo/loading/StringUtils.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/views/CrossUtils.h"
#include "cross_promo/views/PromoBannerOriginal.h"
#include "cross_promo/views/PromoIconOriginal.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using namespace StringUtils;

static ILog& Logger() { return LogFactory::CreateFor<CrossItemLoader>(); }

static std::string Sequence(std::string_view queueName, ZomaAppUILang language, const LanguageQueue& list) {
    std::string text = Format("Loading sequence for {0} queue, {1} language:", queueName, language);
    for (const CrossItem* item : list.Items()) text += "\n     * " + item->AppTag();
    return text;
}

void CrossItemLoader::Construct(CrossPromoConfigProvider& configs, Ref<CrossBundleProvider> bundles,
                                CrossPromoState& state, Ref<AppStoreProxy> store,
                                StandardMenus::IParentalGateMenu& gate, CPIconRemoteSettings& iconSettings,
                                CPAnimRemoteSettings& animSettings, Ref<PromoSettings> settings) {
    configProvider = &configs;
    bundleProvider = bundles;
    promoState = &state;
    appStoreProxy = store;
    parentalGate = &gate;
    cpIconRemoteSettings = &iconSettings;
    cpAnimRemoteSettings = &animSettings;
    promoSettings = settings;
}

void CrossItemLoader::Wake() { GetTransform().SetPosition(CrossConstants::OutOfView); }

// ---- The queues ----

NamedQueue* CrossItemLoader::FindQueue(std::string_view queueName) {
    for (std::optional<NamedQueue>& queue : queues)
        if (queue && queue->Name == queueName) return &*queue;
    return nullptr;
}

// Don't keep the reference across a call that may add a queue: emplace_back can move all the
// others. A place that Remove has emptied is filled first.
NamedQueue& CrossItemLoader::QueueOf(std::string_view queueName) {
    if (NamedQueue* queue = FindQueue(queueName)) return *queue;
    for (std::optional<NamedQueue>& place : queues)
        if (!place) return place.emplace(std::string(queueName));
    return *queues.emplace_back(NamedQueue(std::string(queueName)));
}

void CrossItemLoader::SetBundleInfos(std::string_view queueName, ZomaAppUILang language,
                                     std::span<const AppBundleInfo> bundleInfos, bool startDownloading) {
    std::vector<CrossItem*> items;
    items.reserve(bundleInfos.size());
    for (const AppBundleInfo& info : bundleInfos) {
        if (info.AppTag().empty()) continue;
        // An item that is known already keeps its originals and download states, and only its
        // BundleInfo is renewed. Queues that list the same app in the same language share one
        // item. The pointers taken here stay valid while the map grows, as a std::map doesn't move
        // its entries.
        CrossItem& item = languageItems[language][info.AppTag()];
        item.BundleInfo = info;
        item.Language = language;
        items.push_back(&item);
    }
    NamedQueue& queue = QueueOf(queueName);
    queue.queues[language].SetItems(items);
    // Must follow SetItems, or the items just added would be listed nowhere yet and be disposed of
    // at once.
    CollectGarbage(language);
    if (!startDownloading) return;
    // Passing false leaves an active queue active; nothing but Remove ends its activity.
    queue.IsActive = true;
    Logger().Debug([&] { return Sequence(queueName, language, queue.queues[language]); });
}

void CrossItemLoader::Remove(std::string_view queueName) {
    for (std::optional<NamedQueue>& queue : queues)
        if (queue && queue->Name == queueName) queue.reset();
    // The queue may have listed items in several languages, so each is searched. Items that
    // another queue lists as well survive.
    for (const auto& [language, items] : languageItems) CollectGarbage(language);
}

// An item counts as listed only if a queue has it under this same language. Disposal comes before
// erasing, since the originals are objects of the scene and wouldn't go with the entry.
void CrossItemLoader::CollectGarbage(ZomaAppUILang language) {
    auto isListed = [&](const CrossItem& item) {
        return std::ranges::any_of(queues, [&](std::optional<NamedQueue>& queue) {
            return queue && std::ranges::count(queue->queues[language].Items(), &item) > 0;
        });
    };
    std::map<std::string, CrossItem>& items = languageItems[language];
    for (auto& [tag, item] : items)
        if (!isListed(item)) item.Dispose();
    std::erase_if(items, [](const auto& entry) { return entry.second.IsDisposed(); });
}

// Negative once the pause is over: a pause of 30 set at game time 100 gives 20 at 110, and -10 at
// 140.
float CrossItemLoader::GetPause(std::string_view queueName) {
    return float(QueueOf(queueName).PauseUntilTime - Time().game);
}

void CrossItemLoader::SetPause(std::string_view queueName, float pauseDuration) {
    QueueOf(queueName).PauseUntilTime = Time().game + pauseDuration;
}

bool CrossItemLoader::IsDownloading(std::string_view queueName, ZomaAppUILang language) {
    // FindQueue is used so that merely asking creates no queue. A pause isn't looked at here: a
    // paused queue with items to come still counts as downloading.
    NamedQueue* queue = FindQueue(queueName);
    LanguageQueue* list = queue && queue->IsActive ? queue->queues.Find(language) : nullptr;
    return list && (list->NextItem() || std::ranges::any_of(list->Items(), &CrossItem::IsBeingPrepared));
}

bool CrossItemLoader::IsDownloading(ZomaAppUILang language) {
    return std::ranges::any_of(queues,
                               [&](const auto& queue) { return queue && IsDownloading(queue->Name, language); });
}

std::vector<CrossItem*> CrossItemLoader::Enumerate(std::string_view queueName, std::optional<ZomaAppUILang> language) {
    std::vector<CrossItem*> items;
    const NamedQueue* queue = FindQueue(queueName);
    if (!queue) return items;
    for (const auto& [listLanguage, list] : queue->queues)
        if (!language || listLanguage == language) items.insert(items.end(), list.Items().begin(), list.Items().end());
    std::erase_if(items, std::mem_fn(&CrossItem::IsDisposed));
    return items;
}

std::vector<Ref<PromoIconOriginal>> CrossItemLoader::EnumerateIcons(std::string_view queueName,
                                                                    std::optional<ZomaAppUILang> language) {
    std::vector<Ref<PromoIconOriginal>> icons;
    // An icon is given only if the banner of its app is ready too, so no icon is offered whose
    // banner is missing.
    for (const CrossItem* item : Enumerate(queueName, language))
        if (item->IsUsable()) icons.push_back(item->Icon);
    return icons;
}

std::vector<Ref<PromoBannerOriginal>> CrossItemLoader::EnumerateBanners(std::string_view queueName,
                                                                        std::optional<ZomaAppUILang> language) {
    std::vector<Ref<PromoBannerOriginal>> banners;
    for (const CrossItem* item : Enumerate(queueName, language))
        if (item->IsUsable()) banners.push_back(item->Banner);
    return banners;
}

// ---- The downloads ----

void CrossItemLoader::Update() {
    if (!promoState->Initialized || awaitedBundle) return;
    // The icon of an item is asked for before its banner. The loop goes round again only after a
    // banner was marked Invalid, so an unsupported one costs no frame of waiting; a request leaves
    // the method at once.
    while (CrossItem* item = PickItem(promoState->CurrentLanguage())) {
        if (item->IconState() == DownloadState::NotStarted) return Request(*item, item->icon, item->IconBundleName());
        const std::string banner = configProvider->PromoConfig().GetBannerBundleName(item->AppTag(), item->Language);
        if (PromoBundleRevisions::IsRevisionSupported(GetBundleRevisionFromBundleName(banner)))
            return Request(*item, item->banner, banner);
        // This clears bundleName as well, so a late answer for a banner asked for earlier no
        // longer matches in OnAnswer.
        item->banner = {DownloadState::Invalid};
    }
}

CrossItem* CrossItemLoader::PickItem(ZomaAppUILang language) {
    NamedQueue* winner = nullptr;
    for (std::optional<NamedQueue>& queue : queues) {
        if (!queue || !queue->IsActive || queue->PauseUntilTime > Time().game) continue;
        // With >=, the later place in the list wins between equal priorities.
        if (queue->queues[language].NextItem() && (!winner || queue->Priority() >= winner->Priority()))
            winner = &*queue;
    }
    if (!winner) return nullptr;
    // Each pick costs the winner one point, so a strong queue doesn't shut out the rest: with A at
    // 5 and B behind it at 4, A is picked and drops to 4, and then B wins the tie.
    winner->SetPriority(winner->Priority() - 1);
    return winner->queues[language].NextItem();
}

void CrossItemLoader::Request(const CrossItem& item, CrossItem::Download& download, const std::string& bundleName) {
    // Both must be set before GetPrefabAsync, which may report a known failure inside the call:
    // OnAnswer compares the bundle name with these two, and would otherwise leave awaitedBundle
    // set after its answer had come.
    download = {DownloadState::InProgress, bundleName};
    awaitedBundle = bundleName;
    // One handler serves success and failure, as the answer tells them apart by its prefab. If the
    // loader has been destroyed by then, nobody else would take the copy, so it is destroyed here.
    const PrefabHandler handler = [self = Ref(this), language = item.Language,
                                   tag = item.AppTag()](const auto& answer) {
        if (self) return self->OnAnswer(language, tag, answer);
        world->Destroy(answer.prefab.Get());
    };
    bundleProvider->GetPrefabAsync(bundleName, handler, handler);
}

/// Answers may come minutes late, and twice; the item that asked may have gone, or wants another bundle by now.
void CrossItemLoader::OnAnswer(ZomaAppUILang language, const std::string& appTag,
                               const PromoPrefabLoadEventArgs& answer) {
    // Only the answer that is awaited lets Update go on; a late one for an earlier bundle doesn't
    // start a second download beside the one that runs.
    if (awaitedBundle == answer.bundleName) awaitedBundle.reset();
    if (const auto listed = languageItems[language].find(appTag); listed != languageItems[language].end()) {
        CrossItem& item = listed->second;
        // A copy that follows a failure is still taken, and turns Failed into Succeeded. Once the
        // original is there, a second answer changes nothing, and its copy is destroyed below.
        if (item.icon.bundleName == answer.bundleName && !item.Icon) return TakeIcon(item, answer);
        if (item.banner.bundleName == answer.bundleName && !item.Banner) return TakeBanner(item, answer);
    }
    world->Destroy(answer.prefab.Get());
}

void CrossItemLoader::TakeIcon(CrossItem& item, const PromoPrefabLoadEventArgs& answer) {
    // Comes before the check for a missing prefab, so that a failure is recorded too, and the time
    // is noted from which IsBeingPrepared measures.
    item.icon.End(answer.prefab.IsAlive());
    if (!answer.prefab) return;
    const std::string tag = GetAppTag(answer.bundleName);
    const AppBundleInfo* listed = configProvider->BundlesConfig().GetBundleWithTag(tag);
    auto& icon = MakeHolder(*answer.prefab, GetIconObjName(tag, item.Language)).Add<PromoIconOriginal>();
    icon.Init(tag, item.Language, GetBundleRevisionFromBundleName(answer.bundleName),
              (listed ? *listed : item.BundleInfo).IcoBundleCode(), promoState->UnloadUnusedPromoDelay,
              *cpIconRemoteSettings, *cpAnimRemoteSettings, *promoState, appStoreProxy, this, promoSettings);
    // Set before the event, so that listeners who ask the loader find the icon in its item.
    item.Icon = &icon;
    OnIconDownloaded(icon);
}

void CrossItemLoader::TakeBanner(CrossItem& item, const PromoPrefabLoadEventArgs& answer) {
    item.banner.End(answer.prefab.IsAlive());
    if (!answer.prefab) return;
    const std::string tag = GetAppTag(answer.bundleName);
    auto& banner = MakeHolder(*answer.prefab, GetBannerObjName(tag, item.Language)).Add<PromoBannerOriginal>();
    banner.Init(tag, GetBundleRevisionFromBundleName(answer.bundleName), *cpAnimRemoteSettings, *promoState,
                *parentalGate, appStoreProxy, promoSettings);
    item.Banner = &banner;
    Atlas::Dismiss(*answer.prefab); // they are large, and nobody sees them until a gallery opens
    OnBannerDownloaded(banner);
}

SceneObject& CrossItemLoader::MakeHolder(SceneObject& content, const std::string& holderName) {
    // As a child of the loader, the holder lies out of view with it, where Wake has put it.
    SceneObject& holder = world->Create(holderName, &GetTransform());
    holder.Add<Enclosure>(); // the gallery's copy has it, too, so that no banner hides the way out
    content.name = holderName;
    CrossUtils::SetParent(&content.GetTransform(), &holder.GetTransform(), true);
    return holder;
}

} // namespace Orvel::ToolKit::CrossPromotion
