#pragma once
#include "corvane/core/Task.h"
#include "corvane/skeleton/Skeleton.h"

namespace Orvel::Template::Vizu {

enum class SkeletonAnimationPlayMode { Once = 0, Loop = 1 };

/// Plays an animation in place of the present one. The task ends when it has played through once, or, like that of a
/// loop, when something else takes its place: whoever awaits it then goes on before the new one is set. It is cancelled
/// with the figure. The tweens on and below the figure's object are stopped first.
Corvane::Task<> PlayAnimation(Corvane::Skeleton& skeleton, const std::string& name, SkeletonAnimationPlayMode playMode,
                              float mixDuration = 0.001f);
/// Lets the figure come to rest, and those of the tweens on and below its object. Who awaits them goes on.
void StopAnimation(Corvane::Skeleton& skeleton, float mixDuration);
/// Shows the same figures at rest until the next frame.
void ResetPose(Corvane::Skeleton& skeleton);

struct AnimationTweenException : Corvane::InvalidOperation {
    using InvalidOperation::InvalidOperation;
};

/// One animation of a figure, for who wants more than its end: to hear its named moments, or to play it later or again.
class SkeletonAnimationTween final : public Corvane::Component {
    FIELDS(SkeletonAnimationTween)
public:
    Corvane::Event<SkeletonAnimationTween&, const std::string&> OnAnimationEvent; // with the moment's name

    /// With `autoStart` it plays at once; with `autoKill` it takes itself away when a play has ended.
    void Configure(std::string animationName, bool autoKill, bool autoStart, SkeletonAnimationPlayMode playMode,
                   Corvane::Skeleton& skeleton);
    /// The task ends like that of PlayAnimation. Throws an Error for a name that the figure doesn't know.
    Corvane::Task<> Play();
    /// That of the latest play. Throws AnimationTweenException before the first.
    Corvane::Task<> Completion() const;
    /// Lets the figure come to rest, whatever it plays.
    void Stop(float mixDuration) {
        if (skeleton) skeleton->SetEmptyAnimation(mixDuration);
    }
    void ResetPose() {
        if (skeleton) skeleton->ResetPose();
    }
    /// Takes this component away; the figure plays on.
    void CleaUp();

private:
    Corvane::Task<> GoAfter(Corvane::Task<> play);
    void Tell(const std::string& eventName) { OnAnimationEvent(*this, eventName); }

    Corvane::Ref<Corvane::Skeleton> skeleton;
    std::string animationName;
    SkeletonAnimationPlayMode playMode = SkeletonAnimationPlayMode::Once;
    bool autoKill = false;
    std::optional<Corvane::Task<>> latestPlay;
};

/// Adds configured tweens to the objects of figures.
struct SkeletonAnimationTweenFactory {
    SkeletonAnimationTween& CreateAnimationTween(Corvane::Skeleton& skeleton, std::string animationName,
                                                 SkeletonAnimationPlayMode playMode, bool autoStart,
                                                 bool autoKill) const;
    /// Throws NullReference for an object without a figure.
    SkeletonAnimationTween& CreateAnimationTween(Corvane::SceneObject& object, std::string animationName,
                                                 SkeletonAnimationPlayMode playMode, bool autoStart,
                                                 bool autoKill) const;
};

} // namespace Orvel::Template::Vizu
