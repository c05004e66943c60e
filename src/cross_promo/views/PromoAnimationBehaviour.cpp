/*
 * Finds the animated parts below a promotion's object and runs its intro and background as
 * routines behind a small state machine. The full Init, or RefreshSettings in a copy, leads to
 * GetAnimationComponent, which builds the phase objects and leaves the state at Stop or Disabled;
 * until then, calls to play or pose are refused. Later calls pass such a check, and then cut off
 * or start a routine that sets the state as it goes. Phase objects are replaced only after those
 * routines have ended. For icons, playback is also counted in the shared CrossPromoState.
 */
#include "cross_promo/views/PromoAnimationBehaviour.h"

#include "cross_promo/config/PromoBundleRevisions.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/service/LogConstants.h"
#include "cross_promo/views/PromoAnimationScenario.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "foundation/scene/TransformExtensions.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using namespace CrossConstants;

PromoAnimationBehaviour::PromoAnimationBehaviour()
    : logger(LogFactory::CreateFor<PromoAnimationBehaviour>(LogConstants::PromoUsageLogAnimation)) {}

void PromoAnimationBehaviour::Init(int revision, bool icon, std::optional<PromoAnimationSettings> given,
                                   CrossPromoState& state, Ref<PromoSettings> promoSettings) {
    Init(state, promoSettings);
    bundleRevision = revision;
    isIcon = icon;
    if (!given)
        logger.Error("{0} Init() call: you passed empty settings set. Default values will be used!", LogPrefix());
    settings = given.value_or(PromoAnimationSettings());
    // Comes last, since the search reads isIcon, bundleRevision and settings.
    GetAnimationComponent();
}

void PromoAnimationBehaviour::Init(CrossPromoState& state, Ref<PromoSettings> promoSettings) {
    // Only the address is kept, and OnDestroy may still count down through it, so the state has to
    // live that long.
    promoState = &state;
    applicationSettings = promoSettings;
}

void PromoAnimationBehaviour::RefreshSettings() {
    if (!settings) {
        logger.Error("{0} RefreshSettings() call: copy has empty settings set. Default values will be used!",
                     LogPrefix());
        settings.emplace();
    }
    GetAnimationComponent();
    // Without a promoState from Init nothing is counted here, and for a banner neither.
    RegisterAnimationPlayback(animationState != State::Disabled);
}

void PromoAnimationBehaviour::OnDestroy() {
    // Dropping the background also destroys a scenario copy that still runs. That copy is kept
    // across scenes, so it would not go with this object's scene.
    backgroundAnimation = nullptr;
    RegisterAnimationPlayback(false);
}

void PromoAnimationBehaviour::GetAnimationComponent() {
    StopRoutines(); // they play what goes now
    introAnimation = nullptr;
    backgroundAnimation = nullptr;
    if (settings->disabled()) {
        logger.Info("{0} GetAnimationComponent(): animation playback disabled through settings", LogPrefix());
        return SetState(State::Disabled);
    }
    if (const std::optional<std::string> fault = FindPhases()) {
        logger.Error("{0} GetAnimationComponent() failed: {1} Animation playback is disabled", LogPrefix(), *fault);
        return SetState(State::Disabled);
    }
    logger.Info("{0} GetAnimationComponent(): Successfully initialized", LogPrefix());
    SetState(State::Stop);
}

/// Nothing plays unless it is told to.
static void TakeControlOf(Animation& animation) {
    animation.Stop();
    animation.playOnStart = false;
    // A default clip that is missing from the list is added to it, so that it can still be found
    // by name: clips {background} with default intro become {background, intro} and no default.
    const Ref<AnimationClip> clip = std::exchange(animation.defaultClip, nullptr);
    if (clip && std::ranges::count(animation.clips, clip) == 0) animation.clips.push_back(clip);
}

