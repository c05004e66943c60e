#pragma once
#include "corvane/core/EnumNames.h"
#include "cross_promo/service/PromoAnimationSettings.h"
#include "cross_promo/service/PromoSettings.h"
#include "cross_promo/views/PromoAnimationClip.h"
#include "services/logging/ILog.h"

namespace Orvel::ToolKit::CrossPromotion {

class CrossPromoState;

enum class PromoAnimationState { Init = 0, Reset = 1, Play = 2, Stop = 3, Disabled = 4 };
ENUM_NAMES(PromoAnimationState, Init, Reset, Play, Stop, Disabled)

/// Moves an icon or a banner: its intro once, then its background again and again, with pauses of game time between.
/// Below it lie CTRL/ICO_CTRL or CTRL/BANNER_CTRL with the clips "intro" and "background"; from revision 2 on, "reset"
/// and "play" in CTRL/Scenarios/background may stand for the second. Content that lacks something stands still, after
/// one error line.
class PromoAnimationBehaviour final : public Corvane::Component {
    FIELDS(PromoAnimationBehaviour, settings, isIcon, bundleRevision, logPrefix)
public:
    using State = PromoAnimationState;
    using Callback = std::function<void()>;

    PromoAnimationBehaviour();

    /// For an original.
    void Init(int bundleRevision, bool isIcon, std::optional<PromoAnimationSettings> settings,
              CrossPromoState& promoState, Corvane::Ref<PromoSettings> promoSettings);
    /// For the copy of an icon, before RefreshSettings. That of a banner can do without.
    void Init(CrossPromoState& promoState, Corvane::Ref<PromoSettings> promoSettings);
    /// Gets a copy ready to play, and ends what it did before. An icon counts as playing from now on.
    void RefreshSettings();

    /// True when it has begun, or was playing already. Its object has to be active.
    bool PlayAnimationSequence();
    /// Back to the first frame.
    void StopAnimationSequence();

    // Each takes some frames and then calls back, at once if it is refused or its object is inactive; but
    // not if it is interrupted.
    /// The pose between intro and background.
    void ResetToIdleAsync(Callback callback = [] {});
    void ResetToFirstFrameAsync(Callback callback = [] {});
    /// For an icon whose app moves it itself (ManualBckg): the background once, or else the end of what is playing.
    void PlayBackgroundClipAsync(Callback callback = [] {});

    /// In seconds; 0 when none is played.
    float GetIntroClipLength() const;
    State AnimationState() const { return animationState; }
    bool IsPlaying() const { return animationState == State::Play; }
    const std::string& LogPrefix();

protected:
    void OnDestroy() override;

private:
    void GetAnimationComponent();
    /// Each gives what is wrong with the content, or nothing.
    std::optional<std::string> FindPhases();
    std::optional<std::string> FindScenarios(Corvane::Transform& ctrl, Corvane::Transform& root);

    bool Refuses(const char* operation);
    bool RefusesManualPlay();
    void Reset(const char* operation, Corvane::Routine pose, Callback callback);
    void StopRun();
    void SetState(State state);
    void RegisterAnimationPlayback(bool enable);
    bool IsMovedByHand() const;

    Corvane::Routine Sequence();
    Corvane::Routine PlayBackground();
    Corvane::Seconds Pause(const char* which, FloatInterval delay);
    /// Stops when the work is done, and calls back.
    Corvane::Routine StayIn(State state, Corvane::Routine work, Callback callback);
    Corvane::Routine PoseIdle();
    Corvane::Routine PoseFirstFrame();
    Corvane::Routine PlayCounted();
    Corvane::Routine WaitForClip();

    std::optional<PromoAnimationSettings> settings;
    bool isIcon = false;
    int bundleRevision = 0;
    std::string logPrefix;

    ILog& logger;
    Corvane::Injected<CrossPromoState> promoState;
    Corvane::Ref<PromoSettings> applicationSettings;
    std::unique_ptr<PromoAnimationClip> introAnimation; // each is null unless it is used
    std::unique_ptr<IPromoAnimationItem> backgroundAnimation;
    State animationState = State::Init;
    bool hasEverPlayed = false, registeredPlayback = false;
};

} // namespace Orvel::ToolKit::CrossPromotion
