#pragma once
#include "corvane/core/Container.h"

namespace Orvel::ToolKit::DebugConsole {

/// Begins to load the scene "LogConsole" beside the others. A project that wants the console brings that scene.
class DebugConsoleLoader final : public Corvane::IInitializable {
public:
    void Initialize() override;
};

/// Binds the shared ConsoleSettings and the loader. The path isn't used.
void ConfigureDebugConsoleSettings(Corvane::Container& container, std::string_view settingsPath = {});

} // namespace Orvel::ToolKit::DebugConsole
