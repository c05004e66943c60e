#include "media/effects/RoundRectShader.h"

#include "corvane/math/Interpolate.h"
#include "corvane/math/Quaternion.h"
#include "media/effects/Rectangles.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

// All colours in here are multiplied by their opacity, so that a clear one lends no hue to what it is mixed with.

static Color Multiplied(Color c) { return {c.r * c.a, c.g * c.a, c.b * c.a, c.a}; }
static Color Unmultiplied(Color c) { return c.a > 0 ? Color{c.r / c.a, c.g / c.a, c.b / c.a, c.a} : Color::Clear; }
static Color Scaled(Color c, float f) { return {c.r * f, c.g * f, c.b * f, c.a * f}; }
static Color Sum(Color x, Color y) { return {x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a}; }

/// How much of a pixel lies inside an edge of some width, at a distance outside its middle.
static float Coverage(float distance, float width) { return Clamp01(0.5f - distance / width); }

/// A picture that repeats, from its lower left (0, 0) to its upper right (1, 1).
static Color Sample(const Image& image, Vector2 uv) {
    if (!std::isfinite(uv.x + uv.y)) return Color::Clear;
    const float x = (uv.x - std::floor(uv.x)) * float(image.width) - 0.5f, left = std::floor(x);
    const float y = (1 - uv.y + std::floor(uv.y)) * float(image.height) - 0.5f, top = std::floor(y);
    auto at = [&](int right, int down) {
        return Multiplied(image.At(std::clamp(int(left) + right, 0, image.width - 1),
                                   std::clamp(int(top) + down, 0, image.height - 1)));
    };
    return Lerp(Lerp(at(0, 0), at(1, 0), x - left), Lerp(at(0, 1), at(1, 1), x - left), y - top);
}

namespace {
struct WayFromOutline {
    float distance; // below 0 inside
    Vector2 outwards;
};
} // namespace

/// Without displacement.
static WayFromOutline FromOutline(const RoundRectMaterial& mat, Vector2 place) {
    const Vector2 half = mat.Size() / 2, side{std::copysign(1.0f, place.x), std::copysign(1.0f, place.y)};
    const float radius = std::clamp(mat.BorderRadius, 0.0f, std::min(half.x, half.y));
    const Vector2 way = place * side - half + Vector2(radius, radius); // from the middle of the nearest corner's circle
    if (way.x > 0 && way.y > 0) return {Length(way) - radius, way * side / Length(way)};
    if (way.x > way.y) return {way.x - radius, {side.x, 0}};
    return {way.y - radius, {0, side.y}};
}

Rect RoundRectShader::Area() const {
    if (!(mat.Size().x > 0 && mat.Size().y > 0)) return {};
    auto grown = [](Rect rect, float by) { return RectAround(rect.Center(), rect.Size() + Vector2(by, by)); };
    const Rect outline = grown(RectAround({}, mat.Size()), 2 * mat.Reach());
    const float blur = std::max(mat.BorderBlur, 0.0f);
    Rect area = grown(outline, blur);
    if (HasShadow()) Encapsulate(area, grown(mat.ShadowOf(outline), blur + std::max(mat.ShadowXYSB.w, 0.0f)));
    return area;
}

bool RoundRectShader::LooksLike(RoundRectShader other) const {
    other.mat.QuadXYWH = mat.QuadXYWH;
    return other.mat == mat && other.tint == tint;
}

Vector2 RoundRectShader::Relative(Vector2 place) const { return {place.x / mat.Size().x, place.y / mat.Size().y}; }

/// From 0 to nearly 1, so that the rim doesn't get the opposite side of a texture that repeats.
Vector2 RoundRectShader::OnTexture(Vector2 place) const {
    const Vector2 at = Relative(place);
    return {std::clamp(at.x + 0.5f, 0.0f, 0.9999f), std::clamp(at.y + 0.5f, 0.0f, 0.9999f)};
}

/// To the outline; below 0 inside. The displacement is that of the outline's nearest point, so no islands come off.
float RoundRectShader::DistanceAt(Vector2 place) const {
    const auto [distance, outwards] = FromOutline(mat, place);
    if (!mat.isDisplaced) return distance;
    const auto [u, v, constant, factor] = mat.DisplaceUVCF;
    const Vector2 uv = OnTexture(place - outwards * distance) + Vector2(u, v);
    return distance - ((mat.DisplaceTex ? Sample(mat.DisplaceTex->GetImage(), uv).r : 1) - constant) * factor;
}

