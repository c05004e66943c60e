#pragma once
#include "corvane/core/Arguments.h"
#include "corvane/core/Event.h"
#include "framework/startup/IStartupable.h"

namespace Orvel::Template::Vizu {

/// How far the launch has come, by the sizes of the units that have ended.
class StartupProgress {
public:
    /// Whole percents: 100 only when every unit has ended, the optional ones too. Without any unit it stays 0.
    float Progress() const { return startupablesCount ? float(startupedCount * 100 / startupablesCount) : 0; }
    /// What to wait for, rather than for 100: where there is no unit, it holds from the beginning.
    bool IsComplete() const { return startupedCount >= startupablesCount; }
    /// After each unit. A listener's failure reaches who called UpdateProgress.
    Corvane::Event<float> ProgressUpdated;

    void UpdateProgress(int size) {
        startupedCount += size;
        ProgressUpdated.RaiseUnguarded(Progress());
    }

protected:
    std::int64_t startupablesCount = 0, startupedCount = 0;
};

/// That of the units that are bound under T.
template<std::derived_from<IStartupable> T> class StartupProgressService final : public StartupProgress {
public:
    explicit StartupProgressService(Corvane::Every<T> startupables) {
        for (T* unit : startupables) startupablesCount += unit->Size().Value;
    }
};

} // namespace Orvel::Template::Vizu
