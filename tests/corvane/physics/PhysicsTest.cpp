/*
 * Sends rays along the z axis at boxes and flat colliders and checks the distance and the owner of
 * the first hit. One test puts a single box through a table of scales and angles; the other lines
 * up several objects and picks among them by distance, layer and activity.
 */
#include "corvane/physics/Physics.h"

#include "corvane/EngineFixture.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/physics/Collider2D.h"

using namespace Corvane;

namespace {

using PhysicsTest = EngineTest;
// Stands for no hit in the table, as no distance is negative.
constexpr float Missed = -1;

Ray From(Vector3 origin) { return {origin, {0, 0, 1}}; }

TEST_F(PhysicsTest, ARayMeetsABoxHoweverItLies) {
    const struct {
        const char* name;
        Vector3 scale, angles, from;
        float distance;
    } cases[] = {
        {"plain", {1, 1, 1}, {}, {1.4f, 0, -10}, 9.5f},
        {"beside", {1, 1, 1}, {}, {0.4f, 0, -10}, Missed},
        {"from inside", {1, 1, 1}, {}, {1, 0, 0}, Missed},
        {"from behind", {1, 1, 1}, {}, {1, 0, 2}, Missed},
        {"mirrored and deep", {-2, 1, -4}, {}, {-2.9f, 0, -10}, 8},
        {"on its edge", {1, 1, 1}, {45, 0, 0}, {1, 0, -10}, 9.293f},
        {"past its corner", {1, 1, 1}, {45, 0, 0}, {1, 0.72f, -10}, Missed},
        {"flat", {1, 1, 0}, {}, {1, 0, -10}, 10},
        {"shrunk to nothing", {0, 0, 1}, {}, {0, 0, -10}, Missed},
    };
    auto& box = Make<BoxCollider>();
    // Off the origin, so that scale and mirroring move the box too: a scale of -2 puts its middle
    // at -2 and its sides at -3 and -1, where -2.9 still hits. A depth of 4 brings its face to -2,
    // which is 8 from -10.
    box.center = {1, 0, 0};
    for (const auto& each : cases) {
        box.GetTransform().SetLocalScale(each.scale);
        box.GetTransform().SetLocalEulerAngles(each.angles);
        const RaycastHit hit = Physics::FirstBox(From(each.from));
        EXPECT_NEAR(hit.collider ? hit.distance : Missed, each.distance, 0.001) << each.name;
    }
}

TEST_F(PhysicsTest, TheNearestOfTheLayersAnswers) {
    std::vector<SceneObject*> objects;
    for (float z : {3, 1, 2, -5}) {
        SceneObject& object = *objects.emplace_back(&Make<BoxCollider>().Owner());
        object.Add<CircleCollider2D>();
        object.GetTransform().SetPosition({0, 0, z});
        // Only the first object is on layer 1, which the mask 2 selects; the one at -5 lies behind
        // the ray's start.
        object.layer = z == 3;
    }
    // A function pointer knows no default arguments, so each call spells out all three.
    for (auto first : {Physics::FirstBox, Physics::FirstFlat}) {
        objects[1]->SetActive(true);
        EXPECT_EQ(&first(From({}), ~0u, nullptr).collider->Owner(), objects[1]);
        EXPECT_EQ(&first(From({}), 2, nullptr).collider->Owner(), objects[0]);
        objects[1]->SetActive(false);
        EXPECT_EQ(&first(From({}), ~0u, nullptr).collider->Owner(), objects[2]);
    }
}

} // namespace
