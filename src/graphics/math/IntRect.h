#pragma once
#include "corvane/math/Rect.h"
#include "graphics/math/Int2D.h"

namespace Orvel::ToolKit::Utilities::Math {

/// A rectangle between two corners in whole numbers, which wrap round like those of `Int2D`. It is flipped, with a
/// size below 0, where `Max` lies before `Min`.
struct IntRect {
    Int2D Min, Max;

    constexpr IntRect() = default;
    constexpr IntRect(Int2D position, Int2D size) : Min(position), Max(position + size) {}
    constexpr IntRect(int x, int y, int width, int height) : IntRect({x, y}, {width, height}) {}
    constexpr IntRect(Corvane::RectInt rect) : IntRect(rect.x, rect.y, rect.width, rect.height) {}
    /// Cuts position and size towards 0, each for itself.
    explicit IntRect(Corvane::Rect rect) : IntRect(Int2D(rect.Min()), Int2D(rect.Size())) {}
    static constexpr IntRect Between(Int2D min, Int2D max) { return {min, max - min}; }
    /// The largest inside, the smallest around, and the one of the nearest position and size.
    static IntRect Floor(Corvane::Rect rect) { return Between(Int2D::Ceil(rect.Min()), Int2D::Floor(rect.Max())); }
    static IntRect Ceil(Corvane::Rect rect) { return Between(Int2D::Floor(rect.Min()), Int2D::Ceil(rect.Max())); }
    static IntRect Round(Corvane::Rect rect) { return {Int2D::Round(rect.Min()), Int2D::Round(rect.Size())}; }
    /// Inside out, so that it becomes whatever it encapsulates first.
    static const IntRect Empty;

    constexpr operator Corvane::Rect() const { return {float(X()), float(Y()), float(Width()), float(Height())}; }
    constexpr operator Corvane::RectInt() const { return {X(), Y(), Width(), Height()}; }
    friend constexpr bool operator==(IntRect, IntRect) = default;

    constexpr Int2D Position() const { return Min; }
    constexpr int X() const { return Min.X; }
    constexpr int Y() const { return Min.Y; }
    constexpr Int2D Size() const { return Max - Min; }
    constexpr int Width() const { return Size().X; }
    constexpr int Height() const { return Size().Y; }
    constexpr int Area() const { return int(unsigned(Width()) * unsigned(Height())); }
    constexpr Corvane::Vector2 Extents() const { return Corvane::Vector2(Size()) * 0.5f; }
    constexpr Corvane::Vector2 Center() const { return Corvane::Vector2(Min) + Extents(); }

    /// A new position keeps the size, and a new size the position.
    constexpr void Set(Int2D position, Int2D size) { *this = {position, size}; }
    constexpr void Set(int x, int y, int width, int height) { Set({x, y}, {width, height}); }
    constexpr void SetPosition(Int2D position) { Set(position, Size()); }
    constexpr void SetX(int x) { SetPosition({x, Y()}); }
    constexpr void SetY(int y) { SetPosition({X(), y}); }
    constexpr void SetSize(Int2D size) { Set(Min, size); }
    constexpr void SetWidth(int width) { SetSize({width, Height()}); }
    constexpr void SetHeight(int height) { SetSize({Width(), height}); }

    constexpr bool IsFlipped() const { return !InOrder(Min, Max); }
    /// As if it weren't flipped.
    constexpr Int2D AbsMin() const { return Int2D::Min(Min, Max); }
    constexpr Int2D AbsMax() const { return Int2D::Max(Min, Max); }
    constexpr Int2D AbsSize() const { return Size().Abs(); }
    constexpr IntRect Abs() const { return Between(AbsMin(), AbsMax()); }

    constexpr void Move(Int2D offset) { SetPosition(Min + offset); }
    constexpr void Move(int x, int y) { Move({x, y}); }
    /// By so much on each side.
    constexpr void Expand(Int2D amount) { *this = Between(Min - amount, Max + amount); }
    constexpr void Expand(int x, int y) { Expand({x, y}); }
    constexpr void Expand(int amount) { Expand(amount, amount); }
    /// Grows just far enough; a point may come to lie on `Max`.
    constexpr void Encapsulate(IntRect rect) { *this = Between(Int2D::Min(Min, rect.Min), Int2D::Max(Max, rect.Max)); }
    constexpr void Encapsulate(Int2D point) { Encapsulate(Between(point, point)); }
    constexpr void Encapsulate(int x, int y) { Encapsulate(Int2D(x, y)); }
    /// What both cover; flipped when they lie apart.
    constexpr IntRect Intersection(IntRect rect) const {
        return Between(Int2D::Max(Min, rect.Min), Int2D::Min(Max, rect.Max));
    }
    constexpr void Intersect(IntRect rect) { *this = Intersection(rect); }

    /// The edges through `Max` belong to it only with `maxEdge`.
    constexpr bool Contains(Int2D point, bool maxEdge = false) const {
        return InOrder(Min, point) && (maxEdge ? InOrder(point, Max) : point.X < Max.X && point.Y < Max.Y);
    }
    constexpr bool Contains(IntRect rect) const { return InOrder(Min, rect.Min) && InOrder(rect.Max, Max); }
    /// Touching is enough.
    constexpr bool Overlaps(IntRect rect) const { return !Intersection(rect).IsFlipped(); }

    constexpr int GetHashCode() const { return int(unsigned(Max.GetHashCode()) ^ unsigned(Min.GetHashCode()) * 33); }
    std::string ToString() const { return Corvane::Format("IntRect({0}, {1}, {2}, {3})", X(), Y(), Width(), Height()); }

private:
    static constexpr bool InOrder(Int2D a, Int2D b) { return a.X <= b.X && a.Y <= b.Y; }
};
inline constexpr IntRect IntRect::Empty = Between({INT_MAX, INT_MAX}, {INT_MIN, INT_MIN});

} // namespace Orvel::ToolKit::Utilities::Math

template<> struct std::hash<Orvel::ToolKit::Utilities::Math::IntRect> {
    std::size_t operator()(Orvel::ToolKit::Utilities::Math::IntRect rect) const { return rect.GetHashCode(); }
};
