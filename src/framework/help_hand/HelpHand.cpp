/*
 * Plays the hand's clips, fades its picture and manages the object that it carries. SetObject
 * stores that object in `objectForHelp` and CleanUp destroys it; a second SetObject only replaces
 * the reference, so CleanUp belongs between them.
 */
#include "framework/help_hand/HelpHand.h"

#include "corvane/animation/Animation.h"
#include "corvane/animation/ParticleSystem.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/scene/World.h"
#include "foundation/scene/ComponentExtensions.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

Task<> HelpHand::PlayAnimation(std::string clip) {
    if (auto* sparkle = Owner().GetInChildren<ParticleSystem>()) sparkle->Play();
    Ref<Animation> animation = Owner().GetInChildren<Animation>();
    animation->Play(clip).Forget();
    co_await Delay(animation->DefaultClip()->length, destroyed);
}

Tween HelpHand::Fade(float seconds) {
    // The fade starts from the present alpha: a picture at 0.4 goes from 0.4 to 0, without a jump
    // to 1.
    Ref picture = Owner().GetInChildren<SpriteRenderer>();
    // The picture's own colour belongs to the clips, which would bring it back.
    return Tweens::Value(picture.Get(), picture->material.color.a, 0, seconds,
                         [picture](float alpha) { picture->material.color.a = alpha; });
}

void HelpHand::SetObject(SceneObject& object, Vector3 localPosition,
                         const std::vector<const TypeInfo*>& behavioursToKeep) {
    for (Component* component : object.GetAllInChildren<Component>())
        if (ToolKit::IsBehavior(*component) && !std::ranges::count(behavioursToKeep, component->Type()))
            world->Destroy(component);
    objectForHelp = &object;
    // The parent comes first, since the local position is measured in the hand's space.
    object.GetTransform().SetParent(&GetTransform());
    object.GetTransform().SetLocalPosition(localPosition);
    object.GetTransform().SetRotation({});
}

// Get gives null when nothing has been carried yet, as on a new hand's first command.
void HelpHand::CleanUp() { world->Destroy(objectForHelp.Get()); }

void HelpHand::Hide() {
    // The whole object goes, and with it what the hand carries as a child.
    if (IsAlive()) world->Destroy(&Owner());
}

} // namespace Orvel::Template::Vizu
