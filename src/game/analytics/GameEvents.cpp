/*
 * Turns the records of MiniGameEventData.h into analytics events. Each constructor reads its
 * record at the moment the event is built and hands the values to GameEvent, together with the
 * name of the action. What a record works out on request, such as IsBoss or the switches, is asked
 * for at that same moment.
 */
#include "game/analytics/GameEvents.h"

namespace Orvel::Yumbalo {

// The first number counts the levels of this launch, the second those of all launches: 2 and 40,
// say, on the second level of a later day.
MiniGameStartEvent::MiniGameStartEvent(const MiniGameStartEventData& data)
    : GameEvent("miniGameStart", {{"miniGameNumber", data.miniGameNumber},
                                  {"miniGameNumberAll", data.miniGameNumberAll},
                                  {"isBoss", data.IsBoss()},
                                  {"allTasks", data.allTasks}}) {}

// Here time is the length of the pause, which SendEventOnPause writes just before it builds the
// event.
MiniGameContinueEvent::MiniGameContinueEvent(const MiniGameContinueEventData& data)
    : GameEvent("miniGameContinue", {{"miniGameNumber", data.miniGameNumber},
                                     {"miniGameNumberAll", data.miniGameNumberAll},
                                     {"time", data.time}}) {}

// The three dish counts cover only what came since the last report, as ForgetDishes clears them
// after each.
MiniGameFinishEvent::MiniGameFinishEvent(const MiniGameFinishEventData& data)
    : GameEvent("miniGameFinish", {{"miniGameNumber", data.miniGameNumber},
                                   {"miniGameNumberAll", data.miniGameNumberAll},
                                   {"time", data.time},
                                   {"isBoss", data.IsBoss()},
                                   {"correct", data.correct},
                                   {"inCorrect", data.inCorrect},
                                   {"timeout", data.timeout}}) {}

TutorialPassedEvent::TutorialPassedEvent(const TutorialPassedEventData& data)
    : GameEvent("tutorialPassed", {{"TutorialNumber", data.tutorialNumber}, {"Time", data.time}}) {}

// Shared by both events, so that they carry the same three names and can be compared: the opening
// has the switches before a change, the closing those after it.
static ToolKit::Analytics::Parameters Switches(const OpenCloseSettingsEventData& data) {
    return {{"Sound", data.Sound()}, {"Vibration", data.Vibration()}, {"Music", data.Music()}};
}
OpenSettingsMenuEvent::OpenSettingsMenuEvent(const OpenCloseSettingsEventData& data)
    : GameEvent("openSettings", Switches(data)) {}
CloseSettingsMenuEvent::CloseSettingsMenuEvent(const OpenCloseSettingsEventData& data)
    : GameEvent("closeSettings", Switches(data)) {}

// The small g in minigameNumber differs from the mini game events.
OpenWinScreenEvent::OpenWinScreenEvent(const OpenWinScreenEventData& data)
    : GameEvent("openWinScreen", {{"minigameNumber", data.miniGameNumber}}) {}

CloseWinScreenEvent::CloseWinScreenEvent(const CloseWinScreenEventData& data)
    : GameEvent("closeWinScreen", {{"type", data.type}, {"time", data.time}, {"useReward", data.useReward}}) {}

} // namespace Orvel::Yumbalo
