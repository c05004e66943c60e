/*
 * Adapts the gate menu to callers that have two plain callbacks: Show packs its arguments into the
 * menu's config, and WithoutRecord wraps each callback so that the menu's event argument is
 * dropped.
 */
#include "framework/vizu_services/ParentalGateService.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;
using namespace ToolKit::StandardMenus;

static auto WithoutRecord(std::function<void()> callback) {
    return [callback = std::move(callback)](const ParentalGateEventArgs&) {
        if (callback) callback();
    };
}

bool ParentalGateService::Show(std::function<void()> succeeded, std::function<void()> rejected,
                               ParentalGateSource source, Ref<Camera> camera, Ref<Transform> parent,
                               std::string layer) {
    // Dereferenced before the menu is called, so that a missing parent throws here and no gate
    // opens.
    Transform& required = *parent;
    return menu.Show(ParentalGateConfig(source, camera, &required, std::move(layer)),
                     {.Closed = WithoutRecord(std::move(rejected)), .Succeed = WithoutRecord(std::move(succeeded))});
}

} // namespace Orvel::Template::Vizu
