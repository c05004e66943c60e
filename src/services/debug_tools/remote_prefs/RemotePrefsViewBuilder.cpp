/*
 * Works in two steps: Fetch stores a source's keys and values in keyValues, and Draw rebuilds that
 * source's category from them. NoSource stands for both sources together and has an entry of its
 * own in each map. An edit goes to the debug client and not into keyValues, so Report gives the
 * values as last fetched.
 */
#include "services/debug_tools/remote_prefs/RemotePrefsViewBuilder.h"

#include "corvane/scene/World.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;

static Container& SceneServices() {
    Container* own = world->ActiveScene().container.get();
    return own ? *own : *world->container;
}

// The configuration is looked up once, while ViewCommand keeps the view, so it must live as long
// as the view does.
RemotePrefsViewBuilder::RemotePrefsViewBuilder(Console& console)
    : View(console),
      remoteConfiguration(SceneServices().Resolve<Configuration::IRemoteConfiguration>()) {
    if (SceneServices().IsBound<IDebugRemoteClient>()) {
        debugRemoteClient = &world->container->Resolve<IDebugRemoteClient>();
    } else {
        root.AddText("DI exception, type IDebugRemoteClient not found.");
        LogFactory::CreateFor<RemotePrefsViewBuilder>().Error(
            "cannot enable remote prefs builder, type IDebugRemoteClient not found in DI. "
            "view README.md, how to install it");
    }
    OfferToShare([this] { return Report(); });
    Node& refresh = root.AddCategory("Refresh");
    refresh.AddButton("All keys", "action", [this] { Refresh(Source::NoSource); });
    refresh.AddButton("Cloud", "action", [this] { Refresh(Source::CloudRemoteConfig); });
    refresh.AddButton("Corvane config", "action", [this] { Refresh(Source::CorvaneConfig); });
    root.AddButton("Clear", "action", [this] { Clear(); });
}

void RemotePrefsViewBuilder::Refresh(Source source) {
    Fetch(source);
    Draw(source);
}

void RemotePrefsViewBuilder::Fetch(Source source) {
    const std::vector<Source> all{Source::CorvaneConfig, Source::CloudRemoteConfig};
    std::vector<KeyValue> list;
    // The value is asked for by the requested source, not the listed one. With NoSource, a key
    // that both sources have gives two lines: keys b from one and a, b from the other are listed
    // as a, b, b.
    for (Source listed : source == Source::NoSource ? all : std::vector{source})
        for (const std::string& key : remoteConfiguration.GetKeys(listed))
            list.push_back({key, remoteConfiguration.GetString(AsAnalyticsKey(key), "", source)});
    std::ranges::sort(list, {}, &KeyValue::Key);
    keyValues[source] = std::move(list);
}

void RemotePrefsViewBuilder::Draw(Source source) {
    // A reference into the map, so that both the null from Remove and the new address are stored
    // there. A source drawn for the first time starts with null, which Remove ignores.
    Node*& category = rootNodes[source];
    root.Remove(category);
    category = &root.AddCategory(
        WithTime(Format("{0} Is initialized :{1}, time: ", source, remoteConfiguration.IsClientAvailableBy(source))));
    category->isCollapsed = true;
    for (const auto& [key, value] : keyValues[source])
        category->AddInput(key, value, [this](Node& input) { Override(input); });
}

void RemotePrefsViewBuilder::Override(const Node& input) {
    Guarded("override", [&] {
        // Thrown inside the guarded part, so it is handled like a failure of SetValue.
        if (!debugRemoteClient) throw NullReference("IDebugRemoteClient isn't bound");
        debugRemoteClient->SetValue(input.caption, input.text);
    });
}

void RemotePrefsViewBuilder::Clear() {
    // Only the lines go: keyValues stays, so a report can still be shared. The entries stay too,
    // as nulls for the next Draw.
    for (auto& [source, category] : rootNodes) root.Remove(category);
}

std::string RemotePrefsViewBuilder::Report() const {
    std::string text = ReportHeading();
    // A key fetched both with NoSource and by its own source appears under each.
    for (const auto& [source, list] : keyValues)
        for (const auto& [key, value] : list) text += Format("{0}: {1}\n", key, value);
    return text;
}

} // namespace Orvel::ToolKit::DebugConsole
