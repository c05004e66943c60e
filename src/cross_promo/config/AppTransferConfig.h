#pragma once
#include "corvane/core/Injected.h"
#include "cross_promo/config/AppsIdentifiersController.h"
#include "cross_promo/config/BaseConfig.h"
#include "cross_promo/config/UserType.h"
#include "foundation/enums/ZomaAppUILang.h"

namespace Orvel::ToolKit::CrossPromotion {

class CPRemoteSettings;

struct LanguageInfo {
    FIELDS(LanguageInfo, language, appTags)

    ZomaAppUILang language = ZomaAppUILang::none;
    std::vector<std::string> appTags{}; // the most wanted first
};

struct UserInfo {
    FIELDS(UserInfo, userType, languages)

    UserType userType = UserType::NotPaying;
    std::vector<LanguageInfo> languages{};
};

/// To which apps the app-transfer banner may invite. Each answer follows remote configuration as it is now.
class AppTransferConfig : public BaseConfig<AppTransferConfig> {
    FIELDS(AppTransferConfig, codeVersion, users)
public:
    static constexpr char LocalPrefsTopic[] = "ips";
    static constexpr ConfigPathProvider PathProvider{"interpromostate", 1};

    /// Before all else. The services outlive it.
    void Initialize(UserType user, CPRemoteSettings& settings, AppsIdentifiersController& registry);

    /// The list for this kind of user, or, with `PayingUser` off, one that isn't for paying ones. Else the first, with
    /// a warning; an empty one when there is none at all.
    const UserInfo& CurrentUserInfo() const;
    /// That language if it has a list; else, with a warning, `none` if that has one, or the first that has.
    ZomaAppUILang DetectAvailableLanguage(ZomaAppUILang requiredLanguage) const;
    /// As listed for the available language. `InstalledApp` leaves installed apps out if it is below 1, and puts them
    /// first if it is above.
    std::vector<std::string> GetTagsForLanguage(ZomaAppUILang language) const;

private:
    const LanguageInfo& AvailableList(ZomaAppUILang requiredLanguage) const;

    std::vector<UserInfo> users;

    UserType userType = UserType::NotPaying;
    Corvane::Injected<CPRemoteSettings> remoteSettings;
    Corvane::Injected<AppsIdentifiersController> appsIdentifiers;
};

} // namespace Orvel::ToolKit::CrossPromotion
