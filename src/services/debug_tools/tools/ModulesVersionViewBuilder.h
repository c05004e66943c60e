#pragma once
#include "services/debug_tools/console/Console.h"

namespace Orvel::ToolKit::DebugConsole {

/// Shows the versions of what the build is made of.
class ModulesVersionViewBuilder final : public View {
public:
    explicit ModulesVersionViewBuilder(Console& console);
    void OnPrepareToShow() override { Refresh(); }

    /// The report that it logs and shares.
    static std::string ToLogString();

private:
    void Refresh();

    Node *corvaneNode = nullptr, *libraryNode = nullptr;
};

using ModulesVersionInspector = ViewCommand<ModulesVersionViewBuilder>;

} // namespace Orvel::ToolKit::DebugConsole
