/*
 * Turns the stored country names of each app into a set and a mode that says how to read it, and
 * indexes the apps by tag. Both AfterLoad steps have to run before the queries: until then an app
 * counts as available everywhere and FindApp finds nothing.
 */
#include "cross_promo/config/AppsCountriesState.h"

#include "cross_promo/service/LogConstants.h"
#include "cross_promo/service/Parse.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

void AppCountriesInfo::AfterLoad() {
    if (google.empty()) return;
    // Names that can't be parsed are skipped. If none can, the list still limits, and only an
    // unknown country passes.
    for (const std::string& name : google)
        if (auto country = Parse::Enum<ZomaAppCountryCode>(name)) countries.insert(*country);

    using enum CountryListUsageMode;
    // UN is a marker here and must not stay in the set. ["UN", "DE"] erases one element and leaves
    // DE to exclude; ["UN"] leaves nothing, which means nowhere.
    const bool excludes = countries.erase(ZomaAppCountryCode::UN);
    countryListUsageMode = !excludes ? LimitToList : countries.empty() ? None : ExcludeList;
}

bool AppCountriesInfo::IsAvailableInCountry(ZomaAppCountryCode country) const {
    switch (countryListUsageMode) {
    case CountryListUsageMode::None: return false;
    case CountryListUsageMode::LimitToList: return country == ZomaAppCountryCode::UN || countries.contains(country);
    // An unknown country passes here as well, because UN was erased from the set.
    case CountryListUsageMode::ExcludeList: return !countries.contains(country);
    case CountryListUsageMode::All: break;
    }
    return true;
}

std::shared_ptr<AppsCountriesState> AppsCountriesState::CreateInstanceFromSavedData() {
    ILog& log = LogFactory::CreateFor<AppsCountriesState>(LogConstants::AppsCountriesStateLog);
    std::string source;
    auto state = CreateFromSavedData(source);
    if (source.empty())
        log.Error("Can not find source file; init empty instance, v 0");
    else
        log.Info("init v {0} from {1}", state->codeVersion, source);
    return state;
}

void AppsCountriesState::AfterLoad() {
    // Places are stored instead of pointers, and try_emplace keeps the first entry of a repeated
    // tag.
    for (std::size_t place = 0; place < apps.size(); ++place)
        if (!apps[place].Tag().empty()) placeOfTag.try_emplace(apps[place].Tag(), place);
}

const AppCountriesInfo* AppsCountriesState::FindApp(const std::string& tag) const {
    auto found = placeOfTag.find(tag);
    return found == placeOfTag.end() ? nullptr : &apps[found->second];
}

} // namespace Orvel::ToolKit::CrossPromotion
