/*
 * Reads an asset's files and works through a list of all names its texts might refer to, keeping
 * parsed JSON and makers until the objects are made. A name enters the list once, because seen
 * remembers it. There is no lock, so one thread at a time may use an object of this class.
 */
#include "corvane/assets/ReadAhead.h"

namespace Corvane {

void ReadAhead::Read(const TypeInfo* type, const std::string& address) {
    Skip(type, address);
    ReadOne({KindOf(type), address});
    while (!toRead.empty()) {
        Name name = std::move(toRead.back());
        toRead.pop_back();
        try {
            if (name.first || source->Has(name.second + ".json")) ReadOne(name);
        } catch (const std::exception&) { // whoever really refers to it gets the error then
        }
    }
}

void ReadAhead::ReadOne(const Name& name) {
    if (name.first)
        makers.emplace(name, TakeMaker(*name.first, name.second));
    else
        NoteTexts(JsonOf(name.second));
}

void ReadAhead::NoteTexts(const Json& data) {
    if (data.is_structured())
        for (const Json& part : data) NoteTexts(part);
    if (!data.is_string()) return;
    auto note = [&](const TypeInfo* kind) {
        if (auto [name, isNew] = seen.emplace(kind, data.get<std::string>()); isNew) toRead.push_back(*name);
    };
    note(nullptr);
    for (const auto& [kind, loader] : loaders) note(kind);
}

// The reference stays valid while further files are added, since a map doesn't move its elements;
// nested loads rely on that. A failed read stores nothing, so the next call tries again.
const Json& ReadAhead::JsonOf(const std::string& address) {
    auto read = jsons.find(address);
    if (read == jsons.end()) read = jsons.emplace(address, source->ReadJson(address + ".json")).first;
    return read->second;
}

AssetMaker ReadAhead::TakeMaker(const TypeInfo& type, const std::string& address) {
    // Taken out of the map, so each maker that was read ahead is handed out once; a later call
    // runs the loader again.
    if (auto read = makers.extract({&type, address})) return std::move(read.mapped());
    try {
        return loaders.at(&type)(source, address);
    } catch (const std::exception& error) {
        throw Error(address + ": " + error.what());
    }
}

} // namespace Corvane
