/*
 * Tries the helpers that add, list and find things on scene objects, using a car with wheels and a
 * small tree of parts. Several accept either an object or one of its components as the starting
 * point. The sequences are walked anew on each reading, so they follow later changes to the scene.
 */
#include "foundation/scene/GameObjectExtensions.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::ElementsAre;

namespace {

struct Wheel : Component {
    FIELDS(Wheel)
};

class GameObjectExtensionsTest : public EngineTest {
protected:
    GameObjectExtensionsTest() { Register<Wheel>(); }
    SceneObject& car = world.Create("car");
};

TEST_F(GameObjectExtensionsTest, EnsuresAComponent) {
    auto& wheel = EnsureComponent<Wheel>(car);
    // A component stands for its owner, and the wheel already there is returned instead of a
    // second one being added.
    EXPECT_EQ(&EnsureComponent<Wheel>(wheel), &wheel);
    EXPECT_EQ(&EnsureComponent(car, TypeOf<Wheel>()), &wheel);
    EXPECT_EQ(car.GetAll<Wheel>().size(), 1u);
    world.Destroy(&wheel);
    world.Frame(0.1f);
    EXPECT_NE(&EnsureComponent(car, TypeOf<Wheel>()), &car.GetTransform());
    EXPECT_EQ(car.GetAll<Wheel>().size(), 1u);
}

TEST_F(GameObjectExtensionsTest, EnumeratesComponents) {
    auto &first = car.Add<Wheel>(), &second = car.Add<Wheel>();
    auto& spare = world.Create("trailer", &car.GetTransform()).Add<Wheel>();
    using Wheels = std::vector<Ref<Wheel>>;
    auto all = EnumerateComponents<Wheel>(car);
    EXPECT_EQ(all.ToVector(), (Wheels{&first, &second}));
    // False leaves out the component asked from.
    EXPECT_EQ(EnumerateComponents<Wheel>(second, false).ToVector(), (Wheels{&first}));
    using Components = std::vector<Ref<Component>>;
    EXPECT_EQ(EnumerateComponents(car, TypeOf<Wheel>()).ToVector(), (Components{&first, &second}));
    // Here both wheels are left out, not just second, so the transform alone remains.
    EXPECT_EQ(EnumerateComponents(second, TypeOf<Component>(), false).ToVector(), (Components{&car.GetTransform()}));
    // Null is skipped, and each of the others gives all wheels of its owner: spare alone, then
    // first and second.
    EXPECT_EQ(ToComponents<Wheel>(Wheels{&spare, nullptr, &first}).ToVector(), (Wheels{&spare, &first, &second}));
    EXPECT_EQ(ToGameObjects(all).ToVector(), (std::vector<Ref<SceneObject>>{&car, &car}));
    world.Destroy(&first);
    world.Frame(0.1f);
    EXPECT_EQ(all.ToVector(), (Wheels{&second}));

    int below = 0, above = 0;
    spare.Owner().SetActive(false);
    // Both walks include their starting object and inactive ones: second and spare are counted
    // downwards and upwards, first being gone.
    ForComponentsInChildren<Wheel>(car, [&](Wheel&) { ++below; });
    ForComponentsInParents<Wheel>(spare.Owner(), [&](Wheel&) { ++above; });
    EXPECT_EQ(below, 2);
    EXPECT_EQ(above, 2);
}

TEST_F(GameObjectExtensionsTest, ASkinnedMeshCountsBeforeAPlainOne) {
    Ref<Mesh> mesh = Build<Mesh>();
    SetRendererMesh(car, mesh);
    // Without a mesh filter the mesh has nowhere to go, and no filter is added for it.
    EXPECT_EQ(GetRendererMesh(car), nullptr);
    auto& plain = car.Add<MeshFilter>();
    SetRendererMesh(car, mesh);
    EXPECT_EQ(plain.sharedMesh, mesh);
    EXPECT_EQ(GetRendererMesh(car), mesh.Get());
    car.Add<SkinnedMeshRenderer>();
    // The skinned renderer has no mesh yet, and the plain filter's mesh isn't used instead.
    EXPECT_EQ(GetRendererMesh(car), nullptr);
    world.Destroy(mesh.Get());
    world.Frame(0.1f);
}

TEST_F(GameObjectExtensionsTest, FindsItsWayInTheTree) {
    SceneObject &door = world.Create("door", &car.GetTransform()),
                &handle = world.Create("handle", &door.GetTransform());
    SceneObject& window = world.Create("handle", &car.GetTransform());
    handle.SetActive(false);
    EXPECT_EQ(FindChild(car, "car"), &car);
    EXPECT_EQ(FindChild(car, "handle"), &handle); // deep in the first child, before the later child
    EXPECT_EQ(FindChild(car, "Handle"), nullptr);
    EXPECT_EQ(GetFullName(handle), "car/door/handle");
    EXPECT_EQ(GetHierarchyPath(car), "car");
    EXPECT_EQ(&GetRoot(window), &car);
    EXPECT_EQ(&GetRoot(car), &car);
}

} // namespace
