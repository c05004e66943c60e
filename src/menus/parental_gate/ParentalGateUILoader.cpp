/*
 * Builds a gate out of two prefabs, a challenge and a background, and starts it. The constructor
 * sifts the manifest into two lists of usable entries, and Load works only from these. It walks
 * from the best match down to anything that loads, hangs the background below the view, applies
 * layer, camera and sorting order, and only then initializes the view. Failing to find a part is
 * logged and ends in null; exceptions are passed on after both objects are discarded.
 */
#include "menus/parental_gate/ParentalGateUILoader.h"

#include "corvane/scene/Layers.h"
#include "corvane/scene/World.h"
#include "foundation/scene/TransformExtensions.h"
#include "foundation/text/StringExtensions.h"
#include "menus/kit/IUIView.h"
#include "menus/kit/UILoader.h"
#include "menus/parental_gate/ParentalGateLogFilter.h"
#include "menus/parental_gate/ParentalGateSettings.h"
#include "menus/parental_gate/ParentalGateUIView.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

ParentalGateUILoader::ParentalGateUILoader(IUILoader& uiLoader, Ref<StandardMenusManifest> uiManifest)
    : log(LogFactory::CreateFor<ParentalGateUILoader>(ParentalGateLogTag)),
      uiLoader(uiLoader),
      uiManifest(uiManifest) {
    GatherMenus();
    GatherBackgrounds();
}

// Both lists take only entries that pass here, which is why the load methods dereference Prefab
// without a check.
bool ParentalGateUILoader::IsUsable(std::string_view group, const MenuEntry& entry) const {
    if (!entry.Prefab) log.Error("{0} MenuEntry '{1}' has no prefab", group, entry.Design);
    return entry.Prefab.IsAlive();
}

void ParentalGateUILoader::GatherMenus() {
    for (const ParentalGateMenuEntry& entry : uiManifest->ParentalGate.MenuList) {
        if (!IsUsable("ParentalGate", entry)) continue;
        // Designs are stored in lower case because FindMenu compares them exactly; VariantsFor
        // lowers the wanted design to match. The list keeps the manifest's order, which decides
        // between entries that fit equally well.
        if (entry.Prefab->Get<ParentalGateUIView>())
            menuInfos.push_back({entry.Prefab, entry.Logic, ToLowerInvariant(entry.Design.value_or(""))});
        else
            log.Error("ParentalGate MenuEntry '{0}' has no ParentalGateUIView component", entry.Design);
    }
    if (menuInfos.empty()) log.Error("No valid ParentalGate menus were defined!");
}

void ParentalGateUILoader::GatherBackgrounds() {
    for (const BackgroundMenuEntry& entry : uiManifest->ParentalGateBackground.MenuList)
        if (IsUsable("ParentalGateBackground", entry)) backgroundInfos.push_back({entry.Prefab, entry.IsFullscreen});
    if (backgroundInfos.empty()) log.Error("No valid ParentalGate backgrounds were defined!");
}

ParentalGateUIView* ParentalGateUILoader::Load(const ParentalGateConfig& config, const ParentalGateSettings& settings) {
    ParentalGateUIView* view = SearchMenu(config, settings);
    SceneObject* background = nullptr;
    // Captures by reference, so it sees whatever background has been assigned by the time it runs.
    auto discardBoth = [&] {
        if (view) Discard(&view->Owner());
        Discard(background);
    };
    try {
        // Searched even when there is no view, so that one failed attempt logs what is wrong with
        // both parts.
        background = SearchBackground(config, settings.GetFullscreen(config.Source));
        if (view && background) {
            // Initialize comes last because it reads the Background that Join sets and fits the
            // view to the camera chosen there.
            Join(*view, *background, config);
            view->Settings = &settings;
            view->Initialize(config);
            return view;
        }
    } catch (...) {
        discardBoth();
        throw;
    }
    discardBoth();
    return nullptr;
}

// Lists what to look for, best first. Age with the design "Blue" gives Age in "blue", Age plain,
// Age in any design, Sum plain and Sum in any design.
auto ParentalGateUILoader::VariantsFor(const std::string& source, const ParentalGateSettings& settings)
    -> std::vector<MenuVariant> {
    const ParentalGateLogic logic = settings.GetLogic(source), fallback = ParentalGateSettings::FallbackLogic;
    const MenuDesign plain = ParentalGateSettings::FallbackDesign, any;
    const MenuVariant all[] = {{logic, ToLowerInvariant(settings.GetDesign(logic))},
                               {logic, plain},
                               {logic, any},
                               {fallback, plain},
                               {fallback, any}};
    // Drops repeats but keeps the order, so that no variant is searched, and logged as missing,
    // twice. If Sum itself is wanted in "blue", the five shrink to three: "blue", plain and any.
    std::vector<MenuVariant> variants;
    for (const MenuVariant& variant : all)
        if (std::ranges::count(variants, variant) == 0) variants.push_back(variant);
    return variants;
}

ParentalGateUIView* ParentalGateUILoader::SearchMenu(const ParentalGateConfig& config,
                                                     const ParentalGateSettings& settings) {
    if (menuInfos.empty()) return nullptr;
    for (const MenuVariant& variant : VariantsFor(config.Source, settings))
        if (const MenuInfo* info = FindMenu(variant))
            if (ParentalGateUIView* view = LoadMenu(*info, config)) return view;
    // The last resort ignores logic and design. It also reaches entries that FindMenu never
    // returned because an earlier one matched the same variant, and it tries again those that
    // failed above.
    for (const MenuInfo& info : menuInfos)
        if (ParentalGateUIView* view = LoadMenu(info, config)) return view;
    return nullptr;
}

