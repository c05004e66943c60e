/*
 * Defines the built-in brands. BrandAt derives the addresses of a brand from its site name, and
 * the constructors pass the result to their base. Orvel alone goes through CommonBrandConfig,
 * which also takes the remote configuration.
 */
#include "services/app_config/Brands.h"

namespace Orvel::ToolKit::App {

/// The sites of all brands are laid out alike.
static BrandData BrandAt(const std::string& site, ZomaAppBrand brand, const char* company, const char* bundleIdPrefix,
                         const char* storageAccount = OrvelStorageAccount) {
    BrandData data;
    data.brand = brand;
    // The site is a bare host name, since the scheme and the slash are added here. This comes
    // before the next two lines, which append to it and rely on that slash.
    data.homeUrl = "https://" + site + "/";
    data.privacyPolicyUrl = data.homeUrl + "privacy-policy";
    data.termsOfUseUrl = data.homeUrl + "terms-of-use";
    data.supportEmail = "support@" + site;
    data.companyName = company;
    data.defaultBundleIdPrefix = bundleIdPrefix;
    data.objectStorageAccount = storageAccount;
    return data;
}

static const BrandData& BuiltInOrvel() {
    // Built at the first call and kept until the program ends, so the reference given to
    // CommonBrandConfig stays valid.
    static const BrandData data = BrandAt("orvel.example", ZomaAppBrand::ORVEL, "Orvel Ltd", "com.orvel");
    return data;
}

ConfigOrvel::ConfigOrvel(Configuration::IRemoteConfiguration& remote) : CommonBrandConfig(remote, BuiltInOrvel()) {}

// Shares Orvel's bundle prefix and, by the default argument, its storage account.
ConfigLumora::ConfigLumora()
    : BrandData(BrandAt("lumora.example", ZomaAppBrand::LUMORA, "Lumora Academy Ltd", "com.orvel")) {}

ConfigDrumlo::ConfigDrumlo() : BrandData(BrandAt("drumlo.example", ZomaAppBrand::DRUMLO, "Drumlo Ltd", "com.drumlo")) {}

// The one brand here that names a storage account of its own.
ConfigQuistaro::ConfigQuistaro()
    : BrandData(BrandAt("quistaro.example", ZomaAppBrand::QUISTARO, "Quistaro Ltd", "com.quistaro",
                        QuistaroStorageAccount)) {}

} // namespace Orvel::ToolKit::App
