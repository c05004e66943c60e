/*
 * Runs commands one after another on a hand of their own. Each run keeps its hand and cancellation
 * in locals, because a later run overwrites the members, which serve only Stop.
 */
#include "framework/help_hand/HelpHandService.h"

#include "corvane/assets/Assets.h"
#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

HelpHand& HelpHandFactory::Instantiate(Transform& parent) {
    HelpHand& source = Assets::Get<HelpHand>("HelpHand");
    return *world->Copy(source.Owner(), &parent).Get<HelpHand>();
}

Task<> HelpHandService::ExecuteCommands(Transform& parent, std::vector<std::shared_ptr<IHelpHandCommand>> commands) {
    Ref<HelpHand> hand = &HelpHandFactory::Instantiate(parent);
    Cancellation run;
    currentHand = hand;
    currentRun = run;
    for (const auto& command : commands) {
        // The hand may have been destroyed while the last command was awaited.
        if (!hand) break;
        hand->CleanUp();
        co_await command->Execute(*hand, run);
    }
    // Work that a command left behind with this cancellation is told to end, too.
    run.Request();
    if (hand) hand->Hide();
}

void HelpHandService::Stop() {
    currentRun.Request();
    if (currentHand) currentHand->Hide();
}

} // namespace Orvel::Template::Vizu
