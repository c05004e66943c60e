/*
 * Binds the standard menus in the container and passes the built services on to static places for
 * code outside it. BindStandardMenus chains the single bindings, takes the standard logic and adds
 * an installer. The installer receives its services in the constructor but publishes them only in
 * Initialize.
 */
#include "menus/kit/StandardMenusInject.h"
#include "menus/rate_app/RateAppEngine.h"
#include "menus/rate_app/RateAppEngineImpl.h"
#include "menus/rate_app/RateAppMenu.h"
#include "menus/rate_app/RateAppServiceLocator.h"
#include "menus/rate_app/ReviewSettingManager.h"
#include "menus/rate_app/ReviewSettingsImpl.h"
#include "menus/rate_app/legacy/ReviewRequestController.h"
#include "menus/rate_app/standard_logic/StandardRateAppLogic.h"
#include "menus/rate_app/workflow/WorkflowRateAppLogic.h"
#include "menus/side_menus/ShareEngine.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

namespace {
/// Hands the container's services to the code that no container builds.
class OutdatedSystemInstaller final : public IInitializable {
public:
    // The closure outlives the constructor. The services come as references, so capturing them by
    // reference reaches the objects themselves, which must still live when Initialize runs;
    // manifest is a by-value parameter and has to be copied, or it would dangle.
    OutdatedSystemInstaller(IReviewSettings& reviewSettings, IRateAppEngine& rateAppEngine, IRateAppLogic& rateAppLogic,
                            IRateAppMenu& rateAppMenu, IParentalGateMenu& parentalGateMenu,
                            IContactUsMenu& contactUsMenu, IShareMenu& shareMenu, Ref<StandardMenusManifest> manifest)
        : publish([&, manifest] {
              ReviewRequestController::ConstructStatic(manifest);
              ReviewSettingManager::Initialize(reviewSettings);
              RateAppEngine::Initialize(rateAppEngine);
              RateAppServiceLocator::Configure(contactUsMenu, shareMenu, parentalGateMenu, rateAppMenu, rateAppLogic,
                                               ShareEngine::Link());
          }) {}

    void Initialize() override { publish(); } // no sooner: the link needs the app's settings

private:
    std::function<void()> publish;
};
} // namespace

StandardMenusInject& StandardMenusInject::BindStandardMenus() {
    BindParentalGate().BindContactUsMenu().BindShareMenu().BindExitForm().BindRateAppMenu().UseStandardLogic();
    container.Bind<OutdatedSystemInstaller>().To<IInitializable>().NonLazy();
    return *this;
}

StandardMenusInject& StandardMenusInject::BindRateAppMenu() {
    container.Bind<RateAppMenu>().To<IRateAppMenu>();
    container.Bind<RateAppSettings>();
    container.Bind<AnalyticsTracker>();
    container.Bind<ReviewSettingsImpl>().To<IReviewSettings>().ToSelf();
    container.Bind<RateAppEngineImpl>().To<IRateAppEngine>().ToSelf();
    return *this;
}

// BindRateAppMenu binds no IRateAppLogic, which the constructor of RateAppEngineImpl needs, so a
// logic must be chosen besides; BindStandardMenus takes this one.
StandardMenusInject& StandardMenusInject::UseStandardLogic() {
    container.Bind<StandardRateAppLogic>().To<IRateAppLogic>();
    return *this;
}

StandardMenusInject& StandardMenusInject::UseWorkflowLogic() {
    container.Bind<WorkflowRateAppLogic>().To<IRateAppLogic>();
    return *this;
}

} // namespace Orvel::ToolKit::StandardMenus
