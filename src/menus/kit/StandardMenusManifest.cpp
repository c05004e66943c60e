/*
 * Loads the templates that manifest entries name, finds an entry by its design, and fetches either
 * manifest by its fixed address.
 */
#include "menus/kit/StandardMenusManifest.h"

#include "media/LoadResource.h"

namespace Orvel::ToolKit::StandardMenus {

void MenuEntry::AfterLoad() {
    // With an empty address nothing is loaded and Prefab stays as it was.
    if (!PrefabAddress.empty()) Prefab = LoadResource<Corvane::SceneObject>(PrefabAddress);
}

const MenuEntry* MenuGroup::Find(const MenuDesign& design) const {
    auto found = std::ranges::find(MenuList, design, &MenuEntry::Design);
    // The pointer leads into MenuList itself, so it holds only until that list changes.
    return found == MenuList.end() ? nullptr : &*found;
}

StandardMenusManifest* StandardMenusManifest::LoadMeshUI() { return LoadResource<StandardMenusManifest>(MeshUIPath); }
StandardMenusManifest* StandardMenusManifest::LoadCanvasUI() {
    return LoadResource<StandardMenusManifest>(CanvasUIPath);
}

} // namespace Orvel::ToolKit::StandardMenus
