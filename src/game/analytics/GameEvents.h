/*
 * Gives each occasion worth reporting a type of its own, whose constructor takes just the record
 * that belongs to it. All of them go through GameEvent, which joins the shared topic and the
 * action into a key and passes it to KeptEvent with the parameters. They add no fields, so key and
 * parameters hold all that they have to say.
 */
#pragma once
#include "game/analytics/MiniGameEventData.h"
#include "services/analytics/KeptEvent.h"

namespace Orvel::Yumbalo {

/// Something that has happened in play, with the values that its record had then. Who reads the reports knows the
/// parameters by these very spellings.
struct GameEvent : ToolKit::Analytics::KeptEvent {
    static constexpr std::string_view Topic = "gp";

protected:
    // Protected, so that events are made through the types below, which fix the action and the
    // parameter names.
    GameEvent(std::string_view action, ToolKit::Analytics::Parameters parameters)
        : KeptEvent(ToolKit::AppAnalyticsKey(Topic, action), std::move(parameters)) {}
};

struct MiniGameStartEvent final : GameEvent {
    explicit MiniGameStartEvent(const MiniGameStartEventData& data);
};
// Sent when a pause ends, not when it begins.
struct MiniGameContinueEvent final : GameEvent {
    explicit MiniGameContinueEvent(const MiniGameContinueEventData& data);
};
struct MiniGameFinishEvent final : GameEvent {
    explicit MiniGameFinishEvent(const MiniGameFinishEventData& data);
};
struct TutorialPassedEvent final : GameEvent {
    explicit TutorialPassedEvent(const TutorialPassedEventData& data);
};
struct OpenSettingsMenuEvent final : GameEvent {
    explicit OpenSettingsMenuEvent(const OpenCloseSettingsEventData& data);
};
// Takes the same record as the opening, since that reads the switches anew each time.
struct CloseSettingsMenuEvent final : GameEvent {
    explicit CloseSettingsMenuEvent(const OpenCloseSettingsEventData& data);
};
struct OpenWinScreenEvent final : GameEvent {
    explicit OpenWinScreenEvent(const OpenWinScreenEventData& data);
};
struct CloseWinScreenEvent final : GameEvent {
    explicit CloseWinScreenEvent(const CloseWinScreenEventData& data);
};

} // namespace Orvel::Yumbalo
