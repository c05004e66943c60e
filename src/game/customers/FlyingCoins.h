#pragma once
#include "corvane/animation/ParticleSystem.h"
#include "corvane/core/Routine.h"

#include <vector>

namespace Orvel::Yumbalo {

class CoinCounter;

/// The coins on their way from a customer to the counter. Those that have arrived wait, switched off, for the next
/// payment.
class FlyingCoins {
    FIELDS(FlyingCoins, coinCounter, coinTemplate, coinFX)
public:
    /// New coins are made below `parent`.
    void Initialize(Corvane::Transform& newParent) { parent = &newParent; }
    /// Sends them off one after another, from a place in the world. The counter counts each as it arrives.
    Corvane::Routine Pay(int amount, Corvane::Vector3 from);

private:
    void Fly(Corvane::Vector3 from);
    Corvane::SceneObject& TakeCoin();
    Corvane::Vector3 CoinCounterPosition() const;

    Corvane::Ref<CoinCounter> coinCounter;
    Corvane::Ref<Corvane::SceneObject> coinTemplate;
    Corvane::Ref<Corvane::ParticleSystem> coinFX; // plays at the counter whenever a coin arrives

    Corvane::Ref<Corvane::Transform> parent;
    std::vector<Corvane::SceneObject*> coinsPool; // those that don't fly
};

} // namespace Orvel::Yumbalo
