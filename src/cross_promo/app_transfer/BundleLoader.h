#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/core/Event.h"
#include "corvane/core/Injected.h"
#include "cross_promo/config/BundleInfo.h"
#include "cross_promo/service/PromoSettings.h"
#include "storage/IFileLoader.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

struct BundleLoadResponse;
using BundleLoadCallback = std::function<void(const BundleLoadResponse&)>;

struct BundleLoadRequest {
    BundleInfo Bundle{};
    ZomaAppUILang Language = ZomaAppUILang::none;
    BundleLoadCallback Callback{}; // may be empty
};

struct BundleLoadResponse {
    BundleLoadRequest Request;
    Corvane::Ref<Corvane::SceneObject> Result; // a copy that is the receiver's; absent after a failure
};

/// Fetches the banners of other apps, and keeps the template of each for as long as it lives.
class BundleLoader final : public Corvane::Component {
    FIELDS(BundleLoader)
public:
    static constexpr int RepeatFailedRequestDelay = PromoSettings::DefaultBundleRequestDelay;

    void Construct(Storage::IFileLoader& files) { fileLoader = &files; }

    /// Each response, after its request's own callback.
    Corvane::Event<const BundleLoadResponse&> BundleLoaded;

    /// Answers once: inside this call for a banner that it has, else in a later frame. A failure is an error line, and
    /// isn't tried again. Without a network any other banner fails, also one that is in the cache on the disk.
    void Load(BundleLoadRequest request);
    void Load(const BundleInfo& bundle, ZomaAppUILang forLanguage, BundleLoadCallback callback) {
        Load({bundle, forLanguage, std::move(callback)});
    }
    /// The same after the delay.
    void Restart(BundleLoadRequest request) { Run(LoadLater(std::move(request))); }

    static std::string BundleName(const BundleLoadRequest& request);

private:
    using Template = Corvane::AssetHandle<Corvane::SceneObject>;
    using Response = Storage::IRestResponse<Storage::AssetBundleRef>;
    using BundleCache = std::map<std::pair<ZomaAppUILang, std::string>, Template>;

    Corvane::Routine LoadLater(BundleLoadRequest request);
    void OnResponse(const BundleLoadRequest& request, const Response& response);
    Corvane::Task<> LoadAsset(BundleLoadRequest request, Storage::AssetBundleRef bundle);
    void Instantiate(const BundleLoadRequest& request, const Corvane::SceneObject& original);
    void Finish(const BundleLoadRequest& request, Corvane::SceneObject* result);

    Corvane::Injected<Storage::IFileLoader> fileLoader;
    BundleCache bundleCache;
};

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
