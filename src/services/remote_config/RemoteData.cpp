/*
 * Keeps the option for the shared cross-promotion positions and supplies their built-in defaults.
 * SetUp creates the option and stores it beside the life of its factory; GetCrossPromo reads it
 * through both.
 */
#include "services/remote_config/RemoteData.h"

#include "corvane/core/PerWorld.h"

namespace Orvel::ToolKit::Configuration {

using namespace Corvane;

namespace {
struct RemoteOptions {
    IOptions<CrossPromo>* crossPromo = nullptr;
    OwnerLife factory; // the option lives as long
};
} // namespace

CrossPromo RemoteDataDefaultValues::CrossPromoDefault() {
    CrossPromo positions;
    positions.Positions[Project::Drawing] = {
        {"Other", "1,9"},     {"Cars", "1,9"},    {"Forest", "1,7"},       {"Digits", "1,9"},     {"NewYear", "1"},
        {"Ocean", "1"},       {"Nature", "2,8"},  {"Zoo", "1,7"},          {"Letters", "1,7,15"}, {"Pets", "1,7"},
        {"Halloween", "0,6"}, {"Farm", "1,9"},    {"FirstDrawing", "1,7"}, {"Favorite", "2,6"},   {"Mission", "1,7"},
        {"Cute", "1,7"},      {"Animals", "1,7"}, {"FairyTale", "1,7"}};
    return positions;
}

void RemoteData::SetUp(OptionsFactory& optionsFactory, CrossPromo defaultCrossPromo) {
    // A second call replaces both fields, so later reads go to the new factory's option.
    RemoteOptions& options = PerWorld<RemoteOptions>();
    options.factory = LifeOf(&optionsFactory);
    options.crossPromo = &optionsFactory.Create(CrossPromoPositionKey, std::move(defaultCrossPromo));
}

// Null before SetUp and after the factory's end; the option isn't touched then. The result points
// to the option's own value, so ask again instead of keeping it.
const CrossPromo* RemoteData::GetCrossPromo() {
    const RemoteOptions& options = PerWorld<RemoteOptions>();
    return options.crossPromo && options.factory.GoesOn() ? &options.crossPromo->Value() : nullptr;
}

} // namespace Orvel::ToolKit::Configuration
