#pragma once
#include "corvane/scene/Transform.h"
#include "services/app_config/IAppBrandConfig.h"

namespace Orvel::ToolKit::StandardMenus {

/// Gives the standard frame of a dialog, which is made of RoundRectMeshes, the look of the project's brand before its
/// first frame. Each part may be missing.
class UniversalBrandStyleSwitcher final : public Corvane::Component {
    FIELDS(UniversalBrandStyleSwitcher, Body, CloseButton, BodyStroke, Additional, NoButton)
public:
    /// Where absent, the children "body", "closeButton" and "bodyStroke".
    Corvane::Ref<Corvane::Transform> Body, CloseButton, BodyStroke;
    Corvane::Ref<Corvane::Transform> Additional, NoButton;

protected:
    void Start() override;

private:
    void SetStyle(App::ZomaAppBrand brand);
    void UseOrvelStyle() const;
    void UseKwemStyle() const;
};

} // namespace Orvel::ToolKit::StandardMenus
