#pragma once
#include "corvane/core/Error.h"

#include <optional>
#include <string_view>
#include <utility>

namespace Orvel::ToolKit::Scenario {

/// Scripts come from a server, so none may hang the game or fill its memory. One that goes beyond a limit ends.
namespace Limits {

struct Limit {
    std::size_t most;
    const char* of;

    /// Throws an Error that names the limit when the count is beyond it.
    void Check(std::size_t count) const {
        if (count > most) Refuse();
    }
    [[noreturn]] void Refuse() const;
    /// "More than 1,000 macros".
    std::string Refusal() const;
};

inline constexpr Limit Lines{10'000, "lines in a script"};
inline constexpr Limit Indentation{64, "levels of indentation"};
inline constexpr Limit Nesting{64, "blocks and macro calls within each other"};
inline constexpr Limit Threads{64, "threads in a player"};
inline constexpr Limit Length{4'096, "characters in a line or value"};
inline constexpr Limit Variables{1'000, "variables in one map"};
inline constexpr Limit Macros{1'000, "macros"};
inline constexpr Limit Work{1'000'000, "characters looked at in one frame"};
/// The others multiply: each macro call of each thread has a map, and each macro keeps a script.
inline constexpr Limit Memory{32'000'000, "bytes in all scripts and variables"};

/// `Length` for a text, whose characters may have several bytes.
void CheckLength(std::string_view text);

} // namespace Limits

/// What is left of `Limits::Work` in this frame. Threads spend it in turns; once it is used up, none begins another
/// line.
class Budget {
public:
    // What takes time however short its text is counts as so many characters more.
    static constexpr std::size_t Word = 10, Line = 30, Variable = 30, LogLine = 1'000;

    static Budget& OfScripts();
    /// Checks for errors have their own, so that they never end a script.
    static Budget& OfChecks();

    /// Call it before the work; throws when this turn alone is too much.
    void Spend(std::size_t characters) {
        spent += characters;
        Limits::Work.Check(inTurn += characters);
    }
    /// Gives what the turn has cost.
    std::size_t EndTurn() { return std::exchange(inTurn, 0); }
    bool IsUsedUp() const { return spent > Limits::Work.most; }

private:
    Budget& InThisFrame();
    long frame = 0;
    std::size_t spent = 0, inTurn = 0;
};

/// A share of `Limits::Memory`, which is given back when this goes.
class Reservation {
public:
    Reservation() = default;
    Reservation(const Reservation&) = delete;
    ~Reservation() { total -= bytes; }

    /// Throws when there is no room for so many more.
    static void Require(std::size_t more) { Limits::Memory.Check(total + more); }
    void Change(std::size_t added, std::size_t freed = 0) {
        bytes += added - freed;
        total += added - freed;
    }

private:
    static inline std::size_t total = 0; // of those that exist, so nothing of it outlasts a world
    std::size_t bytes = 0;
};

/// A failure at a line of a script, counted from 0: "Line: 4, " and the cause.
struct LineError : Corvane::Error {
    LineError(std::optional<int> line, std::string_view cause);
    /// Writes it to the log, behind the address of the script.
    void Report(const std::string& address) const;

    std::optional<int> line;
};

} // namespace Orvel::ToolKit::Scenario
