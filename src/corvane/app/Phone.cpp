/*
 * Lays the values of a JSON file over a Device. The constructor checks the text once and keeps it;
 * the two Describe methods read it again into the device at hand, so that what it doesn't name
 * keeps its value.
 */
#include "corvane/app/Phone.h"

#include "corvane/core/JsonText.h"
#include "corvane/core/Register.h"
#include "corvane/platform/Files.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace Corvane {

/// A slip of the pen would else be a trial that tries nothing.
static void RefuseUnknownMembers(const Json& members, const TypeInfo& type) {
    const std::vector<Member>& known = type.members;
    for (std::size_t i = 0, size = JsonValue::MapSize(members); i < size; ++i) {
        const std::string& name = JsonValue::EntryAt(members, i).key;
        if (std::ranges::find(known, name, &Member::name) == known.end()) throw Error("a phone has no " + ToJson(name));
        if (name == "cutOuts") RefuseUnknownMembers(members[name], TypeOf<CutOuts>());
    }
}

Phone::Phone(const std::filesystem::path& file) {
    Register<CutOuts, Device>(); // there is no world yet
    // Doesn't follow a link, so one whose target is missing goes on to ReadFile instead of passing
    // for no file.
    if (!exists(symlink_status(file))) return;
    text = ReadFile(file);
    try {
        RefuseUnknownMembers(ParseJson(text), TypeOf<Device>());
        // The result is dropped: this trial brings out unsuitable values here, where the file's
        // name can be added.
        FromJson<Device>(text);
    } catch (const Error& error) {
        throw Error(file.string() + ": " + error.what());
    }
}

void Phone::Describe(Device& device) const {
    FromJson(text, device);
    if (device.reachability == Reachability::None) device.networkSpeed = 0;
}

void Phone::DescribeScreen(Device& device) const {
    // The whole text is read into a copy, and the caller's device is written in three members
    // only.
    Device described = device;
    Describe(described);
    device.dotsPerInch = described.dotsPerInch;
    device.resolutions = described.resolutions;
    device.safeArea = described.safeArea;
}

} // namespace Corvane
