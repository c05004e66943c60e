/*
 * Shows a popup built from a JSON text for each button and tells by which action it was closed.
 * Start sets up a container on top of the world's, binds the popup and localization services in it
 * and sets the loading of the texts going. Show then runs from JSON to settings, to view, to
 * result, and takes its services from that container, which lives until OnDestroy.
 */
#include "corvane/assets/Content.h"
#include "corvane/platform/Files.h"
#include "corvane/scene/World.h"
#include "framework/popups/PopUpView.h"
#include "framework/popups/SimplePopUpConfigConverter.h"
#include "framework/popups/SimplePopUpFactory.h"
#include "framework/vizu_services/RemoteLocalizationService.h"
#include "toolkit/scene/Toolkit.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;

namespace {

/// The four layouts, each from a JSON text in popups/settings. Their texts come from a CSV table.
class PopupsPage final : public Component {
    FIELDS(PopupsPage, texts)
protected:
    void Start() override {
        services.emplace(world->container.get());
        BindSimplePopUp(*services);
        BindRemoteLocalization(*services, *texts)
            .Resolve<RemoteLocalizationService>()
            .LoadRemoteLocalization()
            .Forget();
        // The names are literals, so the captured pointers stay valid as long as the buttons.
        for (const char* name : {"Simple", "Image", "Two", "Three"})
            Toolkit::AddAction(name, [this, name] { Show(name).Forget(); });
    }
    void OnDestroy() override { services.reset(); }

private:
    // The name comes by value because the coroutine still needs it after its first wait, when a
    // temporary of the caller would be gone.
    Task<> Show(std::string name) {
        const std::string json = ReadFile(Content::Find("popups/settings/" + name + ".json"));
        const SimplePopUpConfigDto settings =
            co_await services->Resolve<SimplePopUpConfigConverter>().ConvertFrom(json);
        // The page may have closed during the conversion, and OnDestroy has then emptied
        // `services`.
        if (!IsAlive()) co_return;
        auto& view = dynamic_cast<PopUpView&>(*co_await services->Resolve<SimplePopUpFactory>().Instantiate(settings));
        view.GetTransform().Parent()->SetParent(&GetTransform()); // so that it goes with the page
        view.Customize(settings);
        const ViewResult result = co_await view.Show();
        Toolkit::Tell(name + ": " + result.action.value);
    }

    Ref<RemoteLocalizationServiceSettings> texts;
    std::optional<Container> services;
};

Toolkit::PageTypes<PopupsPage> types;

} // namespace