std::optional<std::string> PromoAnimationBehaviour::FindPhases() {
    const char* rootName = isIcon ? IcoMainAnimObjName : BannerMainAnimObjName;
    SceneObject* ctrl = FindChild(Owner(), PromoScalingContainerObjName);
    Transform* root = ctrl ? FindExact(ctrl->GetTransform(), rootName) : nullptr;
    // Names the first of the two objects that is missing, as the second is looked for only below
    // the first.
    if (!root) return Format("No child object named '{0}' found.", ctrl ? rootName : PromoScalingContainerObjName);
    auto* animation = root->Owner().GetInChildren<Animation>(Search::InactiveToo);
    if (!animation) return Format("No animation component found on object '{0}'.", rootName);
    TakeControlOf(*animation);

    // A phase that the settings leave out is not looked for, so its missing clip is no fault.
    if (settings->useIntro) {
        if (!animation->Find(AnimIntroClipName)) return "No intro animation found.";
        introAnimation = std::make_unique<PromoAnimationClip>(animation, AnimIntroClipName);
    }
    if (!settings->useBckg) return {};
    // A missing background clip is not yet a fault, because a pair of scenarios may take its
    // place.
    if (!animation->Find(AnimBackgroundClipName)) return FindScenarios(ctrl->GetTransform(), *root);
    backgroundAnimation = std::make_unique<PromoAnimationClip>(animation, AnimBackgroundClipName);
    return {};
}

std::optional<std::string> PromoAnimationBehaviour::FindScenarios(Transform& ctrl, Transform& root) {
    // Asked first, so that content of an older revision is reported as lacking its clip, not as
    // lacking scenarios it could not have.
    if (!PromoBundleRevisions::DoesRevisionSupportScenario(bundleRevision))
        return "background animation should consist of single clip, which can't be found!";
    const Transform* scenarios = FindExact(ctrl, ScenariosPObjName);
    if (!scenarios) return Format("can not find scenarios parent ('{0}')!", ScenariosPObjName);
    const Transform* background = FindExact(*scenarios, AnimBackgroundClipName);
    if (!background) return Format("can not find background scenarios parent ('{0}')!", AnimBackgroundClipName);
    const Transform *reset = FindExact(*background, "reset"), *play = FindExact(*background, "play");
    if (!reset || !play) return "background animation should have both 'reset' and 'play' scenarios!";
    backgroundAnimation = std::make_unique<PromoAnimationScenario>(root.Owner(), reset->Owner(), play->Owner());
    return {};
}

bool PromoAnimationBehaviour::PlayAnimationSequence() {
    if (Refuses("PlayAnimationSequence") || !CanRun()) return false;
    if (IsPlaying()) {
        logger.Info("{0} PlayAnimationSequence() is already working!", LogPrefix());
        return true;
    }
    logger.Info("{0} PlayAnimationSequence() started", LogPrefix());
    // Cuts off a pose that is still being set, or its routine would later put the state to Stop
    // under the running sequence. The callback of that reset is not called.
    if (animationState == State::Reset) StopRun();
    Run(Sequence());
    return true;
}

Routine PromoAnimationBehaviour::Sequence() {
    SetState(State::Play);
    // Set even when there is no intro, and not cleared by a stop. PlayBackgroundClipAsync does
    // nothing but call back until this is true.
    hasEverPlayed = true;
    logger.Info(introAnimation ? "{0} play intro animation" : "{0} intro animation is disabled", LogPrefix());
    if (introAnimation) co_yield introAnimation->PlayAsync();

    // Asked after the intro, so the intro plays in manual mode too. The count is then given up,
    // and PlayCounted takes it again for each background the app asks for.
    if (IsMovedByHand()) {
        logger.Info("{0} animation sequence stopped. Switching to manual control.", LogPrefix());
        SetState(State::Stop);
        co_return RegisterAnimationPlayback(false);
    }
    if (settings->useSwitchDelay()) co_yield Pause("switch", settings->switchDelay);
    if (!backgroundAnimation) co_return logger.Info("{0} bckg animation is disabled", LogPrefix());

    while (true) {
        const long began = Time().frame;
        co_yield PlayBackground();
        if (settings->useBckgDelay()) co_yield Pause("bckg", settings->bckgDelay);
        // Without this, a background that ends at once and no delay would keep the loop turning
        // within one frame. If it began in frame 100 and it is still 100, it goes on in 101; a
        // clip that ended in frame 160 needs no extra wait.
        if (Time().frame == began) co_yield OneFrame(); // its content has gone, and takes no time
    }
}

