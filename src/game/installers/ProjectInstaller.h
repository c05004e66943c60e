/*
 * Declares the asset that carries the references which InstallServices hands to the container.
 * They are only read there, as the method is const.
 */
#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/Container.h"
#include "framework/sound_groups/SoundGroupsLoadService.h"
#include "framework/ui/LoadingScreenService.h"
#include "framework/ui/SpinnerView.h"
#include "framework/vizu_services/DeepLinkingMonitor.h"
#include "framework/vizu_services/LinkData.h"
#include "game/app_flow/AttributionIdsData.h"
#include "game/cross_promo_glue/CrossPromoData.h"
#include "game/views/FakeParent.h"

namespace Orvel::Yumbalo {

/// Binds the game's services that live as long as the program.
struct ProjectInstaller : Corvane::Asset {
    // Names each reference below; keep the list and the members in step.
    FIELDS(ProjectInstaller, ServiceSettings, FactorySettings, DeepLinkSettings, LinkData, CanvasStorageTemplate,
           SpinnerView, AttributionIdsData, CrossPromoData, SoundGroupsLoadServiceSettings, FakeParent)
    Corvane::Ref<Template::Vizu::LoadingScreenServiceSettings> ServiceSettings;
    Corvane::Ref<Template::Vizu::LoadingScreenFactorySettings> FactorySettings;
    Corvane::Ref<Template::Vizu::DeepLinkingSettings> DeepLinkSettings;
    // The type is written with its namespace because the member has the same name, as with three
    // others below.
    Corvane::Ref<Template::Vizu::LinkData> LinkData;
    // A template for CanvasStorage, not the storage itself.
    Corvane::Ref<Corvane::SceneObject> CanvasStorageTemplate;
    Corvane::Ref<Template::Vizu::SpinnerView> SpinnerView;
    Corvane::Ref<Yumbalo::AttributionIdsData> AttributionIdsData;
    Corvane::Ref<Yumbalo::CrossPromoData> CrossPromoData;
    Corvane::Ref<Template::Vizu::SoundGroupsLoadServiceSettings> SoundGroupsLoadServiceSettings;
    Corvane::Ref<Yumbalo::FakeParent> FakeParent;

    // Dereferences each reference above, so all must be set before the call.
    void InstallServices(Corvane::Container& container) const;
};

} // namespace Orvel::Yumbalo
