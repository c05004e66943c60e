/*
 * Checks a raycast that can hit just one given collider, which it puts on layer 31 for the cast
 * and returns to its own layer afterwards.
 */
#include "foundation/scene/PhysicsExtensions.h"

#include "corvane/EngineFixture.h"

using namespace Corvane;
using namespace Orvel::ToolKit;

using PhysicsExtensionsTest = EngineTest;

TEST_F(PhysicsExtensionsTest, OnlyTheOneColliderCounts) {
    auto &wanted = Make<BoxCollider2D>(), &inTheWay = Make<BoxCollider2D>();
    wanted.offset = {3, 0};
    wanted.Owner().layer = 4;
    const Ray2D ray{{-2, 0}, {1, 0}};
    RaycastHit2D hit;
    EXPECT_TRUE(Raycast(wanted, ray, hit, 10));
    // The box's near side is at 3 - 0.5 = 2.5, which is 4.5 from the ray's start: within 10 but
    // not within 4.
    EXPECT_EQ(hit.point, Vector2(2.5f, 0));
    EXPECT_FALSE(Raycast(wanted, ray, hit, 4));
    EXPECT_FALSE(hit.collider);

    inTheWay.Owner().layer = 31;
    EXPECT_FALSE(Raycast(wanted, ray, hit, 10));
    EXPECT_EQ(hit.collider, &inTheWay);
    EXPECT_THAT(
        TakeErrors(),
        testing::ElementsAre("Collider2D.Raycast() need a unique temp layer to work! Make sure Layer #31 is unused!"));
    EXPECT_EQ(wanted.Owner().layer, 4);
}
