#pragma once
#include "services/debug_tools/console/Console.h"

namespace Orvel::ToolKit::DebugConsole {

/// Lists the local preferences by key. What is typed there is saved at once, or taken back when that fails.
class LocalPrefsViewBuilder final : public View {
public:
    explicit LocalPrefsViewBuilder(Console& console);
    void OnPrepareToShow() override { Refresh(); }

private:
    void Refresh();
    void Flush();
    void DeleteAllKeys();
    std::string Report() const;

    Node* resultNode = nullptr;
};

using LocalPrefsInspector = ViewCommand<LocalPrefsViewBuilder>;

} // namespace Orvel::ToolKit::DebugConsole
