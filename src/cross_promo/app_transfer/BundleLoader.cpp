/*
 * Turns a request for a banner into a copy of its scene object. Load first looks for a template
 * under language and tag; without one it fetches the bundle, OnResponse sorts out failures, and
 * LoadAsset takes the template from it. Instantiate copies the template, and Finish gives the
 * copy, or null after a failure, to the request's callback and then to BundleLoaded. The component
 * can be destroyed while a load runs, so the later steps check for that.
 */
#include "cross_promo/app_transfer/BundleLoader.h"

#include "corvane/bundles/AssetBundle.h"
#include "corvane/scene/World.h"
#include "corvane/system/Device.h"
#include "cross_promo/app_transfer/Generate.h"
#include "cross_promo/loading/CrossStorageUtils.h"
#include "services/logging/LogFactory.h"
#include "storage/rest/HttpStatus.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

using namespace Corvane;

static ILog& Logger() { return LogFactory::CreateFor<BundleLoader>(); }

std::string BundleLoader::BundleName(const BundleLoadRequest& request) {
    return Generate::AssetBundleName(request.Bundle, request.Language);
}

void BundleLoader::Load(BundleLoadRequest request) {
    // The same tag in another language is another entry and is fetched by itself.
    if (auto known = bundleCache.find({request.Language, request.Bundle.appTag}); known != bundleCache.end())
        return Instantiate(request, *known->second);

    const auto onLoaded = [self = Ref(this), request](const Response& response) {
        // With the loader gone nobody takes the bundle, so it is unloaded here.
        if (self)
            self->OnResponse(request, response);
        else if (response.Data)
            response.Data->Unload(AssetBundle::Loaded::Destroy);
    };
    const std::string url = Generate::BundleUrl(request.Bundle, request.Language);
    fileLoader->LoadAssetBundle(url, Storage::FixedCacheHash, 0, onLoaded);
}

Routine BundleLoader::LoadLater(BundleLoadRequest request) {
    Logger().Info("Waiting {0} seconds to repeat request.", RepeatFailedRequestDelay);
    co_yield Seconds(RepeatFailedRequestDelay);
    Load(request);
}

/// Empty for a response that can be used.
static std::string FaultOf(const Storage::IRestResponse<Storage::AssetBundleRef>& response) {
    // Checked before the network, so that a 404 is reported as a missing file, whatever the
    // reachability is now.
    if (response.IsError && response.StatusCode == Storage::HttpStatus::NotFound)
        return Format("Received server response with error. File not found Url = {0}.", response.Url);
    if (ThisDevice().reachability == Reachability::None)
        return Format("Received server response with error. Internet is not reachable. Url = {0}", response.Url);
    if (response.IsError)
        return Format("Received server response with error. Response error status = {0}. Url = {1}.",
                      CrossStorageUtils::ParseErrorFromServerResponse(response.StatusCode, response.ErrorMessage),
                      response.Url);
    if (!response.Data) return Format("Failed to process response content (empty data). Url = {0}.", response.Url);
    return {};
}

void BundleLoader::OnResponse(const BundleLoadRequest& request, const Response& response) {
    if (const std::string fault = FaultOf(response); !fault.empty()) {
        Logger().Error(fault);
        if (response.Data) response.Data->Unload(AssetBundle::Loaded::Destroy); // the cache answers without a network
        return Finish(request, nullptr);
    }
    Logger().Info("Loading finished successfully Url = {0}.", response.Url);
    LoadAsset(request, response.Data).Forget();
}

// Both parameters are copies: the coroutine can go on after OnResponse has returned, and tag
// refers into its own request.
Task<> BundleLoader::LoadAsset(BundleLoadRequest request, Storage::AssetBundleRef bundle) {
    const std::string& tag = request.Bundle.appTag;
    const Template original = co_await bundle->Load<SceneObject>(tag);
    if (!original) {
        Logger().Error("Bundle {0} is supposed to contain asset named {1}.", BundleName(request), tag);
        if (IsAlive()) Finish(request, nullptr);
        co_return;
    }
    if (IsAlive()) Instantiate(request, *original);
    // If two loads of one banner overlapped, try_emplace leaves the earlier template in place.
    if (IsAlive()) bundleCache.try_emplace({request.Language, tag}, original); // a callback may have ended it
    // Keep spares the template, which bundleCache goes on copying from; only the bundle itself is
    // let go.
    if (bundle) bundle->Unload(AssetBundle::Loaded::Keep);
}

void BundleLoader::Instantiate(const BundleLoadRequest& request, const SceneObject& original) {
    SceneObject* copy = nullptr;
    try {
        copy = &world->Copy(original);
    } catch (const Error&) {
        Logger().Error("Can not instantiate bundle's {0} content.", BundleName(request));
    }
    // Reached after an error too, with copy still null, so the request gets its answer either way.
    Finish(request, copy);
}

void BundleLoader::Finish(const BundleLoadRequest& request, SceneObject* result) {
    const BundleLoadResponse response{request, result};
    if (request.Callback) request.Callback(response);
    BundleLoaded(response);
}

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
