/*
 * Turns a click on a text into the opening of the link under it, with the parental gate in
 * between. A click finds the link's index and shows the gate, and only the gate's success leads on
 * to Open.
 */
#include "framework/ui/layout/LinkedTextButton.h"

#include "corvane/scene/SceneObject.h"
#include "services/app_config/UriUtilities.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;
using namespace ToolKit::StandardMenus;

void LinkedTextButton::Wake() {
    text = Owner().Get<TextGraphic>();
    text->catchesTouches = text->style.hasLinks = true;
}

void LinkedTextButton::OnPointerClick(const PointerEvent& event) {
    const std::optional<std::size_t> link = text->LinkAt(event.WorldPosition());
    if (!link) return;
    // The gate can outlast this component, so the callback keeps a Ref to test and an index, not a
    // reference into a layout that may change.
    auto open = [self = Ref(this), link](const ParentalGateEventArgs&) {
        if (self) self->Open(*link);
    };
    parentalGateMenu->Show(ParentalGateConfig(ParentalGateSource::Site), {.Succeed = open});
}

/// The text may have changed while the gate was open.
void LinkedTextButton::Open(std::size_t link) const {
    const std::vector<TextLayout::Link>& links = text->Layout().links;
    if (link < links.size()) ToolKit::App::UriUtilities::OpenUriWithAudit(this, links[link].id);
}

} // namespace Orvel::Template::Vizu
