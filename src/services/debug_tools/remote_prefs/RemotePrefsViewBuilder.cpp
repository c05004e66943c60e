#include "services/debug_tools/remote_prefs/RemotePrefsViewBuilder.h"

#include "corvane/scene/World.h"
#include "services/logging/LogFactory.h"

#include <limits>

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;

static Container& SceneServices() {
    Container* own = world->ActiveScene().container.get();
    return own ? *own : *world->container;
}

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
    for (Source listed : source == Source::NoSource ? all : std::vector{source})
        for (const std::string& key : remoteConfiguration.GetKeys(listed))
            list.push_back({key, ValueText(AsAnalyticsKey(key), source)});
    std::ranges::sort(list, {}, &KeyValue::Key);
    keyValues[source] = std::move(list);
}

std::string RemotePrefsViewBuilder::ValueText(const AnalyticsKey& key, Source source) const {
    Source answered = Source::NoSource;
    std::string text = remoteConfiguration.GetString(key, "", source, &answered);
    if (!text.empty() || answered == Source::DebugClient) return text; // an empty override would throw as a number

    constexpr int noInteger = std::numeric_limits<int>::min();
    constexpr float noFloat = std::numeric_limits<float>::lowest();
    if (int number = remoteConfiguration.GetInteger(key, noInteger, source); number != noInteger)
        return FormatValue(number).ToText();
    if (float number = remoteConfiguration.GetFloat(key, noFloat, source); number != noFloat)
        return FormatValue(number).ToText();
    const bool flag = remoteConfiguration.GetBool(key, false, source, &answered);
    return answered == Source::NoSource ? "" : FormatValue(flag).ToText();
}

void RemotePrefsViewBuilder::Draw(Source source) {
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
        if (!debugRemoteClient) throw NullReference("IDebugRemoteClient isn't bound");
        debugRemoteClient->SetValue(input.caption, input.text);
    });
}

void RemotePrefsViewBuilder::Clear() {
    for (auto& [source, category] : rootNodes) root.Remove(category);
}

std::string RemotePrefsViewBuilder::Report() const {
    std::string text = ReportHeading();
    for (const auto& [source, list] : keyValues)
        for (const auto& [key, value] : list) text += Format("{0}: {1}\n", key, value);
    return text;
}

} // namespace Orvel::ToolKit::DebugConsole
