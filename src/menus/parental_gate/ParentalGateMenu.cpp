#include "menus/parental_gate/ParentalGateMenu.h"

#include "menus/parental_gate/ParentalGateAnalytics.h"
#include "menus/parental_gate/ParentalGateUILoader.h"
#include "menus/parental_gate/ParentalGateUIView.h"
#include "services/options/OptionsFactory.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

ParentalGateMenu::ParentalGateMenu(Configuration::OptionsFactory& optionsFactory,
                                   Configuration::RemoteState remoteServiceStateToken, ParentalGateUILoader& uiLoader,
                                   App::AppState& appState)
    : allSettings(optionsFactory, remoteServiceStateToken),
      appUICommunication(appState),
      uiLoader(uiLoader) {}

bool ParentalGateMenu::Show(const ParentalGateConfig& config, ParentalGateEvents events) {
    if (!appUICommunication.AllowDisplay()) return false;
    ParentalGateUIView* view = uiLoader.Load(config, allSettings);
    if (view) {
        view->Closed.Add(view, ParentalGateAnalytics::SendCloseEvent);
        view->Closed.Add(view, [events = std::move(events)](const ParentalGateEventArgs& end) {
            end.CloseAction == ParentalGateCloseAction::Success ? events.FireSucceed(end) : events.FireClosed(end);
        });
        ParentalGateAnalytics::SendOpenEvent(view->CloseEventArgs);
    }
    appUICommunication.SendShowEvent(view);
    return view;
}

ParentalGateWithContainer::ParentalGateWithContainer(Container& services, IParentalGateContainer& parentalGateContainer)
    : parentalGateMenu(services.Make<ParentalGateMenu>()),
      parentalGateContainer(parentalGateContainer) {}

bool ParentalGateWithContainer::Show(const ParentalGateConfig& config, ParentalGateEvents events) {
    ParentalGateConfig hosted(config.Source, parentalGateContainer.CameraInstance(), config.Layer,
                              &parentalGateContainer.Container()->GetTransform());
    hosted.SortingOrder = config.SortingOrder;
    return parentalGateMenu->Show(hosted, std::move(events));
}

} // namespace Orvel::ToolKit::StandardMenus
