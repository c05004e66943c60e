/*
 * Works out how far an item is from the stored result of each download and from whether the
 * original still lives, so one that was destroyed elsewhere counts as not started without anyone
 * resetting it.
 */
#include "cross_promo/loading/CrossItem.h"

#include "corvane/scene/World.h"
#include "cross_promo/views/PromoBannerOriginal.h"
#include "cross_promo/views/PromoIconOriginal.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

static DownloadState StateOf(DownloadState stored, bool isAlive) {
    return stored == DownloadState::Succeeded && !isAlive ? DownloadState::NotStarted : stored;
}

void CrossItem::Download::End(bool hasCome) {
    state = hasCome ? DownloadState::Succeeded : DownloadState::Failed;
    endedAt = Time().RealTime();
}

DownloadState CrossItem::IconState() const { return StateOf(icon.state, Icon.IsAlive()); }
DownloadState CrossItem::BannerState() const { return StateOf(banner.state, Banner.IsAlive()); }
// Relies on the order of DownloadState: an icon that Succeeded and a banner that Failed give
// Failed, which is finished but not ready.
DownloadState CrossItem::State() const { return std::min(IconState(), BannerState()); }

bool CrossItem::IsUsable() const { return Icon && Icon->IsReady() && Banner && Banner->IsReady(); }

bool CrossItem::IsBeingPrepared() const {
    auto isBusy = [](const PromoPrefabOriginal* original, const Download& download) {
        // An original that came at 100 and isn't ready is busy at 104, but no longer at 105, so
        // one that never gets ready can't keep others waiting.
        return original && !original->IsReady() && Time().RealTime() - download.endedAt < PreparationTimeLimit;
    };
    return isBusy(Icon.Get(), icon) || isBusy(Banner.Get(), banner);
}

void CrossItem::Dispose() {
    if (Icon) Icon->Unload();
    if (Banner) world->Destroy(&Banner->Owner());
    isDisposed = true;
}

} // namespace Orvel::ToolKit::CrossPromotion
