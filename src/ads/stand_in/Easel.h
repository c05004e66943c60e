#pragma once
#include "corvane/graphics/DrawList.h"
#include "corvane/graphics/Sprite.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// A place to draw at, outside the world: `easel.At({0, 40}).Turned(10).Draw(kite)`. Its y goes up.
class Easel {
public:
    explicit Easel(Corvane::DrawList& list) : list(&list) {}

    Easel At(Corvane::Vector2 position) const;
    Easel Scaled(float scale) const { return Scaled({scale, scale}); }
    Easel Scaled(Corvane::Vector2 scale) const;
    Easel Turned(float degrees) const; // against the clock

    /// In its own size, with its pivot here.
    void Draw(const Corvane::Sprite& sprite, Corvane::Color tint = {}) const;
    void Stretch(const Corvane::Sprite& sprite, Corvane::Rect area, Corvane::Color tint = {}) const;
    /// Keeps its borders as they are.
    void Slice(const Corvane::Sprite& sprite, Corvane::Rect area, Corvane::Color tint = {}) const;
    /// Bends it so that its lower edge runs through these points. Its columns stay upright.
    void Bend(const Corvane::Sprite& sprite, std::span<const Corvane::Vector2> edge, Corvane::Color tint = {}) const;
    /// Lays it from one point to another, as wide as it is high.
    void Line(const Corvane::Sprite& sprite, Corvane::Vector2 from, Corvane::Vector2 to,
              Corvane::Color tint = {}) const;
    /// A colour that changes from the bottom to the top.
    void Shade(Corvane::Rect area, Corvane::Color32 bottom, Corvane::Color32 top) const;

private:
    Easel Within(const Corvane::Matrix& inner) const;

    Corvane::DrawList* list;
    Corvane::Matrix place;
};

/// The sprite "ad_NAME", which stays as long as the world.
const Corvane::Sprite& AdPicture(const std::string& name);

/// Swings between -1 and 1, once in so many seconds.
float Swing(float time, float period);
/// Runs from 0 to 1 in so many seconds, again and again.
float Cycle(float time, float period);

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
