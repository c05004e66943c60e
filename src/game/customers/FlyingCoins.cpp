/*
 * Pays out coins one by one: each is taken from the pool or copied, jumps to the counter, and is
 * counted and put back when it lands.
 */
#include "game/customers/FlyingCoins.h"

#include "corvane/animation/Tween.h"
#include "corvane/graphics/Camera.h"
#include "corvane/scene/World.h"
#include "corvane/ui/Canvas.h"
#include "game/game_ui/CoinCounter.h"

#include <algorithm>

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr float CoinTravelTime = 0.5f;
constexpr float DelayBetweenCoins = 0.15f, LongestPayment = 1.2f;

FlyingCoins::FlyingCoins(Transform& parent, Ref<SceneObject> coinTemplate, Ref<CoinCounter> counter,
                         Ref<ParticleSystem> effect)
    : parent(&parent),
      coinTemplate(coinTemplate),
      counter(counter),
      effect(effect) {}

Routine FlyingCoins::Pay(int amount, Vector3 from) {
    for (int i = 0; i < amount; ++i) {
        Fly(from);
        // Up to 8 coins leave 0.15 apart; more share 1.2 between them, so 12 leave 0.1 apart. An
        // amount of 0 never gets here, so nothing is divided by it.
        co_yield Seconds(std::min(LongestPayment / float(amount), DelayBetweenCoins));
    }
}

void FlyingCoins::Fly(Vector3 from) {
    SceneObject& coin = TakeCoin();
    coin.GetTransform().SetPosition(from);
    coin.SetActive(true);
    Vector3 target = CounterPosition();
    // The callback holds `this` and the coin, so both must last until the landing. Only there does
    // the coin return to the pool, which keeps a flying one from being taken again.
    Tweens::Jump(coin.GetTransform(), target, 2, 1, CoinTravelTime).OnComplete([this, &coin, target] {
        coin.SetActive(false);
        coinsPool.push_back(&coin);
        effect->GetTransform().SetPosition(target);
        effect->Play();
        counter->ReceiveCoin();
    });
}

/// One that doesn't fly, or a new one.
SceneObject& FlyingCoins::TakeCoin() {
    if (coinsPool.empty()) return world->Copy(*coinTemplate, &*parent);
    SceneObject& coin = *coinsPool.back();
    coinsPool.pop_back();
    return coin;
}

Vector3 FlyingCoins::CounterPosition() const {
    Vector3 place = counter->GetTransform().Position();
    Canvas* canvas = Canvas::Of(*counter);
    // Only on an overlay canvas is the position a point of the screen that needs converting.
    if (!canvas || canvas->Root().space != CanvasSpace::Overlay) return place;
    Vector3 inWorld = Camera::RequireMain().ScreenToWorldPoint(place); // it lies on the screen itself
    return {inWorld.x, inWorld.y, 0};
}

} // namespace Orvel::Yumbalo
