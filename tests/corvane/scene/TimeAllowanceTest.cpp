/*
 * Loads templates with a component that burns a set amount of processor time, runs frames with
 * copies of them and checks who gets shut out. The component counts its calls, so a count that
 * stays at 0 proves that its callbacks no longer run. Each template comes from its own bundle,
 * which makes it possible to slow one bundle down and see that another goes on. The limits are
 * checked from both sides: steady slowness and slow waking are stopped, while waiting, the
 * program's own work and rare slow frames are not.
 */
#include "corvane/scene/TimeAllowance.h"

#include "corvane/bundles/BundleFixture.h"
#include "corvane/bundles/BundleTypes.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/physics/Collider2D.h"
#include "corvane/physics/Physics2D.h"
#include "corvane/platform/ThreadTime.h"
#include "corvane/text/TextRenderer.h"

#include <thread>

using namespace Corvane;
using testing::ElementsAre, testing::HasSubstr;

namespace {

/// Keeps the processor busy for so many seconds in this callback, or in each one of a frame, or sleeps there.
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
    void Update() override { Work("Update"); }
    void Animate() override { Work("Animate"); }
    void LateUpdate() override { Work("LateUpdate"); }

private:
    void Work(std::string_view callback) const {
        // With no callback named, it works in all of them but Wake, so that making a copy costs
        // nothing and just the frames are slow.
        if (in.empty() ? callback == "Wake" : callback != in) return;
        ++calls;
        std::this_thread::sleep_for(std::chrono::duration<float>(sleeps));
        // Measured in the time of this thread, so the sleep above adds nothing to it and a busy
        // machine doesn't shorten the work.
        for (const double end = ThreadTime() + seconds; ThreadTime() < end;) {
        }
    }
};

constexpr float TooSlow = 0.06f;

class TimeAllowanceTest : public BundleTest {
protected:
    TimeAllowanceTest() {
        Register<Worker>();
        AllowInBundles<Worker>();
    }
    /// A template with this worker, from a bundle of its own.
    SceneObject& Template(const std::string& worker) {
        return *Load(TestBundle::Make({{"otter.json", R"({"name": "otter", "components": [
                                           {"type": "BoxCollider2D"}, {"type": "Worker", )" +
                                                          worker + "}]}"}}),
                     "otter");
    }
    void RunFrames(int count) {
        while (count-- > 0) Seen();
    }
    // Reads the count and sets it back to 0, so that the next call tells only of what came after
    // this one.
    static int CallsOf(SceneObject& object) { return std::exchange(object.Get<Worker>()->calls, 0); }
};

TEST_F(TimeAllowanceTest, WhatMakesFramesTooSlowIsShutOutWithAllOfItsBundle) {
    // Too little if one of the copies or callbacks didn't count.
    const SceneObject &original = Template(R"("seconds": 0.01)"), &other = Template(R"("seconds": 0.3, "in": "Wake")");
    // Two copies at four callbacks of 0.01 s each make 0.08 s a frame, above TooSlow, while one
    // copy alone makes 0.04 s.
    SceneObject &slow = world.Copy(original), &twin = world.Copy(original), &honest = world.Copy(other);
    Worker& own = slow.Add<Worker>(); // the program's, though it is on the bundle's object
    RunFrames(10);                    // the first is the other one's fault
    EXPECT_TRUE(slow.Get<Worker>()->IsActiveAndEnabled());
    RunFrames(1);
    // One line for the whole bundle, though two of its copies are shut out.
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("otter(Clone) takes too much time")));

    // Copied after its bundle was shut out, it must not get to run either.
    SceneObject& late = world.Copy(original);
    for (SceneObject* each : {&slow, &twin, &late, &honest}) CallsOf(*each);
    // CallsOf resets the first worker on an object, which here is the bundle's, so this one needs
    // its own reset.
    own.calls = 0;
    RunFrames(1);
    for (SceneObject* each : {&slow, &twin, &late}) EXPECT_EQ(CallsOf(*each), 0);
    EXPECT_GT(own.calls, 0);
    EXPECT_TRUE(honest.Get<Worker>()->IsActiveAndEnabled());
    EXPECT_THAT(Physics2D::At({}), ElementsAre(honest.Get<BoxCollider2D>())) << "nobody touches what he can't see";
}

TEST_F(TimeAllowanceTest, WhatTakesTooMuchToWakeIsShutOut) {
    const SceneObject& original = Template(R"("seconds": 0.06, "in": "Wake")");
    int calls = 0;
    for (int i = 0; i < 15; ++i) {
        // The copy wakes inside Copy, so its call can be counted before the frame runs. Once the
        // bundle is shut out, further copies add 0 to the sum.
        calls += CallsOf(world.Copy(original));
        Seen();
    }
    EXPECT_LT(calls, 15);
}

TEST_F(TimeAllowanceTest, NeitherASlowNorABusyMachineAccusesAnybody) {
    SceneObject& slowed = world.Copy(Template(R"("seconds": 0.03, "in": "Update")"));
    RunFrames(15); // not too slow for play
    SceneObject& waiting = world.Copy(Template(R"("sleeps": 0.06, "in": "Update")"));
    Worker& game = world.Create("Game").Add<Worker>();
    game.in = "Update";
    // Now a frame costs 0.06 s of processor time, but just 0.03 s of it belongs to a bundle.
    game.seconds = 0.03f;
    RunFrames(15);
    for (SceneObject* each : {&slowed, &waiting}) EXPECT_TRUE(each->Get<Worker>()->IsActiveAndEnabled());
}

TEST_F(TimeAllowanceTest, ATextMayGrow) {
    const std::string text =
        R"({"name": "otter", "components": [{"type": "TextRenderer", "text": "Dive in, make friends!",
                                 "style": {"size": 10, "outline": 0.2}}]})";
    SceneObject& otter = world.Copy(*Load(TestBundle::Make({{"otter.json", text}}), "otter"));
    Seen();
    otter.GetTransform().SetLocalScale(Vector3::One * 1.3f);
    const double before = ThreadTime();
    Seen();
    EXPECT_LT(otter.Get<TextRenderer>()->Allowance()->Paid(), (ThreadTime() - before) / 2)
        << "for letters in a new size";
}

TEST_F(TimeAllowanceTest, ASlowFrameNowAndThenIsForgiven) {
    SceneObject& honest = world.Copy(Template(R"("in": "Update")"));
    for (int i = 0; i < 300; ++i) {
        // Slow in frames 0, 25, 50 and so on up to 275: twelve in all, each followed by 24 quick
        // ones.
        honest.Get<Worker>()->seconds = i % 25 ? 0 : TooSlow;
        Seen();
    }
    EXPECT_EQ(CallsOf(honest), 300);
}

} // namespace
