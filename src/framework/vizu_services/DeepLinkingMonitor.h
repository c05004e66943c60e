#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/Container.h"
#include "corvane/core/Event.h"

#include <optional>

namespace Orvel::Template::Vizu {

struct UrlSchemeConfig {
    FIELDS(UrlSchemeConfig, urlScheme, urlHost)
    std::string urlScheme, urlHost;
};

struct DeepLinkingSettings final : Corvane::Asset {
    FIELDS(DeepLinkingSettings, urlSchemes)
    std::vector<UrlSchemeConfig> urlSchemes;

    /// The first scheme that occurs anywhere in the link. It only sorts links: it says nothing of who has sent one.
    std::optional<std::string> GetUrlScheme(std::string_view link) const;
};

/// A link that has reached the program.
struct DeepLinkEventArgs {
    std::optional<std::string> UrlScheme;
    std::string FullLink;
    float TimeStamp; // real seconds since the start
};

/// Notes the link that has opened the program, and all that arrive later. What is no absolute address is skipped with a
/// warning.
class DeepLinkingMonitor final : public Corvane::IInitializable {
public:
    explicit DeepLinkingMonitor(Corvane::Ref<DeepLinkingSettings> settings) : settings(settings) {}
    void Initialize() override;

    Corvane::Event<const DeepLinkEventArgs&> OnDeepLinkOpened;
    /// The oldest first.
    const std::vector<DeepLinkEventArgs>& ReceivedDeepLinks() const { return receivedDeepLinks; }
    /// Forgets those up to that time; for a negative one, all.
    void ClearEventsBeforeTimestamp(float timestamp);

private:
    void HandleDeepLink(const std::string& link);

    Corvane::Ref<DeepLinkingSettings> settings;
    std::vector<DeepLinkEventArgs> receivedDeepLinks;
};
using IDeepLinkMonitor = DeepLinkingMonitor;

void BindDeepLinking(Corvane::Container& container, DeepLinkingSettings& settings);

} // namespace Orvel::Template::Vizu
