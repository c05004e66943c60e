/*
 * Checks the life of objects and components in a world: the order of callbacks, deferred
 * destruction, copying, pausing, queries, scenes and the tree of transforms. Most tests put a
 * Witness on an object, which writes each callback into one shared trace, and then compare the
 * trace with the expected order. A test can hang a function on the Witness to act or throw from
 * inside a callback. Take empties the trace as it reads it, so each check sees what happened since
 * the last one.
 */
#include "corvane/scene/World.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"

#include <random>

using namespace Corvane;
using testing::ElementsAre;

namespace {

std::vector<std::string> trace;

struct INoisy {
    virtual ~INoisy() = default;
};

struct Witness : Component, INoisy {
    FIELDS(Witness, other, list, text)
    Ref<Witness> other;
    std::vector<Ref<Component>> list;
    std::string text = "authored";
    int state = 0; // not authored, so not copied
    std::function<void(const std::string&)> onCallback;

    void Say(const std::string& what) {
        // Written down before the hook runs, so a callback that throws still shows up in the
        // trace.
        trace.push_back(Owner().name + " " + what);
        if (onCallback) onCallback(what);
    }
    void Wake() override { Say("wake"); }
    void OnEnable() override { Say("enable"); }
    void Start() override { Say("start"); }
    void Update() override { Say("update"); }
    void OnDisable() override { Say("disable"); }
    void OnDestroy() override { Say("destroy"); }
    void OnPause(bool paused) override { Say(paused ? "pause" : "resume"); }
};

class WorldTest : public EngineTest {
protected:
    WorldTest() {
        Register<Witness>();
        // The trace is shared by all tests here, so what an earlier one left in it has to go.
        trace.clear();
    }
    static std::vector<std::string> Take() { return std::exchange(trace, {}); }
};

TEST_F(WorldTest, LifeOfAComponent) {
    auto& probe = Make<Witness>("a");
    EXPECT_THAT(Take(), ElementsAre("a wake", "a enable"));
    world.Frame(0.1f);
    world.Frame(0.1f);
    EXPECT_THAT(Take(), ElementsAre("a start", "a update", "a update"));
    probe.enabled = false;
    // Already disabled, so switching the object off tells nothing new, and enabling the component
    // on an inactive object doesn't either. The next "enable" waits until both are on.
    probe.Owner().SetActive(false);
    probe.enabled = true;
    EXPECT_THAT(Take(), ElementsAre("a disable"));
    probe.Owner().SetActive(true);
    EXPECT_THAT(Take(), ElementsAre("a enable"));

    EXPECT_THROW(world.Destroy(&probe.GetTransform()), InvalidOperation);
    Ref<Witness> held = &probe;
    Ref<INoisy> noisy = held;
    world.Destroy(&probe.Owner());
    // Destroy merely marks the object. It still gets the update of the next frame and goes at the
    // end of that frame.
    EXPECT_TRUE(held);
    world.Frame(0.1f);
    EXPECT_THAT(Take(), ElementsAre("a update", "a disable", "a destroy"));
    EXPECT_EQ(held, nullptr);
    EXPECT_EQ(held, Ref<Witness>());
    // A reference to something destroyed equals an empty one, yet it doesn't count as absent.
    EXPECT_FALSE(held.IsAbsent());
    // The destructor is just the one member INoisy has to name. The arrow throws first, so it
    // isn't run.
    EXPECT_THROW(noisy->~INoisy(), NullReference);
}

TEST_F(WorldTest, DestroyedBeforeItsFirstFrameItNeverStarts) {
    auto& early = Make<Witness>("early");
    // With 0.15 s to live it survives the first frame of 0.1 s and goes at the end of the second,
    // when 0.2 s have passed.
    world.Destroy(&Make<Witness>("late").Owner(), 0.15f);
    early.Owner().SetActive(false);
    world.Destroy(&early.Owner());
    world.Frame(0.1f);
    world.Frame(0.1f);
    EXPECT_THAT(Take(),
                ElementsAre("early wake", "early enable", "late wake", "late enable", "early disable", "late start",
                            "late update", "early destroy", "late update", "late disable", "late destroy"));
}

TEST_F(WorldTest, NothingIsUpdatedBeforeItStarts) {
    auto& parent = Make<Witness>("parent");
    parent.onCallback = [&](const std::string& what) {
        // The child is made while the starts are running. It still starts in this frame, and
        // before the parent's update, so no update can meet an object that hasn't started.
        if (what == "start") Make<Witness>("child");
        if (what == "update") parent.onCallback = {};
    };
    Take();
    world.Frame(0.1f);
    EXPECT_THAT(Take(), ElementsAre("parent start", "child wake", "child enable", "child start", "parent update",
                                    "child update"));
}

TEST_F(WorldTest, FlagsAreSetBeforeAnyCallbackRuns) {
    SceneObject& parent = world.Create("parent");
    parent.SetActive(false);
    SceneObject& child = world.Create("child", &parent.GetTransform());
    auto& above = parent.Add<Witness>();
    child.Add<Witness>();
    EXPECT_TRUE(Take().empty());
    above.onCallback = [&](const std::string& what) {
        // The whole tree is marked active before the first wake, so a callback can rely on the
        // state of objects whose turn is still to come.
        if (what == "wake") EXPECT_TRUE(child.IsActive());
        if (what == "enable") parent.SetActive(false); // so the child never wakes
    };
    parent.SetActive(true);
    EXPECT_THAT(Take(), ElementsAre("parent wake", "parent enable", "parent disable"));
}

TEST_F(WorldTest, CopiesAuthoredFieldsAndFollowsReferencesInside) {
    auto &outside = Make<Witness>("outside"), &root = Make<Witness>("root");
    auto& child = world.Create("child", &root.GetTransform()).Add<Witness>();
    root.other = &child;
    child.other = &root;
    // One entry for each case: outside the copied tree, a component inside it, the root's own
    // transform, and null. The first and last stay as they are, the two others must point to their
    // copies.
    child.list = {&outside, &child, &root.GetTransform(), nullptr};
    child.text = "changed";
    child.state = 5;
    child.GetTransform().SetLocalPosition({1, 2, 3});

    SceneObject& copy = world.Copy(root.Owner());
    auto& twin = *copy.Get<Witness>();
    EXPECT_EQ(copy.name, "root(Clone)");
    EXPECT_EQ(twin.other->Owner().name, "child");
    EXPECT_NE(twin.other, &child);
    EXPECT_EQ(twin.other->other, &twin);
    EXPECT_THAT(twin.other->list, ElementsAre(Ref<Component>(&outside), Ref<Component>(twin.other),
                                              Ref<Component>(&copy.GetTransform()), Ref<Component>()));
    EXPECT_EQ(twin.other->text, "changed");
    EXPECT_EQ(twin.other->state, 0);
    EXPECT_EQ(twin.other->GetTransform().Position(), Vector3(1, 2, 3));

    Take();
    SceneObject& asleep = world.Create("asleep");
    asleep.SetActive(false);
    // The copy becomes a child of what is being copied, so it must not be taken up into itself. It
    // wakes, while the next one, below an inactive parent, doesn't, which makes one wake in all.
    world.Copy(root.Owner(), &root.GetTransform()); // into itself
    world.Copy(root.Owner(), &asleep.GetTransform());
    EXPECT_EQ(std::ranges::count(trace, "root(Clone) wake"), 1);
}

struct Unprepared : Component {
    FIELDS(Unprepared, other)
    Ref<Witness> other;
    // Copying runs this hook too, so a reference set here makes the copy fail halfway.
    void BeforeSave() {
        if (other) throw Error("not now");
    }
};

TEST_F(WorldTest, AFailedCopyLeavesNothingBehind) {
    Register<Unprepared>();
    auto& witness = Make<Witness>("a");
    witness.other = &witness;
    auto& unprepared = witness.Owner().Add<Unprepared>();
    unprepared.other = &witness;
    EXPECT_THROW(world.Copy(witness.Owner()), Error);
    world.Frame(0.1f);
    // Inactive ones are counted as well, so that a half-made copy can't hide by being switched
    // off.
    EXPECT_EQ(world.FindAll<Witness>(Search::InactiveToo).size(), 1u);

    auto& observer = Make<Witness>("b");
    observer.other = &witness;
    // The failed copy had begun with this same witness. If its pairs of originals and copies were
    // kept, this reference could lead to a dead copy instead of the original.
    EXPECT_EQ(world.Copy(observer.Owner()).Get<Witness>()->other, &witness);
}

TEST_F(WorldTest, AFailingCallbackEndsOnlyItself) {
    auto &bad = Make<Witness>("bad"), &good = Make<Witness>("good");
    bad.onCallback = [](const std::string&) { throw Error("oops"); };
    Take();
    world.Frame(0.1f);
    EXPECT_THAT(Take(), ElementsAre("bad start", "good start", "bad update", "good update"));
    // One error for the start and one for the update: a start that failed doesn't keep the
    // component from being updated.
    EXPECT_EQ(TakeErrors().size(), 2u);
    bad.onCallback = {};
    (void)good;
}

TEST_F(WorldTest, SwitchingOffWhatIsBeingDestroyedDoesNothing) {
    auto& dying = Make<Witness>("a");
    dying.onCallback = [&](const std::string& what) {
        if (what != "destroy") return;
        dying.Owner().SetActive(false);
        trace.push_back("tidied up");
    };
    world.Destroy(&dying.Owner());
    world.Frame(0.1f);
    // The hook got past SetActive without an error, and no further callback followed.
    EXPECT_EQ(Take().back(), "tidied up");
}

TEST_F(WorldTest, SiblingsKeepTheirOrderWhileOthersComeAndGo) {
    // Once among the roots of the scene and once below a parent. Both entries of the list are made
    // before the loop begins, so the parent is already among the roots in the first round.
    for (Transform* parent : {static_cast<Transform*>(nullptr), &world.Create("parent").GetTransform()}) {
        auto listed = [&] { return parent ? parent->Children() : world.ActiveScene().roots.All(); };
        std::vector<Transform*> expected = listed();
        // What was there before stays in the expected list, but it isn't drawn: the index starts
        // behind it.
        std::size_t foreign = expected.size();
        // Without a seed it gives the same numbers in each run, so a failure can be repeated.
        std::mt19937 dice;
        for (int step = 0; step < 600; ++step) {
            expected.push_back(&world.Create("o", parent).GetTransform());
            Transform* some = expected[foreign + dice() % (expected.size() - foreign)];
            if (step % 50 == 49) ASSERT_EQ(listed(), expected);
            // The first 20 steps just add. After that each step adds one and takes one away,
            // except that a multiple of 31 moves one instead, so the list stays long enough for
            // index 5.
            if (step < 20) continue;
            std::erase(expected, some);
            if (step % 31 == 0) {
                some->SetSiblingIndex(5);
                // The index counts without the moved one, which was erased from the expected list
                // above.
                expected.insert(expected.begin() + 5, some);
            } else if (step % 3 == 0) {
                // This takes it out of the list without destroying it.
                world.KeepAcrossScenes(some->Owner());
            } else {
                world.Destroy(&some->Owner());
                // Destruction waits for a frame, and until then the object would still be listed.
                world.Frame(0.1f);
            }
        }
    }
}

struct Overloaded : Component {
    FIELDS(Overloaded)
    void Update() override { Update(1); }
    void Update(float) { trace.push_back("update"); }
};

TEST_F(WorldTest, AnOverloadedCallbackIsCalled) {
    Register<Overloaded>();
    Make<Overloaded>();
    world.Frame(0.1f);
    EXPECT_THAT(Take(), ElementsAre("update"));
    // The mask must hold the bit for Update alone, although the name stands for two methods.
    EXPECT_EQ(TypeOf<Overloaded>().callbacks, std::uint32_t(Callback::Update)) << "and nothing that it hasn't";
}

// These types are just looked at by the compiler, so their methods need no bodies.
struct OneConstruct : Component {
    void Construct(INoisy&);
    void AfterLoad();
};
struct TwoConstructs : Component {
    void Construct(INoisy&);
    void Construct(Witness&);
};
struct TwoHooks {
    void AfterLoad();
    void AfterLoad(int);
};
// Overloading a hook must give false here rather than an error, or the check below couldn't be
// written.
template<class T> constexpr bool canBeDescribed = CORVANE_IS_PLAIN(T);
static_assert(canBeDescribed<OneConstruct> && !canBeDescribed<TwoConstructs> && !canBeDescribed<TwoHooks>);

TEST_F(WorldTest, PauseIsToldOnlyWhenItChanges) {
    Make<Witness>("a");
    Take();
    // The world isn't paused at the start, so this changes nothing and nobody is told.
    world.SetPaused(false);
    world.SetPaused(true);
    world.SetPaused(true);
    world.SetPaused(false);
    EXPECT_THAT(Take(), ElementsAre("a pause", "a resume"));
}

TEST_F(WorldTest, Queries) {
    SceneObject &canvas = world.Create("Canvas"), &play = world.Create("Play", &canvas.GetTransform());
    SceneObject& hidden = world.Create("Hidden", &canvas.GetTransform());
    hidden.SetActive(false);
    auto &first = play.Add<Witness>(), &second = hidden.Add<Witness>();
    EXPECT_THAT(world.FindAll<INoisy>(), ElementsAre(&first));
    EXPECT_THAT(world.FindAll<INoisy>(Search::InactiveToo), ElementsAre(&first, &second));
    EXPECT_EQ(world.FindByPath("Canvas/Play"), &play);
    EXPECT_EQ(world.FindByPath("Other/Play"), nullptr);
    EXPECT_EQ(world.FindByPath("Hidden"), nullptr);
    // The search begins with the object itself, so it finds its own transform and not the
    // canvas's.
    EXPECT_EQ(play.GetInParents<Transform>(), &play.GetTransform());
    EXPECT_EQ(canvas.GetInChildren<Witness>(), &first);
}

TEST_F(WorldTest, WhenTheActiveSceneClosesNewObjectsGoIntoAnother) {
    Scene& first = world.ActiveScene();
    world.CloseScene(world.OpenScene("beside", ""));
    world.Frame(0.1f);
    // If the closed scene were still the active one, the new object would land there.
    EXPECT_EQ(world.Create("new").scene, &first);
}

TEST_F(WorldTest, MovingBetweenParentsKeepsThePlaceInTheWorld) {
    SceneObject &big = world.Create("big"), &child = world.Create("child");
    big.GetTransform().SetLocalPosition({10, 0, 0});
    big.GetTransform().SetLocalScale({2, 2, 2});
    big.GetTransform().SetLocalEulerAngles({0, 0, 90});
    Transform& moved = child.GetTransform();
    moved.SetLocalPosition({10, 4, 0});
    moved.SetParent(&big.GetTransform());
    // The child is 4 above big. Turning that back by 90 degrees gives 4 along x, and halving it
    // for the scale of 2 gives 2.
    EXPECT_NEAR(moved.LocalPosition().x, 2, 1e-5f);
    EXPECT_NEAR(moved.Position().y, 4, 1e-5f);
    EXPECT_NEAR(moved.LocalScale().x, 0.5f, 1e-5f);
    // A parent can't go below its own child, as that would close a circle.
    EXPECT_THROW(big.GetTransform().SetParent(&moved), InvalidOperation);
    EXPECT_THROW(big.Add<Transform>(), InvalidOperation);
    // With false the local values are kept instead of the place, so the local x of 2 becomes the x
    // in the world.
    moved.SetParent(nullptr, false);
    EXPECT_NEAR(moved.Position().x, 2, 1e-5f);
}

} // namespace
