/*
 * Checks that an asset is decoded off the main thread but made on it. Dough's loader sleeps for as
 * long as its file says, and Bake puts each finished handle into baked, where the tests read the
 * order and the sharing of loads.
 */
#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/core/Register.h"

#include <thread>

using namespace Corvane;

namespace {

/// A kind of asset with a loader of its own: a file holds how many milliseconds it takes to decode.
struct Dough : Asset {
    FIELDS(Dough)
    static AssetMaker Load(const SourcePtr& source, const std::string& address) {
        if (!source->Has(address + ".dough")) return {};
        int rising = std::stoi(source->Read(address + ".dough"));
        std::this_thread::sleep_for(std::chrono::milliseconds(rising));
        // Captured while Load still runs, so it tells the decoding thread; the body runs later,
        // when the asset is made.
        return [rising, wasOnWorker = !MainThread::IsCurrent()] {
            EXPECT_TRUE(wasOnWorker && MainThread::IsCurrent());
            auto* dough = Build<Dough>();
            dough->rising = rising;
            return dough;
        };
    }
    int rising = 0;
};

class AssetsThreadTest : public ContentTest {
protected:
    AssetsThreadTest() {
        Register<Dough>();
        Assets::SetLoader<Dough>(Dough::Load);
        WriteContent("slow.dough", "60");
        WriteContent("quick.dough", "0");
    }
    Task<> Bake(std::string address) { baked.push_back(co_await Assets::Load<Dough>(address)); }
    std::vector<AssetHandle<Dough>> baked;
};

TEST_F(AssetsThreadTest, NoFrameWaitsForALoad) {
    WorkerThreads::WaitEachFrame(false);
    Bake("slow").Forget();
    // Frames go by during the 60 ms of sleep, since they don't wait for the worker.
    int frames = 0;
    for (; baked.empty(); ++frames) world.Frame(0);
    EXPECT_GT(frames, 2);
    EXPECT_EQ(baked[0]->rising, 60);
}

TEST_F(AssetsThreadTest, FramesThatWaitSeeLoadsEndInTheirOrder) {
    // The quick one needs no time but still comes second, and the two slow handles lead to one
    // asset.
    for (const char* address : {"slow", "quick", "slow"}) Bake(address).Forget();
    world.Frame(0);
    ASSERT_EQ(baked.size(), 3u);
    EXPECT_EQ(baked[1]->name, "quick");
    EXPECT_EQ(&*baked[0], &*baked[2]);
}

} // namespace
