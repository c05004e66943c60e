/*
 * Writes a failure to the engine's log as a framed block of error lines; BaseJSONData sends the
 * exceptions it catches here before it returns false.
 */
#include "foundation/serialization/BaseJSONData.h"

#include "corvane/core/Log.h"
#include "corvane/system/DateTime.h"
#include "foundation/text/StringExtensions.h"

namespace Orvel::ToolKit {

void LogExceptionLines(const std::string& time, std::string_view message, std::string_view source) {
    auto line = [](const std::string& text) { Corvane::Log(Corvane::LogLevel::Error, text); };
    line(time + "<size=12><color=red><b> === ZTK EXCEPTION: ===</b></color></size>");
    line("<size=12><color=yellow><b>message: </b></color></size>" + std::string(message));
    line("<size=12><color=teal><b>source: </b></color></size>" + std::string(source));
    line(time + "<size=12><color=red><b>===================</b></color></size>");
}

void Detail::ReportDataFailure(std::string_view source, const std::exception& error) {
    // The time is taken once, so both frame lines match. Message and source swap places in this
    // call.
    LogExceptionLines(Corvane::DateTime::Now().ToText(UtcDateTimeFormat), error.what(), source);
}

} // namespace Orvel::ToolKit
