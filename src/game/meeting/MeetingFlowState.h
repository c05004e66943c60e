#pragma once
#include "game/app_flow/GameplayState.h"

namespace Orvel::Yumbalo {

struct MeetingFlowPayload : Template::Vizu::IPayload {};

/// Only leads on to GameplayState, which runs the meeting itself. No state leads here.
class MeetingFlowState final : public Template::Vizu::BaseState<MeetingFlowPayload> {
public:
    Corvane::Task<Template::Vizu::TransitionPayload> Run(std::shared_ptr<MeetingFlowPayload>) override {
        co_return Template::Vizu::TransitionPayload::Create<GameplayState, GameplayPayload>();
    }
};

} // namespace Orvel::Yumbalo
