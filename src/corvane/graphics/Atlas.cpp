/*
 * Reads an atlas file, makes sprites from its entries and shares its pages with them. The
 * constructor checks the file and creates the pages without decoding pixels; a page does that in
 * Read, on a worker or when first drawn, and GetTexture makes a texture of the result. The static
 * functions reach the atlases through `living`. Since sprites hold their page too, it may outlast
 * the atlas; Close then leaves it without a texture.
 */
#include "corvane/graphics/Atlas.h"

#include "corvane/EngineTypes.h"
#include "corvane/core/DataReader.h"
#include "corvane/core/Log.h"
#include "corvane/core/MainThread.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/platform/Texels.h"
#include "corvane/scene/SceneReader.h"

#include <algorithm>
#include <filesystem>
#include <mutex>
#include <nlohmann/json.hpp>

namespace Corvane {

namespace fs = std::filesystem;

static std::vector<const Atlas*> living; // the latest first

class Atlas::Page final : public TextureSource, public std::enable_shared_from_this<Page> {
public:
    Page(SourcePtr source, fs::path file) : file(std::move(file)), source(std::move(source)) {}

    /// Whoever comes first reads it, the others wait for him. Any thread may call it.
    void Read() {
        const std::lock_guard hold(reading);
        // The flag is set before the attempt, so a damaged page isn't tried twice. The exception
        // is kept, so that ReadOrThrow and GetTexture can each report it.
        if (std::exchange(hasRead, true)) return;
        try {
            levels.emplace(DecodeTexels(source->Read(file.string())));
            levels->MakeAll();
        } catch (...) {
            failure = std::current_exception();
        }
    }
    void ReadOrThrow() {
        Read();
        if (failure) throw Error(file.string() + ": " + Describe(failure));
    }
    void ReadAhead() {
        isLate = false;
        // A weak hold: a page that everybody has let go before its turn isn't read.
        WorkerThreads::Run([waiting = weak_from_this()] {
            if (auto page = waiting.lock()) page->Read();
        });
    }
    const Texture* GetTexture(Painter& painter) override {
        // Settled before the outcome is known: a failure is logged by this call, and the next ones
        // return null at once.
        if (std::exchange(isSettled, true)) return texture.get();
        Read();
        try {
            if (failure) std::rethrow_exception(failure);
            texture = painter.AdoptTexture(std::move(*levels));
        } catch (const std::exception& error) {
            Log(LogLevel::Error, file.string() + ": " + error.what());
        }
        return texture.get();
    }
    Image ReadImage() const override { return DecodeImage(source->Read(file.string())); }
    void Dismiss() {
        // Waits for a read that is under way, whose result would otherwise arrive after the reset.
        const std::lock_guard hold(reading);
        if (failure) return; // it stays one error
        texture = nullptr;
        levels.reset();
        hasRead = isSettled = false;
    }
    void Close() {
        texture = nullptr;
        isSettled = true;
    }

