/*
 * Finds the parts of a banner when it wakes, places it by a config and shows it. Show applies the
 * config before it switches the object on, and raises BannerShown last, so listeners find the
 * banner already in place. Close destroys the whole object.
 */
#include "cross_promo/app_transfer/AppTransferBanner.h"

#include "corvane/scene/World.h"
#include "foundation/scene/TransformExtensions.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

void AppTransferBanner::Wake() {
    CloseButton = FindButton(CloseButtonName);
    OpenAppButton = FindButton(OpenAppButtonName);
    Canvas = Owner().Get<Corvane::Canvas>();
}

Corvane::Button* AppTransferBanner::FindButton(std::string_view buttonName) const {
    // The first button of that name counts; inactive ones are searched too, as parts of a banner
    // may be switched off.
    for (auto* button : Owner().GetAllInChildren<Corvane::Button>(Corvane::Search::InactiveToo))
        if (button->Owner().name == buttonName) return button;
    LogFactory::CreateFor<AppTransferBanner>().Error("Banner {0} has no button named {1}", Owner().name, buttonName);
    return nullptr;
}

void AppTransferBanner::Apply(const BannerShowingConfig& showConfig) {
    if (showConfig.Parent) {
        Parent = showConfig.Parent;
        GetTransform().SetParent(Parent.Get());
    }
    if (!showConfig.Layer.empty()) RecursiveSetLayer(GetTransform(), showConfig.Layer);
    if (!showConfig.Camera) return;
    Camera = showConfig.Camera;
    // The camera is remembered even when there is no canvas to show through it.
    if (!Canvas) return;
    Canvas->sortingOrder = showConfig.SortingOrder.value_or(0);
    Canvas->ShowThrough(*Camera, float(showConfig.PlaneDistance.value_or(1)));
}

void AppTransferBanner::Show(const BannerShowingConfig& showConfig) {
    Apply(showConfig);
    Owner().SetActive(true);
    BannerShown();
}

void AppTransferBanner::Close() { Corvane::world->Destroy(&Owner()); }

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
