#include "corvane/Resident.h"
#include "corvane/app/Overlays.h"
#include "corvane/app/Splash.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/scene/World.h"
#include "play/AutoPlayer.h"

#include <algorithm>
#include <benchmark/benchmark.h>
#include <ctime>

using namespace Corvane;

namespace {

/// Processor time in milliseconds, which a busy machine changes far less than the time on the clock.
struct Spent {
    double byAll = 0, byMain = 0;

    static Spent UntilNow() { return {Read(CLOCK_PROCESS_CPUTIME_ID), Read(CLOCK_THREAD_CPUTIME_ID)}; }
    static double Read(clockid_t clock) {
        timespec time{};
        clock_gettime(clock, &time);
        return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
    }
};

std::optional<SoftwarePainter> painter;
std::optional<Atlas> art;
std::vector<Spent> frames;
std::vector<double> megabytes; // one for each second

/// Draws every frame, as a window would, and notes what it has cost.
class FrameWatch final : public Component {
    FIELDS(FrameWatch)
protected:
    void LateUpdate() override {
        Overlays::Draw(*painter);
        benchmark::DoNotOptimize(painter->Pixels().data());
        const Spent now = Spent::UntilNow();
        if (!beganWithSplash) frames.push_back({now.byAll - last.byAll, now.byMain - last.byMain});
        beganWithSplash = Splash::IsShown();
        if (frames.size() % 60 == 1) megabytes.push_back(ResidentMegabytes());
        last = Spent::UntilNow();
    }

private:
    Spent last = Spent::UntilNow();
    bool beganWithSplash = true; // the frame that takes it away is the last that nobody sees
};

void BeginToWatch() {
    art.emplace().ReadAhead(); // as with a window; the program's own atlas reads nothing ahead without one
    Register<FrameWatch>();
    SceneObject& watch = world->Create("watch");
    world->KeepAcrossScenes(watch);
    watch.Add<FrameWatch>();
}

/// The value that this share of the frames stays below.
double Percentile(double Spent::* whose, double share) {
    std::ranges::sort(frames, {}, whose);
    return frames[std::size_t(share * double(frames.size() - 1))].*whose;
}

/// From the splash to the last victory screen, with a look at the settings in each level, at 1280 by 720.
void WholePlay(benchmark::State& state) {
    frames.clear();
    megabytes.clear();
    painter.emplace();
    const PlayPlan plan{.levels = int(state.range(0)), .pauses = true, .beforeGame = BeginToWatch};
    for (auto _ : state)
        if (Play(plan).exitCode != 0) state.SkipWithError("the play has failed");
    art.reset();
    painter.reset();
    if (megabytes.empty()) return;

    const auto half = megabytes.begin() + std::ssize(megabytes) / 2;
    state.counters["frames"] = double(frames.size());
    state.counters["median_ms"] = Percentile(&Spent::byAll, 0.5);
    state.counters["p99_ms"] = Percentile(&Spent::byAll, 0.99);
    state.counters["longest_on_main_ms"] = Percentile(&Spent::byMain, 1);
    state.counters["most_MB_first_half"] = *std::max_element(megabytes.begin(), half);
    state.counters["most_MB_second_half"] = *std::max_element(half, megabytes.end());
}
BENCHMARK(WholePlay)->ArgName("levels")->Arg(3)->Arg(20)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
