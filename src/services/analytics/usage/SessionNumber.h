#pragma once
#include "corvane/core/Event.h"
#include "corvane/scene/Component.h"
#include "corvane/system/DateTime.h"

namespace Orvel::ToolKit::Analytics {

class ISessionNumber {
public:
    virtual ~ISessionNumber() = default;
    /// The first one on a device is 1.
    virtual int Session() const = 0;
    /// Another session has begun, with this number.
    Corvane::Event<ISessionNumber&, int> Updated;
};

/// Counts sessions: one begins with each launch, and after more than 30 minutes in the background.
class SessionNumber final : public Corvane::Component, public ISessionNumber {
    FIELDS(SessionNumber)
public:
    static inline const std::string SessionNumberKey = "tk_session_number";

    int Session() const override;
    /// Saves it and tells the subscribers.
    void SetSession(int session);

protected:
    void Wake() override;
    void OnPause(bool paused) override;

private:
    void BeginNext();
    Corvane::DateTime lastSessionStart; // universal time, so that no change of the clocks begins a session
};

} // namespace Orvel::ToolKit::Analytics
