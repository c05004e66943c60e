/*
 * Follows the cloud's session id and tells subscribers when it changes. The token's news that the
 * dependencies are Available makes LearnSession store the first id silently; the end of a pause
 * makes CheckSession ask again and compare. Both go through RequestSessionId, which turns a
 * failure into an empty optional, so a failed request leaves the stored id alone.
 */
#include "services/cloud/SessionEventsListener.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Cloud {

using namespace Corvane;

namespace {
struct SessionChangedInfo final : ISessionInfo {
    explicit SessionChangedInfo(std::int64_t sessionId) : sessionId(sessionId) {}
    std::string GetSessionId() const override { return std::to_string(sessionId); }
    std::int64_t sessionId;
};
} // namespace

void SessionEventsListener::Construct(Named<"cloud", IServiceStateChangeToken<CloudState>> stateChangeToken,
                                      ICloud& cloud) {
    // Set before Subscribe, because InitializeListener leads to a request to this cloud.
    this->cloud = &cloud;
    stateChangeToken->Subscribe(this, &SessionEventsListener::InitializeListener);
}

void SessionEventsListener::InitializeListener(const std::string&, const CloudState& state) {
    if (state.DependencyStatus == DependencyStatus::Available) LearnSession().Forget();
}

void SessionEventsListener::OnPause(bool paused) {
    if (!paused) CheckSession().Forget();
}

Task<std::optional<std::int64_t>> SessionEventsListener::RequestSessionId() {
    try {
        co_return co_await cloud->GetSessionId();
    } catch (const std::exception&) {
        co_return std::nullopt;
    }
}

Task<> SessionEventsListener::LearnSession() {
    if (const std::optional<std::int64_t> id = co_await RequestSessionId()) sessionId = *id;
}

Task<> SessionEventsListener::CheckSession() {
    const std::optional<std::int64_t> id = co_await RequestSessionId();
    if (!id) co_return;
    ILog& log = LogFactory::CreateFor<SessionEventsListener>();
    // While no id has been learned, sessionId is 0, and an id other than that is announced as a
    // change.
    if (*id == sessionId) co_return log.Debug("Session not changed");
    log.Debug("Session Changed, new session id={0}", *id);
    // Stored before the announcement, so a handler that leads to another check doesn't have the
    // same id announced twice.
    sessionId = *id;
    HandleUpdateSession(SessionChangedInfo(sessionId));
}

void BindCloudSessionListener(Container& container) {
    container.Bind<SessionEventsListener>()
        .To<IUserSessionEvents>()
        .FromNewComponent("_autoGlobal_SessionEventsListener")
        .NonLazy();
}

} // namespace Orvel::ToolKit::Cloud
