#pragma once
#include "corvane/assets/AssetLoader.h"
#include "corvane/core/Fields.h"

#include <map>
#include <nlohmann/json.hpp>
#include <set>

namespace Corvane {

/// The part of loading that needs no main thread: the files of an asset, and of what it refers to, as plain data.
class ReadAhead {
public:
    using Loaders = std::map<const TypeInfo*, AssetLoader>;

    ReadAhead(SourcePtr source, Loaders loaders) : source(std::move(source)), loaders(std::move(loaders)) {}

    /// What is loaded already needn't be read. A null type means a template, here and below.
    void Skip(const TypeInfo* type, const std::string& address) { seen.emplace(KindOf(type), address); }

    /// Reads an asset, and throws if that fails. Which texts in its data are references only shows when the objects are
    /// made, so all that is named by any of them is read along, and passed over if it is damaged.
    void Read(const TypeInfo* type, const std::string& address);

    bool HasLoader(const TypeInfo* type) const { return loaders.contains(type); }
    // What was read; or else it is read now.
    const Json& JsonOf(const std::string& address);
    AssetMaker TakeMaker(const TypeInfo& type, const std::string& address);

private:
    using Name = std::pair<const TypeInfo*, std::string>;

    /// Null for all that lies in JSON files.
    const TypeInfo* KindOf(const TypeInfo* type) const { return HasLoader(type) ? type : nullptr; }
    void ReadOne(const Name& name);
    void NoteTexts(const Json& data);

    SourcePtr source;
    Loaders loaders;
    std::set<Name> seen;
    std::vector<Name> toRead;
    std::map<std::string, Json> jsons;
    std::map<Name, AssetMaker> makers;
};

} // namespace Corvane
