#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/Task.h"

namespace Orvel::ToolKit {

/// Something that starts when the game does.
class IGameServiceLoader {
public:
    virtual ~IGameServiceLoader() = default;
    /// Starts the service; called once, together with all others. It begins on the main thread and takes its long work
    /// to others with OnWorkerThread. Ends when the service has started, or fails with its error.
    virtual Corvane::Task<> Load() = 0;
    /// From 0 to 1.
    Corvane::Event<IGameServiceLoader&, float> ProgressChanged;
};

/// A service that has to be there before the game uses it. All that are bound under this contract load at launch.
class IServiceLoader : public IGameServiceLoader {
public:
    virtual bool IsMandatory() const = 0;
};

} // namespace Orvel::ToolKit