    const fs::path file;
    bool isLate = false; // and nobody has expected it yet

private:
    const SourcePtr source;
    std::mutex reading;
    bool hasRead = false;
    std::optional<TexelLevels> levels; // until the texture takes them
    std::exception_ptr failure;
    std::unique_ptr<Texture> texture;
    bool isSettled = false; // it has its texture, or will never have one
};

Atlas::Atlas(const std::string& file, SourcePtr from) : file(file), source(std::move(from)) {
    RegisterEngineTypes();
    Json data = source->ReadJson(file);
    // On a Json that isn't const, `[]` adds a null for a missing key, so a file without pages
    // fails this check like one where they have the wrong type.
    if (!data.is_object() || !data["pages"].is_array() || !data["sprites"].is_object())
        throw Error(file + ": an atlas has a list of pages and a map of sprites");
    const Json late = data.value("late", Json::array());
    for (const Json& page : data["pages"]) {
        // Pages lie beside the atlas file: `a.png` in `art/atlas.json` gives `art/a.png`. An entry
        // that is no string is turned into text, so that an error can show it.
        fs::path pageFile = fs::path(file).parent_path() / (page.is_string() ? page.get<std::string>() : page.dump());
        if (!source->Has(pageFile.string())) throw Error(file + ": there is no " + pageFile.string());
        if (std::ranges::count(pages, pageFile, &Page::file)) throw Error(file + ": a page is listed twice");
        pages.push_back(std::make_shared<Page>(source, pageFile));
        pages.back()->isLate = std::ranges::count(late, page) > 0;
    }
    sprites = std::make_unique<const Json>(std::move(data["sprites"]));
    // This comes last, because a constructor that throws runs no destructor, and `living` would
    // keep a dangling pointer.
    living.insert(living.begin(), this);
}

Atlas::~Atlas() {
    std::erase(living, this);
    for (const auto& page : pages) page->Close(); // sprites and workers may still hold the page itself
}

AssetMaker Atlas::LoadSprite(const SourcePtr& source, const std::string& name) {
    return [source, name] {
        // Looked up when the sprite is made, not when the maker is handed out, so the latest atlas
        // of that moment answers.
        auto atlas = std::ranges::find(living, source, &Atlas::source);
        return atlas == living.end() ? nullptr : (*atlas)->MakeSprite(name);
    };
}

std::vector<std::string> Atlas::SpriteNames() {
    std::vector<std::string> names;
    if (auto atlas = std::ranges::find(living, ContentSource(), &Atlas::source); atlas != living.end())
        for (const auto& sprite : (*atlas)->sprites->items()) names.push_back(sprite.key());
    return names;
}

Asset* Atlas::MakeSprite(const std::string& name) const {
    auto found = sprites->find(name);
    if (found == sprites->end()) return nullptr;
    std::unique_ptr<Sprite> sprite(Build<Sprite>());
    try {
        DataReader reader;
        ReadFields(TypeOf<Sprite>(), sprite.get(), *found, reader);
        Json page = found->value("page", Json());
        // With 3 pages, 0 to 2 pass, while 3, -1, 1.5 and a missing entry fail.
        if (!page.is_number_unsigned() || page >= pages.size()) throw Error("there is no page " + page.dump());
        sprite->source = pages[page.get<std::size_t>()];
    } catch (const Error& error) {
        throw Error(file + ": " + error.what());
    }
    return sprite.release();
}

void Atlas::ReadAhead(const std::string& firstPage) {
    // A copy is reordered, since sprites refer to pages by their index in the original.
    auto order = pages;
    std::ranges::partition(order, [&](const auto& page) { return page->file.stem() == firstPage; });
    for (const auto& page : order)
        if (!page->isLate) page->ReadAhead();
    readsAhead = true;
}

Task<> Atlas::ReadAll() const {
    // The task gets its own hold on the pages, as the atlas may go first. The first damaged page
    // ends it, and it doesn't read those after that.
    return OnWorkerThread([pages = pages] {
        for (const auto& page : pages) page->ReadOrThrow();
    });
}

void Atlas::Expect(std::string_view latePage) {
    for (const Atlas* atlas : living)
        for (const auto& page : atlas->pages)
            if (atlas->readsAhead && page->isLate && page->file.stem() == latePage) page->ReadAhead();
}

void Atlas::Dismiss(std::string_view usedPage) {
    for (const Atlas* atlas : living)
        for (const auto& page : atlas->pages)
            if (atlas->source == ContentSource() && page->file.stem() == usedPage) page->Dismiss();
}

std::vector<std::shared_ptr<Atlas::Page>> Atlas::PagesFor(const SceneObject& ofBundle) {
    const AssetSource* bundle = SceneReader::BundleOf(ofBundle);
    auto atlas = std::ranges::find_if(living, [&](const Atlas* each) { return each->source.get() == bundle; });
    return atlas == living.end() ? std::vector<std::shared_ptr<Page>>() : (*atlas)->pages;
}

// Unlike Expect by name, this heeds neither `isLate` nor `readsAhead`. For a page that has been
// read, the worker finds nothing to do.
void Atlas::Expect(const SceneObject& ofBundle) {
    for (const auto& page : PagesFor(ofBundle)) page->ReadAhead();
}

void Atlas::Dismiss(const SceneObject& ofBundle) {
    for (const auto& page : PagesFor(ofBundle)) page->Dismiss();
}

} // namespace Corvane
