#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/scene/SceneObject.h"
#include "menus/IStandardMenu.h"
#include "menus/parental_gate/ParentalGateEnums.h"

namespace Orvel::ToolKit::StandardMenus {

/// One look of a menu: { "Prefab": "templates/menus/Share", "Design": "share_panda" }
struct MenuEntry {
    FIELDS(MenuEntry, PrefabAddress, Design)
    static constexpr Corvane::StoredName storedNames[] = {{"PrefabAddress", "Prefab"}};

    /// Absent when the address leads to no template that can be read: that costs this entry, not the manifest.
    Corvane::Ref<Corvane::SceneObject> Prefab{};
    MenuDesign Design{};
    std::string PrefabAddress{};

    void AfterLoad();
};
struct ParentalGateMenuEntry : MenuEntry {
    FIELDS(ParentalGateMenuEntry, Logic)
    ParentalGateLogic Logic = ParentalGateLogic::None;
};
struct BackgroundMenuEntry : MenuEntry {
    FIELDS(BackgroundMenuEntry, IsFullscreen)
    bool IsFullscreen = false; // it has a header and a close button of its own
};

// An empty layer and a sorting order of 0 leave the templates of a group as they are.

struct MenuGroup {
    FIELDS(MenuGroup, Layer, SortingOrder, MenuList)
    std::string Layer{};
    int SortingOrder = 0;
    std::vector<MenuEntry> MenuList{};

    /// The first with exactly this design, or null.
    const MenuEntry* Find(const MenuDesign& design) const;
};
struct ParentalGateMenuGroup {
    FIELDS(ParentalGateMenuGroup, Layer, SortingOrder, MenuList)
    std::string Layer{};
    int SortingOrder = 0;
    std::vector<ParentalGateMenuEntry> MenuList{};
};
struct BackgroundMenuGroup {
    FIELDS(BackgroundMenuGroup, MenuList)
    std::vector<BackgroundMenuEntry> MenuList{};
};

/// How menus that are made of meshes are stacked.
struct MeshUIPositioning {
    FIELDS(MeshUIPositioning, BaseZ, ShiftZ, UseMainCameraPositioning)
    float BaseZ = 0;                      // of the first one
    float ShiftZ = 10;                    // how much nearer each next one is
    bool UseMainCameraPositioning = true; // the first one is a step in front of the camera's far end instead
};

/// Which template each menu has for each of its looks. There is one for menus on canvases and one for those of meshes.
class StandardMenusManifest final : public Corvane::Asset {
    FIELDS(StandardMenusManifest, MeshUIPositioningSettings, ContactUs, ExitForm, ParentalGate, ParentalGateBackground,
           RateUs, ShareMenu)
public:
    // Addresses.
    static constexpr char BasePath[] = "settings/StandardMenus";
    static constexpr char MeshUIPath[] = "settings/StandardMenus/MeshUIManifest";
    static constexpr char CanvasUIPath[] = "settings/StandardMenus/CanvasUIManifest";
    // Where authoring tools keep them.
    static constexpr char ResourcesPath[] = "Assets/AppConfig/Resources/", AssetExtension[] = ".asset";
    static constexpr char BaseAssetPath[] = "Assets/AppConfig/Resources/Settings/StandardMenus";
    static constexpr char MeshUIAssetPath[] = "Assets/AppConfig/Resources/Settings/StandardMenus/MeshUIManifest.asset";
    static constexpr char CanvasUIAssetPath[] =
        "Assets/AppConfig/Resources/Settings/StandardMenus/CanvasUIManifest.asset";

    // Null when there is none.
    static StandardMenusManifest* LoadMeshUI();
    static StandardMenusManifest* LoadCanvasUI();

    MeshUIPositioning MeshUIPositioningSettings;
    MenuGroup ContactUs, ExitForm;
    ParentalGateMenuGroup ParentalGate;
    BackgroundMenuGroup ParentalGateBackground;
    MenuGroup RateUs, ShareMenu;

    bool PositioningDisabled() const { return name.find("MeshUI") == std::string::npos; }
};

} // namespace Orvel::ToolKit::StandardMenus
