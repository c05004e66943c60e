/*
 * Checks which 2D colliders lie at a point, under a place on the screen or within a circle, and in
 * what order they are given. Each test builds its objects by hand and asks at once, mostly without
 * running a frame, so changes to colliders and transforms have to count immediately. The order
 * comes from the pictures drawn with an object, for which a renderer without any drawing stands
 * in. Names are compared instead of pointers, so that a failure can be read.
 */
#include "corvane/physics/Physics2D.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/physics/BoxCollider.h"

using namespace Corvane;
using testing::ElementsAre;

namespace {

// Only its sortingOrder matters here; it has no extent and draws nothing.
struct Pane : Renderer {
    FIELDS(Pane)
    Bounds WorldBounds() const override { return {}; }
    void Draw(DrawList&) const override {}
};

class Physics2DTest : public EngineTest {
protected:
    Physics2DTest() { Register<Pane>(); }

    template<class Shape> Shape& Add(const std::string& name, Transform* parent = nullptr) {
        return world.Create(name, parent).Add<Shape>();
    }
    // Gives the object a picture at this place in the drawing order; nothing is painted.
    void Draw(SceneObject& object, int sortingOrder) { object.Add<Pane>().sortingOrder = sortingOrder; }
    static std::vector<std::string> Names(const std::vector<Collider2D*>& colliders) {
        std::vector<std::string> names;
        for (const Collider2D* each : colliders) names.push_back(each->Owner().name);
        return names;
    }
    static bool IsHit(Vector2 point) { return !Physics2D::At(point).empty(); }
};

TEST_F(Physics2DTest, CollidersOfAllKindsAreFoundAndSwitchedAlike) {
    SceneObject& button = Add<CircleCollider2D>("button").Owner();
    // A collider of the other kind at the same place. Both are found as Collider, but the 2D query
    // doesn't see this one: once the circle is off, nothing is hit.
    button.Add<BoxCollider>();
    EXPECT_EQ(button.GetAll<Collider>().size(), 2u);
    EXPECT_TRUE(IsHit({}));
    button.Get<Collider>()->enabled = false;
    EXPECT_FALSE(IsHit({}));
}

TEST_F(Physics2DTest, AreasFollowTheirObjects) {
    struct Case {
        const char* name;
        Vector3 position, scale;
        float angle;
        // For a circle, size.x is the diameter and size.y isn't used.
        Vector2 offset, size;
        float edgeRadius; // a box; below 0 it is a circle
        Vector2 inside, outside;
    };
    // The points lie closely on either side of an edge. The first box has its centre at 3 + 1 = 4
    // and ends at 5, between 4.9 and 5.1. With round corners, the scale makes the half size 1 but
    // leaves the radius at 1, so 1.6, 1.6 is 0.85 from the corner and 1.8, 1.8 is 1.13. The last
    // circle takes the larger scale, so its radius is 3, and 2.2, 2.2 is 3.11 away.
    const Case cases[] = {
        {"box", {3, 1}, {1, 1, 1}, 0, {1, 0}, {2, 1}, 0, {4.9f, 1.4f}, {5.1f, 1}},
        {"wider than high", {}, {3, 1, 1}, 0, {}, {2, 2}, 0, {2.9f, 0.9f}, {2.9f, 1.1f}},
        {"turned", {}, {1, 1, 1}, 45, {}, {2, 2}, 0, {1.3f, 0}, {0.9f, 0.9f}},
        {"mirrored", {}, {-1, 1, 1}, 0, {2, 0}, {1, 1}, 0, {-2, 0}, {2, 0}},
        {"round corners of the same width at any scale", {}, {2, 2, 1}, 0, {}, {1, 1}, 1, {1.6f, 1.6f}, {1.8f, 1.8f}},
        {"only an edge", {}, {1, 1, 1}, 0, {}, {0, 0}, 1, {0.9f, 0}, {0.8f, 0.8f}},
        {"circle", {3, 1}, {1, 1, 1}, 0, {1, 0}, {2, 0}, -1, {4.6f, 1.6f}, {4.8f, 1.8f}},
        {"a circle stays round", {}, {1, 3, 1}, 0, {}, {2, 0}, -1, {2.9f, 0}, {2.2f, 2.2f}},
    };
    Transform& parent = world.Create("parent").GetTransform();
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        SceneObject& object = world.Create("object", &parent);
        Collider2D* collider;
        if (each.edgeRadius < 0) {
            auto& circle = object.Add<CircleCollider2D>();
            circle.radius = each.size.x / 2;
            collider = &circle;
        } else {
            auto& box = object.Add<BoxCollider2D>();
            box.size = each.size;
            box.edgeRadius = each.edgeRadius;
            collider = &box;
        }
        collider->offset = each.offset;
        object.GetTransform().SetLocalPosition(each.position);
        object.GetTransform().SetLocalScale(each.scale);
        object.GetTransform().SetLocalEulerAngles({0, 0, each.angle});
        EXPECT_TRUE(IsHit(each.inside));
        EXPECT_FALSE(IsHit(each.outside));

        // The same shape again with its parent moved, which must take the area along without a
        // frame.
        parent.SetPosition({10, 0});
        EXPECT_TRUE(IsHit(each.inside + Vector2{10, 0}));
        parent.SetLocalScale({0, 1, 1}); // nothing can be seen, so nothing can be touched
        // Asks at the very centre of the flattened shape, the point most likely to be hit by
        // mistake.
        EXPECT_FALSE(IsHit(collider->GetTransform().TransformPoint(each.offset)));
        parent.SetLocalScale(Vector3::One);
        parent.SetPosition({});
        // The cases share the parent and the region around the origin, so this object must not
        // answer for the next one.
        object.SetActive(false);
    }
}

