/*
 * Compares the exact distance along a ray with one found by feeling forward step by step, and
 * checks which collider a raycast picks. The slow way relies only on the distance to a point, so
 * it can vouch for the direct calculation on skewed and mirrored shapes.
 */
#include "corvane/EngineFixture.h"
#include "corvane/physics/Physics2D.h"

using namespace Corvane;

namespace {

using RaycastTest = EngineTest;
constexpr float Endless = std::numeric_limits<float>::infinity();

/// No step of the distance to the collider can go past it.
float FeelTheWay(const Collider2D& collider, Ray2D ray) {
    // Counts in units of the world only if the ray's direction has length 1, as the cosine and
    // sine below give it. Beyond 20 the ray counts as a miss.
    float way = 0;
    while (way < 20) {
        float free = collider.DistanceTo(ray.origin + ray.direction * way);
        if (free < 1e-5f) return way;
        way += free;
    }
    return Endless;
}

TEST_F(RaycastTest, MeetsShapesWhereATouchWould) {
    Transform& parent = world.Create("parent").GetTransform();
    // Mirrored and stretched above a child that is turned by 30 degrees, so the shapes become
    // slanted.
    parent.SetLocalScale({-2, 1, 1});
    SceneObject& object = world.Create("slanted", &parent);
    object.GetTransform().SetLocalEulerAngles({0, 0, 30});
    auto &box = object.Add<BoxCollider2D>(), &round = object.Add<BoxCollider2D>();
    auto& circle = object.Add<CircleCollider2D>();
    round.edgeRadius = 0.7f;
    box.offset = circle.offset = {0.3f, 0.2f};

    for (const Collider2D* collider : object.GetAll<Collider2D>()) {
        int hits = 0;
        for (Vector2 origin : {Vector2{3, 1}, {-1, -2.5f}, {-2.5f, 2}})
            for (float angle = 0; angle < 6.28f; angle += 0.07f) {
                Ray2D ray{origin, {std::cos(angle), std::sin(angle)}};
                float felt = FeelTheWay(*collider, ray), cast = collider->DistanceAlong(ray);
                // Two misses are compared by ==, because infinity minus infinity is no number and
                // would fail the second test.
                EXPECT_TRUE(felt == cast || std::abs(felt - cast) < 0.01f) << felt << " " << cast << " at " << angle;
                hits += felt < Endless;
            }
        // Without this, a collider that no ray meets would pass.
        EXPECT_GT(hits, 10);
    }
}

TEST_F(RaycastTest, TheNearestWithinReachAnswers) {
    auto &far = Make<CircleCollider2D>(), &near = Make<CircleCollider2D>();
    far.offset = {5, 0};
    far.Owner().layer = 1;
    const Ray2D ray{{-2, 0}, {9, 0}};
    EXPECT_EQ(Physics2D::Raycast(ray, Endless).collider, &near);
    // The length 9 of the direction doesn't count: from -2 to the near side at 5 - 0.5 = 4.5 it is
    // 6.5.
    EXPECT_EQ(Physics2D::Raycast(ray, Endless, 2).distance, 6.5f);
    EXPECT_FALSE(Physics2D::Raycast(ray, 1.4f).collider);
    // A ray without direction meets only what it starts in.
    EXPECT_FALSE(Physics2D::Raycast({{-2, 0}, {}}, Endless).collider);
    EXPECT_EQ(Physics2D::Raycast({{5, 0}, {}}, 0).collider, &far); // from inside
    near.GetTransform().SetLocalScale({0, 1, 1});
    EXPECT_EQ(Physics2D::Raycast(ray, Endless).collider, &far);
}

} // namespace
