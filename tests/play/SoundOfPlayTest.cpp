#include "corvane/platform/Files.h"
#include "corvane/platform/SoundFile.h"
#include "corvane/platform/Speaker.h"
#include "play/AutoPlayer.h"
#include "sound/Recording.h"

#include <algorithm>
#include <cmath>
#include <gmock/gmock.h>
#include <numeric>

namespace {

struct Filter {
    double b0, b1, b2, a1, a2;
    double first = 0, second = 0;

    double operator()(double in) {
        const double out = b0 * in + first;
        first = b1 * in - a1 * out + second;
        second = b2 * in - a2 * out;
        return out;
    }
};

/// In LUFS, by ITU-R BS.1770, of two channels at 44,100 Hz.
double Loudness(const std::vector<float>& heard) {
    constexpr std::size_t Tenth = 2 * Corvane::Speaker::RenderRate / 10;
    std::vector<double> tenths(heard.size() / Tenth);
    for (std::size_t channel : {0, 1}) {
        Filter head{1.530841, -2.650980, 1.169079, -1.663655, 0.712595}, lowCut{1, -2, 1, -1.989170, 0.989199};
        for (std::size_t i = channel; i < tenths.size() * Tenth; i += 2)
            tenths[i / Tenth] += std::pow(lowCut(head(heard[i])), 2) / (Tenth / 2.0);
    }
    std::vector<double> blocks;
    for (auto from = tenths.begin(); tenths.end() - from >= 4; ++from)
        blocks.push_back(std::reduce(from, from + 4) / 4);
    auto toLufs = [](double power) { return -0.691 + 10 * std::log10(power); };
    auto above = [&](double gate) {
        std::erase_if(blocks, [&](double power) { return toLufs(power) <= gate; });
        return toLufs(std::reduce(blocks.begin(), blocks.end()) / double(blocks.size()));
    };
    return above(above(-70) - 10);
}

/// Of a sound that the game plays, in both ears.
double LoudnessOf(const std::string& name) {
    const std::string file = Corvane::ReadFile(ORVEL_CONTENT "/sound/" + name + ".wav");
    std::vector<float> heard;
    for (const std::int16_t sample : Corvane::DecodeSound(file).samples)
        heard.insert(heard.end(), 2, sample / 32768.0f);
    heard.resize(heard.size() + Corvane::Speaker::RenderRate); // the measure looks at nearly half a second at least
    return Loudness(heard);
}

TEST(SoundOfCustomersTest, ARightDishStandsOutAndNoMistakeStartles) {
    for (const char* mistake :
         {"failure", "spit", "rainbow", "angry1", "angry2", "angryAction1", "angryAction2", "walkAngry"})
        EXPECT_LT(LoudnessOf(mistake), LoudnessOf("success") - 2) << mistake;
}

/// A level as a quick and as a slow child hears it, which stays in a file for who would like to listen.
class SoundOfPlayTest : public testing::TestWithParam<bool> {};

/// Without the help of the device, which turns down only what would pass 1.
TEST_P(SoundOfPlayTest, ALevelIsAsLoudAsOtherAppsAndNothingClips) {
    const bool isSlow = GetParam();
    const PlayReport report = // nobody's hand serves two dishes in a second, as the player's can
        Play({.firstLevel = 7, .rest = 2, .isSlow = isSlow, .knowsTheGame = true, .listens = true});
    ASSERT_EQ(report.exitCode, 0);
    Sound::Write({2, report.heard}, isSlow ? "slow_play.ogg" : "quick_play.ogg");
    EXPECT_NEAR(Loudness(report.heard), -18, 1.5);
    const auto [lowest, highest] = std::ranges::minmax(report.heard);
    EXPECT_LT(std::max(-lowest, highest), 0.95f);
}
INSTANTIATE_TEST_SUITE_P(Children, SoundOfPlayTest, testing::Bool());

} // namespace
