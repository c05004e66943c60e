/*
 * Turns each Write into one line of JSON and appends it to a file. The constructor settles the
 * path and moves a large file aside; where there is no data folder the path stays empty, and Write
 * returns at once. Errors of the file system end in WarnOnce and don't reach the caller.
 */
#include "services/cloud/Diary.h"

#include "corvane/core/JsonText.h"
#include "corvane/platform/Files.h"
#include "corvane/system/Device.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Cloud {

using namespace Corvane;
namespace fs = std::filesystem;

static std::string Quoted(std::string_view text) { return ToJson(std::string(text)); }

static std::string TypeAndValue(std::monostate) { return R"("type":"null","value":null)"; }
static std::string TypeAndValue(const std::string& text) { return R"("type":"text","value":)" + Quoted(text); }
static std::string TypeAndValue(std::int64_t number) { return R"("type":"integer","value":)" + std::to_string(number); }
static std::string TypeAndValue(double number) { return R"("type":"double","value":)" + ToJson(number); }

static std::string ListOf(std::span<const Parameter> parameters) {
    std::string list;
    for (const auto& [name, value] : parameters) {
        if (!list.empty()) list += ',';
        // Doubled braces come out as single ones: a text parameter "a" of value "b" gives
        // {"name":"a","type":"text","value":"b"}.
        list += Format(R"({{"name":{0},{1}}})", Quoted(name),
                       std::visit([](const auto& each) { return TypeAndValue(each); }, value));
    }
    return "[" + list + "]";
}

Diary::Diary() {
    if (ThisDevice().dataFolder.empty()) return;
    file = ThisDevice().dataFolder / "cloud" / "events.jsonl";
    constexpr std::uintmax_t largest = 1'000'000;
    try {
        // The size is looked at only here, so a file may grow past the limit during a run and is
        // moved at the next start.
        if (fs::is_regular_file(file) && fs::file_size(file) > largest)
            fs::rename(file, file.parent_path() / "events.old.jsonl");
    } catch (const std::exception& error) {
        WarnOnce(error);
    }
}

void Diary::Write(std::string_view to, std::string_view kind, std::string_view name,
                  std::span<const Parameter> parameters) {
    if (file.empty()) return;
    const std::string line = Format(R"({{"time":"{0}","to":{1},"kind":{2},"name":{3},"parameters":{4}}})",
                                    DateTime::UtcNow().ToText("yyyy-MM-ddTHH:mm:ss.fffZ"), Quoted(to), Quoted(kind),
                                    Quoted(name), ListOf(parameters));
    try {
        // The line is complete by now, so threads wait for each other only while the folder is
        // made and the line appended.
        std::lock_guard hold(lock);
        fs::create_directories(file.parent_path());
        AppendLine(file, line);
    } catch (const std::exception& error) {
        WarnOnce(error);
    }
}

void Diary::WarnOnce(const std::exception& error) {
    // exchange returns the former value, so of several threads that fail at once just one logs.
    if (!hasWarned.exchange(true)) LogFactory::CreateFor<Diary>().Warning("the diary isn't kept: {0}", error.what());
}

} // namespace Orvel::ToolKit::Cloud
