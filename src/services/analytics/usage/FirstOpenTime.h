#pragma once
#include "corvane/core/Container.h"
#include "corvane/system/DateTime.h"

namespace Orvel::ToolKit::Analytics {

class IFirstOpenTime {
public:
    virtual ~IFirstOpenTime() = default;
    /// When the application was first opened on this device, in universal time.
    virtual Corvane::DateTime Time() = 0;
};

/// Seconds since 1970, as analytics takes a time.
inline double Timestamp(Corvane::DateTime time) { return time.SecondsSince(Corvane::DateTime::FromUnix(0)); }

/// Keeps that time in the local preferences. Where they have none that can be read, it is now.
class FirstOpenTime final : public IFirstOpenTime, public Corvane::IInitializable {
public:
    Corvane::DateTime Time() override;
    void Initialize() override { Time(); }
};

} // namespace Orvel::ToolKit::Analytics
