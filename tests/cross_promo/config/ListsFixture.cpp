/*
 * Sets up the world in which the list tests run, and writes the small JSON files they work with.
 * The constructor registers the types, lays out the shipped files and binds the services. The
 * three builders turn each letter of a string into one app, so that lists made from the same
 * letters refer to the same apps.
 */
#include "cross_promo/config/ListsFixture.h"

#include "corvane/assets/Content.h"
#include "cross_promo/CrossPromoTypes.h"

#include <nlohmann/json.hpp>

namespace Orvel::ToolKit::CrossPromotion {

ListsTest::ListsTest() {
    RegisterPromoConfigTypes();
    RegisterServiceTypes();
    Corvane::ThisDevice().version = "1.3.5";
    // Copies, so that a test may change them, and no folder of another test lies above them.
    for (const char* name : {"svc-dynamic-links", "svc-cross-promotion"})
        std::filesystem::copy(std::filesystem::path(ORVEL_ASSETS) / name, shipped / name);
    // Both folders contain the two copied subfolders. Tests that rewrite a copy rely on it being
    // found in the folder added last.
    Corvane::Content::AddFolder(ORVEL_ASSETS);
    Corvane::Content::AddFolder(shipped);

    Corvane::Container& services = Services();
    services.Bind<App::IAppSettings>().FromInstance(Settings());
    services.Bind<Analytics::ICountryAnalyzer>().FromInstance(country);
    services.Bind<CPRemoteSettings>();
    services.Bind<CrossPromoConfigCache>();
    services.Bind<AppsCountriesStateProvider>();
    services.Bind<AppAvailabilityService>().PerUse();
    services.Bind<CrossPromoConfigProvider>();
    services.Bind<AppBundleProvider>();
    BindAppsIdentifiers(services);
    Make<CorvaneDispatcher>();
}

std::string ListsTest::RegistryOf(std::string_view letters, int version) {
    Json apps = Json::array();
    for (std::string tag : Tags(letters)) apps.push_back({{"_tag", tag}, {"_googlePackageName", "com." + tag}});
    return Json{{"_codeVersion", version}, {"_identifiers", apps}}.dump();
}

std::string ListsTest::BundlesOf(std::string_view letters) {
    const Json version{
        {"appVersion", "1.0.0"}, {"icoBundleCode", "1-1"}, {"bannerBundleCode", "2-1"}, {"languages", {1, 2}}};
    Json bundles = Json::array();
    for (std::string tag : Tags(letters)) bundles.push_back({{"appTag", tag}, {"versions", {version}}});
    return Json{{"codeVersion", 1}, {"bundles", bundles}}.dump();
}

std::string ListsTest::PromosOf(std::string_view letters, std::vector<double> weights) {
    // Fills up missing weights with 1 and cuts off surplus ones: "abc" with {201, -1} gets 201, -1
    // and 1.
    weights.resize(letters.size(), 1);
    Json tags = Json::array();
    // The size before the entry is added is the index of its letter, and so of its weight.
    for (std::string tag : Tags(letters)) tags.push_back({{"tag", tag}, {"weight", weights[tags.size()]}});
    // The arrays are spelled out because nlohmann guesses at bare braces, and takes a list of
    // pairs that start with strings for an object.
    const Json languages = Json::array({{{"language", 0}, {"tags", tags}}});
    const Json users = Json::array({{{"userType", 0}, {"languages", languages}}});
    return Json{{"codeVersion", 1}, {"priorities", users}, {"inappPriorities", languages}}.dump();
}

} // namespace Orvel::ToolKit::CrossPromotion
