/*
 * Draws pictures at places given by chains of moves, turns and scalings. Each step returns a
 * changed copy of the easel, so one easel can be the start of many others. The copies share one
 * DrawList, which has to outlive them, and every drawing method hands it the picture together with
 * the matrix gathered so far.
 */
#include "ads/stand_in/Easel.h"

#include "corvane/assets/Assets.h"
#include "corvane/graphics/QuadIndices.h"
#include "corvane/graphics/SpriteShapes.h"

#include <numbers>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;

// The inner matrix is multiplied on the right, so a step acts within those before it: At({10,
// 0}).Scaled(2).At({5, 0}) ends at x = 20, not 15.
Easel Easel::Within(const Matrix& inner) const {
    Easel easel = *this;
    easel.place = place * inner;
    return easel;
}

Easel Easel::At(Vector2 position) const { return Within(Matrix::Of(position, {}, Vector3::One)); }
Easel Easel::Scaled(Vector2 scale) const { return Within(Matrix::Of({}, {}, {scale.x, scale.y, 1})); }
Easel Easel::Turned(float degrees) const {
    return Within(Matrix::Of({}, Quaternion::Euler({0, 0, degrees}), Vector3::One));
}

void Easel::Draw(const Sprite& sprite, Color tint) const { Stretch(sprite, sprite.GetRect(), tint); }
void Easel::Stretch(const Sprite& sprite, Rect area, Color tint) const { list->AddSprite(sprite, place, area, tint); }
void Easel::Slice(const Sprite& sprite, Rect area, Color tint) const { AddSliced(*list, &sprite, place, area, tint); }

void Easel::Bend(const Sprite& sprite, std::span<const Vector2> edge, Color tint) const {
    const Vector2 up{0, sprite.Size().y};
    // Each pair of neighbouring points gets an equal share of the picture's width, however far
    // apart they lie: with three points the pieces meet at its middle. Fewer than two points draw
    // nothing.
    for (std::size_t i = 1; i < edge.size(); ++i) {
        const float from = float(i - 1) / float(edge.size() - 1), to = float(i) / float(edge.size() - 1);
        const DrawList::Corner corners[] = {{edge[i - 1], {from, 0}, tint},
                                            {edge[i - 1] + up, {from, 1}, tint},
                                            {edge[i] + up, {to, 1}, tint},
                                            {edge[i], {to, 0}, tint}};
        list->Add(sprite, place, corners, QuadIndices);
    }
}

void Easel::Line(const Sprite& sprite, Vector2 from, Vector2 to, Color tint) const {
    const Vector2 way = to - from;
    const float width = sprite.Size().y, overlap = 0.3f; // or a bend would show a gap
    // When both points are the same, atan2 gives 0 and a dot 0.6 long remains.
    const Easel along = At(from).Turned(std::atan2(way.y, way.x) * RadiansToDegrees);
    along.Stretch(sprite, {-overlap, -width / 2, Length(way) + 2 * overlap, width}, tint);
}

void Easel::Shade(Rect area, Color32 bottom, Color32 top) const {
    const DrawList::Corner corners[] = {{area.Min(), {}, bottom},
                                        {{area.x, area.YMax()}, {}, top},
                                        {area.Max(), {}, top},
                                        {{area.XMax(), area.y}, {}, bottom}};
    list->Add(nullptr, place, corners, QuadIndices);
}

const Sprite& AdPicture(const std::string& name) { return Assets::Get<Sprite>("ad_" + name); }

float Swing(float time, float period) { return std::sin(2 * std::numbers::pi_v<float> * time / period); }
// Rounding down, not towards zero, keeps times before 0 in range: Cycle(-1, 4) is -0.25 + 1 =
// 0.75.
float Cycle(float time, float period) { return time / period - std::floor(time / period); }

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
