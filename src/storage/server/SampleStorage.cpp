#include "storage/server/SampleStorage.h"

#include "corvane/assets/Content.h"
#include "corvane/core/PerWorld.h"
#include "corvane/platform/Files.h"
#include "services/app_config/Brands.h"
#include "services/cloud/ServerFile.h"

#include <nlohmann/json.hpp>

namespace Orvel::ToolKit::Storage {

using namespace Corvane;

namespace {
struct Samples {
    ~Samples() { Content::RemoveFolder(content); }

    StorageServer server{App::OrvelStorageAccount};
    std::filesystem::path content;
};
} // namespace

StorageServer& ServeSamples(const std::filesystem::path& folder) {
    Json values = ParseJson(ReadFile(folder / "values.json"));
    Samples& samples = PerWorld<Samples>();
    samples.server.PutFolder(folder / "storage");
    samples.content = folder / "content";
    Content::AddFolder(samples.content);
    values["ztk_ss_stoUrl"] = samples.server.BaseUrl();
    Cloud::ServerFile::Announce(values);
    return samples.server;
}

} // namespace Orvel::ToolKit::Storage
