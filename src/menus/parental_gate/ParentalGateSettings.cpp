/*
 * Lays the server's values over a built-in model to say which challenge a source gets and how hard
 * it is. Each getter reads the remote option afresh, checks the one value it needs and takes the
 * built-in one where that is absent or out of range. SetDefaultLogic edits the built-in model in
 * place, and that same object was handed to the option as its default.
 */
#include "menus/parental_gate/ParentalGateSettings.h"

#include "services/options/OptionsFactory.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using enum ParentalGateLogic;

static std::shared_ptr<ParentalGateSettings::Model> BuiltIn() {
    auto model = std::make_shared<ParentalGateSettings::Model>();
    model->SourceType = {{"Default", {.Type = Sum}}, {"Purchase", {.Type = Age}}};
    model->MenuType.emplace();
    model->MaxCount = 2;
    model->SumMaxValue = 10;
    return model;
}

ParentalGateSettings::ParentalGateSettings(Configuration::OptionsFactory& optionsFactory,
                                           Configuration::RemoteState remoteServiceStateToken)
    : defaultValue(BuiltIn()),
      remoteKey(optionsFactory.CreateSharing<Model>(ZtkAnalyticsKey("sk", "parentalGate"), defaultValue)) {
    remoteServiceStateToken->Subscribe(this, [this](const std::string&, bool) { RemoteValue(); });
}

ParentalGateLogic ParentalGateSettings::GetLogic(std::string_view source) const {
    const ParentalGateSourceTypeModel* entry = RemoteValue().EntryFor(source);
    // A server entry counts even if it is only the server's "Default", which so beats the built-in
    // "Purchase". The built-in model has to keep its "Default" entry, because the last lookup is
    // dereferenced unchecked.
    return entry && entry->Type != None ? entry->Type : defaultValue->EntryFor(source)->Type;
}

bool ParentalGateSettings::GetFullscreen(std::string_view source) const {
    const ParentalGateSourceTypeModel* entry = RemoteValue().EntryFor(source);
    return entry && entry->Fullscreen;
}

std::string ParentalGateSettings::GetDesign(ParentalGateLogic logic) const {
    const auto& designs = RemoteValue().MenuType;
    const std::string* design = designs ? designs->Find(logic) : nullptr;
    return design ? *design : FallbackDesign;
}

int ParentalGateSettings::GetMaxCount() const {
    const std::optional<int> count = RemoteValue().MaxCount;
    // An empty optional compares less than any number, so absent, 0 and -3 all give the built-in
    // 2.
    return count >= 1 ? *count : *defaultValue->MaxCount;
}

int ParentalGateSettings::GetSumMaxValue() const {
    const std::optional<int> largest = RemoteValue().SumMaxValue;
    return largest >= 3 ? *largest : *defaultValue->SumMaxValue;
}

void ParentalGateSettings::SetDefaultLogic(const std::string& source, ParentalGateLogic logic) {
    auto& entries = *defaultValue->SourceType;
    // The index uses the map's own spelling, so "purchase" changes "Purchase" and no key is added.
    for (const auto& [name, entry] : entries)
        if (IsSameName(name, source, TextComparison::IgnoreCase)) return void(entries[name].Type = logic);
    throw OutOfRange("the source \"" + source + "\" has no challenge of its own");
}

} // namespace Orvel::ToolKit::StandardMenus
