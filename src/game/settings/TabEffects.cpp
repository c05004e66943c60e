/*
 * Fades a tab's page in or out through its CanvasGroup and sets whether it takes touches.
 * Selecting and unselecting share one Transit, told apart by its flag. The simple effect can hold
 * back the touch change until its fade is over; the other changes touches at once and keeps its
 * slide and fade, so that the next change can end them.
 */
#include "game/settings/TabEffects.h"

#include "corvane/ui/CanvasGroup.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr float TabFadeSeconds = 0.3f;

static CanvasGroup& GroupOf(const Component& page) { return *Ref(page.Owner().Get<CanvasGroup>()); }

/// From one end to the other, whatever its alpha is now.
static Tween FadeThrough(CanvasGroup& page, bool comes, float seconds) {
    // A page at alpha 0.4 that is to come starts again from 0, not from 0.4.
    return Tweens::Value(&page, comes ? 0 : 1, comes ? 1 : 0, seconds, [&page](float alpha) { page.alpha = alpha; })
        .SetRealTime();
}

static void SetOpen(CanvasGroup& page, bool isOpen) {
    page.interactable = page.catchesTouches = isOpen;
    if (auto* layout = page.Owner().Get<ElementLayout>()) layout->MarkForRebuild();
}

Task<> TabCanvasGroupTransitionEffect::Transit(bool interactable) {
    const Tween fade = FadeThrough(GroupOf(*this), interactable, TabFadeSeconds);
    // Without the wait, touches change at once and the fade runs on beside it.
    if (WaitEndOfEffect) co_await fade.Completion();
    SetOpen(GroupOf(*this), interactable);
}

static Tween SlidePadding(ElementLayout& layout, float to, float seconds) {
    return Tweens::Value(&layout, float(layout.padding.left), to, seconds, [&layout](float left) {
        // The padding is a whole number, so the fraction is cut off: 12.9 becomes 12.
        layout.padding.left = int(left);
        layout.MarkForRebuild();
    });
}

Task<> AdditionalTabCanvasGroupTransitionEffect::Transit(const AdditionalTabTouchParameters& parameters,
                                                         bool interactable) {
    slide.Complete(); // a slower way there would outlast the way back, and undo it
    // Killing is enough for the fade, because the next one starts at 0 or 1 and not where this one
    // stopped.
    fade.Kill();

    slide = Tweens::Sequence(this);
    slide.SetEase(parameters.TouchEase).SetRealTime();
    slide.Append(
        SlidePadding(*parameters.LeftLayoutGroup, parameters.LeftPaddingLayoutGroup, parameters.TimeInSeconds));
    slide.AppendCallback([&parameters] {
        // Off comes before on, so an object in both lists ends up switched on.
        for (const Ref<SceneObject>& object : parameters.DisableObjects) object->SetActive(false);
        for (const Ref<SceneObject>& object : parameters.EnableObjects) object->SetActive(true);
    });
    fade = FadeThrough(GroupOf(*this), interactable, parameters.TimeInSeconds).SetEase(Ease::Linear);
    SetOpen(GroupOf(*this), interactable);
    return parameters.WaitEndOfEffect ? slide.Completion() : Tweens::Sequence(this).SetRealTime().Completion();
}

} // namespace Orvel::Yumbalo
