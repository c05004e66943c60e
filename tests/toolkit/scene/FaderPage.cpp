/*
 * Offers one button for each fading mode and tells when the fading view comes and goes. The
 * buttons start the fader, the view mode message reports back, and the page stops the fader when
 * it is destroyed.
 */
#include "corvane/system/Messenger.h"
#include "media/effects/VexoScreenFaderController.h"
#include "services/app_config/AMEvents.h"
#include "services/app_state/AppState.h"
#include "toolkit/scene/Toolkit.h"

namespace {

using namespace Corvane;
using namespace Orvel::ToolKit;
using Effects::VexoScreenFaderController;

class FaderPage final : public Component {
    FIELDS(FaderPage)
protected:
    void Start() override {
        // Buttons come in the order of the enum's names, which decides what `action N` starts. The
        // mode is captured by value because a button outlives the loop.
        for (const EnumName& name : NamesOf<ZomaAppFadingMode>())
            Toolkit::AddAction(std::string(name.name), [mode = ZomaAppFadingMode(name.value)] { Fade(mode); });
        Messenger::Add(App::AMEvents::uiViewMode, this, &FaderPage::OnViewMode);
    }
    // The listener goes first, so nothing that Stop sets off is told any more.
    void OnDestroy() override {
        Messenger::Remove(App::AMEvents::uiViewMode, this, &FaderPage::OnViewMode);
        VexoScreenFaderController::Stop();
    }

private:
    /// Not quite opaque, so that the buttons can still be found under a cover that stays.
    static void Fade(ZomaAppFadingMode mode) {
        VexoScreenFaderController::Run({.duration = 1, .mode = mode, .color = {0.1f, 0.05f, 0.25f, 0.9f}});
    }
    // The message only says that something has changed; the state itself is asked of AppState.
    void OnViewMode(ZomaAppUIViewMode) {
        Toolkit::Tell(App::AppState::instance().IsShowFadingView() ? "It fades" : "The fade has ended");
    }
};

Toolkit::PageTypes<FaderPage> types;

} // namespace
