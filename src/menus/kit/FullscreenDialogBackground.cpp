/*
 * Stretches a background and a header strip over the camera's picture, then places the title and
 * the close button in that strip. The first layout creates the header parent, hangs the parts
 * below their parents and measures them; later layouts derive each scale from those stored bounds,
 * so stretching doesn't build up from one call to the next. The canvas variant computes no sizes
 * and only aligns the title and passes on the sorting order.
 */
#include "menus/kit/FullscreenDialogBackground.h"

#include "corvane/scene/World.h"
#include "corvane/text/TextRenderer.h"
#include "foundation/scene/RendererExtensions.h"
#include "foundation/scene/TransformExtensions.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using HeaderTextData = FullscreenDialogBackgroundBase::HeaderTextData;

std::optional<HeaderTextData> HeaderTextData::Of(Ref<Label> title) {
    if (!title) return {};
    // The cast is to a reference, so a label that is no Component throws std::bad_cast.
    return HeaderTextData{&dynamic_cast<Component&>(*title).GetTransform(), title->RenderedSize()};
}

// Turns a rectangle whose x and y are its middle into one that starts at its corner: middle (0, 0)
// and size 10 by 4 become (-5, -2) to (5, 2).
static Rect FromCorner(Rect fromMiddle) {
    return Rect::Between(fromMiddle.Min() - fromMiddle.Size() / 2, fromMiddle.Min() + fromMiddle.Size() / 2);
}

/// Lets a part with these bounds cover an area around its parent. One without an extent stays as it is.
static void Stretch(Transform& part, Bounds bounds, Vector2 area, float z) {
    if (bounds.extents.x <= 0 || bounds.extents.y <= 0) return;
    const Vector2 scale{area.x / bounds.Size().x, area.y / bounds.Size().y};
    // Scaling also moves the middle of the bounds away from the part's origin, so that is taken
    // back: a centre at 1 with a scale of 3 needs a position of -3.
    part.SetLocalPosition({-scale.x * bounds.center.x, -scale.y * bounds.center.y, z});
    part.SetLocalScale({scale.x, scale.y, 1});
}

void FullscreenDialogBackground::UpdateLayout(Rect cameraRect) {
    // A set headerParent is the mark that the parts have been adopted and measured.
    if (!headerParent) Initialize();
    const Vector2 view = cameraRect.Size();
    Stretch(*Background, backgroundBounds, view, BackgroundZ);

    const Rect main = FromCorner(MainRect), header = FromCorner(HeaderRect);
    const float left = header.x - main.x, right = main.XMax() - header.XMax(), top = main.YMax() - header.YMax();
    // The strip reaches from the header's lower edge to the upper edge of the whole, including a
    // gap above the header. With a whole from -5 to 5, a lower edge at 3 and a view 20 high, it is
    // 2 / 10 * 20 = 4.
    float height = main.height > 0 ? (main.YMax() - header.y) / main.height * view.y : 0;
    if (HeaderText) height = std::max(height, HeaderText->RenderedValues.y);

    // Centres the parent in the strip: a view 20 high and a height of 4 give y = 8, so the strip
    // spans 6 to 10 and ends at the picture's upper edge.
    headerParent->SetLocalPosition({0, (view.y - height) / 2, 0});
    if (HeaderBackground) Stretch(*HeaderBackground, headerBounds, {view.x, height}, HeaderBackgroundZ);
    if (HeaderText) PlaceHeaderText({view.x - left - right, height - 2 * top});
    if (CloseButton) PlaceCloseButton(view, left, right);
}

void FullscreenDialogBackground::Initialize() {
    headerParent = &world->Create("HeaderParent", &GetTransform()).GetTransform();
    backgroundBounds = Adopt(*Background, GetTransform());
    // Measured before UpdateLayout moves the header parent, whose offset would otherwise be part
    // of these bounds.
    if (HeaderBackground) headerBounds = Adopt(*HeaderBackground, *headerParent);
    if (CloseButton) ResetToParent(CloseButton->GetTransform(), headerParent.Get());
}

/// Moves a part to the origin of a parent, and measures it in this object's units.
Bounds FullscreenDialogBackground::Adopt(Transform& part, Transform& parent) const {
    ResetToParent(part, &parent);
    Bounds bounds;
    UpdateBounds(part, Inverse(GetTransform().ToWorld()), bounds);
    return bounds;
}

void FullscreenDialogBackground::PlaceHeaderText(Vector2 size) const {
    Transform& text = *HeaderText->Transform;
    if (auto* rect = dynamic_cast<ElementRect*>(&text)) rect->SetSize(size);
    if (auto* renderer = text.Owner().Get<TextRenderer>()) renderer->box = size;
    // Initialize doesn't hang the title below the header parent, so its place is converted to
    // world space.
    text.SetPosition(headerParent->TransformPoint({0, 0, HeaderTextZ}));
}

void FullscreenDialogBackground::PlaceCloseButton(Vector2 view, float leftInset, float rightInset) const {
    const float factor = CloseButtonFactor.Evaluate(view.x / view.y, 1);
    // A negative factor turns the plus into a subtraction. With a view 20 wide and insets of 2, a
    // factor of -1 gives x = -9 and a factor of 1 gives x = 9.
    const float x = factor < 0 ? -(view.x + factor * leftInset) / 2 : (view.x - factor * rightInset) / 2;
    CloseButton->GetTransform().SetLocalPosition({x, 0, CloseButtonZ});
    CloseButton->GetTransform().SetLocalScale({factor, factor, 1});
    CloseButton->RefreshWidgetScale(); // or its next press would bring back the scale that it had
}

void FullscreenDialogBackgroundCanvasUI::UpdateLayout(Rect) {
    if (HeaderText && HeaderBackground) HeaderText->Transform->SetLocalPosition(HeaderBackground->LocalPosition());
}

void FullscreenDialogBackgroundCanvasUI::UpdateSortingOrder(int sortingOrder) {
    if (!BackgroundCanvas) return;
    BackgroundCanvas->sortingOrder = sortingOrder;
    // Through a camera, a sprite is drawn by an order of its own.
    for (Renderer* renderer : BackgroundCanvas->Owner().GetAllInChildren<Renderer>())
        renderer->sortingOrder = sortingOrder;
}

} // namespace Orvel::ToolKit::StandardMenus