// Callers have to make sure that there is a background, since it is used unchecked.
Routine PromoAnimationBehaviour::PlayBackground() {
    logger.Info("{0} play bckg animation", LogPrefix());
    return backgroundAnimation->PlayAsync();
}

Seconds PromoAnimationBehaviour::Pause(const char* which, FloatInterval delay) {
    // Drawn anew for each pause, so the rounds of a sequence can differ in length.
    const float seconds = delay.GetRandomValue();
    logger.Info("{0} wait {1} delay ({2} sec)", LogPrefix(), which, seconds);
    return Seconds(seconds);
}

void PromoAnimationBehaviour::StopAnimationSequence() {
    if (Refuses("StopAnimationSequence")) return;
    if (animationState == State::Stop)
        return logger.Info("{0} StopAnimationSequence() won't be executed: animation isn't playing", LogPrefix());
    StopRun();
    // The intro comes last, so that its first frame wins wherever both phases move the same thing.
    // PoseFirstFrame keeps the same order.
    if (backgroundAnimation) backgroundAnimation->SetFirstFrame();
    if (introAnimation) introAnimation->SetFirstFrame();
}

// Routines end before the clips do. Otherwise Sequence would take a stopped intro for a finished
// one and go on to the background.
void PromoAnimationBehaviour::StopRun() {
    StopRoutines();
    if (introAnimation) introAnimation->Stop();
    if (backgroundAnimation) backgroundAnimation->Stop();
    SetState(State::Stop);
}

void PromoAnimationBehaviour::ResetToIdleAsync(Callback callback) {
    Reset("ResetToIdleAsync", PoseIdle(), std::move(callback));
}
void PromoAnimationBehaviour::ResetToFirstFrameAsync(Callback callback) {
    Reset("ResetToFirstFrameAsync", PoseFirstFrame(), std::move(callback));
}

void PromoAnimationBehaviour::Reset(const char* operation, Routine pose, Callback callback) {
    if (Refuses(operation)) return callback();
    logger.Info("{0} {1}() started", LogPrefix(), operation);
    StopRun();
    // Asked only after StopRun, so an inactive object is also brought to a stop before its caller
    // is called back.
    if (!CanRun()) return callback();
    Run(StayIn(State::Reset, std::move(pose), std::move(callback)));
}

Routine PromoAnimationBehaviour::PoseIdle() {
    // The opposite order to PoseFirstFrame: the intro's end is laid down first, and the
    // background's start goes over it.
    if (introAnimation) co_yield introAnimation->SetLastFrameAsync();
    if (backgroundAnimation) co_yield backgroundAnimation->SetFirstFrameAsync();
}

Routine PromoAnimationBehaviour::PoseFirstFrame() {
    if (backgroundAnimation) co_yield backgroundAnimation->SetFirstFrameAsync();
    if (introAnimation) co_yield introAnimation->SetFirstFrameAsync();
}

Routine PromoAnimationBehaviour::StayIn(State state, Routine work, Callback callback) {
    SetState(state);
    co_yield work;
    // Set before the callback, which may want to start the next thing itself. Were the state still
    // Play, PlayAnimationSequence would only report that it is already working.
    SetState(State::Stop);
    callback();
}

