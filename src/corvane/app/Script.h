#pragma once
#include "corvane/platform/Window.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

/// One thing that a script does. It lasts at least one frame.
struct ScriptStep {
    std::optional<DeviceEvent> event{}; // comes in the first frame; a finger that moves takes all the time
    float seconds = 0;
    Vector2 from{};              // where that finger was
    std::string picture{};       // the file that gets the frame's picture
    std::optional<float> away{}; // seconds in the background, before the frame
    std::string link{};          // arrives before the frame

    friend bool operator==(const ScriptStep&, const ScriptStep&) = default;
};

/// Reads a whole script. Throws an Error that begins with the number of the first wrong line.
std::vector<ScriptStep> ParseScript(std::string_view text);

struct StepHelp {
    std::string_view name, arguments, help;
};
std::vector<StepHelp> ScriptHelp();

/// Plays a script frame by frame, as events of the device.
class ScriptPlayer {
public:
    explicit ScriptPlayer(std::vector<ScriptStep> steps) : steps(std::move(steps)) {}

    struct Moment {
        std::optional<DeviceEvent> event;
        std::string picture; // where this frame's picture goes, if anywhere
        std::optional<float> away;
        std::string link;
    };
    /// What happens in the next frame, which lasts so long.
    Moment Play(float seconds);
    bool HasEnded() const { return next == steps.size(); }

private:
    std::vector<ScriptStep> steps;
    std::size_t next = 0;
    double elapsed = 0; // in the present step
};

} // namespace Corvane
