/*
 * Checks that links and addresses of a brand come from its built-in configuration until the remote
 * provider is initialized, and from the server afterwards.
 */
#include "services/app_config/AppConfig.h"
#include "services/app_config/AppConfigInject.h"
#include "services/remote_config/ConfigurationFixture.h"

namespace Orvel::ToolKit::App {
namespace {

using BrandsTest = Configuration::ConfigurationTest;

TEST_F(BrandsTest, TheServerReplacesLinksOfBrandsThatListenUnlessItsTextIsEmpty) {
    auto& server = AddProvider();
    server.values = {{"ztk_apc_PrivacyPolicyUrl", "https://new.example/p"},
                     {"ztk_apc_TermsOfUseUrl", "https://new.example/t"},
                     {"ztk_apc_supportEmail", "help@new.example"},
                     {"ztk_apc_homeUrl", ""}};
    // Binding is not enough to use the static accessors; they throw until the eager services are
    // built.
    DiAppConfig(Services()).BindAppConfig().BindBrandOrvel().BindConfigIosOrvel();
    EXPECT_THROW(AppConfig::HomeUrl(), Corvane::NullReference);
    Services().BuildEagerServices();
    EXPECT_EQ(AppConfig::SupportEmail(), "support@orvel.example");

    Load().Forget();
    server.Report(Configuration::ProviderState::Initialized);
    EXPECT_EQ(AppConfig::SupportEmail(), "help@new.example");
    EXPECT_EQ(AppConfig::PrivacyPolicyUrl(), "https://new.example/p");
    // The server's text for this link is empty, which keeps the brand's own.
    EXPECT_EQ(AppConfig::HomeUrl(), "https://orvel.example/");

    const ConfigQuistaro quistaro;
    // Wraps a plain brand: links are looked up on the server, while the storage account still
    // comes from the wrapped brand.
    const CommonBrandConfig listening(Remote(), quistaro);
    EXPECT_EQ(listening.TermsOfUseUrl(), "https://new.example/t");
    EXPECT_EQ(listening.ObjectStorageAccount(), QuistaroStorageAccount);
    // The value changes after the wrapper was made and is seen at the next call, so it is not
    // copied at construction.
    server.values["ztk_apc_homeUrl"] = "https://new.example/";
    EXPECT_EQ(listening.HomeUrl(), "https://new.example/");
}

} // namespace
} // namespace Orvel::ToolKit::App
