/*
 * Runs the helpers that switch components on and off and dispose of objects against a live test
 * world. A component is switched alone or along with an object's whole tree, and the result is
 * read back through IsEnabled. Disposal is followed over several frames, because a destroyed
 * object lasts until the frame ends and a borrowed texture goes back to a pool that drops it
 * later.
 */
#include "foundation/scene/ComponentExtensions.h"

#include "corvane/EngineFixture.h"
#include "corvane/animation/ParticleSystem.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Immediate.h"
#include "corvane/graphics/Mesh.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/physics/Collider2D.h"
#include "foundation/scene/CorvaneExtensions.h"

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

struct Script : Component {
    FIELDS(Script)
};

class ComponentExtensionsTest : public EngineTest {
protected:
    ComponentExtensionsTest() { Register<Script>(); }
    SceneObject& object = world.Create("object");
};

TEST_F(ComponentExtensionsTest, EachKindHasItsOwnSwitch) {
    auto& particles = object.Add<ParticleSystem>();
    // A component without a switch, such as a transform or a mesh filter, counts as enabled
    // whatever is set.
    struct {
        Component* component;
        bool hasSwitch;
    } cases[] = {{&object.Add<Script>(), true},
                 {&object.Add<BoxCollider2D>(), true},
                 {&object.Add<BoxCollider>(), true},
                 {&object.Add<MeshRenderer>(), true},
                 {&particles, true},
                 {&object.GetTransform(), false},
                 {&object.Add<MeshFilter>(), false}};
    for (auto [component, hasSwitch] : cases) {
        EXPECT_TRUE(IsEnabled(component)) << component->Type()->name;
        SetEnabled(component, false);
        EXPECT_EQ(IsEnabled(component), !hasSwitch) << component->Type()->name;
        SetEnabled(component, true);
    }
    // A particle system is switched through its emission; the component itself stays enabled.
    SetEnabled(&particles, false);
    EXPECT_TRUE(particles.enabled); // those that fly go on
    EXPECT_FALSE(particles.emission);

    object.SetActive(false);
    EXPECT_TRUE(IsEnabled(&object.GetTransform()));
    // The second argument also asks whether the owner is active.
    EXPECT_FALSE(IsEnabled(&object.GetTransform(), true));
    EXPECT_FALSE(IsEnabled(nullptr));
    SetEnabled(nullptr, true);
}

TEST_F(ComponentExtensionsTest, SwitchesAllOfAKind) {
    SceneObject& below = world.Create("below", &object.GetTransform());
    Component *scripts[] = {&object.Add<Script>(), &below.Add<Script>()},
              *others[] = {&object.Add<BoxCollider2D>(), &below.Add<MeshRenderer>()};
    // Being inactive doesn't keep the child out of the recursive walk.
    below.SetActive(false);
    // BoxCollider2D and MeshRenderer fall under nonBehaviors, Script under behaviors. In the
    // second case only scripts go off, here and below, which leaves {false, true, false, true}.
    struct {
        bool recursive, nonBehaviors, behaviors;
        bool left[4]; // enabled: script and other here, script and other below
    } cases[] = {{false, true, true, {false, false, true, true}},
                 {true, false, true, {false, true, false, true}},
                 {true, true, false, {true, false, true, false}},
                 {true, false, false, {true, true, true, true}}};
    for (const auto& [recursive, nonBehaviors, behaviors, left] : cases) {
        EnableAllComponents(object, false, recursive, nonBehaviors, behaviors);
        EXPECT_EQ(IsEnabled(scripts[0]), left[0]);
        EXPECT_EQ(IsEnabled(others[0]), left[1]);
        EXPECT_EQ(IsEnabled(scripts[1]), left[2]);
        EXPECT_EQ(IsEnabled(others[1]), left[3]);
        // Both kinds are on again before the next case starts.
        EnableAllComponents(object, true, true);
    }
}

TEST_F(ComponentExtensionsTest, DisposesOfWhatThereIs) {
    Ref<SceneObject> held = &object;
    Ref<RenderTexture> own = Build<RenderTexture>(), lent = &RenderTexture::Borrow({8, 4});
    // A texture on loan isn't lent again, so an equal size yields another one.
    EXPECT_NE(&RenderTexture::Borrow({8, 4}), lent.Get());
    for (Ref<RenderTexture> texture : {own, lent}) {
        Immediate::SetTarget(texture);
        EXPECT_EQ(Dispose(texture), nullptr);
        EXPECT_EQ(Immediate::Target(), nullptr);
    }
    Ref<SceneObject> field = held;
    // Dispose returns null, so assigning its result empties the field at once while held still
    // sees the object.
    field = Dispose(field);
    EXPECT_TRUE(field.IsAbsent());
    EXPECT_TRUE(held); // until the end of the frame
    Dispose(nullptr);
    world.Frame(0.1f);
    EXPECT_FALSE(held);
    Dispose(held);
    EXPECT_FALSE(own);
    Ref<RenderTexture> other = &RenderTexture::Borrow({4, 8});
    EXPECT_NE(other, lent);
    EXPECT_EQ(&RenderTexture::Borrow({8, 4}), lent.Get()); // given back, not destroyed
    Dispose(lent);
    // Twenty frames without a borrower end the pooled texture, while the 4 by 8 one is still on
    // loan and stays.
    for (int i = 0; i < 20; ++i) world.Frame(0.1f);
    EXPECT_TRUE(other);
    EXPECT_FALSE(lent) << "nobody has borrowed it for a while";
}

} // namespace