/// By how much the distance changes across a pixel, which is more where the displacement is steep.
float RoundRectShader::EdgeWidth(Vector2 place, Vector2 pixel) const {
    const float even = Length(FromOutline(mat, place).outwards * pixel);
    if (!mat.isDisplaced) return even;
    auto change = [&](Vector2 step) { return DistanceAt(place + step / 2) - DistanceAt(place - step / 2); };
    return std::max(even, Length(Vector2(change({pixel.x, 0}), change({0, pixel.y}))));
}

Color RoundRectShader::GradientAt(Vector2 place) const {
    if (!mat.isLinear && !mat.isRadial) return Multiplied(mat.GradientColor0);
    const auto [x, y, width, height] = mat.GradientXYWH;
    const Vector2 from = (mat.GradientRelative != 0 ? Relative(place) : place) - Vector2(x, y);
    const Vector2 way{std::cos(mat.GradientAngle * DegreesToRadians), std::sin(mat.GradientAngle * DegreesToRadians)};
    const Vector2 at{Dot(from, way) / width, Dot(from, Vector2(-way.y, way.x)) / height};
    const float share = mat.isLinear ? at.x + 0.5f : 2 * Length(at);
    return Lerp(Multiplied(mat.GradientColor0), Multiplied(mat.GradientColor1), std::isnan(share) ? 0 : share);
}

/// The mean of several samples where the texture is finer than the screen.
Color RoundRectShader::TextureAt(Vector2 place, Vector2 pixel) const {
    if (!mat.MainTex.sprite) return Color::White;
    const Image& image = mat.MainTex.sprite->GetImage();
    const Vector2 texels = Relative(pixel) * mat.MainTex.scale * Vector2(float(image.width), float(image.height));
    const float taps = std::clamp(std::round(std::max(std::abs(texels.x), std::abs(texels.y))), 1.0f, 4.0f);
    Color sum = Color::Clear;
    for (float y = 0.5f; y < taps; ++y)
        for (float x = 0.5f; x < taps; ++x) {
            const Vector2 uv = OnTexture(place + Vector2(x / taps - 0.5f, y / taps - 0.5f) * pixel);
            sum = Sum(sum, Sample(image, uv * mat.MainTex.scale + mat.MainTex.offset));
        }
    return Scaled(sum, 1 / (taps * taps));
}

Color RoundRectShader::BodyAt(Vector2 place, Vector2 pixel) const {
    if (tint.a <= 0) return Color::Clear;
    const float distance = DistanceAt(place), width = std::max(mat.BorderBlur, EdgeWidth(place, pixel));
    const float all = Coverage(distance, width), fill = Coverage(distance + std::max(mat.BorderSize, 0.0f), width);
    Color body = Scaled(Multiplied(mat.BorderColor), all - fill);
    if (fill > 0) body = Sum(body, Scaled(GradientAt(place) * TextureAt(place, pixel), fill));
    return body * Multiplied(tint);
}

Color RoundRectShader::ShadowAt(Vector2 place, Vector2 pixel) const {
    const float scale = ShadowScale();
    const Vector2 onShape = (place - Vector2(mat.ShadowXYSB.x, mat.ShadowXYSB.y)) / scale;
    const float distance = DistanceAt(onShape), blur = (mat.BorderBlur + mat.ShadowXYSB.w) / scale;
    const float edge = EdgeWidth(onShape, pixel / scale);
    const float share = Coverage(distance, std::max(blur, edge));
    return Scaled(Multiplied(mat.ShadowColor), blur > edge ? share * share * (3 - 2 * share) : share);
}

Color RoundRectShader::At(Vector2 place, Vector2 pixel) const {
    const Color body = BodyAt(place, pixel);
    return Unmultiplied(body.a < 1 && HasShadow() ? Sum(body, Scaled(ShadowAt(place, pixel), 1 - body.a)) : body);
}

} // namespace Orvel::ToolKit::Effects
