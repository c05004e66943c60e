#pragma once
#include "services/app_config/IAppBrandConfig.h"

namespace Orvel::ToolKit::Configuration {
class IRemoteConfiguration;
}

namespace Orvel::ToolKit::App {

/// For brands whose links and support address the maker's server may replace. It is asked at every read.
class BaseConfig : public IAppBrandConfig {
protected:
    explicit BaseConfig(Configuration::IRemoteConfiguration& remote) : remote(remote) {}

    // What the server says, unless that is nothing or an empty text.
    std::string GetPrivacyPolicyUrl(std::string_view builtIn) const { return Get("PrivacyPolicyUrl", builtIn); }
    std::string GetTermsOfUseUrl(std::string_view builtIn) const { return Get("TermsOfUseUrl", builtIn); }
    std::string GetSupportEmail(std::string_view builtIn) const { return Get("supportEmail", builtIn); }
    std::string GetHomeUrl(std::string_view builtIn) const { return Get("homeUrl", builtIn); }

private:
    std::string Get(std::string_view action, std::string_view builtIn) const;
    Configuration::IRemoteConfiguration& remote;
};

/// Makes any brand one of those. The wrapped one outlives it.
class CommonBrandConfig : public BaseConfig {
public:
    CommonBrandConfig(Configuration::IRemoteConfiguration& remote, const IAppBrandConfig& wrapped)
        : BaseConfig(remote),
          wrapped(wrapped) {}

    ZomaAppBrand Brand() const override { return wrapped.Brand(); }
    std::string PrivacyPolicyUrl() const override { return GetPrivacyPolicyUrl(wrapped.PrivacyPolicyUrl()); }
    std::string TermsOfUseUrl() const override { return GetTermsOfUseUrl(wrapped.TermsOfUseUrl()); }
    std::string SupportEmail() const override { return GetSupportEmail(wrapped.SupportEmail()); }
    std::string HomeUrl() const override { return GetHomeUrl(wrapped.HomeUrl()); }
    std::string CompanyName() const override { return wrapped.CompanyName(); }
    std::string DefaultBundleIdPrefix() const override { return wrapped.DefaultBundleIdPrefix(); }
    std::string ObjectStorageAccount() const override { return wrapped.ObjectStorageAccount(); }

private:
    const IAppBrandConfig& wrapped;
};

} // namespace Orvel::ToolKit::App
