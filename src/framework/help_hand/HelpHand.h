#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/core/Task.h"
#include "corvane/core/Waits.h"
#include "corvane/scene/Component.h"

namespace Orvel::Template::Vizu {

/// The hand that shows a child what to do. Its object, or those below it, have its picture, its clips and its sparkle.
class HelpHand final : public Corvane::Component {
    FIELDS(HelpHand)
public:
    /// Sparkles and begins a clip. The task ends after the length of the default clip, whichever clip plays, and is
    /// cancelled with the hand.
    Corvane::Task<> PlayAnimation(std::string clip);
    /// Its picture pales until it can't be seen, whatever clip plays afterwards.
    Corvane::Tween Fade(float seconds);

    /// Lets the hand carry an object, at a place in its own space, upright and as large as it was. The object keeps its
    /// looks, but of its behaviours only those of exactly these classes.
    void SetObject(Corvane::SceneObject& object, Corvane::Vector3 localPosition,
                   const std::vector<const Corvane::TypeInfo*>& behavioursToKeep = {});
    /// Takes away what it carries.
    void CleanUp();
    /// Takes the hand away for good.
    void Hide();

protected:
    void OnDestroy() override { destroyed.Request(); }

private:
    Corvane::Ref<Corvane::SceneObject> objectForHelp;
    Corvane::Cancellation destroyed;
};

} // namespace Orvel::Template::Vizu
