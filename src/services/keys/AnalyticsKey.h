#pragma once
#include "foundation/enums/ZomaAppCountryCode.h"
#include "foundation/enums/ZomaAppStore.h"

#include <concepts>
#include <optional>
#include <string>
#include <string_view>

namespace Orvel::ToolKit {

/// What the text of a key is made of.
struct KeyParts {
    std::string module, topic, action, store;

    friend bool operator==(const KeyParts&, const KeyParts&) = default;
};

/// Names an entry of the remote configuration, or an analytics event. It is a plain value; the classes below only
/// make it, so it may be copied out of them.
///
///     ZtkAnalyticsKey key("ad", "shown");     "ztk_ad_shown" in the configuration, "app_ad_shown" as an event
class AnalyticsKey {
public:
    static constexpr std::string_view DefaultStoreValue = "all", EmptyParameterValue = "unknown";

    /// A part that is given as an empty text becomes "unknown".
    AnalyticsKey(std::string_view module, std::string_view topic, std::string_view action,
                 std::string_view store = DefaultStoreValue);
    /// With the store of this build, or for all.
    AnalyticsKey(std::string_view module, std::string_view topic, std::string_view action,
                 std::same_as<bool> auto setStore)
        : AnalyticsKey(module, topic, action) {
        if (setStore) SetStore();
    }

    /// The parts; an empty one is left out of every text.
    std::string Mode, Module, Store, Topic, Action, Lang, Country;

    // These throw for a legacy key, which has no parts.
    AnalyticsKey& SetStore(ZomaAppStore store = ZomaAppStore::google);
    AnalyticsKey& SetCountry(ZomaAppCountryCode code);
    AnalyticsKey& SetCountry(std::string code);
    AnalyticsKey& MarkAsExperimental();
    AnalyticsKey& MarkAsTest();

    /// The key in the remote configuration: all parts but the store, joined by "_".
    std::string ToStringWithoutStore() const;
    std::string ToString() const { return ToStringWithoutStore(); }
    /// The name of the event: "app", then all parts but module and store.
    std::string ToAnalyticsString() const;
    /// All parts.
    std::string ToLongString() const;

    static std::string Create(const AnalyticsKey& key) { return key.ToString(); }
    static std::string CreateCloud(const AnalyticsKey& key) { return key.ToStringWithoutStore(); }
    /// The module "legacy" gives a legacy key with the topic as its text.
    static AnalyticsKey Create(const KeyParts& parts);

    static std::string_view GetStoreShortName(ZomaAppStore store);
    /// The store that "std" stands for; any other as it is.
    static ZomaAppStore AutoDetectStore(ZomaAppStore store);

    friend bool operator==(const AnalyticsKey&, const AnalyticsKey&) = default;

protected:
    explicit AnalyticsKey(std::string text) : legacyText(std::move(text)) {}

private:
    AnalyticsKey& Set(std::string& part, std::string value);
    std::optional<std::string> legacyText;
};

/// A key of the toolkit. The third argument is a store's text, or whether to set this build's.
struct ZtkAnalyticsKey : AnalyticsKey {
    ZtkAnalyticsKey(std::string_view topic, std::string_view action, const auto&... store)
        : AnalyticsKey("ztk", topic, action, store...) {}
};

/// The same for the application.
struct AppAnalyticsKey : AnalyticsKey {
    AppAnalyticsKey(std::string_view topic, std::string_view action, const auto&... store)
        : AnalyticsKey("app", topic, action, store...) {}
};

/// A text of no known shape, which stays as it is in all forms.
struct LegacyAnalyticsKey : AnalyticsKey {
    explicit LegacyAnalyticsKey(std::string key) : AnalyticsKey(std::move(key)) {}
};

/// Takes "ztk_TOPIC_ACTION" and "ztk_STORE_TOPIC_ACTION" apart, and the same with "app". Any other text becomes the
/// topic of the module "legacy".
KeyParts AnalyticsKeyParts(std::string_view text);
inline AnalyticsKey AsAnalyticsKey(std::string_view text) { return AnalyticsKey::Create(AnalyticsKeyParts(text)); }

} // namespace Orvel::ToolKit

template<> struct std::hash<Orvel::ToolKit::AnalyticsKey> {
    std::size_t operator()(const Orvel::ToolKit::AnalyticsKey& key) const { return hash<string>()(key.ToString()); }
};
