#pragma once
#include "corvane/ui/Button.h"
#include "corvane/ui/Canvas.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

enum class CloseReason { ClosedByUser = 0, FailedToDownloadBundle = 1 };

/// Where a banner shall be. What isn't given stays as its content has it.
struct BannerShowingConfig {
    Corvane::Ref<Corvane::Transform> Parent{};
    Corvane::Ref<Corvane::Camera> Camera{};
    std::optional<int> PlaneDistance{}, SortingOrder{}; // these count only with a camera, and are 1 and 0 if absent
    std::string Layer{};
};

/// The root of a banner that invites to another app: a canvas with two buttons somewhere below it.
class AppTransferBanner final : public Corvane::Component {
    FIELDS(AppTransferBanner)
public:
    static constexpr char CloseButtonName[] = "button_Close", OpenAppButtonName[] = "button_open_app_link";

    Corvane::Event<> BannerShown;
    Corvane::Event<CloseReason> BannerClosed; // however it is destroyed

    // Found when it wakes. A button that the content lacks is an error line.
    Corvane::Ref<Corvane::Button> CloseButton, OpenAppButton;
    Corvane::Ref<Corvane::Canvas> Canvas;
    // As they were applied last.
    Corvane::Ref<Corvane::Transform> Parent;
    Corvane::Ref<Corvane::Camera> Camera;

    void Apply(const BannerShowingConfig& showConfig);
    /// Applies the config and switches the banner on.
    void Show(const BannerShowingConfig& showConfig = {});
    /// Destroys its object.
    void Close();

protected:
    void Wake() override;
    void OnDestroy() override { BannerClosed(CloseReason::ClosedByUser); }

private:
    Corvane::Button* FindButton(std::string_view buttonName) const;
};

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
