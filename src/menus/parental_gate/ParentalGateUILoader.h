#pragma once
#include "menus/kit/StandardMenusManifest.h"
#include "menus/parental_gate/IParentalGateMenu.h"

namespace Orvel::ToolKit {
class ILog;
}

namespace Orvel::ToolKit::StandardMenus {

class IUILoader;
class ParentalGateSettings;
class ParentalGateUIView;

/// Puts a gate together from a challenge and a background of the manifest, which it reads once. Where the wanted
/// challenge isn't there it takes the same in another design, then the sum, then any; and any background for the wanted
/// kind. All that it misses on the way is an error line.
class ParentalGateUILoader {
public:
    ParentalGateUILoader(IUILoader& uiLoader, Corvane::Ref<StandardMenusManifest> uiManifest);

    /// A view whose show has begun, with its background below it; `settings` have to outlive it. Null when either is
    /// missing. Then, and when it throws, nothing stays in the scene.
    ParentalGateUIView* Load(const ParentalGateConfig& config, const ParentalGateSettings& settings);

private:
    struct MenuInfo {
        Corvane::Ref<Corvane::SceneObject> Prefab;
        ParentalGateLogic Logic;
        std::string Design; // in lower case
    };
    struct BackgroundInfo {
        Corvane::Ref<Corvane::SceneObject> Prefab;
        bool IsFullscreen;
    };
    struct MenuVariant {
        ParentalGateLogic Logic;
        MenuDesign Design; // absent: any
        bool operator==(const MenuVariant&) const = default;
    };

    bool IsUsable(std::string_view group, const MenuEntry& entry) const;
    void GatherMenus();
    void GatherBackgrounds();

    static std::vector<MenuVariant> VariantsFor(const std::string& source, const ParentalGateSettings& settings);
    ParentalGateUIView* SearchMenu(const ParentalGateConfig& config, const ParentalGateSettings& settings);
    const MenuInfo* FindMenu(const MenuVariant& variant) const;
    ParentalGateUIView* LoadMenu(const MenuInfo& info, const ParentalGateConfig& config);

    Corvane::SceneObject* SearchBackground(const ParentalGateConfig& config, bool isFullscreen);
    Corvane::SceneObject* LoadBackground(const BackgroundInfo& info, const ParentalGateConfig& config);

    void Join(ParentalGateUIView& view, Corvane::SceneObject& background, const ParentalGateConfig& config) const;
    void ApplyLayer(ParentalGateUIView& view, const ParentalGateConfig& config) const;
    void ApplySortingOrder(ParentalGateUIView& view, const ParentalGateConfig& config) const;

    ILog& log;
    IUILoader& uiLoader;
    Corvane::Ref<StandardMenusManifest> uiManifest;
    std::vector<MenuInfo> menuInfos;
    std::vector<BackgroundInfo> backgroundInfos;
};
using IParentalGateUILoader = ParentalGateUILoader;

} // namespace Orvel::ToolKit::StandardMenus
