#include "framework/help_hand/HelpHand.h"

#include "corvane/animation/Animation.h"
#include "corvane/animation/ParticleSystem.h"
#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

Task<> HelpHand::PlayAnimation(std::string clip) {
    if (auto* sparkle = Owner().GetInChildren<ParticleSystem>()) sparkle->Play();
    Ref<Animation> animation = Owner().GetInChildren<Animation>();
    animation->Play(clip).Forget();
    co_await Delay(animation->DefaultClip()->length, destroyed);
}

void HelpHand::Hide() { world->Destroy(&Owner()); }

} // namespace Orvel::Template::Vizu
