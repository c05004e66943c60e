/*
 * Makes the engine's types known to authored data and settles which of them bundles may contain.
 * RegisterEngineTypes is the way in: it registers the types, gives some assets their loaders and
 * ends with ListBundleTypes. That allows some types outright, puts others through a check and
 * refuses a few. A check answers with a number, which for some types grows with the work that the
 * object makes, or throws to reject it.
 */
#include "corvane/EngineTypes.h"

#include "corvane/animation/Animation.h"
#include "corvane/animation/Animator.h"
#include "corvane/animation/LineRenderer.h"
#include "corvane/animation/ParticleSystem.h"
#include "corvane/animation/Timeline.h"
#include "corvane/assets/Assets.h"
#include "corvane/audio/AudioListener.h"
#include "corvane/audio/AudioSource.h"
#include "corvane/audio/SoundGroup.h"
#include "corvane/bundles/BundleLimits.h"
#include "corvane/bundles/BundleTypes.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/BillboardRenderer.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Enclosure.h"
#include "corvane/graphics/Mesh.h"
#include "corvane/graphics/RenderTexture.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/graphics/ScreenCover.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/input/GestureRecognizer.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/physics/Collider2D.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/skeleton/Skeleton.h"
#include "corvane/text/TextGraphic.h"
#include "corvane/text/TextRenderer.h"
#include "corvane/text/Translation.h"
#include "corvane/ui/Button.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/CanvasRenderer.h"
#include "corvane/ui/GridLayoutGroup.h"
#include "corvane/ui/LayoutGroup.h"
#include "corvane/ui/Picture.h"
#include "corvane/ui/ScrollView.h"
#include "corvane/ui/Slider.h"
#include "corvane/ui/TextField.h"

namespace Corvane {

// An order equal to BundleLimits::CanvasOrder still passes, but a canvas that overrides its
// sorting is rejected whatever its order.
static std::size_t CheckCanvas(const Canvas& canvas) {
    if (canvas.overrideSorting || canvas.sortingOrder > BundleLimits::CanvasOrder)
        throw Error("a bundle's canvas may not rise above the program's");
    return 1;
}

/// Skeletons and timelines aren't among them: a little data of the first makes gigabytes of curves, and the tracks of
/// the second play in the program's sound groups.
static void ListBundleTypes() {
    AllowInBundles<Transform, ElementRect>();
    AllowInBundles<MeshFilter, MeshRenderer, Animation, Animator>();
    AllowInBundles<CanvasGroup, CanvasRenderer, LayoutGroup, GridLayoutGroup, Button>();
    AllowCheckedInBundles<Canvas>(CheckCanvas);
    // For types that count the same whatever their settings are.
    constexpr auto always = [](const auto&) { return 1; };
    AllowCheckedInBundles<BoxCollider>(always); // each touch looks for what lies on top of it
    AllowCheckedInBundles<BoxCollider2D>(always);
    AllowCheckedInBundles<CircleCollider2D>(always);
    AllowCheckedInBundles<AudioSource>(always);
    // A limit of 250 gives 2, one of 1000 gives 5.
    AllowCheckedInBundles<ParticleSystem>([](const ParticleSystem& system) { return 1 + system.limit / 250; });
    AllowCheckedInBundles<LineRenderer>([](const LineRenderer& line) {
        // The work is the points times one more than the corner vertices: 4000 points with 4 of
        // these give 1 + 20,000 / 10,000 = 3. The division drops the remainder, so a line with a
        // product below 10,000 gives 1.
        return 1 + line.positions.size() * std::size_t(1 + line.stroke.cornerVertices) / 10'000;
    });
    // This and isLong give true or false, so a plain picture or a text of up to 200 counts 0, and
    // a tiled or longer one counts 1.
    constexpr auto isTiled = [](const auto& picture) { return picture.drawMode == DrawMode::Tiled; };
    constexpr auto isLong = [](const Label& label) { return label.Text().size() > 200; };
    AllowCheckedInBundles<SpriteRenderer>(isTiled);
    AllowCheckedInBundles<TextRenderer>(isLong);
    // One without a rectangle would fail the search for what lies under a finger, and so all touches.
    constexpr auto withRectangle = [](auto check) {
        // Wraps another check, so that pictures and texts on a canvas share the tests of their
        // counterparts in the scene.
        return [check](const auto& graphic) {
            // The result isn't used; the call is here so that a graphic without a rectangle fails
            // now.
            graphic.GetElement();
            return check(graphic);
        };
    };
    AllowCheckedInBundles<Picture>(withRectangle(isTiled));
    AllowCheckedInBundles<TextGraphic>(withRectangle(isLong));
    // A ClipEvent names a method that is sent to the components of the animated object. Animations
    // are allowed above, so without this a bundle's clip could call into them.
    RefuseInBundles<WiredCall, ClipEvent>();
}

// A new engine type needs its place here before authored data can use it.
void RegisterEngineTypes() {
    Register<Component, Transform, ElementRect, Asset>();
    Register<BoxCollider, BoxCollider2D, CircleCollider2D>();
    Register<TapRecognizer, PanRecognizer>();
    Register<AudioClip, AudioMixer, AudioListener, AudioSource, SoundGroup, SoundVariation>();
    Assets::SetLoader<AudioClip>(AudioClip::Load, AudioClip::Names);
    Register<SkeletonBone, SkeletonSlot, SkeletonSkin, SkeletonClip, SkeletonData, Skeleton>();
    Register<Camera, Sprite, MaterialValues, Material, Renderer, SpriteRenderer, ScreenCover, Enclosure>();
    Assets::SetLoader<Sprite>(Atlas::LoadSprite, Atlas::SpriteNames);
    Register<Mesh, MeshFilter, MeshRenderer, SkinnedMeshRenderer, BillboardAsset, BillboardRenderer>();
    Register<TextureAsset, RenderTexture>();
    Register<CurveKey, AnimationCurve, GradientKey, Gradient, SpriteKey, ClipTrack, AnimationClip, Animation>();
    Register<ClipEvent, Animator, StateBehaviour, Timeline, TimelineTrack>();
    Register<ParticleSystem, LineRenderer, TrailRenderer>();
    Register<Canvas, CanvasGroup, CanvasRenderer, Graphic, Picture>();
    Register<TextStyle, TextGraphic, TextRenderer, Translation, Font>();
    Register<LanguageSource, ScrollView, TextField>();
    Assets::SetLoader<Font>(Font::Load, Font::Names);
    Register<Padding, LayoutGroup, GridLayoutGroup, WiredCall, Button, Slider>();
    // Comes last, when each type that it names has been registered.
    ListBundleTypes();
}

} // namespace Corvane