void PromoAnimationBehaviour::PlayBackgroundClipAsync(Callback callback) {
    if (RefusesManualPlay()) return callback();
    logger.Info("{0} PlayBackgroundClipAsync() started", LogPrefix());
    if (animationState == State::Reset) StopRun();
    if (!hasEverPlayed) {
        logger.Info("{0} intro animation has not been played yet", LogPrefix());
        return callback();
    }
    // What is playing is not started a second time, only waited for. After a reset was cut off
    // above, the state is Stop, so the background is played.
    Run(StayIn(State::Play, IsPlaying() ? WaitForClip() : PlayCounted(), std::move(callback)));
}

Routine PromoAnimationBehaviour::PlayCounted() {
    RegisterAnimationPlayback(true);
    co_yield PlayBackground();
    RegisterAnimationPlayback(false);
}

Routine PromoAnimationBehaviour::WaitForClip() {
    logger.Info("{0} waiting for playing animation to stop", LogPrefix());
    // Chosen once, at the start of the wait: the intro if it is playing, else the background,
    // which RefusesManualPlay has made sure of. The pointer stays good because
    // GetAnimationComponent ends routines before it replaces the items.
    const bool isIntro = introAnimation && introAnimation->isPlaying();
    const IPromoAnimationItem* item = isIntro ? introAnimation.get() : backgroundAnimation.get();
    while (item->isPlaying()) co_yield OneFrame();
}

bool PromoAnimationBehaviour::Refuses(const char* operation) {
    // Disabled is a normal outcome of the settings or the content, so it is only noted; Init means
    // that the caller broke the order of calls, which is an error.
    if (animationState == State::Disabled)
        logger.Info("{0} {1}() won't be started: animation playback is disabled", LogPrefix(), operation);
    else if (animationState == State::Init)
        logger.Error("{0} {1}() call is prohibited. Call Init() or RefreshSettings() first!", LogPrefix(), operation);
    else
        return false;
    return true;
}

bool PromoAnimationBehaviour::RefusesManualPlay() {
    if (!IsMovedByHand()) {
        logger.Error("{0} PlayBackgroundClipAsync() call is prohibited: {1}", LogPrefix(),
                     isIcon ? "you need to enable bckg animation manual playback in PromoSettings (set "
                              "'iconAnimationControlType' option to 'ManualBckg')."
                            : "manual animation control is not available for banners.");
        return true;
    }
    if (Refuses("PlayBackgroundClipAsync")) return true;
    if (!backgroundAnimation) logger.Info("{0} bckg animation is disabled", LogPrefix());
    return !backgroundAnimation || !CanRun();
}

bool PromoAnimationBehaviour::IsMovedByHand() const {
    // Missing settings count as automatic control.
    return isIcon && applicationSettings &&
           applicationSettings->iconAnimationControlType == IconAnimationControlType::ManualBckg;
}

void PromoAnimationBehaviour::SetState(State state) {
    if (std::exchange(animationState, state) != state) logger.Info("{0} changed state to {1}", LogPrefix(), state);
}

void PromoAnimationBehaviour::RegisterAnimationPlayback(bool enable) {
    // The flag is exchanged last, so it stays as it is when nothing can be counted. Calls with
    // true, true, false make one increase and one decrease.
    if (!isIcon || !promoState || std::exchange(registeredPlayback, enable) == enable) return;
    enable ? promoState->IncreaseAnimationsCount() : promoState->DecreaseAnimationsCount();
}

float PromoAnimationBehaviour::GetIntroClipLength() const {
    // The state is asked as well, because FindPhases may have made the intro before it failed on
    // the background.
    return introAnimation && animationState != State::Disabled ? introAnimation->GetClipLength() : 0;
}

const std::string& PromoAnimationBehaviour::LogPrefix() {
    // Built at the first use and then kept, so a later change of the object's name does not show
    // in the log.
    if (logPrefix.empty()) logPrefix = "Animation (" + Owner().name + "):";
    return logPrefix;
}

} // namespace Orvel::ToolKit::CrossPromotion
