#pragma once
#include "corvane/core/Container.h"
#include "services/options/OptionsFactory.h"

// Each of these binds one IOptions<T>, which is made at its first use and shared by all who ask for it.

namespace Orvel::ToolKit::Configuration {

namespace Detail {
template<class T>
void BindOption(Corvane::Container& container, std::string id, std::function<IOptions<T>&(OptionsFactory&)> make) {
    auto made = std::make_shared<IOptions<T>*>();
    container.Bind<IOptions<T>>().WithId(std::move(id)).FromFactory([&container, make, made](auto&) -> IOptions<T>& {
        if (!*made) *made = &make(container.Resolve<OptionsFactory>());
        return **made;
    });
}
} // namespace Detail

template<class T> void Configure(Corvane::Container& container, AnalyticsKey key, T defaultValue = {}) {
    Detail::BindOption<T>(container, {}, [=](OptionsFactory& all) -> auto& { return all.Create(key, defaultValue); });
}

/// A ParametersObject that the container builds: Named<"configId", IOptions<TValue>>.
template<class TOptions, class TValue> void Configure(Corvane::Container& container, std::string configId) {
    Detail::BindOption<TValue>(container, std::move(configId), [&container](OptionsFactory& all) -> auto& {
        auto owned = std::make_shared<Corvane::Owned<TOptions>>(container.Make<TOptions>());
        return all.Register<TValue>({owned, owned->Get()});
    });
}

template<class T>
void ConfigureFromMethod(Corvane::Container& container,
                         std::function<std::shared_ptr<IOptionsSnapshot<T>>(Corvane::Container&)> make) {
    Detail::BindOption<T>(container, {},
                          [&container, make](OptionsFactory& all) -> auto& { return all.Register(make(container)); });
}

} // namespace Orvel::ToolKit::Configuration