TEST_F(Physics2DTest, SwitchingCountsAtOnceWhileTimeStands) {
    // With the clock standing, no switch may depend on time going on.
    world.clock.scale = 0;
    auto& box = Add<BoxCollider2D>("box");
    EXPECT_TRUE(IsHit({}));
    box.enabled = false;
    EXPECT_FALSE(IsHit({}));
    box.enabled = true;
    EXPECT_TRUE(IsHit({}));
    box.Owner().SetActive(false);
    EXPECT_FALSE(IsHit({}));
    box.Owner().SetActive(true);
    world.Destroy(&box);
    EXPECT_TRUE(IsHit({})); // to the end of the frame
    // A frame clears away what was destroyed even though its time is scaled to 0. The reference to
    // the box mustn't be used after it.
    world.Frame(0.1f);
    EXPECT_FALSE(IsHit({}));
}

TEST_F(Physics2DTest, TopmostIsWhatIsDrawnLast) {
    // Two pictures that lie below one object show it; a shadow lies deep below everything.
    SceneObject& plate = Add<BoxCollider2D>("plate").Owner();
    Draw(world.Create("shadow", &plate.GetTransform()), -5);
    Draw(world.Create("dish", &plate.GetTransform()), 3);

    SceneObject& guest = Add<BoxCollider2D>("guest").Owner();
    Draw(guest, 1);
    Draw(world.Create("bubble", &guest.GetTransform()), 9); // its own picture counts more

    SceneObject& counter = world.Create("counter");
    Draw(counter, 2);
    Add<CircleCollider2D>("bell", &counter.GetTransform());

    Add<BoxCollider2D>("air");
    Add<BoxCollider2D>("more air");
    // The plate counts with 3, the higher of its two pictures. The bell has none and takes the 2
    // of its parent, and the guest its own 1. Those without any picture come last, the younger
    // first.
    EXPECT_THAT(Names(Physics2D::At({})), ElementsAre("plate", "bell", "guest", "more air", "air"));

    guest.Get<Pane>()->sortingOrder = 4;
    plate.layer = 3;
    // The mask has one bit for each layer, so this one leaves out layer 3 and with it the plate.
    EXPECT_THAT(Names(Physics2D::At({}, ~(1u << 3))), ElementsAre("guest", "bell", "more air", "air"));
    EXPECT_THAT(Names(Physics2D::At({}, 1u << 3)), ElementsAre("plate"));
}

TEST_F(Physics2DTest, UnderTheScreenAndAroundAPoint) {
    Add<CircleCollider2D>("coin").GetTransform().SetPosition({3, 0});
    auto& camera = Make<Camera>();
    camera.orthographicSize = 5;
    camera.rect = {0, 0.5f, 1, 0.5f}; // so 36 pixels show one unit, around 640, 540
    // The coin has a radius of 0.5 around 3, so the point at 3 units hits it and the one at 2
    // units misses.
    EXPECT_THAT(Names(Physics2D::At(camera, {640 + 3 * 36, 540})), ElementsAre("coin"));
    EXPECT_THAT(Names(Physics2D::At(camera, {640 + 2 * 36, 540})), ElementsAre());
    // Touching is enough: 2.6 + 0.5 reaches the centre at 3, while 2.4 + 0.5 = 2.9 doesn't.
    EXPECT_THAT(Names(Physics2D::InCircle({}, 2.6f)), ElementsAre("coin"));
    EXPECT_THAT(Names(Physics2D::InCircle({}, 2.4f)), ElementsAre());
}

TEST_F(Physics2DTest, ThoseThatLeaveInAnyOrderLeaveTheOthers) {
    std::vector<Collider2D*> all;
    for (const char* name : {"a", "b", "c", "d"}) all.push_back(&Add<BoxCollider2D>(name));
    // Takes out the first, the last and then one that has become the last, which leaves only b.
    for (std::size_t leaving : {0, 3, 2}) all[leaving]->enabled = false;
    all[0]->enabled = true;
    // a was switched on last, but b is the younger object and still comes first.
    EXPECT_THAT(Names(Physics2D::At({})), ElementsAre("b", "a"));
}

} // namespace
