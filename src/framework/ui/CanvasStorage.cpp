/*
 * Finds canvases for callers: the two common ones from fields, those of scenes from a map by type
 * name. A lookup that finds none throws, so callers get a reference that they needn't check.
 */
#include "framework/ui/CanvasStorage.h"

#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static Canvas& Required(Ref<Canvas> canvas, const std::string& type) {
    if (!canvas) throw OutOfRange("there is no canvas \"" + type + "\"");
    return *canvas;
}

Canvas& CanvasStorage::GetCommonCanvas(CommonCanvasType byType) const {
    return Required(byType == CommonCanvasType::PopUp ? PopUpCanvas : InAppCanvas, EnumText(byType));
}

Canvas& CanvasStorage::GetSceneCanvas(const SceneCanvasType& byType) const {
    auto found = sceneCanvases.find(byType.value);
    return Required(found == sceneCanvases.end() ? nullptr : found->second, byType.value);
}

CanvasHandler CanvasStorage::RegisterSceneCanvas(const SceneCanvasType& withType, Ref<Canvas> instance) {
    Ref<Canvas>& present = sceneCanvases[withType.value];
    // A new type starts with an empty reference and takes the instance; a present canvas stays,
    // yet the caller still gets a number of its own.
    if (!present) present = instance;
    handlers.insert(++lastHandler);
    return {withType, lastHandler};
}

void CanvasStorage::UnregisterSceneCanvas(const CanvasHandler& canvasHandler) {
    // Numbers start at 1, so a handler that still has its default 0 was never registered and
    // removes nothing.
    if (handlers.erase(canvasHandler.number)) sceneCanvases.erase(canvasHandler.canvasType.value);
}

void CanvasStorage::Wake() { world->KeepAcrossScenes(Owner()); }

} // namespace Orvel::Template::Vizu
