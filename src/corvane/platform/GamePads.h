#pragma once
#include "corvane/platform/Window.h"

#include <cstdint>
#include <map>

union SDL_Event;

namespace Corvane {

/// The machine's game pads, also those that come later, as if they were one: a button is down while it is on any pad,
/// and the stick is the one that is pushed farthest. A pad that goes lets go of what it held. For the window.
class GamePads {
public:
    /// Looks for pads. On a machine that can't have any, there are no events.
    GamePads();
    GamePads(const GamePads&) = delete;
    ~GamePads();

    /// Appends what one of the system's events changes, if anything.
    void Translate(const SDL_Event& event, std::vector<DeviceEvent>& events);

private:
    struct State {
        std::uint32_t buttons = 0; // a bit for each
        Vector2 stick;
    };
    bool Take(const SDL_Event& event);
    State Together() const;

    bool hasStarted;
    std::map<std::int32_t, State> pads; // the open ones, by the system's numbers
    State told;
};

} // namespace Corvane
