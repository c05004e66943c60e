#pragma once
#include "corvane/core/OrderedMap.h"
#include "cross_promo/config/AppIdentifierInfo.h"
#include "cross_promo/config/RemoteJsonConfig.h"

namespace Orvel::ToolKit::CrossPromotion {

/// The file of the registry: all apps of the maker.
class AppsIdentifiersState : public RemoteJsonConfig<AppsIdentifiersState> {
    FIELDS(AppsIdentifiersState, schemaVersion, codeVersion, identifiers)
public:
    static constexpr Corvane::StoredName storedNames[] = {
        {"schemaVersion", "_schemaVersion"}, {"codeVersion", "_codeVersion"}, {"identifiers", "_identifiers"}};
    static constexpr char LocalPrefsTopic[] = "ai";
    static constexpr int FormatIteration = 2;
    static std::string ResourcePath() { return "svc-dynamic-links/appsidentifiersstate-2"; }
    static std::string RemotePath() { return "app-config/release/appsidentifiersstate-2.json"; }

    /// The stored file, else the shipped copy, else an empty registry; the log tells which.
    static std::shared_ptr<AppsIdentifiersState> CreateInstanceFromSavedData();

    int CodeVersion() const { return codeVersion; }
    const std::vector<AppIdentifierInfo>& Identifiers() const { return identifiers; }
    /// For each tag and alias the place of its app among the Identifiers. A current tag goes before any alias; of two
    /// apps with one current tag the later counts, of two with one alias the earlier.
    const Corvane::OrderedMap<std::string, std::size_t>& TagIdentifiers() const { return tagIdentifiers; }

private:
    void AfterLoad();

    std::string schemaVersion = "20180124";
    int codeVersion = 0;
    std::vector<AppIdentifierInfo> identifiers;
    Corvane::OrderedMap<std::string, std::size_t> tagIdentifiers;
};

} // namespace Orvel::ToolKit::CrossPromotion
