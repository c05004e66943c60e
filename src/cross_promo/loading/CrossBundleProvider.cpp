/*
 * Gives each requester its own copy of the prefab in a promo bundle, while loading each bundle
 * once. GetPrefabAsync keeps one entry per bundle name and queues the handlers there; a new entry
 * gets a loader, whose events lead to Serve or GiveUp. Serve loads the prefab from the bundle and
 * HandOutCopies empties the queue. The entry's state decides what a further request does: wait, be
 * served at once, or be refused.
 */
#include "cross_promo/loading/CrossBundleProvider.h"

#include "corvane/bundles/AssetBundle.h"
#include "corvane/core/Guarded.h"
#include "corvane/graphics/Enclosure.h"
#include "corvane/scene/World.h"
#include "cross_promo/loading/CrossBundleLoader.h"
#include "cross_promo/loading/StringUtils.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/Parse.h"
#include "cross_promo/views/CrossUtils.h"
#include "cross_promo/views/ReApplyShadersBehaviour.h"
#include "foundation/text/StringExtensions.h"
#include "graphics/color/HtmlColor.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

static ILog& Logger() { return LogFactory::CreateFor<CrossBundleProvider>(); }

/// "cache=#00FF00, OBJ_gra_Orvel=red"
static std::map<std::string, Color> ReadColors(std::string_view text) {
    std::map<std::string, Color> colors;
    for (std::string_view pair : Split(text, ',')) // one by one, so that the first of a label wins
        for (const auto& [label, colorText] : Parse::String(pair))
            if (const auto color = Utilities::ParseHtmlColor(colorText)) colors.try_emplace(label, *color);
    return colors;
}

static std::string_view FaultLine(bool hasTemplate, bool isFirstLoad) {
    if (!hasTemplate)
        return isFirstLoad ? "Bundle {0} is supposed to contain asset named {1} so we can process it, but it does not "
                             "contain it. Bundle is unusable and won't be reloaded."
                           : "Bundle {0} somehow lost its content even though it was fine previously. Does not "
                             "suppose to happen.";
    return isFirstLoad ? "Can not instantiate bundle's {0} content. Bundle is unusable and won't be reloaded."
                       : "Can not instantiate bundle's {0} content even though it was fine previously. Does not "
                         "suppose to happen.";
}

void CrossBundleProvider::Construct(Storage::IFileLoader& loader, CPRemoteSettings& remoteSettings) {
    fileLoader = &loader;
    cpRemoteSettings = &remoteSettings;
}

// Copies are made as children of this object, so its place keeps them out of sight until they are
// taken elsewhere.
void CrossBundleProvider::Wake() { GetTransform().SetPosition(CrossConstants::OutOfView); }

void CrossBundleProvider::GetPrefabAsync(const std::string& bundleName, PrefabHandler successHandler,
                                         PrefabHandler failureHandler) {
    const auto [place, isNew] = bundles.try_emplace(bundleName, BundleData{bundleName});
    BundleData& data = place->second;
    const bool isGivenUp = data.State == BundleState::Unavailable;
    // The handler is moved out before it is called, so it isn't queued below and told of the same
    // trouble twice. During repeated downloads the success handler is still queued, since the
    // bundle may yet come.
    if (isGivenUp || data.State == BundleState::RepeatedDownload)
        if (const PrefabHandler told = std::exchange(failureHandler, {})) told({bundleName, isGivenUp});
    if (isGivenUp) return;

    // The handlers must be queued before the loader runs, because an empty name fails inside
    // RunLoader. While a bundle is downloading or being processed, queuing is all that happens
    // here.
    data.Requests.AddCallbacks(std::move(successHandler), std::move(failureHandler));
    if (isNew) RunLoader(data);
    if (data.State == BundleState::Available) Serve(bundleName, false).Forget();
}

void CrossBundleProvider::RunLoader(BundleData& data) {
    auto& loader = world->Create(StringUtils::GetBundleLoaderGameObjectName(data.Name)).Add<CrossBundleLoader>();
    loader.Init(*fileLoader);
    // Both events are connected before LoadAsync, which can complete within the call and would
    // then find no listener.
    loader.LoadCompleted.Add(this, &CrossBundleProvider::OnLoadCompleted);
    loader.FirstLoadFailed.Add(this, &CrossBundleProvider::OnFirstLoadFailed);
    loader.LoadAsync(data.Name);
}

void CrossBundleProvider::OnFirstLoadFailed(const PromoBundleLoadEventArgs& outcome) {
    BundleData& data = bundles.at(outcome.BundleName);
    data.State = BundleState::RepeatedDownload;
    data.Requests.PerformFailureCallbacks(true);
}

