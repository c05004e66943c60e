#pragma once
#include "services/keys/AnalyticsKey.h"

namespace Orvel::ToolKit::Configuration {

/// A setting that the maker's server may change: a truth value, a number, a text or a registered record. Main thread
/// only.
template<class T> class IOptions {
public:
    virtual ~IOptions() = default;

    virtual const AnalyticsKey& Key() const = 0;
    /// The server's value once it has come, until then the default. Cheap enough for every frame. Copy what you keep:
    /// a new session may change it.
    virtual const T& Value() = 0;
    virtual const T& DefaultValue() const = 0;
    /// True until Value has found one of the server's; it doesn't look itself.
    virtual bool IsDefaultValue() const = 0;
};

class IResettableOptions {
public:
    virtual ~IResettableOptions() = default;
    /// Forgets the server's value; it looks again when the configuration has another version.
    virtual void Reset() = 0;
};

template<class T> class IOptionsSnapshot : public IOptions<T>, public IResettableOptions {};

} // namespace Orvel::ToolKit::Configuration
