/*
 * Chooses which colours are computed into the kept picture and which are left to the painter's
 * tint, then draws it, computing anew only if the look has changed.
 */
#include "media/effects/RoundRectPicture.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

void RoundRectPicture::Draw(DrawList& list, Matrix place, Vector2 center, RoundRectMaterial mat, Color color,
                            Part part) {
    if (part == Part::Body) mat.ShadowColor = Color::Clear;
    RoundRectShader wanted(mat, Color::White);
    // The painter's tint reaches the whole picture, which a black shadow doesn't mind.
    if (part == Part::Shadow || (wanted.HasShadow() && mat.ShadowColor.WithAlpha(1) != Color::Black)) {
        wanted = {mat, part == Part::Shadow ? Color::Clear : color.WithAlpha(1)};
        // The hue now sits in the shader's tint, so only the alpha may remain here, or the body
        // would be tinted twice.
        color = Color::White.WithAlpha(color.a);
    }
    if (!wanted.LooksLike(shader)) picture.Forget();
    // Must come before Draw, whose callback reads this member.
    shader = wanted;
    place.origin = place.Point(center);
    picture.Draw(list, place, shader.Area(), color, [this](Vector2 at, Vector2 pixel) { return shader.At(at, pixel); });
}

} // namespace Orvel::ToolKit::Effects
