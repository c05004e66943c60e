#pragma once
#include "foundation/singletons/GlobalSingletonBehaviour.h"
#include "menus/kit/StandardMenusManifest.h"

namespace Orvel::ToolKit::StandardMenus {

/// Shows the older review dialog, the manifest's entry of RateUs with an empty design, a few times in an app's life.
/// What it remembers is in Corvane::Preferences, and has nothing to do with what the rate-app engine remembers.
///
///     ReviewRequestController::Instance()->RequestReview([](bool hasRated) { GoOn(); }, false);
class ReviewRequestController final : public GlobalSingletonBehaviour<ReviewRequestController> {
    FIELDS(ReviewRequestController)
public:
    enum class RequestResult { Showed, TooManyCalls, NoPrefab, NoConnection, IsRated, StoreOpened };

    /// The manifest for all controllers.
    static void ConstructStatic(Corvane::Ref<StandardMenusManifest> manifestInstance);

    /// With `force` the store opens at once, without dialog or gate. A request that shows the dialog is saved and
    /// reported when that goes; only then the callback, which may be absent, hears whether the parent has rated.
    RequestResult RequestReview(std::function<void(bool)> reviewWindowCallback, bool force);

    int ShowsCount() const { return showsCount; }
    int RequestCount() const { return requestCount; }
    bool IsRated() const { return isRated; }

protected:
    void Construct(Corvane::Ref<StandardMenusManifest> manifestInstance) { ConstructStatic(manifestInstance); }
    void DoAwake() override;
    void DoDestroy() override { SaveData(); }

private:
    std::optional<RequestResult> Refusal() const;
    bool ShowDialog(std::function<void(bool)> callback);
    void OnDialogGone(bool hasRated);
    void RateInStore();
    RequestResult EndRequest(RequestResult result, bool forced);
    void MarkRated();
    void SaveData() const;

    int showsCount = 0, requestCount = 0;
    bool isRated = false;
};
ENUM_NAMES(ReviewRequestController::RequestResult, Showed, TooManyCalls, NoPrefab, NoConnection, IsRated, StoreOpened)

} // namespace Orvel::ToolKit::StandardMenus
