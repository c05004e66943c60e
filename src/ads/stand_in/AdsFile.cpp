/*
 * Turns ads.json into an AdsFile. Read finds and parses the file, AsFile takes the network's
 * members, and AsUnit those of each unit; whatever the file leaves out keeps the defaults of the
 * structs. Unknown names are errors, so a misspelt member doesn't pass unnoticed.
 */
#include "ads/stand_in/AdsFile.h"

#include "corvane/core/JsonText.h"
#include "corvane/core/JsonValue.h"
#include "corvane/platform/Files.h"
#include "corvane/system/Device.h"

#include <nlohmann/json.hpp>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;
using namespace Corvane::JsonValue;

/// Calls `read(name, value)` for each member; its errors begin with that name.
static void ForEachMember(const Json& map, const auto& read) {
    for (std::size_t i = 0, size = MapSize(map); i < size; ++i) {
        const auto [name, value] = EntryAt(map, i);
        try {
            read(name, value);
        } catch (const Error& error) {
            // Nested calls each add their name, so a fault deep in the file reads like "units:
            // reward: seconds: ...", and Read puts the path before it.
            throw Error(name + ": " + error.what());
        }
    }
}

static double AsSeconds(const Json& value, double least) {
    CheckNumbers(value, least, 1'000'000);
    return AsDouble(value);
}

static AdsFile::Answer AsAnswer(const std::string& name) {
    using enum AdsFile::Answer;
    if (name == "fill") return fill;
    if (name == "no fill") return noFill;
    if (name == "error") return error;
    if (name == "no show") return noShow;
    throw Error("\"" + name + "\" is none of fill, no fill, error and no show");
}

static std::vector<AdsFile::Answer> AsAnswers(const Json& list) {
    std::vector<AdsFile::Answer> answers;
    for (std::size_t i = 0, size = ListSize(list); i < size; ++i) answers.push_back(AsAnswer(AsText(ItemAt(list, i))));
    // AdServer picks an answer with size() - 1 as the upper limit, which would wrap around for an
    // empty list.
    if (answers.empty()) throw Error("there has to be at least one");
    return answers;
}

static AdsFile::Unit AsUnit(const Json& members) {
    // Begins with the defaults: a unit that gives only 20 seconds still answers with fill, but
    // after 20 seconds instead of 1.
    AdsFile::Unit unit;
    ForEachMember(members, [&](const std::string& name, const Json& value) {
        if (name == "answers")
            unit.answers = AsAnswers(value);
        else if (name == "seconds")
            unit.seconds = AsSeconds(value, 0);
        else
            throw Error("a unit has only answers and seconds");
    });
    return unit;
}

static AdsFile AsFile(const Json& members) {
    AdsFile file;
    // A "ready" of true passes without effect; false becomes an error, which is how Read's caller
    // learns that the network doesn't start.
    ForEachMember(members, [&](const std::string& name, const Json& value) {
        if (name == "refresh")
            file.refresh = AsSeconds(value, 1);
        else if (name == "units")
            ForEachMember(value, [&](const std::string& id, const Json& unit) { file.units[id] = AsUnit(unit); });
        else if (name != "ready")
            throw Error("a network has only ready, refresh and units");
        else if (!AsBool(value))
            throw Error("false, so the network doesn't start");
    });
    return file;
}

AdsFile AdsFile::Read() {
    const std::filesystem::path& folder = ThisDevice().dataFolder;
    const std::filesystem::path file = folder / "ads.json";
    // symlink_status doesn't follow links, so a link whose target is gone counts as present and
    // goes on to ReadFile, not to the defaults.
    if (folder.empty() || !exists(symlink_status(file))) return {};
    const std::string text = ReadFile(file);
    try {
        return AsFile(ParseJson(text));
    } catch (const Error& error) {
        throw Error(file.string() + ": " + error.what());
    }
}

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
