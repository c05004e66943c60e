#pragma once
#include "cross_promo/config/RemoteJsonConfig.h"
#include "foundation/enums/ZomaAppCountryCode.h"

#include <set>
#include <unordered_map>

namespace Orvel::ToolKit::CrossPromotion {

/// Where one app may be promoted. No list means everywhere, ["DE"] in Germany, ["UN", "DE"] everywhere else, and ["UN"]
/// nowhere.
class AppCountriesInfo {
    FIELDS(AppCountriesInfo, tag, google, amazon, apple)
public:
    static constexpr Corvane::StoredName storedNames[] = {
        {"tag", "_tag"}, {"google", "_google"}, {"amazon", "_amazon"}, {"apple", "_apple"}};

    const std::string& Tag() const { return tag; }
    /// A user in an unknown country sees all that is promoted anywhere.
    bool IsAvailableInCountry(ZomaAppCountryCode country) const;

private:
    enum class CountryListUsageMode { None, LimitToList, ExcludeList, All };
    void AfterLoad();

    std::string tag;
    std::vector<std::string> google, amazon, apple; // only the first is of this app's store
    CountryListUsageMode countryListUsageMode = CountryListUsageMode::All;
    std::set<ZomaAppCountryCode> countries;
};

/// The file that says in which countries the maker's apps may be promoted.
class AppsCountriesState : public RemoteJsonConfig<AppsCountriesState> {
    FIELDS(AppsCountriesState, schemaVersion, codeVersion, apps)
public:
    static constexpr Corvane::StoredName storedNames[] = {
        {"schemaVersion", "_schemaVersion"}, {"codeVersion", "_codeVersion"}, {"apps", "_apps"}};
    static constexpr char LocalPrefsTopic[] = "ac";
    static constexpr int FormatIteration = 0;
    static std::string ResourcePath() { return "svc-dynamic-links/appscountriesstate-1"; }
    static std::string RemotePath() { return "app-config/release/appscountriesstate-1.json"; }

    /// The stored file, else the shipped copy, else an empty one; the log tells which.
    static std::shared_ptr<AppsCountriesState> CreateInstanceFromSavedData();

    int CodeVersion() const { return codeVersion; }
    /// The first entry of a tag, or null.
    const AppCountriesInfo* FindApp(const std::string& tag) const;

private:
    void AfterLoad();

    std::string schemaVersion = "20181211";
    int codeVersion = 0;
    std::vector<AppCountriesInfo> apps;
    std::unordered_map<std::string, std::size_t> placeOfTag;
};

} // namespace Orvel::ToolKit::CrossPromotion
