#include "menus/kit/UniversalBrandStyleSwitcher.h"

#include "corvane/text/Label.h"
#include "foundation/scene/TransformExtensions.h"
#include "media/effects/RoundRectMesh.h"
#include "menus/kit/BrandStyleSelector.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using Effects::RoundRectMesh;

constexpr Color LightOrange{0.99f, 0.37f, 0, 1}, DarkOrange{0.86f, 0.21f, 0, 1}, Red{0.98f, 0, 0, 1};

static SceneObject* ChildOf(const Ref<Transform>& part, std::size_t index) {
    return part && index < part->Children().size() ? &part->Children()[index]->Owner() : nullptr;
}
static void ShowChild(const Ref<Transform>& part, std::size_t index, bool isShown) {
    if (SceneObject* child = ChildOf(part, index)) child->SetActive(isShown);
}
static RoundRectMesh* MeshOf(const Ref<Transform>& part) { return part ? part->Owner().Get<RoundRectMesh>() : nullptr; }

static void PaintOrange(RoundRectMesh& mesh) {
    mesh.roundRect.gradientColor0 = LightOrange;
    mesh.roundRect.gradientColor1 = DarkOrange;
}

void UniversalBrandStyleSwitcher::Start() { SetStyle(App::PrjSettings::Load().brand); }

void UniversalBrandStyleSwitcher::SetStyle(App::ZomaAppBrand brand) {
    if (!Body) Body = FindExact(GetTransform(), "body");
    if (!CloseButton) CloseButton = FindExact(GetTransform(), "closeButton");
    if (!BodyStroke) BodyStroke = FindExact(GetTransform(), "bodyStroke");
    RequireKnown(brand);
    brand == App::ZomaAppBrand::QUISTARO ? UseKwemStyle() : UseOrvelStyle();
}

void UniversalBrandStyleSwitcher::UseOrvelStyle() const {
    if (BodyStroke) BodyStroke->Owner().SetActive(true);
    ShowChild(Additional, 0, false);
    ShowChild(Additional, 1, true);
    ShowChild(Additional, 2, true);

    if (RoundRectMesh* body = MeshOf(Body)) {
        body->roundRect.shadowPosition = {};
        body->roundRect.borderRadius = 110;
        body->roundRect.borderSize = 0;
        body->size -= {50, 50};
    }

    if (RoundRectMesh* close = MeshOf(CloseButton)) PaintOrange(*close);
    ShowChild(CloseButton, 0, false);
    ShowChild(CloseButton, 1, true);

    if (RoundRectMesh* no = MeshOf(NoButton)) {
        PaintOrange(*no);
        no->roundRect.borderColor = Red;
    }
    const SceneObject* caption = ChildOf(NoButton, 0);
    if (Label* text = caption ? caption->Get<Label>() : nullptr) text->style.outlineColor = Red;
}

void UniversalBrandStyleSwitcher::UseKwemStyle() const { ShowChild(Additional, 3, true); }

} // namespace Orvel::ToolKit::StandardMenus
