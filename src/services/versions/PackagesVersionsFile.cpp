/*
 * Fills the object from a JSON text as it is constructed. ReadText finds the text, and each
 * std::exception on the way ends as an error line, so the caller gets an object even when nothing
 * could be read.
 */
#include "services/versions/PackagesVersionsFile.h"

#include "corvane/assets/Content.h"
#include "corvane/core/Trim.h"
#include "corvane/platform/Files.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::PackagesVersionsCollector {

using namespace Corvane;

static std::string ReadText(const std::string& path) {
    if (path.empty()) throw Error(" loading error! Path is empty or null");
    // Content goes first and wins when both exist: for "a/b" this looks for "a/b.json", and only
    // then for a file named exactly "a/b".
    if (Content::Has(path + ".json")) return ReadFile(Content::Find(path + ".json"));
    if (std::filesystem::is_regular_file(path)) return ReadFile(path);
    throw Error(" loading error! Can not find file at path: " + path);
}

PackagesVersionsFile::PackagesVersionsFile(const std::string& filePath) {
    try {
        const std::string text = ReadText(filePath);
        if (text.empty()) throw Error(" loading error! Can not read file (or it is empty) at path: " + filePath);
        if (Trim(text).empty() || Trim(text) == "null")
            throw Error(" loading error! Can not deserialize file at path: " + filePath);
        FromJson(text, *this);
    } catch (const std::exception& error) {
        LogFactory::CreateFor<PackagesVersionsFile>().Error(error.what());
    }
}

} // namespace Orvel::ToolKit::PackagesVersionsCollector
