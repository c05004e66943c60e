#pragma once
#include "corvane/ui/Canvas.h"
#include "menus/IStandardMenu.h"

namespace Orvel::ToolKit::StandardMenus {

/// How far in front of a caller's camera the canvas of a menu lies.
inline constexpr float MenuPlaneDistance = 1;

/// The component on the root of a menu's template. It fires one of its events, and destroys its object.
template<class Args> class IUIView {
public:
    virtual ~IUIView() = default;
    virtual void Initialize(MenuEvents<Args> events) = 0;
    /// Its own; none for a view that is made of meshes.
    virtual Corvane::Ref<Corvane::Canvas> GetCanvas() const = 0;
};

template<class Args> class IUIViewDesigned : public IUIView<Args> {
public:
    /// Comes after Initialize.
    virtual void SetDesignType(const MenuDesign& design) = 0;
};

} // namespace Orvel::ToolKit::StandardMenus
