/*
 * Fills a container with the bindings for the parental gate and for one way of drawing menus.
 * UseCanvasUI and UseMeshUI differ in their UI container and manifest address, and share
 * BindLoader for the rest. The chained methods return this same object, so calls can follow one
 * another.
 */
#include "menus/kit/StandardMenusInject.h"

#include "corvane/assets/Assets.h"
#include "menus/kit/UIContainer.h"
#include "menus/kit/UILoader.h"
#include "menus/parental_gate/ParentalGateMenu.h"
#include "menus/parental_gate/ParentalGateUILoader.h"
#include "services/options/OptionsFactory.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

StandardMenusInject& StandardMenusInject::BindParentalGate() {
    container.Bind<ParentalGateUILoader>();
    container.Bind<ParentalGateMenu>().To<IParentalGate>();
    container.Bind<ParentalGateMenu>().To<IParentalGateMenu>();
    return *this;
}

StandardMenusInject& StandardMenusInject::BindHostedGate() {
    // Limited to this one class, so that binding the container to itself doesn't offer it to
    // everyone who asks for a Container.
    container.Bind<Container>().OnlyFor<ParentalGateWithContainer>().FromInstance(container);
    container.Bind<ParentalGateWithContainer>().To<IParentalGate>();
    return *this;
}

static void BindLoader(Container& container, const std::string& manifestAddress) {
    // Fetched before the bindings below, so a missing manifest throws before the loader is bound;
    // the IUIContainer binding of the caller has been made by then.
    auto& manifest = Assets::Get<StandardMenusManifest>(manifestAddress);
    container.Bind<Container>().OnlyFor<UILoader>().FromInstance(container);
    container.Bind<UILoader>().To<IUILoader>();
    container.Bind<StandardMenusManifest>().FromInstance(manifest);
}

StandardMenusInject& StandardMenusInject::UseCanvasUI() {
    BindUIContainer();
    BindLoader(container, StandardMenusManifest::CanvasUIPath);
    return *this;
}

StandardMenusInject& StandardMenusInject::UseMeshUI() {
    container.Bind<MeshUIContainer>().To<IUIContainer>();
    BindLoader(container, StandardMenusManifest::MeshUIPath);
    return *this;
}

void StandardMenusInject::BindUIContainer() { container.Bind<CanvasUIContainer>().To<IUIContainer>(); }

} // namespace Orvel::ToolKit::StandardMenus
