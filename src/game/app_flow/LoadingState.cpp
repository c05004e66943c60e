/*
 * Runs the launch behind the logo: it reports the logo, sets the language, starts the units
 * through the engine, waits for their progress to be complete and hands over to GameplayState. A
 * single failed unit is only logged by LogIfFailed, and a failed engine only shortens the wait.
 */
#include "game/app_flow/LoadingState.h"

#include "game/app_flow/GameplayState.h"
#include "game/app_flow/LogoEvents.h"
#include "game/app_flow/TryStep.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

Task<TransitionPayload> LoadingState::Run(std::shared_ptr<EmptyPayload>) {
    client.LogMessage("LoadingState::Run start");
    Guarded("the logo isn't reported", [this] { analyticsService.TrackEvent(AppScOpenLogoEvent()); });
    Guarded("the language isn't set", [this] { languageState.SetCurrentLanguage(ToolKit::ZomaAppUILang::en); });
    client.LogMessage("LoadingState::Run after tracking open logo event");
    monitor.EndAppStartup();
    client.LogMessage("LoadingState::Run after startup end");

    // Added before Process, so that the reports of the very first units are heard too.
    engine.OnOneEntityStartuped.Add(this, &LoadingState::LogIfFailed);
    client.LogMessage("LoadingState::Run before Processing startup");
    const bool haveAllBegun = co_await TryStep("the start-up has broken off", engine.Process());
    client.LogMessage("LoadingState::Run after Processing startup");
    // After a break some units may never have begun, and progress that counts on them might never
    // be complete; so the wait is left out then.
    if (haveAllBegun) co_await WaitUntil([this] { return progress.IsComplete(); });
    client.LogMessage("LoadingState::Run after waiting for the end of the loading");
    co_return TransitionPayload::Create<GameplayState, GameplayPayload>();
}

void LoadingState::LogIfFailed(const StartupReport& report) {
    if (report.HasError) Log(LogLevel::Error, "a start-up unit has failed: " + report.Message);
}

} // namespace Orvel::Yumbalo
