#include "corvane/platform/Files.h"
#include "corvane/platform/Speaker.h"

#include <algorithm>
#include <ctime>
#include <gtest/gtest.h>
#include <thread>

namespace Corvane {
namespace {

using namespace std::chrono_literals;

constexpr int Second = Speaker::RenderRate;

std::shared_ptr<const std::string> Shared(std::string bytes) {
    return std::make_shared<const std::string>(std::move(bytes));
}

std::string Music() { return ReadFile(ORVEL_CONTENT "/sound/music_play.ogg"); }

bool IsHeard(Speaker& speaker) { return std::ranges::max(speaker.Render(Second / 2)) > 0.02f; }

struct SpeakerThread : testing::Test {
    // The search for a sound server starts threads that aren't ours to check.
    SpeakerThread() { setenv("ALSOFT_DRIVERS", "null", 1); }
};

TEST_F(SpeakerThread, StreamsAreSteeredAndEndedWhileTheyAreFed) {
    const auto file = Shared(Music());
    std::unique_ptr<Voice> last; // outlives the speaker
    Speaker speaker(Speaker::Output::Memory);
    for (int round = 0; round < 24; ++round) {
        auto voice = speaker.Stream(file, {.loop = round % 2 == 0});
        for (int step = 0; step < round % 6; ++step) {
            std::this_thread::sleep_for(round * 100us);
            voice->SetPosition(step * Second);
            voice->SetPitch(1 + float(step));
            voice->Pause();
            if (step != 3) voice->Resume();
        }
        last = std::move(voice);
    }
    EXPECT_TRUE(IsHeard(speaker));
}

TEST_F(SpeakerThread, ADamagedStreamPlaysWhatItHas) {
    const std::string whole = Music();
    const std::size_t third = whole.size() / 3;
    const std::size_t page = whole.find("OggS", third);
    const std::string wholePages = whole.substr(0, page), tornPage = whole.substr(0, page + 100);
    std::vector<std::string> playable{wholePages, whole.substr(0, third) + whole.substr(2 * third),
                                      std::string(whole).replace(third, third, third, '\0')};
    // Some releases of the sound library refuse a file that ends inside a page; the others leave out that page.
    if (const int length = MeasureSound(tornPage).length) {
        EXPECT_EQ(length, MeasureSound(wholePages).length);
        playable.push_back(tornPage);
    }
    for (const std::string& bytes : playable) {
        const int length = MeasureSound(bytes).length;
        Speaker speaker(Speaker::Output::Memory);
        auto voice = speaker.Stream(Shared(bytes), {.loop = true});
        for (int sixth = 1; sixth <= 6; ++sixth) {
            voice->SetPosition(length / 6 * sixth - Second / 2);
            speaker.Render(Second);
        }
        voice->SetPosition(Second);
        EXPECT_TRUE(IsHeard(speaker)) << bytes.size();
    }
}

/// Plays on a device that breaks at once, and ends the process with the share of a core that this took, in percent.
void PlayOnALostDevice() {
    setenv("ALSOFT_DRIVERS", "wave", 1);
    setenv("ALSOFT_CONF", ORVEL_TEST_CONTENT "/lost-speaker.conf", 1);
    Speaker speaker;
    auto voice = speaker.Stream(Shared(Music()), {.loop = true});
    std::this_thread::sleep_for(500ms);
    const std::clock_t before = std::clock();
    std::this_thread::sleep_for(1s);
    std::_Exit(int((std::clock() - before) * 100 / CLOCKS_PER_SEC));
}

TEST_F(SpeakerThread, AStreamRestsWhenItsDeviceIsLost) {
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // a new process, since the sound library reads its settings once
    EXPECT_EXIT(PlayOnALostDevice(), [](int status) { return WIFEXITED(status) && WEXITSTATUS(status) < 5; }, "");
}

} // namespace
} // namespace Corvane
