#pragma once
#include "corvane/animation/ParticleSystem.h"
#include "corvane/core/Routine.h"

#include <vector>

namespace Orvel::Yumbalo {

class CoinCounter;

/// The coins on their way from a customer to the counter. Those that have arrived wait, switched off, for the next
/// payment.
class FlyingCoins {
public:
    FlyingCoins() = default;
    /// New coins are made below `parent`. The effect plays at the counter whenever a coin arrives.
    FlyingCoins(Corvane::Transform& parent, Corvane::Ref<Corvane::SceneObject> coinTemplate,
                Corvane::Ref<CoinCounter> counter, Corvane::Ref<Corvane::ParticleSystem> effect);
    /// Sends them off one after another, from a place in the world. The counter counts each as it arrives.
    Corvane::Routine Pay(int amount, Corvane::Vector3 from);

private:
    void Fly(Corvane::Vector3 from);
    Corvane::SceneObject& TakeCoin();
    Corvane::Vector3 CounterPosition() const;

    Corvane::Ref<Corvane::Transform> parent;
    Corvane::Ref<Corvane::SceneObject> coinTemplate;
    Corvane::Ref<CoinCounter> counter;
    Corvane::Ref<Corvane::ParticleSystem> effect;
    std::vector<Corvane::SceneObject*> coinsPool; // those that don't fly
};

} // namespace Orvel::Yumbalo