void CrossBundleProvider::OnLoadCompleted(const PromoBundleLoadEventArgs& outcome) {
    BundleData& data = bundles.at(outcome.BundleName);
    data.ActualName = outcome.ActualBundleName;
    data.Storage = Or(outcome.Storage, "cache");
    data.Bundle = outcome.Bundle;
    if (!data.Bundle) return GiveUp(data);
    Serve(data.Name, true).Forget();
}

// The name is taken by value: the coroutine goes on after its caller has returned, when a
// reference could be dangling.
Task<> CrossBundleProvider::Serve(std::string bundleName, bool isFirstLoad) {
    BundleData& data = bundles.at(bundleName);
    // Processing makes requests that arrive during the load join the queue instead of starting a
    // second Serve.
    data.State = BundleState::Processing;
    if (!data.Bundle) {
        Logger().Error("Lost bundle {0} somewhere. Does not suppose to happen.", bundleName);
        co_return GiveUp(data);
    }
    const AssetHandle<SceneObject> original =
        co_await data.Bundle->Load<SceneObject>(StringUtils::GetAppTag(data.ActualName));
    // The provider may have been destroyed during the wait; this check has to come before data,
    // which belongs to it, is touched again.
    if (!IsAlive()) co_return;
    // The state becomes Available after the copies are handed out, so a request made from within a
    // success handler is queued and met by the same loop.
    if (original && HandOutCopies(data, *original)) co_return void(data.State = BundleState::Available);
    Logger().Error(FaultLine(bool(original), isFirstLoad), bundleName, StringUtils::GetAppTag(bundleName));
    GiveUp(data);
}

/// False when none can be made. The first one is the test of a new bundle, so it is made even for nobody.
bool CrossBundleProvider::HandOutCopies(BundleData& data, const SceneObject& original) try {
    do {
        SceneObject& instance = Instantiate(original, data.Storage);
        // When nobody takes the copy, it is destroyed here, or it would stay under this object.
        if (!data.Requests.PerformNextSuccessCallback(instance)) world->Destroy(&instance);
    } while (data.Requests.HasSuccessCallbacks());
    return true;
} catch (const Error&) {
    // Serve answers this by giving the bundle up for good.
    return false;
}

void CrossBundleProvider::GiveUp(BundleData& data) {
    if (data.Bundle) data.Bundle->Unload(AssetBundle::Loaded::Destroy);
    // This state is final: later requests are refused without a new loader. It is set before the
    // handlers run, so one that asks again is refused too.
    data.State = BundleState::Unavailable;
    data.Requests.PerformFailureCallbacks(false);
}

SceneObject& CrossBundleProvider::Instantiate(const SceneObject& original, const std::string& storage) {
    EnsureComponent<Enclosure>(*this); // or a canvas could show itself before the copy is taken into its place
    SceneObject& instance = world->Copy(original, &GetTransform());
    CrossUtils::SetParent(&instance.GetTransform(), &GetTransform(), true);
    CrossUtils::SafeAddComponent<ReApplyShadersBehaviour>(&instance);
    // An Error let through from here would reach HandOutCopies and make a usable bundle count as
    // broken.
    Guarded(*this, "storage marker", [&] { AddStorageMarker(instance, storage); }); // no fault of the bundle
    return instance;
}

void CrossBundleProvider::AddStorageMarker(SceneObject& instance, const std::string& storage) {
    constexpr char markerTemplate[] = "UI/bundleServerMark";
    // The setting is read with the first copy and then kept, so a later change of it has no effect
    // on this provider.
    if (!bundleStorageMarkersColors)
        bundleStorageMarkersColors = ReadColors(cpRemoteSettings->GetShowBundleStorageValue());
    const auto color = bundleStorageMarkersColors->find(storage);
    // A storage without a color gets no marker: with "cache=#00FF00" alone, bundles from the
    // server stay unmarked.
    if (color == bundleStorageMarkersColors->end() || !Assets::Has(markerTemplate)) return;
    const SceneObject& original = Assets::Get<SceneObject>(markerTemplate);
    // The color is set through the renderer without another check, so a template that lacks one is
    // turned down before it is copied.
    if (!original.Get<Renderer>()) return;

    SceneObject& marker = world->Copy(original, &instance.GetTransform());
    marker.name = MarkerObjName;
    marker.Get<Renderer>()->material.color = color->second;
    marker.GetTransform().SetLocalPosition({});
    // The marker starts inactive, so the copy looks the same until something switches it on.
    marker.SetActive(false);
}

} // namespace Orvel::ToolKit::CrossPromotion
