#pragma once
#include "framework/help_hand/HelpHand.h"

#include <memory>
#include <vector>

namespace Orvel::Template::Vizu {

/// One step of what a hand shows: a tap, a swipe, a pause.
class IHelpHandCommand {
public:
    virtual ~IHelpHandCommand() = default;
    /// Ends when the step is over; it is asked to end earlier by the cancellation.
    virtual Corvane::Task<> Execute(HelpHand& hand, Corvane::Cancellation cancellation) = 0;
};

/// Makes hands from the template "HelpHand".
class HelpHandFactory {
public:
    static HelpHand& Instantiate(Corvane::Transform& parent);
};

/// Lets help hands show things. Several may do so at once.
class HelpHandService {
public:
    /// Makes a hand below the parent and takes it away when it has done all commands in their order; each begins with
    /// an empty hand. If the hand is destroyed before, the rest is left out; if a command fails or is cancelled, so is
    /// the task, and the hand stays.
    Corvane::Task<> ExecuteCommands(Corvane::Transform& parent,
                                    std::vector<std::shared_ptr<IHelpHandCommand>> commands);
    /// Ends what was begun last, as cancelled, and takes its hand away.
    void Stop();

private:
    Corvane::Ref<HelpHand> currentHand;
    Corvane::Cancellation currentRun;
};

} // namespace Orvel::Template::Vizu
