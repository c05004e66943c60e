#pragma once
#include "services/debug_tools/console/Console.h"
#include "services/debug_tools/remote_prefs/DebugRemoteClient.h"
#include "services/remote_config/IRemoteConfiguration.h"

namespace Orvel::ToolKit::DebugConsole {

/// Lists the keys of the remote configuration with their values, by source. What is typed there becomes an override,
/// an empty text too.
class RemotePrefsViewBuilder final : public View {
public:
    /// Takes its services from the active scene, or from the program when the scene has none of its own.
    explicit RemotePrefsViewBuilder(Console& console);
    void OnPrepareToShow() override { Refresh(Source::NoSource); }

private:
    using Source = Configuration::Source;
    struct KeyValue {
        std::string Key, Value;
    };

    void Refresh(Source source);
    void Fetch(Source source);
    void Draw(Source source);
    void Override(const Node& input);
    void Clear();
    std::string Report() const;

    const Configuration::IRemoteConfiguration& remoteConfiguration;
    IDebugRemoteClient* debugRemoteClient = nullptr;
    Corvane::OrderedMap<Source, std::vector<KeyValue>> keyValues;
    std::map<Source, Node*> rootNodes;
};

using RemotePrefsInspector = ViewCommand<RemotePrefsViewBuilder>;

} // namespace Orvel::ToolKit::DebugConsole
