#pragma once
#include "corvane/core/Container.h"

#include <functional>
#include <memory>

namespace Orvel::Template::Vizu {

/// Something loaded to be given back when it is no longer needed.
class IEntity {
public:
    virtual ~IEntity() = default;
    /// Calling it again does nothing.
    virtual void Dispose() = 0;
};

/// A loaded asset, or a copy of a template. Assets also go when nobody holds their entity any more; copies stay.
template<class T> class AssetEntity final : public IEntity {
public:
    AssetEntity() = default; // what could not be loaded
    AssetEntity(T& value, std::function<void()> release) : value(&value), release(std::move(release)) {}

    Corvane::Ref<T> Value() const { return value; }
    void Dispose() override {
        if (auto giveBack = std::exchange(release, nullptr)) giveBack();
    }

private:
    Corvane::Ref<T> value;
    std::function<void()> release;
};
template<class T> using EntityPtr = std::shared_ptr<AssetEntity<T>>;

/// Gives back together what a view or a service has loaded bit by bit; as a service also when its container ends.
class AssetContext : public Corvane::IDisposable {
public:
    void Register(std::shared_ptr<IEntity> entity) { entities.push_back(std::move(entity)); }
    template<class Entities> void RegisterRange(const Entities& range) {
        for (const auto& entity : range) Register(entity);
    }
    void Dispose() override {
        for (const auto& entity : std::exchange(entities, {})) entity->Dispose();
    }

private:
    std::vector<std::shared_ptr<IEntity>> entities;
};

} // namespace Orvel::Template::Vizu
