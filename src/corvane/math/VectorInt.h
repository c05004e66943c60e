#pragma once

namespace Corvane {

struct Vector2Int {
    int x = 0, y = 0;

    friend constexpr bool operator==(Vector2Int, Vector2Int) = default;
};

struct Vector3Int {
    int x = 0, y = 0, z = 0;

    friend constexpr bool operator==(Vector3Int, Vector3Int) = default;
};

/// A rectangle in whole numbers, from the corner with the smallest coordinates.
struct RectInt {
    int x = 0, y = 0, width = 0, height = 0;

    friend constexpr bool operator==(RectInt, RectInt) = default;
};

} // namespace Corvane
