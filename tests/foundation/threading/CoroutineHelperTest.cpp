/*
 * Starts routines through CoroutineHelper and steps frames to find when they call back and how
 * long their shared runner lives. FrameOfCall does the counting: it clears the flag, starts the
 * routine and runs frames until the callback has set the flag.
 */
#include "foundation/threading/CoroutineHelper.h"

#include "corvane/EngineFixture.h"
#include "foundation/FoundationTypes.h"

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

class CoroutineHelperTest : public EngineTest {
protected:
    CoroutineHelperTest() { RegisterFoundationTypes(); }

    /// In which frame a routine calls back, or -1 within ten.
    int FrameOfCall(Routine routine) {
        called = false;
        CoroutineHelper::StartCoroutine(std::move(routine));
        // The flag is looked at before a frame runs, so 0 means that the callback came within
        // StartCoroutine itself.
        for (int frame = 0; frame < 10; ++frame, world.Frame(0.1f))
            if (called) return frame;
        return -1;
    }
    bool called = false;
    std::function<void()> callback = [this] { called = true; };
};

TEST_F(CoroutineHelperTest, CallsBackLater) {
    using namespace CoroutineHelper;
    EXPECT_EQ(FrameOfCall(WaitThenCallback(0, callback)), 0);
    EXPECT_EQ(FrameOfCall(WaitThenCallback(2, callback)), 2);
    // A float counts seconds and an int counts frames: at 0.1 s a frame, 0.25 s is over in the
    // third.
    EXPECT_EQ(FrameOfCall(WaitThenCallback(0.25f, callback)), 3);
    EXPECT_EQ(FrameOfCall(WaitEndOfFrameThenCallback(callback)), 1);
    EXPECT_EQ(FrameOfCall(WaitThenCallback(1, {})), -1);
    world.clock.scale = 0;
    EXPECT_EQ(FrameOfCall(WaitThenCallback(0.25f, callback)), -1);
}

TEST_F(CoroutineHelperTest, HasOneRunnerAsLongAsItLives) {
    CoroutineHelper::StopCoroutine({});
    EXPECT_EQ(world.FindByPath("__coroutineHandler"), nullptr);
    CoroutineHelper::StartCoroutine(CoroutineHelper::WaitThenCallback(9, callback));
    Ref<SceneObject> runner = world.FindByPath("__coroutineHandler");
    RoutineHandle handle = CoroutineHelper::StartCoroutine(CoroutineHelper::WaitThenCallback(9, callback));
    EXPECT_EQ(world.FindAll<CoroutineHelper::VoidBehaviour>().size(), 1u);
    // Closing the scenes leaves the runner and its routines alone. Destroying the runner ends
    // them, and the next start makes a new one.
    world.CloseScenes();
    Run(0.1f);
    EXPECT_TRUE(handle.IsRunning());

    world.Destroy(runner.Get());
    Run(0.1f);
    EXPECT_FALSE(handle.IsRunning());
    EXPECT_EQ(FrameOfCall(CoroutineHelper::WaitThenCallback(1, callback)), 1);
}

} // namespace
