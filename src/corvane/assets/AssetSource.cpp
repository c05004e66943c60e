/*
 * Adds JSON reading to any source, with the name put before a parser's error, and offers the
 * content folders as a source.
 */
#include "corvane/assets/AssetSource.h"

#include "corvane/assets/Content.h"
#include "corvane/platform/Files.h"

#include <nlohmann/json.hpp>

namespace Corvane {

Json AssetSource::ReadJson(const std::string& name) const {
    std::string text = Read(name);
    try {
        return ParseJson(text);
    } catch (const Error& error) {
        throw Error(name + ": " + error.what());
    }
}

const SourcePtr& ContentSource() {
    struct Folders final : AssetSource {
        bool Has(const std::string& name) const override { return Content::Has(name); }
        std::string Read(const std::string& name) const override { return ReadFile(Content::Find(name)); }
    };
    // Made at the first call and kept for the rest of the run, so the reference handed out stays
    // valid.
    static const SourcePtr source = std::make_shared<Folders>();
    return source;
}

} // namespace Corvane
