#pragma once
#include <map>
#include <string>
#include <vector>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// How the network behaves today: ads.json of the data folder. Without it, it is as here.
///
///     {"ready": true, "refresh": 90, "units": {"reward": {"answers": ["error", "no show", "fill"], "seconds": 20}}}
struct AdsFile {
    enum class Answer { fill, noFill, error, noShow }; // the last one loads, but can't be shown

    struct Unit {
        std::vector<Answer> answers{Answer::fill}; // they come in turn, and the last one stays
        double seconds = 1;                        // that each takes
    };

    double refresh = 90; // seconds after which a banner asks again
    std::map<std::string, Unit> units;

    /// As it is now. Throws an Error that names the file and its fault, also when it says that the network isn't ready.
    static AdsFile Read();
};

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