// The first match in manifest order wins. A variant without a design matches on logic alone.
auto ParentalGateUILoader::FindMenu(const MenuVariant& variant) const -> const MenuInfo* {
    for (const MenuInfo& info : menuInfos)
        if (info.Logic == variant.Logic && (!variant.Design || info.Design == variant.Design)) return &info;
    if (variant.Design)
        log.Error("ParentalGate menu with {0} logic and '{1}' design was not found", variant.Logic, variant.Design);
    else
        log.Error("ParentalGate menu with {0} logic was not found", variant.Logic);
    return nullptr;
}

ParentalGateUIView* ParentalGateUILoader::LoadMenu(const MenuInfo& info, const ParentalGateConfig& config) {
    SceneObject* object = uiLoader.Load(*info.Prefab, config);
    if (auto* view = object ? object->Get<ParentalGateUIView>() : nullptr) {
        // Records what was really loaded, not what was asked for: if an Age gate falls back to a
        // Sum prefab, the closing event reports Sum.
        view->CloseEventArgs = {.Source = config.Source, .Logic = info.Logic, .Design = info.Design};
        return view;
    }
    log.Error("{0}: {1}, logic = {2}, design = '{3}'",
              object ? "Failed to get ParentalGateUIView" : "Failed to load ParentalGate menu object", config.Source,
              info.Logic, info.Design);
    Discard(object);
    return nullptr;
}

SceneObject* ParentalGateUILoader::SearchBackground(const ParentalGateConfig& config, bool isFullscreen) {
    if (backgroundInfos.empty()) return nullptr;
    // Only the first background of the wanted kind is tried here. If it is missing or fails to
    // load, the loop below takes the first that loads, of either kind.
    auto wanted = std::ranges::find(backgroundInfos, isFullscreen, &BackgroundInfo::IsFullscreen);
    if (wanted == backgroundInfos.end())
        log.Error("A {0} ParentalGate background was not found", isFullscreen ? "fullscreen" : "non-fullscreen");
    else if (SceneObject* background = LoadBackground(*wanted, config))
        return background;
    for (const BackgroundInfo& info : backgroundInfos)
        if (SceneObject* background = LoadBackground(info, config)) return background;
    return nullptr;
}

SceneObject* ParentalGateUILoader::LoadBackground(const BackgroundInfo& info, const ParentalGateConfig& config) {
    SceneObject* background = uiLoader.Load(*info.Prefab, config);
    if (!background)
        log.Error("Failed to load ParentalGate background: {0}, fullscreen = {1}", config.Source, info.IsFullscreen);
    return background;
}

// The view is always given a camera to fit to, the main one if the caller named none. The canvases
// are redirected only to a caller's camera; otherwise they keep the setup of their templates. A
// background that isn't the canvas kind fails the cast and is left alone.
static void ApplyCamera(ParentalGateUIView& view, const Ref<Camera>& callers) {
    view.SetCamera(callers ? callers.Get() : Camera::Main());
    if (!callers) return;
    if (view.viewCanvas) view.viewCanvas->ShowThrough(*callers, MenuPlaneDistance);
    auto* background = dynamic_cast<FullscreenDialogBackgroundCanvasUI*>(view.Background.Get());
    if (background && background->BackgroundCanvas)
        background->BackgroundCanvas->ShowThrough(*callers, MenuPlaneDistance);
}

void ParentalGateUILoader::Join(ParentalGateUIView& view, SceneObject& background,
                                const ParentalGateConfig& config) const {
    // Always below the view: a background that is no FullscreenDialogBackgroundBase has to go with it, too.
    SceneObject& holder = view.BackgroundContainer ? *view.BackgroundContainer : view.Owner();
    ResetToParent(background.GetTransform(), &holder.GetTransform());
    // May be null, in which case the steps that follow, and the view's Initialize, do without a
    // background component.
    view.Background = background.Get<FullscreenDialogBackgroundBase>();
    // Has to follow the reparenting, because the layer is set recursively from the view down and
    // should take in the background.
    ApplyLayer(view, config);
    ApplyCamera(view, config.Camera);
    ApplySortingOrder(view, config);
}

void ParentalGateUILoader::ApplyLayer(ParentalGateUIView& view, const ParentalGateConfig& config) const {
    // The caller's layer goes before the manifest's. If both are empty, the objects keep the layer
    // they have and nothing is logged.
    const std::string& layer = config.Layer.empty() ? uiManifest->ParentalGate.Layer : config.Layer;
    if (Layers::Find(layer) >= 0)
        RecursiveSetLayer(view.GetTransform(), layer);
    else if (!layer.empty())
        log.Error("Layer '{0}' not found; parental gate UI will be created on the Default layer", layer);
}

void ParentalGateUILoader::ApplySortingOrder(ParentalGateUIView& view, const ParentalGateConfig& config) const {
    const int order = config.SortingOrder.value_or(uiManifest->ParentalGate.SortingOrder);
    // A 0 from the manifest means "leave the templates as they are", while a 0 from the caller is
    // a real order and is applied.
    if (!config.SortingOrder && order == 0) return;
    if (view.viewCanvas) view.viewCanvas->sortingOrder = order;
    if (view.Background) view.Background->UpdateSortingOrder(order);
}

} // namespace Orvel::ToolKit::StandardMenus
