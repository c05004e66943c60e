#pragma once
#include "services/cloud/Parameter.h"

#include <atomic>
#include <filesystem>
#include <mutex>
#include <span>

namespace Orvel::ToolKit::Cloud {

/// All that the stand-ins would send out, as lines of JSON in cloud/events.jsonl of the data folder:
///
///     {"time":"2026-01-01T12:00:00.000Z","to":"cloud","kind":"event","name":"app_an_sessionStart",
///      "parameters":[{"name":"sessionNumber","type":"integer","value":1}]}
///
/// Any thread may write. When the file can't be written, the log has one warning, and those lines are lost.
class Diary {
public:
    /// A file above 1 MB becomes events.old.jsonl. Without a data folder nothing is written.
    Diary();

    /// `to` is the service that would get it; `kind` says what it is: an "event", a "property" of the user, a "call".
    void Write(std::string_view to, std::string_view kind, std::string_view name,
               std::span<const Parameter> parameters = {});

private:
    void WarnOnce(const std::exception& error);

    std::filesystem::path file;
    std::mutex lock;
    std::atomic<bool> hasWarned = false;
};

} // namespace Orvel::ToolKit::Cloud
