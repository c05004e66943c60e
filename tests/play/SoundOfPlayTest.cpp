#include "corvane/platform/Speaker.h"
#include "play/AutoPlayer.h"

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

/// Without the help of the device, which turns down only what would pass 1.
TEST(SoundOfPlayTest, ALevelIsAsLoudAsOtherAppsAndNothingClips) {
    const PlayReport report = Play({.firstLevel = 5, .knowsTheGame = true, .listens = true});
    ASSERT_EQ(report.exitCode, 0);
    EXPECT_NEAR(Loudness(report.heard), -18, 1.5);
    const auto [lowest, highest] = std::ranges::minmax(report.heard);
    EXPECT_LT(std::max(-lowest, highest), 0.95f);
}

} // namespace
