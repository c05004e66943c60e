#pragma once
#include "corvane/scene/SceneObject.h"

namespace Orvel::Yumbalo {

/// Decides whether the character that brings rewards comes to the victory screen.
class IRewardManOnWinScreenCall {
public:
    virtual ~IRewardManOnWinScreenCall() = default;
    virtual void SetActive(Corvane::SceneObject& rewardMan) = 0;
};

} // namespace Orvel::Yumbalo
