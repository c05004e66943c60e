#pragma once
#include "corvane/core/OrderedMap.h"
#include "services/options/OptionsFactory.h"

namespace Orvel::ToolKit::Configuration {

/// The maker's projects.
enum class Project { Platform, Puzzles, Drawing, Reading, Counting, Music, Cooking };
ENUM_NAMES(Project, Platform, Puzzles, Drawing, Reading, Counting, Music, Cooking)

/// Where in its lists a project shows the maker's other apps.
struct CrossPromo {
    FIELDS(CrossPromo, Positions)
    /// By project and category, as numbers with commas between them: "1,9".
    Corvane::OrderedMap<Project, Corvane::OrderedMap<std::string, std::string>> Positions;
};

namespace RemoteDataDefaultValues {
CrossPromo CrossPromoDefault();
}

/// Remote values that the maker's projects share. Main thread only.
namespace RemoteData {

inline const ZtkAnalyticsKey CrossPromoPositionKey("cp", "Position");

/// Makes their options with this service.
void SetUp(OptionsFactory& optionsFactory, CrossPromo defaultCrossPromo = RemoteDataDefaultValues::CrossPromoDefault());
/// The server's positions, until they have come the default ones; null unless it is set up.
const CrossPromo* GetCrossPromo();

} // namespace RemoteData

} // namespace Orvel::ToolKit::Configuration
