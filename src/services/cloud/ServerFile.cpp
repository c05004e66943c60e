/*
 * Reads from JSON how a fetch is to end, after how long and with which values. Read parses afresh
 * at each call: FindFile picks the path, ReadMember takes the members one by one, and the
 * announced values go in last, so that they win. An Error gathers its place on the way up, first
 * the member's name and then the path.
 */
#include "services/cloud/ServerFile.h"

#include "corvane/assets/Content.h"
#include "corvane/core/JsonValue.h"
#include "corvane/core/PerWorld.h"
#include "corvane/platform/Files.h"
#include "corvane/system/Device.h"

#include <climits>
#include <nlohmann/json.hpp>

namespace Orvel::ToolKit::Cloud {

using namespace Corvane;
using namespace Corvane::JsonValue;

namespace {
struct Announced {
    std::map<std::string, std::string> values;
};
} // namespace

static std::filesystem::path FindFile() {
    const std::string name = "cloud/server.json";
    const std::filesystem::path& folder = ThisDevice().dataFolder;
    // symlink_status doesn't follow links, so a link in the data folder whose target is gone still
    // counts as the file. Reading it then fails, instead of falling back to the content.
    return !folder.empty() && exists(symlink_status(folder / name)) ? folder / name : Content::Find(name);
}

static std::map<std::string, std::string> AsValues(const Json& map) {
    std::map<std::string, std::string> values;
    for (std::size_t i = 0, size = MapSize(map); i < size; ++i) {
        const auto [key, value] = EntryAt(map, i);
        // A text is taken without its quotes, the rest as dumped JSON: "on" gives on, 5 gives 5,
        // and {"a":1} stays {"a":1}.
        values[key] = IsText(value) ? AsText(value) : value.dump();
    }
    return values;
}

static ServerFile::Answer AsAnswer(const Json& value) {
    using enum ServerFile::Answer;
    const std::string& name = AsText(value);
    if (name == "success") return success;
    if (name == "throttled") return throttled;
    if (name == "error") return error;
    if (name == "cancelled") return cancelled;
    throw Error("\"" + name + "\" is none of success, throttled, error and cancelled");
}

static double AsSeconds(const Json& value) {
    CheckNumbers(value, 0, 1'000'000);
    return AsDouble(value);
}

// The try spans the whole body, so a fault in any member gets its name in front, as in: fetch:
// "late" is none of success, throttled, error and cancelled.
static void ReadMember(ServerFile& server, const std::string& name, const Json& value) try {
    if (name == "values")
        server.values = AsValues(value);
    else if (name == "fetch")
        server.fetch = AsAnswer(value);
    else if (name == "seconds")
        server.seconds = AsSeconds(value);
    else if (name == "dependencies")
        server.dependencies = DependencyStatus(AsWhole(value, INT_MIN, INT_MAX));
    else
        throw Error("a server has only values, fetch, seconds and dependencies");
} catch (const Error& error) {
    throw Error(name + ": " + error.what());
}

ServerFile ServerFile::Read() {
    const std::filesystem::path file = FindFile();
    const std::string text = ReadFile(file);
    try {
        ServerFile server;
        const Json members = ParseJson(text);
        for (std::size_t i = 0, size = MapSize(members); i < size; ++i) {
            const auto [name, value] = EntryAt(members, i);
            ReadMember(server, name, value);
        }
        for (const auto& [key, value] : PerWorld<Announced>().values) server.values[key] = value;
        return server;
    } catch (const Error& error) {
        throw Error(file.string() + ": " + error.what());
    }
}

// Adds to what was announced before; a key announced again takes the newer value. A fetch sees it
// from its next Read on.
void ServerFile::Announce(const Json& values) {
    for (const auto& [key, value] : AsValues(values)) PerWorld<Announced>().values[key] = value;
}

} // namespace Orvel::ToolKit::Cloud
