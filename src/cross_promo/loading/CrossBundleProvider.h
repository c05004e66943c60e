#pragma once
#include "corvane/math/Color.h"
#include "cross_promo/loading/PrefabRequestCallbacks.h"
#include "cross_promo/loading/PromoBundleLoadEventArgs.h"
#include "storage/IFileLoader.h"

#include <map>
#include <optional>

namespace Orvel::ToolKit::CrossPromotion {

class CPRemoteSettings;

enum class BundleState { InitialDownload, RepeatedDownload, Processing, Unavailable, Available };

/// Hands out copies of what promo bundles hold. It fetches each bundle once, and keeps it loaded; one that is missing
/// or has no template is given up for this launch. The program has one.
class CrossBundleProvider final : public Corvane::Component {
    FIELDS(CrossBundleProvider)
public:
    /// A child of a copy, switched off, whose colour tells where the bundle came from. Only on the server's wish.
    static constexpr char MarkerObjName[] = "(tech)serverMarker";

    void Construct(Storage::IFileLoader& loader, CPRemoteSettings& remoteSettings);

    /// Each request gets a copy of its own, in a later frame; it lies out of sight until its new owner moves it. A
    /// failure that is known already is told inside this call. The copy may still follow a failure that isn't
    /// `completed`, and a failure may follow the copy. Either handler may be empty.
    void GetPrefabAsync(const std::string& bundleName, PrefabHandler successHandler, PrefabHandler failureHandler);

protected:
    void Wake() override;

private:
    struct BundleData {
        std::string Name;
        PrefabRequestCallbacks Requests{Name};
        BundleState State = BundleState::InitialDownload;
        Corvane::Ref<Corvane::AssetBundle> Bundle{};
        std::string Storage{}, ActualName{};
    };

    void RunLoader(BundleData& data);
    void OnFirstLoadFailed(const PromoBundleLoadEventArgs& outcome);
    void OnLoadCompleted(const PromoBundleLoadEventArgs& outcome);
    /// Loads the template of a bundle, and gives copies of it to all who wait.
    Corvane::Task<> Serve(std::string bundleName, bool isFirstLoad);
    bool HandOutCopies(BundleData& data, const Corvane::SceneObject& original);
    Corvane::SceneObject& Instantiate(const Corvane::SceneObject& original, const std::string& storage);
    void GiveUp(BundleData& data);
    void AddStorageMarker(Corvane::SceneObject& instance, const std::string& storage);

    Corvane::Injected<Storage::IFileLoader> fileLoader;
    Corvane::Injected<CPRemoteSettings> cpRemoteSettings;
    std::map<std::string, BundleData> bundles; // none ever leaves
    std::optional<std::map<std::string, Corvane::Color>> bundleStorageMarkersColors;
};

} // namespace Orvel::ToolKit::CrossPromotion
