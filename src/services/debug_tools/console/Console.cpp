/*
 * Runs commands by their menu path and keeps the open views as a stack. A view is prepared before
 * it is pushed, and again when Pop uncovers it. A view's text leaves through its action button,
 * which hands it to Share.
 */
#include "services/debug_tools/console/Console.h"

#include "corvane/system/Device.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;

void View::OfferToShare(std::function<std::string()> text) {
    // The function is kept and called at each press, so what is shared is the text of that moment.
    // The action holds a plain pointer to the view, which therefore has to outlive its button.
    actionButton = {.kind = Node::Kind::Button, .icon = "share", .action = [=, this](Node&) { console.Share(text()); }};
}

std::string View::WithTime(const std::string& caption) { return caption + DateTime::Now().ToText("[hh:mm:ss.ff]"); }

std::string View::ReportHeading() { return Console::AppAndDeviceInfo() + "\n------------\n\n"; }

void Console::Add(const std::string& menuPath, std::unique_ptr<Command> command) {
    commands.Add(menuPath, std::move(command));
}

void Console::Execute(const std::string& menuPath) { commands.At(menuPath)->Execute(*this); }

void Console::SaveCommandFields() {
    for (const auto& [path, command] : commands) command->SaveFields();
}

void Console::Push(std::shared_ptr<View> view) {
    // Runs before the view is on the stack, so one that throws here is never added.
    view->OnPrepareToShow();
    views.push_back(std::move(view));
}

void Console::Pop() {
    if (!views.empty()) views.pop_back();
    // The uncovered view may be out of date by now. After the last view is gone nothing is
    // prepared.
    if (View* top = Top()) top->OnPrepareToShow();
}

std::string Console::AppAndDeviceInfo() {
    const Device& device = ThisDevice();
    return Format("{0} {1} ({2}), {3}, platform {4}, API level {5}", device.applicationName, device.version,
                  device.buildNumber, device.applicationId, int(device.platform), device.apiLevel);
}

void Console::Share(std::string_view text) {
    if (!opener.Open(ShareAddress(text)))
        LogFactory::CreateFor<Console>().Error("The text can't be shared: no mail could be opened");
}

} // namespace Orvel::ToolKit::DebugConsole
