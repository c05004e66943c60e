/*
 * Holds the refusals of the limits and the bookkeeping of the frame's budgets. Scripts and error
 * checks each draw on a Budget of their own, kept per world and brought up to the current frame
 * when it is fetched.
 */
#include "scenario/Limits.h"

#include "corvane/core/Clock.h"
#include "corvane/core/Log.h"
#include "corvane/core/PerWorld.h"
#include "corvane/platform/Character.h"
#include "corvane/system/Format.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

void Limits::Limit::Refuse() const { throw Error(Refusal()); }
std::string Limits::Limit::Refusal() const { return Format("More than {0:N0} {1}", most, of); }

void Limits::CheckLength(std::string_view text) {
    // A character takes at least one byte, so a text of at most 4,096 bytes needs no counting.
    if (text.size() <= Length.most) return;
    // Check throws at character 4,097, so the rest of a huge text isn't walked.
    for (std::size_t count = 0; !text.empty(); text.remove_prefix(FirstCharacter(text).bytes)) Length.Check(++count);
}

namespace {
struct Budgets {
    Budget scripts, checks;
};
} // namespace

Budget& Budget::OfScripts() { return PerWorld<Budgets>().scripts.InThisFrame(); }
Budget& Budget::OfChecks() { return PerWorld<Budgets>().checks.InThisFrame(); }

Budget& Budget::InThisFrame() {
    // The exchange stores the new frame while it compares the old one, so only the first fetch in
    // a frame clears the counters.
    if (std::exchange(frame, Time().frame) != Time().frame) spent = inTurn = 0;
    return *this;
}

LineError::LineError(std::optional<int> line, std::string_view cause)
    : Error(Format("Line: {0}, {1}", line, cause)),
      line(line) {}

void LineError::Report(const std::string& address) const { Log(LogLevel::Error, address + ": " + what()); }

} // namespace Orvel::ToolKit::Scenario
