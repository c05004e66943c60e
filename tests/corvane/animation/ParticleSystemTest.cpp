/*
 * Steps a particle system by frames of 0.1 s and compares how many particles live and where they
 * are. The fixture sets a life of exactly 0.5 s and keeps the system from starting by itself, so a
 * test sets its fields first and then calls Play. Clear takes away what an earlier round left.
 */
#include "corvane/animation/ParticleSystem.h"

#include "corvane/EngineFixture.h"
#include "corvane/system/Random.h"

using namespace Corvane;

namespace {

class ParticleSystemTest : public EngineTest {
protected:
    ParticleSystemTest() {
        sprite.pixels = {0, 0, 100, 100};
        sparks.sprites = {&sprite};
        sparks.playOnStart = false;
        sparks.life = {0.5f, 0.5f};
    }
    std::vector<std::size_t> Counts(int frames) {
        std::vector<std::size_t> counts;
        for (int i = 0; i < frames; ++i) {
            world.Frame(0.1f);
            counts.push_back(sparks.Count());
        }
        return counts;
    }
    Sprite sprite;
    ParticleSystem& sparks = Make<ParticleSystem>("sparks");
};

TEST_F(ParticleSystemTest, BurstsAndStreams) {
    // A burst comes at time 0 and is gone in the fifth frame, when its 0.5 s are over. The stream
    // adds one each frame for 0.4 s and loses one from the sixth frame on. In "rounds" a new pair
    // comes in the frame in which the old one dies, and prewarming gives 20 * 0.5 = 10 at once.
    struct {
        const char* what;
        int burst;
        float rate, duration;
        bool loop, prewarm;
        int limit;
        std::vector<std::size_t> counts;
    } cases[] = {
        {"a burst", 3, 0, 0.2f, false, false, 9, {3, 3, 3, 3, 0, 0, 0, 0}},
        {"a stream", 0, 10, 0.4f, false, false, 9, {1, 2, 3, 4, 4, 3, 2, 1}},
        {"rounds", 2, 0, 0.5f, true, false, 9, {2, 2, 2, 2, 2, 2, 2, 2}},
        {"no more than allowed", 5, 100, 1, true, false, 7, {7, 7, 7, 7, 7, 7, 7, 7}},
        {"going on already", 0, 20, 1, true, true, 99, {10, 10, 10, 10, 10, 10, 10, 10}},
    };
    for (const auto& [what, burst, rate, duration, loop, prewarm, limit, counts] : cases) {
        sparks.burst = burst;
        sparks.rate = rate;
        sparks.duration = duration;
        sparks.loop = loop;
        sparks.prewarm = prewarm;
        sparks.limit = limit;
        sparks.Clear();
        sparks.Play();
        EXPECT_EQ(Counts(8), counts) << what;
    }
}

TEST_F(ParticleSystemTest, ThoseThatDieWithinOneFrameLeaveNoRoomForMore) {
    sparks.burst = 1000;
    sparks.limit = 100;
    sparks.life = {0, 0.2f};
    sparks.Play();
    // Lives from 0 to 0.2 s end within a frame of 0.1 s half the time. The dead still count
    // against the limit; otherwise the other 900 would fill their places. 20 is four standard
    // deviations.
    EXPECT_NEAR(double(Counts(1).front()), 50, 20) << "half of the hundred that came";
}

TEST_F(ParticleSystemTest, SwitchedStoppedAndWithItsChildren) {
    auto& child = world.Create("more", &sparks.GetTransform()).Add<ParticleSystem>();
    child.playOnStart = false;
    child.sprites = sparks.sprites;
    for (ParticleSystem* each : {&sparks, &child}) {
        each->rate = 10;
        each->loop = true;
    }
    sparks.Play();
    EXPECT_EQ(Counts(3).back(), 3u);
    EXPECT_EQ(child.Count(), 3u);
    // This concerns the one system alone, whereas Play and Stop reach the child as well.
    sparks.emission = false;
    EXPECT_EQ(Counts(1).back(), 3u);
    EXPECT_EQ(child.Count(), 4u);
    sparks.Stop();
    EXPECT_TRUE(child.IsPlaying()) << "until the last one has gone";
    Run(1, 0.1f);
    EXPECT_FALSE(child.IsPlaying());
}

TEST_F(ParticleSystemTest, FliesInTheWorldOrAlong) {
    for (bool worldSpace : {true, false}) {
        sparks.Clear();
        sparks.GetTransform().SetPosition({});
        sparks.worldSpace = worldSpace;
        sparks.burst = 1;
        sparks.speed = {2, 2};
        sparks.direction = sparks.spread = 0;
        sparks.gravity = 10;
        sparks.Play();
        world.Frame(0.1f);
        // No frame follows the move: particles in the world stay, the others go along at once.
        sparks.GetTransform().SetPosition({10, 0});
        EXPECT_NEAR(sparks.WorldBounds().center.x, worldSpace ? 0.2f : 10.2f, 1e-5f);
        // Speed changes before place, so the fall is 10 * 0.1 * 0.1 = 0.1, not the 0.05 of an
        // exact one.
        EXPECT_NEAR(sparks.WorldBounds().center.y, -0.1f, 1e-5f);
    }
}

TEST_F(ParticleSystemTest, TheSameSeedGivesTheSamePicture) {
    auto play = [&] {
        Random::Seed(5);
        sparks.Clear();
        sparks.burst = 9;
        sparks.speed = {1, 9};
        sparks.Play();
        world.Frame(0.1f);
        return sparks.WorldBounds();
    };
    Bounds first = play();
    float next = Random::Value();
    EXPECT_EQ(play(), first);
    // Both plays must also take equally many random numbers, or the one that follows would differ.
    EXPECT_EQ(Random::Value(), next);
}

} // namespace
