/*
 * Tests four base classes that make a component the one instance of its class. They differ in
 * whether asking creates the instance, what becomes of a second one, and what asking gives after
 * the end. Some of the sample classes write to a shared trace as they start and end, which shows
 * how often and in what order that happens. After destroying something or closing the scenes, the
 * tests run a frame before they look, so that what is pending gets done.
 */
#include "corvane/EngineFixture.h"
#include "corvane/TestBundle.h"
#include "corvane/core/Container.h"
#include "corvane/core/JsonText.h"
#include "corvane/core/Register.h"
#include "corvane/scene/SceneReader.h"

#include "foundation/singletons/ComponentSingleton.h"
#include "foundation/singletons/GlobalSingletonBehaviour.h"
#include "foundation/singletons/SingletonComponent.h"
#include <nlohmann/json.hpp>

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::ElementsAre;

namespace SingletonsTest {

// Shared by all tests of the process, so the fixture clears it before each.
std::vector<std::string> trace;

struct Session : GlobalSingletonBehaviourDI<Session> {
    FIELDS(Session)
    void DoAwake() override { trace.push_back("session"); }
    void DoDestroy() override { trace.push_back("end of session"); }
};
struct BadSession : GlobalSingletonBehaviourDI<BadSession> {
    FIELDS(BadSession)
    void DoAwake() override { throw Error("no"); }
};
struct Curtain : GlobalSingletonBehaviour<Curtain> {
    FIELDS(Curtain)
    void DoAwake() override { trace.push_back("curtain"); }
    void DoDestroy() override {
        // The instance can still be reached while it ends, so cleaning up may use it.
        EXPECT_EQ(Instance(), this);
        trace.push_back("end of curtain");
    }
};
// Added to an object before its Curtain, so it wakes first and asks for an instance that hasn't
// woken. Instance() then has to wake the Curtain before it returns.
struct EarlyAsker : Component {
    FIELDS(EarlyAsker)
    void Wake() override {
        EXPECT_TRUE(Curtain::Instance());
        EXPECT_THAT(trace, ElementsAre("curtain"));
    }
};
// The attribute lets Instance() make a missing object and keeps it when the scenes close.
struct Pointer : ComponentSingleton<Pointer> {
    FIELDS(Pointer)
    static constexpr ComponentSingletonAttribute attribute{.autoCreate = true, .keepAcrossScenes = true};
    void Wake() override {
        ComponentSingleton::Wake();
        EXPECT_EQ(Instance(), this); // asks while it is being made
    }
};
// Has no attribute, so Instance() makes nothing and gives null when no Mouse has registered.
struct Mouse : ComponentSingleton<Mouse> {
    FIELDS(Mouse)
};
struct Audio : SingletonComponent<Audio> {
    FIELDS(Audio)
};

class SingletonsTest : public EngineTest {
protected:
    SingletonsTest() {
        Register<Session, BadSession, Curtain, EarlyAsker, Pointer, Mouse, Audio>();
        trace.clear();
    }
    void DestroyNow(Object& object) {
        world.Destroy(&object);
        world.Frame(0.1f);
    }
};

TEST_F(SingletonsTest, TheContainersSingletonComesOnce) {
    // Throws as long as there has never been a Session. After the instance has ended, the same
    // call gives null, as the end of this test shows.
    EXPECT_THROW(Session::Instance(), NullReference);
    auto& first = Make<Session>("first");
    // The second one logs that it awakes but doesn't become the instance, and neither its
    // DoAwake() nor its DoDestroy() is called: the trace below has one entry of each.
    auto& second = Make<Session>("second");
    EXPECT_EQ(Session::Instance(), &first);
    EXPECT_THAT(TakeLines(), ElementsAre("SingletonsTest::Session :awake", "instance of SingletonsTest::Session first",
                                         "SingletonsTest::Session :awake"));
    first.Owner().SetActive(false);
    // The result tells whether there is an instance. With false its object stays switched off,
    // with true it is switched on.
    EXPECT_TRUE(Session::Run(false));
    EXPECT_FALSE(first.Owner().IsActive());
    EXPECT_TRUE(Session::Run(true));
    EXPECT_TRUE(first.Owner().IsActive());

    DestroyNow(second);
    world.CloseScenes();
    world.Frame(0.1f);
    EXPECT_EQ(Session::Instance(), &first);
    DestroyNow(first);
    EXPECT_THAT(trace, ElementsAre("session", "end of session"));
    EXPECT_EQ(Session::Instance(), nullptr);
    EXPECT_FALSE(Session::Run(true));
}

TEST_F(SingletonsTest, AFailingStartOfItIsReported) {
    auto& bad = Make<BadSession>();
    // The exception is caught and logged as two lines, and the component is the instance all the
    // same.
    EXPECT_THAT(TakeErrors(), ElementsAre("error DoAwake at SingletonsTest::BadSession", "no"));
    EXPECT_EQ(BadSession::Instance(), &bad);
}

TEST_F(SingletonsTest, NoBundleBecomesTheHomeOfGlobalSingletons) {
    // The bundle brings an object with the very name that global singletons use for their common
    // parent.
    const auto impostor =
        TestBundle::Make({{"a.json", R"({"name": "a", "children": [{"name": "_autoGlobal_Singleton"}]})"}})
            .Load<SceneObject>("a");
    while (impostor.IsRunning()) world.Frame(0);
    SceneObject& copy = world.Copy(*impostor.State()->value.value());
    const Ref<Curtain> curtain = Curtain::Instance();
    // Had the Curtain been put under the impostor, switching off the copy would switch it off as
    // well.
    copy.SetActive(false);
    EXPECT_TRUE(curtain->Owner().IsActive());
}

TEST_F(SingletonsTest, TheGlobalSingletonComesBack) {
    Ref<Curtain> first = Curtain::Instance();
    EXPECT_EQ(first->Owner().name, "_autoGlobal_Curtain");
    // Made on demand, it hangs under a parent shared by global singletons, which is what keeps it
    // when scenes close.
    EXPECT_EQ(&first->Owner(), world.FindByPath("_autoGlobal_Singleton/_autoGlobal_Curtain"));
    EXPECT_EQ(Curtain::Instance(), first);
    // Belongs to the scene and goes with it, without leaving a line in the trace.
    Ref<SceneObject> duplicate = &Make<Curtain>().Owner();
    world.CloseScenes();
    world.Frame(0.1f);
    EXPECT_FALSE(duplicate);
    EXPECT_TRUE(first);

    Ref<SceneObject> object = &first->Owner();
    // Ends the component but leaves its object, which is why the object is held separately.
    Curtain::Release(true);
    world.Frame(0.1f);
    EXPECT_FALSE(first);
    EXPECT_TRUE(object);
    // After the release the place is free, and a component of the scene can take it.
    auto& ofScene = Make<Curtain>();
    EXPECT_EQ(Curtain::Instance(), &ofScene);
    Curtain::Release(false);
    world.Frame(0.1f);
    EXPECT_NE(Curtain::Instance(), nullptr);
    // Three lives: the one made on demand, the one of the scene, and the one made by asking after
    // the second release.
    EXPECT_THAT(trace, ElementsAre("curtain", "end of curtain", "curtain", "end of curtain", "curtain"));
}

TEST_F(SingletonsTest, OneThatIsAskedForBeforeItWakesWakesOnce) {
    auto& object = world.Create("both");
    // Nothing wakes while the object is switched off. Both components wake when it is switched on,
    // in the order they were added, which puts the asker first.
    object.SetActive(false);
    object.Add<EarlyAsker>();
    auto& curtain = object.Add<Curtain>();
    object.SetActive(true);
    EXPECT_EQ(Curtain::Instance(), &curtain);
    // The regular turn of the Curtain comes after it was woken early, and must not call DoAwake()
    // again.
    EXPECT_THAT(trace, ElementsAre("curtain"));
}

TEST_F(SingletonsTest, AComponentSingletonIsFoundOrMadeAsItsClassSays) {
    SceneObject& object = world.Create("mouse");
    object.SetActive(false);
    EXPECT_EQ(Mouse::Instance(), nullptr);
    auto& mouse = object.Add<Mouse>(); // doesn't wake, so nobody tells
    EXPECT_EQ(Mouse::Instance(), nullptr);
    object.SetActive(true);
    EXPECT_EQ(Mouse::Instance(), &mouse);
    // The newcomer is reported with the paths of both objects, and the first stays the instance.
    Make<Mouse>("other");
    const char* line = "SingletonsTest::Mouse instance already exists!\nCurrent: /mouse\nNew: /other";
    EXPECT_THAT(TakeErrors(), ElementsAre(line, line)); // as it wakes, and as it is enabled
    EXPECT_EQ(Mouse::Instance(), &mouse);

    Ref<Pointer> pointer = Pointer::Instance();
    EXPECT_EQ(pointer->Owner().name, "SingletonsTest::Pointer");
    world.CloseScenes();
    world.Frame(0.1f);
    EXPECT_EQ(Pointer::Instance(), pointer);
    DestroyNow(pointer->Owner());
    // The former one is destroyed, so this asks for a new one, which autoCreate allows.
    EXPECT_NE(Pointer::Instance(), nullptr);
    world.Quit();
    // After Quit() nothing is made any more, or singletons would come to life during the shutdown.
    EXPECT_EQ(Pointer::Instance(), nullptr);
}

TEST_F(SingletonsTest, AnInactiveComponentSingletonIsFoundButNoTemplate) {
    // Templates are there to be copied from, so the Pointer among them must not be taken for the
    // instance.
    SceneReader(world.Templates()).Read(ParseJson(R"({"name": "template", "components": [{"type": "Pointer"}]})"));
    SceneObject& inactive = world.Create("inactive");
    inactive.SetActive(false);
    auto& found = inactive.Add<Pointer>();
    // Unlike the inactive Mouse above, an inactive Pointer is looked up before a new one is made.
    // If the search missed it, autoCreate would give another object and the addresses would
    // differ.
    EXPECT_EQ(Pointer::Instance(), &found);
}

TEST_F(SingletonsTest, ASingletonComponentEndsWithItsInstance) {
    auto& spare = Make<Audio>("spare");
    // Its end must not mark the class as finished, or the next call would throw.
    DestroyNow(spare); // it never was the instance
    Audio& audio = Audio::Instance();
    EXPECT_EQ(audio.Owner().name, "(singleton) SingletonsTest::Audio");
    // The same while there is an instance: another component may come and go without any effect on
    // it.
    DestroyNow(Make<Audio>("another"));
    world.CloseScenes();
    world.Frame(0.1f);
    EXPECT_EQ(&Audio::Instance(), &audio);
    EXPECT_THAT(TakeLines(), testing::IsEmpty());
    DestroyNow(audio);
    try {
        // Once the real instance has ended, asking throws instead of making a new one. A try block
        // is used because the message and the name of the object are checked too.
        Audio::Instance();
        FAIL();
    } catch (const ObjectDisposed& error) {
        EXPECT_STREQ(error.what(), "Attempt to get destroyed object.");
        EXPECT_EQ(error.objectName, "SingletonsTest::Audio");
    }
}

TEST_F(SingletonsTest, ASingletonComponentOfTheSceneIsUsed) {
    auto& audio = Make<Audio>();
    EXPECT_EQ(&Audio::Instance(), &audio);
    // Taking a component from the scene is logged, while making one, as in the test before, is
    // silent.
    EXPECT_THAT(TakeLines(), ElementsAre("Object of type SingletonsTest::Audiowas found and used as instance."));
}

} // namespace SingletonsTest
