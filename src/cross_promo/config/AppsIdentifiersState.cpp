/*
 * Loads the registry, logs its source, and builds the index that leads from tags and aliases to
 * places in the list of apps.
 */
#include "cross_promo/config/AppsIdentifiersState.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

std::shared_ptr<AppsIdentifiersState> AppsIdentifiersState::CreateInstanceFromSavedData() {
    ILog& log = LogFactory::CreateFor<AppsIdentifiersState>();
    std::string source;
    auto state = CreateFromSavedData(source);
    if (source.empty())
        log.Error("can not find source file; init empty instance, v 0");
    else
        log.Info("init v {0} from {1}", state->codeVersion, source);
    return state;
}

void AppsIdentifiersState::AfterLoad() {
    for (std::size_t place = 0; place < identifiers.size(); ++place) {
        const AppIdentifierInfo& app = identifiers[place];
        // Assignment lets a current tag displace an alias. If app 0 has the alias "b" and app 1
        // the current tag "b", place 0 is overwritten by 1; in the reverse order the check below
        // keeps the tag's place.
        if (!app.CurrentTag().empty()) tagIdentifiers[app.CurrentTag()] = place;
        for (const std::string& alias : app.Aliases())
            if (!alias.empty() && !tagIdentifiers.Contains(alias)) tagIdentifiers[alias] = place;
    }
}

} // namespace Orvel::ToolKit::CrossPromotion
