/*
 * Shows the stored overrides as inputs and writes each edit to the client. The constructor builds
 * the lasting part, the actions and checkboxes, while DrawOverrides replaces the list whenever the
 * view comes to the top. So an override added in the second view appears as soon as that view has
 * popped itself.
 */
#include "services/debug_tools/remote_prefs/RemoteEditorViewBuilder.h"

#include "corvane/scene/World.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;
using Configuration::Source;

static IDebugRemoteClient* FindClient() {
    Container& services = *world->container;
    return services.IsBound<IDebugRemoteClient>() ? &services.Resolve<IDebugRemoteClient>() : nullptr;
}

RemoteEditorViewBuilder::RemoteEditorViewBuilder(Console& console) : View(console), debugRemoteClient(FindClient()) {
    Node& actions = root.AddCategory("Actions");
    actions.AddButton("Delete Keys", "delete", [this] { DeleteKeys(); });
    actions.AddButton("Refresh", "action", [this] { DrawOverrides(); });
    // A new view for each press, so its inputs start empty.
    actions.AddButton("Add New Remote", "action",
                      [&console] { console.Push(std::make_shared<AddRemoteValuesViewBuilder>(console)); });
    AddSourceCheckboxes();
}

void RemoteEditorViewBuilder::AddSourceCheckboxes() {
    Node& clients = root.AddCategory("Remote clients");
    for (const EnumName& source : NamesOf<Source>()) {
        // NoSource names no single client to switch.
        if (Source(source.value) == Source::NoSource) continue;
        const std::string name(source.name), key = name + EnableRemoteStringKey;
        // A preference that was never set counts as 1, so a source starts ticked. The key for
        // CloudRemoteConfig is "CloudRemoteConfig_ClientEnabled".
        clients.AddCheckbox(name, Prefs::LocalPrefs().GetInt(key, 1) == 1,
                            [key](Node& box) { Prefs::LocalPrefs().SetInt(key, ToInt(box.isTicked)); });
    }
}

void RemoteEditorViewBuilder::DrawOverrides() {
    root.Remove(resultNode);
    resultNode = &root.AddCategory(WithTime("Changed remotes - "));
    // The empty category with its time stays, as a sign that the drawing took place.
    if (!debugRemoteClient) return;
    for (const auto& [key, value] : debugRemoteClient->GetKeysValues())
        resultNode->AddInput(key, value, [this](Node& input) { Edit(input); });
}

void RemoteEditorViewBuilder::Edit(const Node& input) {
    Guarded("override", [&] {
        // The list isn't redrawn, so the emptied line stays until the next drawing, and typing in
        // it again sets the override anew. The client needs no null test here, since these inputs
        // are only made when there is one.
        if (input.text.empty()) return debugRemoteClient->DeleteKey(input.caption);
        debugRemoteClient->SetValue(input.caption, input.text);
    });
}

void RemoteEditorViewBuilder::DeleteKeys() {
    if (debugRemoteClient) debugRemoteClient->Reset();
    DrawOverrides();
}

AddRemoteValuesViewBuilder::AddRemoteValuesViewBuilder(Console& console)
    : View(console),
      debugRemoteClient(FindClient()),
      inputKeyView(root.AddInput("Enter Key", "")),
      inputValueView(root.AddInput("Enter Value", "")) {
    root.AddButton("Add", "action", [this] { ShowRemoteEditorMenu(); });
}

void AddRemoteValuesViewBuilder::ShowRemoteEditorMenu() {
    if (debugRemoteClient) debugRemoteClient->SetValue(inputKeyView.text, inputValueView.text);
    // This may drop the last owner of the view, so no member may be used after it. The running
    // lambda survives because Act calls a copy.
    console.Pop(); // the end of this view
}

} // namespace Orvel::ToolKit::DebugConsole
