#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/Injected.h"
#include "foundation/services/IUserSessionEvents.h"
#include "foundation/singletons/GlobalSingletonBehaviour.h"
#include "services/cloud/CloudState.h"

namespace Orvel::ToolKit::Cloud {

/// Asks the cloud for its session whenever the game comes back from the background, and announces a new one. A request
/// that fails changes nothing.
class SessionEventsListener final : public GlobalSingletonBehaviourDI<SessionEventsListener>,
                                    public IUserSessionEvents {
    FIELDS(SessionEventsListener)
public:
    void Construct(Corvane::Named<"cloud", IServiceStateChangeToken<CloudState>> stateChangeToken, ICloud& cloud);

    void HandleUpdateSession(const ISessionInfo& info) { OnUpdateSession(info); }

protected:
    void OnPause(bool paused) override;

private:
    void InitializeListener(const std::string& id, const CloudState& state);
    Corvane::Task<std::optional<std::int64_t>> RequestSessionId();
    Corvane::Task<> LearnSession();
    Corvane::Task<> CheckSession();

    Corvane::Injected<ICloud> cloud;
    std::int64_t sessionId = 0; // until it is known
};

/// Binds the listener; ask for it as Ref<IUserSessionEvents>.
void BindCloudSessionListener(Corvane::Container& container);

} // namespace Orvel::ToolKit::Cloud
