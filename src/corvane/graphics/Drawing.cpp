/*
 * Draws a whole frame: the cameras in their order, then what lies on the screen itself, then the
 * screen covers. DrawCamera clears its part, sets the view and calls DrawAll, which walks the
 * entries of DrawOrder from the lowest up and sets a clip for each one that it draws. What an
 * enclosure holds is drawn on an allowance, which DrawList charges through
 * PaintAllowance::current. Screen positions count upwards and those of the picture downwards, so
 * ToPicture ends each chain of matrices.
 */
#include "corvane/graphics/Drawing.h"

#include "corvane/core/AtExit.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/DrawOrder.h"
#include "corvane/graphics/Immediate.h"
#include "corvane/graphics/PaintAllowance.h"
#include "corvane/graphics/ScreenCover.h"
#include "corvane/scene/GuardedEachFrame.h"
#include "corvane/ui/Graphic.h"

#include <cmath>

namespace Corvane {

Event<Camera&> OnBeforeRender, OnAfterRender;

/// From positions that count from the lower left of the screen.
static Matrix ToPicture() { return {{1, 0, 0}, {0, -1, 0}, {0, 0, 1}, {0, float(Screen::height), 0}}; }

static PixelRect WholePixels(Rect onScreen) { return WholePixels(onScreen, Screen::height); }

static void Clear(DrawList& list, const Camera& camera, PixelRect part) {
    if (camera.clearMode == ClearMode::Nothing) return;
    // Made opaque, so that nothing drawn there before shines through the background.
    Color color = camera.backgroundColor.WithAlpha(1);
    if (part == PixelRect{0, 0, Screen::width, Screen::height}) return list.Begin(part.width, part.height, color);
    // The part is in pixels of the picture already, so neither matrix may move it.
    list.SetView(Matrix(), part);
    list.AddRect(Matrix(), {float(part.x), float(part.y), float(part.width), float(part.height)}, color);
}

static std::optional<PixelRect> InPixels(const std::optional<Rect>& inWorld, const Matrix& toPixels) {
    // No area stays no area, which SetClip takes for the whole part.
    if (!inWorld) return {};
    const Bounds box = BoundsOf(*inWorld, ToPicture() * toPixels); // turning the picture over twice leads to the screen
    return WholePixels(Rect::Between(box.Min(), box.Max()));
}

static PaintAllowance AllowanceOf(const Enclosure& enclosure, const Matrix& toPixels) {
    constexpr float least = 100 * 100; // or the pieces of a small picture would cost more than its place
    const PixelRect screen{0, 0, Screen::width, Screen::height};
    const PixelRect place = InPixels(enclosure.AreaInWorld(), toPixels).value_or(screen);
    // Held to the size of the screen, so a huge enclosure gets no more than a full one: 3000
    // pixels on a screen 1920 wide count as 1920.
    const float width = float(std::min(place.width, screen.width)),
                height = float(std::min(place.height, screen.height));
    // 50 by 20 pixels would be 1000, so the least of 10,000 is used; the allowance is that many
    // times Enclosure::Layers.
    const float pixels = std::max(width * height, least);
    return {.most = pixels,
            .pixels = pixels * Enclosure::Layers,
            .triangles = Enclosure::Triangles,
            .newLetters = Enclosure::NewLetters,
            .newSizes = Enclosure::NewSizes};
}

static bool IsInView(const Renderer& renderer, Bounds view) {
    const Bounds bounds = renderer.WorldBounds();
    // Compares x and y alone; how far away something is doesn't matter.
    return Rect::Between(view.Min(), view.Max()).Overlaps(Rect::Between(bounds.Min(), bounds.Max()));
}

static bool IsInView(const Component* component) {
    auto* renderer = dynamic_cast<const Renderer*>(component);
    if (!renderer || !renderer->IsActiveAndEnabled()) return false;
    // On a canvas it counts as in view without being measured against a camera.
    if (renderer->GetCanvas()) return true;
    return std::ranges::any_of(Camera::All(), [&](const Camera* camera) {
        return camera->Shows(renderer->Owner().layer) && IsInView(*renderer, camera->View());
    });
}

bool IsAnythingInView(const SceneObject& root) {
    return root.VisitUntil(Search::ActiveOnly, [](SceneObject& object) {
        return std::ranges::any_of(object.Components(), [](const Component* each) { return IsInView(each); });
    });
}

static void DrawAll(DrawList& list, const Camera* camera) {
    const TimeAllowance::Round round;
    Bounds view = camera ? camera->View() : Bounds();
    const Enclosure* enclosure = nullptr; // what it holds comes in one go
    PaintAllowance allowance;
    for (const DrawOrder::Entry& entry : DrawOrder::LowestFirst()) {
        if (!entry.IsShownBy(camera)) continue;
        // After the exchange `enclosure` is already the new one. Each change starts a fresh
        // allowance, which is fair only because DrawOrder keeps the contents of an enclosure
        // together.
        if (std::exchange(enclosure, entry.enclosure) != entry.enclosure) {
            if (enclosure) allowance = AllowanceOf(*enclosure, list.View());
            // Null outside enclosures, where DrawList then adds without charging.
            PaintAllowance::current = enclosure ? &allowance : nullptr;
        }
        // Once the allowance is used up, the rest of this enclosure is passed over, but entries
        // after it are drawn again.
        if (!enclosure || !allowance.LeavesOut())
            GuardedEachFrame(*entry.component, "Draw", [&] {
                list.SetClip(InPixels(entry.Clip(), list.View()));
                if (entry.graphic)
                    entry.graphic->Draw(list);
                else if (!camera || IsInView(*entry.renderer, view))
                    entry.renderer->Draw(list);
            });
        if (enclosure && allowance.hasLeftOut) enclosure->ReportLeftOut();
    }
    // It may still point to the local allowance, which ends with this call.
    PaintAllowance::current = nullptr;
    list.SetClip({});
}

void DrawCamera(DrawList& list, Camera& camera) {
    Camera::current = &camera;
    // Also takes effect when something below throws, so Current doesn't go on naming a camera that
    // has stopped drawing.
    const AtExit done([] { Camera::current = nullptr; });
    OnBeforeRender(camera);
    // Worked out after OnBeforeRender, so what a handler changes on the camera counts for this
    // picture.
    PixelRect part = WholePixels(camera.PixelRect());
    Clear(list, camera, part);
    list.SetView(ToPicture() * camera.WorldToScreen(), part);
    DrawAll(list, &camera);
    // Declared after `done` and so destroyed before it, while Camera::current still names this
    // camera.
    Immediate::CameraPicture picture(list, camera);
    OnAfterRender(camera);
}

void ViewScreen(DrawList& list, Rect part) { list.SetView(ToPicture(), WholePixels(part)); }

void DrawFrame(DrawList& list) {
    list.Begin(Screen::width, Screen::height, Color::Black);
    const auto& cameras = Camera::All();
    for (std::size_t i = 0; i < cameras.size(); ++i) DrawCamera(list, *cameras[i]); // handlers may switch some off
    // The last camera has left its own view and part behind; what follows is placed in pixels of
    // the screen.
    list.SetView(ToPicture(), {0, 0, Screen::width, Screen::height});
    DrawAll(list, nullptr);
    for (const ScreenCover* cover : ScreenCover::All()) list.AddRect(Matrix(), Screen::Area(), cover->color);
}

void DrawFrame(Painter& painter) {
    static std::optional<DrawList> kept; // so that a frame finds the memory of the last one
    if (!kept || &kept->GetPainter() != &painter) kept.emplace(painter);
    DrawFrame(*kept);
    // The list outlives this call, so its destructor doesn't hand over the last batch here.
    // Without this it would wait for a later frame.
    kept->Flush();
}

} // namespace Corvane
