#pragma once
#include "corvane/assets/Assets.h"
#include "cross_promo/config/AppBundleProvider.h"
#include "cross_promo/config/AppsIdentifiersInject.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/prefs/LocalPrefs.h"
#include "services/remote_config/ConfigurationFixture.h"
#include "storage/StorageFixture.h"

namespace Orvel::ToolKit::CrossPromotion {

using Corvane::Json;
using Texts = std::vector<std::string>;

struct CountryByHand final : Analytics::ICountryAnalyzer {
    ZomaAppCountryCode UserCountry() const override { return code; }
    Corvane::Task<ZomaAppCountryCode> GetUserCountry() override { co_return code; }
    ZomaAppCountryCode code = ZomaAppCountryCode::DE;
};

/// The registry and the lists of this game, as shipped, with a storage and a remote configuration that wait for the
/// test. Each service is built, and reads its files, when the test first asks for it.
class ListsTest : public Storage::WithStorage<Configuration::ConfigurationTest> {
protected:
    static constexpr ZomaAppUILang en = ZomaAppUILang::en;

    ListsTest();
    ~ListsTest() override { EndWorld(); }

    static App::AppSettings& Settings() { return Corvane::Assets::Get<App::AppSettings>("settings/AppSettings"); }
    static AppsIdentifiersController& Registry() { return Services().Resolve<AppsIdentifiersController>(); }
    static AppsCountriesStateProvider& Countries() { return Services().Resolve<AppsCountriesStateProvider>(); }
    static CrossPromoConfigProvider& Provider() { return Services().Resolve<CrossPromoConfigProvider>(); }
    static CrossPromoConfig& Promos() { return Provider().PromoConfig(); }

    /// Initializes remote configuration with these values, or changes them. It runs no frame.
    void Announce(const std::map<std::string, std::string>& values) {
        if (!Remote().IsInitialized()) Load().Forget();
        for (const auto& [key, value] : values) remote.values[key] = value;
        remote.Report(Configuration::ProviderState::Initialized);
    }
    /// Time for a check, its request and the answer.
    static void Settle() { Run(0.1f); }

    template<class T> void Store(const std::string& text) { WriteData(T::ResourcePath() + ".json", text); }
    template<class T> std::string Stored() const {
        return HasData(T::ResourcePath() + ".json") ? ReadData(T::ResourcePath() + ".json") : "";
    }
    void StoreRegistry(const std::string& text) {
        Store<AppsIdentifiersState>(text);
        Prefs::LocalPrefs().SetInt("ztk_ai_formatIteration", 2);
    }
    template<class T> static std::string PathOf(int version) {
        return T::PathProvider.BuildRemoteABUri(version, "yumbalo");
    }

    // Files about apps whose tags are single letters, and whose packages are "com." and the letter.
    static std::string RegistryOf(std::string_view letters, int version = 1);
    static std::string BundlesOf(std::string_view letters);
    /// For all languages, also as the list of the in-app gallery. Weights that aren't given are 1.
    static std::string PromosOf(std::string_view letters, std::vector<double> weights = {});
    /// These apps are known, have bundles, and are promoted in this order.
    void Promote(std::string_view letters, std::vector<double> weights = {}) {
        StoreRegistry(RegistryOf(letters));
        Store<BundlesConfig>(BundlesOf(letters));
        Store<CrossPromoConfig>(PromosOf(letters, std::move(weights)));
    }
    static void Install(std::string_view letters) {
        Corvane::ThisDevice().installedApps.clear();
        for (std::string tag : Tags(letters)) Corvane::ThisDevice().installedApps.push_back("com." + tag);
    }

    static Texts Tags(std::string_view letters) {
        Texts tags;
        for (char letter : letters) tags.emplace_back(1, letter);
        return tags;
    }
    /// The tags of a list, one after the other.
    template<class Item, class Tag = std::identity>
    static std::string Letters(const std::vector<Item>& items, Tag tagOf = {}) {
        std::string letters;
        for (const Item& item : items) letters += std::invoke(tagOf, item);
        return letters;
    }
    static std::string Letters(const std::vector<AppBundleInfo>& apps) { return Letters(apps, &AppBundleInfo::AppTag); }

    const TemporaryFolder shipped;
    CountryByHand country;
    Configuration::ProviderByHand& remote = AddProvider();
};

} // namespace Orvel::ToolKit::CrossPromotion
