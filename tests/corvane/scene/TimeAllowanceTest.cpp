#include "corvane/scene/TimeAllowance.h"

#include "corvane/bundles/BundleFixture.h"
#include "corvane/bundles/BundleTypes.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/platform/ThreadTime.h"

#include <thread>

using namespace Corvane;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

/// Keeps the processor busy for so many seconds in one of its callbacks, or only sleeps.
class Worker final : public Renderer {
    FIELDS(Worker, in, seconds, sleeps)
public:
    std::string in;
    float seconds = 0, sleeps = 0;
    mutable int calls = 0;

    Bounds WorldBounds() const override { return {}; }
    void Draw(DrawList&) const override { Work("Draw"); }

protected:
    void Wake() override { Work("Wake"); }
    void Start() override { Work("Start"); }
    void FixedUpdate() override { Work("FixedUpdate"); }
    void Update() override { Work("Update"); }
    void Animate() override { Work("Animate"); }
    void LateUpdate() override { Work("LateUpdate"); }

private:
    void Work(std::string_view callback) const {
        if (callback != in) return;
        ++calls;
        TimeAllowance::Pause(); // as in much that it could call
        std::this_thread::sleep_for(std::chrono::duration<float>(sleeps));
        for (const double end = ThreadTime() + seconds; ThreadTime() < end;) {
        }
    }
};

class TimeAllowanceTest : public BundleTest {
protected:
    TimeAllowanceTest() {
        Register<Worker>();
        AllowInBundles<Worker>();
    }
    /// A template with this worker, from a bundle of its own.
    SceneObject& Template(const std::string& worker) {
        return *Load(TestBundle::Make(
                         {{"otter.json", R"({"name": "otter", "components": [{"type": "Worker", )" + worker + "}]}"}}),
                     "otter");
    }
    static int CallsOf(SceneObject& object) { return std::exchange(object.Get<Worker>()->calls, 0); }
};

constexpr int Frames = 30;

TEST_F(TimeAllowanceTest, WhatTakesTooMuchIsShutOutWithAllOfItsBundle) {
    for (const std::string in : {"FixedUpdate", "Update", "Animate", "LateUpdate", "Draw"}) {
        SCOPED_TRACE(in);
        const std::string busy = R"("seconds": 0.02, "in": ")" + in + '"', idle = R"("in": ")" + in + '"';
        SceneObject& original = Template(busy);
        SceneObject *slow = &world.Copy(original), *twin = &world.Copy(original), *honest = &world.Copy(Template(idle));
        Worker& own = slow->Add<Worker>(); // the program's, though it is on the bundle's object
        own.in = in;
        for (int i = 0; i < Frames; ++i) Seen();
        EXPECT_LT(CallsOf(*slow) + CallsOf(*twin), Frames / 2);
        EXPECT_GT(CallsOf(*honest), Frames / 2);
        EXPECT_GT(own.calls, Frames / 2);
        EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("otter(Clone) takes too much time")));

        SceneObject& late = world.Copy(original);
        Seen();
        EXPECT_FALSE(late.Get<Worker>()->IsActiveAndEnabled());
        EXPECT_EQ(CallsOf(late), 0);
        for (SceneObject* each : {slow, twin, honest, &late}) world.Destroy(each);
    }
}

TEST_F(TimeAllowanceTest, WhatTakesTooMuchToWakeIsShutOutAtOnce) {
    const SceneObject& original = Template(R"("seconds": 0.02, "in": "Wake")");
    int calls = 0;
    for (int i = 0; i < 20; ++i) calls += CallsOf(world.Copy(original));
    EXPECT_LT(calls, 15);
    Seen();
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("takes too much time")));
}

TEST_F(TimeAllowanceTest, NeitherASlowMomentNorABusyMachineAccusesAnybody) {
    SceneObject& slowToStart = world.Copy(Template(R"("seconds": 0.1, "in": "Start")"));
    SceneObject& oftenWaiting = world.Copy(Template(R"("sleeps": 0.02, "in": "Update")"));
    for (int i = 0; i < Frames; ++i) Seen();
    EXPECT_TRUE(slowToStart.Get<Worker>()->IsActiveAndEnabled());
    EXPECT_EQ(CallsOf(oftenWaiting), Frames);
    EXPECT_THAT(TakeLines(), IsEmpty());
}

} // namespace
