#pragma once
#include "services/debug_tools/console/Console.h"
#include "services/debug_tools/remote_prefs/DebugRemoteClient.h"

namespace Orvel::ToolKit::DebugConsole {

/// Lists the overrides to be edited; an empty text deletes one. Without an IDebugRemoteClient in the program's
/// container there are none.
class RemoteEditorViewBuilder final : public View {
public:
    /// A source's name and this is the local preference behind its checkbox.
    static constexpr const char* EnableRemoteStringKey = "_ClientEnabled";

    explicit RemoteEditorViewBuilder(Console& console);
    void OnPrepareToShow() override { DrawOverrides(); }

private:
    void AddSourceCheckboxes();
    void DrawOverrides();
    void Edit(const Node& input);
    void DeleteKeys();

    IDebugRemoteClient* debugRemoteClient;
    Node* resultNode = nullptr;
};

/// Asks for one new override, and goes back.
class AddRemoteValuesViewBuilder final : public View {
public:
    explicit AddRemoteValuesViewBuilder(Console& console);

private:
    void ShowRemoteEditorMenu();

    IDebugRemoteClient* debugRemoteClient;
    const Node &inputKeyView, &inputValueView;
};

using DebugRemotePrefsInspector = ViewCommand<RemoteEditorViewBuilder>;

} // namespace Orvel::ToolKit::DebugConsole
