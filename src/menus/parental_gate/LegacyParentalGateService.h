#pragma once
#include "corvane/core/PerWorld.h"
#include "corvane/scene/SceneObject.h"
#include "menus/kit/IMenuDesign.h"

// The gate as the oldest apps call it. It refuses all that, aloud: they have to ask for IParentalGateMenu.

namespace Orvel::ToolKit::StandardMenus {

namespace ObsoleteMessages {
inline constexpr char OlderVersionsOfShowMethod[] = "Method is no longer supported. Use one of the Show methods from "
                                                    "IParentalGate interface instead (from Orvel.ToolKit.Parental.Gate "
                                                    "module)";
inline constexpr char CloseMethod[] = "Closing Parental Gate view through API is no longer supported";
} // namespace ObsoleteMessages

/// Each operation throws NotSupported.
class LegacyParentalGateService final : public IMenuDesign {
public:
    using ViewCallback = std::function<void(Corvane::Component&)>;

    bool UseCanvasUi = false;

    bool CreateUIView(ViewCallback /*success*/, ViewCallback /*reject*/ = {}, ViewCallback /*close*/ = {}) { Refuse(); }
    bool CreateUIView(ViewCallback /*success*/, Corvane::Vector3 /*position*/, Corvane::Vector3 /*localScale*/ = {}) {
        Refuse();
    }
    bool CreateUIView(ViewCallback /*success*/, ViewCallback /*reject*/, Corvane::Vector3 /*position*/,
                      Corvane::Vector3 /*localScale*/) {
        Refuse();
    }
    bool CreateUIView2(ViewCallback /*success*/, Corvane::Ref<Corvane::SceneObject> /*parentView*/,
                       ViewCallback /*reject*/) {
        Refuse();
    }
    bool Show(const std::string&, Callback, Callback) override { Refuse(); }
    bool CloseUIView() { Refuse(); }

private:
    [[noreturn]] static void Refuse() { throw Corvane::NotSupported(ObsoleteMessages::OlderVersionsOfShowMethod); }
};
using ILegacyParentalGateService = LegacyParentalGateService;

class ParentalGate final : public IMenuDesign {
public:
    /// A place where an app may keep its service; null at first.
    static ILegacyParentalGateService*& GateService() { return Corvane::PerWorld<ILegacyParentalGateService*>(); }

    /// Throws NotSupported.
    bool Show(const std::string&, Callback, Callback) override {
        throw Corvane::NotSupported(ObsoleteMessages::OlderVersionsOfShowMethod);
    }
};

} // namespace Orvel::ToolKit::StandardMenus
