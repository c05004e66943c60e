#pragma once
#include "corvane/core/Object.h"
#include "cross_promo/config/AppBundleInfo.h"

namespace Orvel::ToolKit::CrossPromotion {

class PromoBannerOriginal;
class PromoIconOriginal;

enum class DownloadState { NotStarted, InProgress, Invalid, Failed, Succeeded };

/// The icon and the banner of one app in one language, and how far they are.
class CrossItem {
public:
    /// For how many seconds of real time it is worth waiting for an original that has come and isn't ready.
    static constexpr float PreparationTimeLimit = 5;

    AppBundleInfo BundleInfo; // of the last listing
    ZomaAppUILang Language{};
    Corvane::Ref<PromoIconOriginal> Icon;
    Corvane::Ref<PromoBannerOriginal> Banner;

    const std::string& AppTag() const { return BundleInfo.AppTag(); }
    std::string IconBundleName() const { return BundleInfo.GetIconAssetBundleName(Language); }

    /// What has come, but was destroyed since, hasn't started.
    DownloadState IconState() const;
    DownloadState BannerState() const;
    /// The lower of the two.
    DownloadState State() const;
    bool IsFinished() const { return State() > DownloadState::InProgress; }
    bool IsReady() const { return State() == DownloadState::Succeeded; }
    /// Both originals are there, and have prepared themselves.
    bool IsUsable() const;
    bool IsBeingPrepared() const;

    /// Destroys both originals, and the copies of the icon.
    void Dispose();
    bool IsDisposed() const { return isDisposed; }

private:
    friend class CrossItemLoader;
    struct Download {
        DownloadState state = DownloadState::NotStarted;
        std::string bundleName{}; // the last one asked for
        float endedAt = 0;

        void End(bool hasCome);
    };
    Download icon, banner;
    bool isDisposed = false;
};

} // namespace Orvel::ToolKit::CrossPromotion
