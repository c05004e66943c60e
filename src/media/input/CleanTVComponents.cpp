/*
 * Goes through the tree of its object and destroys the components and objects that serve the focus
 * by keys, unless the device is a television.
 */
#include "media/input/CleanTVComponents.h"

#include "corvane/scene/World.h"
#include "foundation/device/SystemUtilitiesProxy.h"
#include "media/input/ButtonSelectReaction.h"
#include "media/input/ButtonToggleReaction.h"
#include "media/input/InputMTButton.h"
#include "media/input/InputMTMenu.h"

namespace Orvel::ToolKit::LegacyInput {

using namespace Corvane;

template<class T> static void DestroyAll(SceneObject& object) {
    for (T* component : object.GetAll<T>()) world->Destroy(component);
}

void CleanTVComponents::CleanComponents() {
    if (SystemUtilitiesProxy::IsTV()) return;
    // Objects that are switched off are visited as well, or they would bring their menus and
    // buttons along when switched on later.
    Owner().Visit(Search::InactiveToo, [](SceneObject& object) {
        DestroyAll<InputMTMenu>(object);
        DestroyAll<InputMTButton>(object);
        DestroyAll<ButtonSelectReaction>(object);
        DestroyAll<ButtonToggleReaction>(object);
        if (object.name == "OnIt") world->Destroy(&object);
    });
}

// Wake and Start test the flag in opposite ways, so just one of them cleans.
void CleanTVComponents::Wake() {
    if (cleanInAwake) CleanComponents();
}

void CleanTVComponents::Start() {
    if (!cleanInAwake) CleanComponents();
}

} // namespace Orvel::ToolKit::LegacyInput
