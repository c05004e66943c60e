#pragma once
#include "corvane/scene/Component.h"

#include <functional>

namespace Orvel::ToolKit::StandardMenus {

/// Lies over the app while the system's own review form may be open: the first touch that reaches it tells that the
/// parent is back. Then it goes. Its object has a ButtonWidget.
class ShareMenuLockScreen final : public Corvane::Component {
    FIELDS(ShareMenuLockScreen)
public:
    static constexpr char ShareLockScreenPrefabPath[] = "RateAppLockScreen/shareLockScreen";

    /// Puts one on the app's interface container. False when the app has no such template that a touch could take away;
    /// also, with an error line, when there is no place for it.
    static bool Load(std::function<void()> touchCallback = {});
    /// What the share step of a rating waits for. A touch sets it, after the callback; the step takes it back.
    static bool& ReadyToShare();

    /// What the callback throws is logged.
    void Initialize(std::function<void()> callback) { touchCallback = std::move(callback); }

protected:
    void Start() override;

private:
    void OnTouched();

    std::function<void()> touchCallback;
};

} // namespace Orvel::ToolKit::StandardMenus
