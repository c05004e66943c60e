/*
 * Builds, changes and prints keys whose parts are joined by underscores, and takes such texts
 * apart again. A key is either a set of parts or one legacy text: with the latter, each printing
 * method returns that text as it is, and the setters throw. Parsing yields plain KeyParts, from
 * which Create makes one kind or the other.
 */
#include "services/keys/AnalyticsKey.h"

#include "foundation/text/StringExtensions.h"

#include <ranges>
#include <vector>

namespace Orvel::ToolKit {

// A separator is added only between two parts that have text, so gaps leave no trace: "", "ztk",
// "ad", "shown", "" gives "ztk_ad_shown".
static std::string Join(std::initializer_list<std::string_view> parts) {
    std::string text;
    for (std::string_view part : parts) {
        if (!part.empty() && !text.empty()) text += '_';
        text += part;
    }
    return text;
}

AnalyticsKey::AnalyticsKey(std::string_view module, std::string_view topic, std::string_view action,
                           std::string_view store)
    : Module(Or(module, EmptyParameterValue)),
      Store(Or(store, EmptyParameterValue)),
      Topic(Or(topic, EmptyParameterValue)),
      Action(Or(action, EmptyParameterValue)) {}

AnalyticsKey& AnalyticsKey::Set(std::string& part, std::string value) {
    // Checked before the write, so a legacy key is unchanged after the throw.
    if (legacyText) throw Corvane::NotSupported("the legacy key \"" + *legacyText + "\" has no parts to set");
    part = std::move(value);
    return *this;
}
AnalyticsKey& AnalyticsKey::SetStore(ZomaAppStore store) { return Set(Store, std::string(GetStoreShortName(store))); }
AnalyticsKey& AnalyticsKey::SetCountry(ZomaAppCountryCode code) { return Set(Country, Corvane::EnumText(code)); }
AnalyticsKey& AnalyticsKey::SetCountry(std::string code) { return Set(Country, std::move(code)); }
AnalyticsKey& AnalyticsKey::MarkAsExperimental() { return Set(Mode, "exp"); }
AnalyticsKey& AnalyticsKey::MarkAsTest() { return Set(Mode, "test"); }

std::string AnalyticsKey::ToStringWithoutStore() const {
    return legacyText ? *legacyText : Join({Mode, Module, Topic, Action, Lang, Country});
}
std::string AnalyticsKey::ToAnalyticsString() const {
    // The module gives way to "app", so the keys "ztk_ad_shown" and "app_ad_shown" name the same
    // event.
    return legacyText ? *legacyText : Join({"app", Mode, Topic, Action, Lang, Country});
}
std::string AnalyticsKey::ToLongString() const {
    return legacyText ? *legacyText : Join({Mode, Module, Store, Topic, Action, Lang, Country});
}

AnalyticsKey AnalyticsKey::Create(const KeyParts& parts) {
    if (parts.module == "legacy") return LegacyAnalyticsKey(parts.topic);
    // An empty store is replaced here already, since the constructor would turn it into "unknown"
    // instead of "all".
    return {parts.module, parts.topic, parts.action, Or(parts.store, DefaultStoreValue)};
}

std::string_view AnalyticsKey::GetStoreShortName(ZomaAppStore store) {
    switch (store) {
    case ZomaAppStore::apple: return "app";
    case ZomaAppStore::google: return "goo";
    case ZomaAppStore::amazon: return "ama";
    default: return DefaultStoreValue;
    }
}

ZomaAppStore AnalyticsKey::AutoDetectStore(ZomaAppStore store) {
    return store == ZomaAppStore::std ? ZomaAppStore::google : store;
}

KeyParts AnalyticsKeyParts(std::string_view text) {
    std::vector<std::string> pieces;
    for (auto piece : std::views::split(text, '_'))
        if (!piece.empty()) pieces.emplace_back(piece.begin(), piece.end());
    bool isOurs = !pieces.empty() && (pieces[0] == "ztk" || pieces[0] == "app");
    // The store is second in the text but last in KeyParts: "ztk_goo_ad_shown" gives the topic
    // "ad", the action "shown" and the store "goo".
    if (isOurs && pieces.size() == 4) return {pieces[0], pieces[2], pieces[3], pieces[1]};
    if (isOurs && pieces.size() == 3) return {pieces[0], pieces[1], pieces[2], ""};
    // The whole text is kept, not the pieces, so its underscores survive as they were.
    return {"legacy", std::string(text), "", ""};
}

} // namespace Orvel::ToolKit
