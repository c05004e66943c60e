#pragma once
#include "corvane/core/Task.h"

#include <string>

namespace Orvel::Template::Vizu {

enum class StartupState { NonTryStartup = 0, NonStartuped = 1, Startuping = 2, Startuped = 3 };

/// How much a unit counts in the progress.
struct StartupableSize {
    int Value = 0;

    static const StartupableSize XS, S, M, L, XL, XXL, XXXL;
};
inline constexpr StartupableSize StartupableSize::XS{1}, StartupableSize::S{10}, StartupableSize::M{100},
    StartupableSize::L{500}, StartupableSize::XL{1000}, StartupableSize::XXL{5000}, StartupableSize::XXXL{10000};

struct StartupResult {
    StartupState State = StartupState::Startuped;
    bool HasError = false;
    std::string Message{};

    static StartupResult FromError(std::string message) {
        return {StartupState::NonStartuped, true, std::move(message)};
    }
};

/// A unit of what has to be done once, at the launch.
class IStartupable {
public:
    virtual ~IStartupable() = default;

    /// The unit's own business: the engine never looks.
    virtual StartupState State() const = 0;
    /// Units of the same order are a group, and the lowest group comes first.
    virtual int Order() const = 0;
    /// Whether the next group waits for it.
    virtual bool IsMandatory() const = 0;
    virtual StartupableSize Size() const = 0;
    /// It may fail, but it has to end: there is no time-out.
    virtual Corvane::Task<StartupResult> Startup() = 0;
};

} // namespace Orvel::Template::Vizu
