#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/PerWorld.h"
#include "corvane/system/Format.h"
#include "services/options/IOptions.h"

#include <any>
#include <map>

namespace Orvel::ToolKit::AdvertisementService {

/// Services by their type, for code that no container builds. It owns none of them. Main thread only.
class AdvertisementServiceLocator {
public:
    /// In place of whatever was there.
    template<class T> static void Register(T* service) { Services()[&Corvane::contractOf<T>] = service; }
    template<class T> static void Configure(Configuration::IOptions<T>& options) { Register(&options); }
    /// One more of a group; throws when a single one is there.
    template<class T> static void RegisterForGroup(T* service) {
        std::any& entry = Services().try_emplace(&Corvane::contractOf<T>, std::vector<T*>()).first->second;
        auto* group = std::any_cast<std::vector<T*>>(&entry);
        if (!group) throw Corvane::InvalidOperation(Corvane::Format("Service {0} is no group", Corvane::NameOf<T>()));
        group->push_back(service);
    }

    /// Throws when nothing is there, or a group.
    template<class T> static T* ServiceFor() {
        using namespace Corvane;
        const auto entry = Services().find(&contractOf<T>);
        if (entry == Services().end())
            throw Error(Format("Service {0} not found in service locator store", NameOf<T>()));
        if (T** service = std::any_cast<T*>(&entry->second)) return *service;
        throw InvalidOperation(Format("Service {0} is a group", NameOf<T>()));
    }
    /// The group, perhaps empty; nothing when a single one is there.
    template<class T> static std::optional<std::vector<T*>> ServicesFor() {
        const auto entry = Services().find(&Corvane::contractOf<T>);
        if (entry == Services().end()) return std::vector<T*>();
        const auto* group = std::any_cast<std::vector<T*>>(&entry->second);
        return group ? std::optional(*group) : std::nullopt;
    }

private:
    struct Store : std::map<const Corvane::Contract*, std::any> {};
    static Store& Services() { return Corvane::PerWorld<Store>(); }
};

} // namespace Orvel::ToolKit::AdvertisementService
