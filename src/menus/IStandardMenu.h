#pragma once
#include "corvane/graphics/Camera.h"
#include "corvane/scene/Transform.h"

#include <functional>
#include <optional>

namespace Orvel::ToolKit::StandardMenus {

/// Where a menu's view shall be. What isn't given stays as its template has it.
struct MenuConfig {
    std::optional<int> SortingOrder{};
    Corvane::Ref<Corvane::Transform> ParentView{}; // absent: the main camera
    std::optional<Corvane::Vector3> Position{}, Scale{};
    std::string Layer{};
    Corvane::Ref<Corvane::Camera> Camera{};
};

/// Who hears how one show of a menu has ended. Each may be absent; what it throws reaches who fires it.
template<class Args> struct MenuEvents {
    std::function<void(const Args&)> Closed{}, Succeed{};

    void FireClosed(const Args& args) const {
        if (Closed) Closed(args);
    }
    void FireSucceed(const Args& args) const {
        if (Succeed) Succeed(args);
    }
};

/// A dialog for adults.
template<class Config, class Args> class IStandardMenu {
public:
    virtual ~IStandardMenu() = default;
    /// False when nothing is shown; no event comes then.
    virtual bool Show(const Config& config, MenuEvents<Args> events) = 0;
    virtual void Close() = 0;
};

/// The name of one of a menu's looks. Having none isn't the same as having an empty one.
using MenuDesign = std::optional<std::string>;

/// A dialog for adults that comes in several looks.
template<class Config, class Args> class IStandardMenuDesigned {
public:
    virtual ~IStandardMenuDesigned() = default;
    /// False when nothing is shown; no event comes then. A layer and a sorting order that `config` lacks are filled in,
    /// and stay in it.
    virtual bool Show(MenuDesign design, Config& config, MenuEvents<Args> events) = 0;
    virtual void Close() = 0;
};

} // namespace Orvel::ToolKit::StandardMenus
