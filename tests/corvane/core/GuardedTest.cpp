/*
 * Checks that an exception from code the engine calls is caught and reported with the name of
 * whoever it came from. Diner fails through its unset bell and Kitchen by throwing outright, each
 * from several entry points, and the tests compare the collected texts in the order they arose.
 */
#include "corvane/core/Guarded.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"
#include "corvane/core/Register.h"
#include "corvane/core/Waits.h"

using namespace Corvane;
using testing::ElementsAre;

namespace {

struct Bell : Component {
    FIELDS(Bell)
    void Ring() {}
};

struct Diner : Component {
    FIELDS(Diner, bell)
    Ref<Bell> bell;
    void Update() override { bell->Ring(); }
    void Call() { bell->Ring(); }
    Routine Leave() {
        co_yield OneFrame();
        // The object is inactive when Call fails, and the error must still carry its path.
        Owner().SetActive(false);
        Call();
    }
    Task<> Order() {
        co_await Delay(0.15f);
        Call();
    }
};

struct Kitchen : IInitializable, ITickable, IDisposable {
    void Initialize() override { throw Error("cold"); }
    void Tick() override { throw Error("slow"); }
    void Dispose() override { throw Error("dirty"); }
    void Hear() { throw Error("deaf"); }
    Task<> Cook() {
        co_await NextFrame();
        throw Error("burnt");
    }
    Task<> Serve(Task<> order) { co_await order; }
};

class GuardedTest : public EngineTest {
protected:
    // The original is disabled and so is its copy, so no Update fails before a test enables the
    // diner. The copy, placed under Room, is what gives the path Room/Bear(Clone).
    Diner& Seat() {
        Register<Bell, Diner>();
        SceneObject& bear = world.Create("Bear");
        bear.Add<Diner>().enabled = false;
        return *world.Copy(bear, &world.Create("Room").GetTransform()).Get<Diner>();
    }
    Diner& diner = Seat();
    Event<> event;
};

TEST_F(GuardedTest, AComponentIsNamedWithThePathOfItsObject) {
    event.Add(&diner, &Diner::Call);
    event();
    diner.enabled = true;
    diner.Run(diner.Leave());
    diner.Order().Forget();
    world.Destroy(&diner.GetTransform().Parent()->Owner()); // so the task fails after the end of them all
    Run(0.3f, 0.1f);
    EXPECT_THAT(
        TakeErrors(),
        ElementsAre("Diner on Room/Bear(Clone): event: null reference: Bell is absent",
                    "Diner on Room/Bear(Clone): Update: null reference: Bell is absent",
                    "Diner on Room/Bear(Clone): routine: null reference: Bell is absent",
                    "Diner on Room/Bear(Clone): a task that nobody awaited failed: null reference: Bell is absent"));
}

TEST_F(GuardedTest, AServiceIsNamedByItsClass) {
    {
        Container container;
        container.Bind<Kitchen>().ToSelf().To<IInitializable, ITickable, IDisposable>();
        container.Initialize();
        container.Tick();
        event.Add(&container.Resolve<Kitchen>(), &Kitchen::Hear);
        event();
        container.Resolve<Kitchen>().Cook().Forget();
        // Cook gets past its NextFrame in this frame, before the container goes; Dispose is
        // reported last, when the scope closes.
        world.Frame(0.1f);
    }
    EXPECT_THAT(TakeErrors(),
                ElementsAre("Kitchen: Initialize: cold", "Kitchen: Tick: slow", "Kitchen: event: deaf",
                            "Kitchen: a task that nobody awaited failed: burnt", "Kitchen: Dispose: dirty"));
}

TEST_F(GuardedTest, AFailureThatTasksHandOnNamesWhereItBegan) {
    // Built outside a container. The failure passes from Order through All and Serve, and is
    // reported once, under the Diner where it arose and not the Kitchen whose task was forgotten.
    Kitchen kitchen;
    kitchen.Serve(All({diner.Order()})).Forget();
    Run(0.3f, 0.1f);
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::StartsWith("Diner on Room/Bear(Clone): a task that")));
}

} // namespace
