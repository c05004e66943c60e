/*
 * Puts up a cover that waits for one touch, then removes itself and raises a per-world flag. Load
 * creates it and hands over the callback, Start connects the button, and OnTouched finishes.
 */
#include "menus/side_menus/ShareMenuLockScreen.h"

#include "corvane/core/PerWorld.h"
#include "menus/kit/CustomizableMenu.h"
#include "menus/kit/UILoader.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

static constexpr Vector3 localPositionOffset{0, 0, -2};

bool ShareMenuLockScreen::Load(std::function<void()> touchCallback) {
    SceneObject* object = nullptr;
    // If this throws, object stays null and Load returns false.
    Guarded("the share lock screen",
            [&] { object = InstantiateOnUiContainer(ShareLockScreenPrefabPath, localPositionOffset); });
    if (!object) return false;
    // Start needs the ButtonWidget, so an object without one counts as having no lock screen.
    auto* lockScreen = object->Get<ButtonWidget>() ? object->Get<ShareMenuLockScreen>() : nullptr;
    if (lockScreen)
        lockScreen->Initialize(std::move(touchCallback));
    else
        Discard(object); // nothing would ever take it away
    return lockScreen;
}

bool& ShareMenuLockScreen::ReadyToShare() {
    struct ShareStep {
        bool isReady = false;
    };
    return PerWorld<ShareStep>().isReady;
}

void ShareMenuLockScreen::Start() {
    Ref(Owner().Get<ButtonWidget>())->Touched.Add(this, [this](ButtonWidget&) { OnTouched(); });
}

void ShareMenuLockScreen::OnTouched() {
    world->Destroy(&Owner());
    // The callback is moved out before it runs, so it runs once at most. Guarded keeps its
    // exceptions from skipping the flag below.
    if (const auto callback = std::exchange(touchCallback, nullptr)) Guarded(*this, "touchCallback", callback);
    ReadyToShare() = true;
}

} // namespace Orvel::ToolKit::StandardMenus
