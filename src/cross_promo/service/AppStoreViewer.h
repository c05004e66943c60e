#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/Injected.h"
#include "foundation/singletons/GlobalSingletonBehaviour.h"
#include "services/remote_config/IRemoteConfiguration.h"

#include <variant>

namespace Orvel::ToolKit::CrossPromotion {

/// A store's page inside the app. This platform's store has none, so no page is ever loaded or shown.
class AppStoreViewer final : public GlobalSingletonBehaviourDI<AppStoreViewer> {
    FIELDS(AppStoreViewer)
public:
    struct Shared {
        bool IsEnabled = false; // the server wants it
        Corvane::Event<const std::string&> OnPageLoaded;
        Corvane::Event<const std::string&, const std::string&> OnPageNotLoaded; // the app, and why
        Corvane::Event<> OnPageClosed;
    };
    /// Also without an instance.
    static Shared& Pages() { return Corvane::PerWorld<Shared>(); }

    void Construct(Configuration::IRemoteConfiguration& remote);

    using AppId = std::variant<std::string, int>;
    static bool preloadAppPage(const AppId&, const std::string& /*tokenProvider*/,
                               const std::string& /*campaignSource*/, const std::function<void()>& /*OnLoaded*/ = {},
                               const std::function<void()>& /*OnNotLoaded*/ = {}) {
        return false;
    }
    static bool ShowAppPage(const AppId&) { return false; }
    static bool IsAppPagePreloaded(const AppId&) { return false; }
    static void RemoveAppPage(const AppId&) {}
    static void RemoveAllAppPages() {}

    // What a platform with such pages calls.
    void OnAppPageLoaded(const std::string& message);
    /// The message is the app, and from its first blank on the reason.
    void OnAppPageNotLoaded(const std::string& message);
    void OnAppPageClosed();

protected:
    void DoAwake() override;

private:
    void ReadSwitch();
    Corvane::Injected<Configuration::IRemoteConfiguration> remoteConfiguration;
};

} // namespace Orvel::ToolKit::CrossPromotion
