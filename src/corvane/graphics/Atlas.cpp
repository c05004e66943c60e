#include "corvane/graphics/Atlas.h"

#include "corvane/EngineTypes.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/core/DataReader.h"
#include "corvane/core/MainThread.h"
#include "corvane/graphics/Sprite.h"

#include <algorithm>
#include <mutex>
#include <nlohmann/json.hpp>

namespace Corvane {

namespace fs = std::filesystem;

class Atlas::Page final : public TextureSource {
public:
    explicit Page(fs::path file) : file(std::move(file)) {}

    /// Whoever comes first reads it, the others wait for him. Any thread may call it.
    void Read() {
        std::call_once(hasRead, [this] { image = LoadImage(file); });
    }
    const Texture& GetTexture(Painter& painter) override {
        if (texture) return *texture;
        Read();
        texture = painter.CreateTexture(image);
        image = Image();
        return *texture;
    }
    void Close() { texture = nullptr; }

    const fs::path file;

private:
    std::once_flag hasRead;
    Image image;
    std::unique_ptr<Texture> texture;
};

Atlas::Atlas(const std::string& file) {
    RegisterEngineTypes();
    auto data = std::make_shared<Json>(Content::ReadJson(file));
    for (const Json& page : data->at("pages"))
        pages.push_back(
            std::make_shared<Page>(Content::Find((fs::path(file).parent_path() / page.get<std::string>()).string())));
    Assets::SetLoader<Sprite>([this, data](const std::string& name) -> Asset* {
        const Json& sprites = data->at("sprites");
        auto found = sprites.find(name);
        if (found == sprites.end()) return nullptr;
        std::unique_ptr<Sprite> sprite(Build<Sprite>());
        DataReader reader;
        ReadFields(TypeOf<Sprite>(), sprite.get(), *found, reader);
        sprite->source = pages.at(found->at("page").get<std::size_t>()).get();
        return sprite.release();
    });
}

Atlas::~Atlas() {
    Assets::SetLoader<Sprite>([](const std::string&) { return nullptr; });
    for (const auto& page : pages) page->Close(); // a worker may still hold the page itself
}

void Atlas::ReadAhead(const std::string& firstPage) {
    auto order = pages;
    std::ranges::partition(order, [&](const auto& page) { return page->file.stem() == firstPage; });
    for (const std::weak_ptr<Page> waiting : order)
        WorkerThreads::Run([waiting] {
            if (auto page = waiting.lock()) page->Read();
        });
}

} // namespace Corvane
