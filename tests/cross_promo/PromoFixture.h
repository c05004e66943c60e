#pragma once
#include "corvane/RunUntil.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/input/Input.h"
#include "corvane/platform/Opener.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/service/ICrossPromoLoader.h"
#include "services/analytics/AnalyticsFixture.h"
#include "storage/server/StorageServer.h"

namespace Orvel::ToolKit::CrossPromotion {

/// All of cross-promotion over the sample storage, with the services that an app has around it. Its games are splish,
/// moonpaws, peepahoo and tumtum, in this order.
///
///     Launch(R"({"ztk_cp_positionScroll": 0})");
///     LoadPromos();
///     Loader().ShowCrossPromoAd("splish");
class PromoTest : public AnalyticsTest {
protected:
    PromoTest();
    ~PromoTest() override;

    /// Binds and starts everything; no frame has run yet. `values` are announced on top of those of the samples. A
    /// second call is the next launch on the same data.
    void Launch(const std::string& values = "{}");
    /// For bindings of a test's own, which come last.
    virtual void BindMore() {}

    /// Until all that can come has come, and is ready.
    void LoadPromos();

    /// A service, component or asset that is bound.
    template<class T> static T& Get() { return *Services().Make<Asking<T>>()->answer; }
    static ICrossPromoLoader& Loader();
    /// The events of the topic "cp" since the last call, without their beginning: "icon action=touch tag=splish …".
    std::vector<std::string> Reported();

    static void Resize(int width, int height);
    using TouchKind = Corvane::DeviceEvent::Kind;
    /// The finger does this at a place of the world, and a frame passes.
    void Touch(TouchKind kind, Corvane::Vector3 place);
    void Tap(Corvane::Vector3 place) { Touch(TouchKind::TouchBegan, place), Touch(TouchKind::TouchEnded, place); }
    void GoAwayAndComeBack() { world.SetPaused(true), world.SetPaused(false); }

    Storage::StorageServer* server = nullptr;
    Corvane::Ref<Corvane::Camera> camera;
    Corvane::Opener opener{""};

private:
    template<class T> struct Asking {
        explicit Asking(Corvane::Maybe<T> answer) : answer(answer) {}
        Corvane::Maybe<T> answer;
    };

    void BindServices();
    void End();

    std::optional<Corvane::Atlas> atlas;
    NotingClient<>* client = nullptr;
};

} // namespace Orvel::ToolKit::CrossPromotion
