/*
 * Offers four buttons that drive a loading screen and a spinner, and tells what comes of each.
 * Construct must run before Start's buttons are pressed, since they work on the service and the
 * factory that it stores. Load and Spin are coroutines started with Forget, so nothing waits for
 * them and the page may close in between.
 */
#include "corvane/core/Waits.h"
#include "framework/ui/LoadingScreenService.h"
#include "framework/ui/SpinnerFactory.h"
#include "toolkit/scene/Toolkit.h"

namespace Toolkit {
namespace {

using namespace Corvane;
using namespace Orvel::Template::Vizu;

/// The two ways to make a player wait.
class LoadingPage final : public Component {
    FIELDS(LoadingPage)
public:
    void Construct(LoadingScreenService& givenService, SpinnerFactory& givenFactory) {
        service = &givenService;
        spinnerFactory = &givenFactory;
    }

protected:
    void Start() override {
        AddAction("Show", [this] { Load().Forget(); });
        AddAction("A quarter more", [this] { Report(service->RealProgress() + 0.25f); });
        AddAction("All", [this] { Report(1); });
        AddAction("Spinner", [this] { Spin().Forget(); });
    }

private:
    Task<> Load() {
        const Ref<ILoadingScreen> screen = co_await service->Show(&GetTransform(), true);
        Tell("shown");
        // The Ref is captured by copy and turns false once the screen is gone; the page itself may
        // have closed meanwhile, hence IsAlive afterwards.
        co_await WaitUntil([screen] { return !screen; });
        if (IsAlive()) Tell("gone");
    }
    void Report(float progress) {
        service->UpdateProgress(progress);
        // Reads the progress back from the service instead of repeating the argument; the cast
        // cuts the fraction off.
        Tell("reported " + std::to_string(int(service->RealProgress() * 100)) + " %");
    }
    Task<> Spin() {
        const Ref<IView> spinner = &spinnerFactory->Instantiate(true, 0.3f, 0.5f);
        spinner->Show().Forget();
        co_await Delay(2);
        spinner->Hide(ViewAction::Auto).Forget();
        Tell("spun");
    }

    Injected<LoadingScreenService> service;
    Injected<SpinnerFactory> spinnerFactory;
};

PageTypes<LoadingPage> types;

} // namespace
} // namespace Toolkit
