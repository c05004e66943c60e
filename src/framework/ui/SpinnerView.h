#pragma once
#include "corvane/ui/Picture.h"
#include "framework/ui/IView.h"

namespace Orvel::Template::Vizu {

/// Tells the player to wait, in real time. Its template is stored visible, since campaigns never call Show.
class SpinnerView final : public Corvane::Component, public IView {
    FIELDS(SpinnerView, Background, LockObject)
public:
    static constexpr float TargetAlpha = 0.7f;

    Corvane::Ref<Corvane::Picture> Background;
    Corvane::Ref<Corvane::SceneObject> LockObject; // takes all touches while it is active

    bool ScreenLock = true;
    float TimeoutToShow = 0, ShowDuration = 0; // seconds until the background darkens, and that this takes

    void Configure(bool screenLock, float timeoutToShow, float showDuration);

    Corvane::Task<ViewResult> Show() override;
    Corvane::Task<> Hide(ViewAction action) override;
    void CleanUpBeforeShow() override;

private:
    Corvane::TaskSource<ViewResult> hidden;
};

/// Turns for ever, in real time.
class SpinnerRotationElement final : public Corvane::Component {
    FIELDS(SpinnerRotationElement, Direction, Duration)
public:
    static constexpr Corvane::FieldRange fieldRanges[] = {{"Duration", 0.01, 3600}};

    int Direction = -1; // full turns a cycle, counter-clockwise
    float Duration = 1; // seconds a cycle

protected:
    void Start() override;
};

} // namespace Orvel::Template::Vizu
