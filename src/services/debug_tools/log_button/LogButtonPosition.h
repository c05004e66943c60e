#pragma once
#include "corvane/scene/Component.h"
#include "services/debug_tools/log_button/ConsoleSettings.h"

namespace Orvel::ToolKit::DebugConsole {

/// Puts the console's button at the corner or edge that the settings name. Its pivot is its lower left corner.
class LogButtonPosition final : public Corvane::Component {
    FIELDS(LogButtonPosition)
public:
    void Construct(ConsoleSettings& settings) { consoleSettings = &settings; }

    /// Throws OutOfRange for a value that is no anchor, and the button stays.
    void SetButtonPosition(ButtonAnchor buttonPosition);

protected:
    void Start() override { SetButtonPosition(consoleSettings->logButtonAnchor); }

private:
    Corvane::Injected<ConsoleSettings> consoleSettings;
};

} // namespace Orvel::ToolKit::DebugConsole
