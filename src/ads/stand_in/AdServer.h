#pragma once
#include "ads/stand_in/AdsFile.h"
#include "corvane/core/Clock.h"

#include <algorithm>
#include <optional>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// Answers requests as an AdsFile says. All its times are seconds of real time since the program's start.
class AdServer {
public:
    struct Reply {
        AdsFile::Answer answer;
        double arrivesAt;
        double refreshAt;
    };

    static double Now() { return Corvane::Time().unscaled + Corvane::Time().stalled; }

    /// None: the network hasn't started, and every answer is an error.
    std::optional<AdsFile> file;

    Reply Ask(const std::string& unitId) {
        if (!file) return {AdsFile::Answer::error, Now(), Now() + AdsFile().refresh};
        const AdsFile::Unit& unit = file->units[unitId];
        const std::size_t turn = std::min(asked[unitId]++, unit.answers.size() - 1);
        return {unit.answers[turn], Now() + unit.seconds, Now() + file->refresh};
    }

private:
    std::map<std::string, std::size_t> asked;
};

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
