#pragma once
#include "corvane/assets/AssetLoader.h"
#include "corvane/core/Task.h"

#include <vector>

namespace Corvane {

class SceneObject;

/// All sprites of a source, as the build has packed them into a few large pictures (`tools/art` describes the file).
/// While it lives, `Ref<Sprite>` fields find sprites by name, and so does `Assets`. Sizes are known at once; pixels are
/// read when something is drawn, or ahead of that. A damaged page is one error in the log, and its sprites draw
/// nothing; nor do any when their atlas has gone. It must go before the painter does.
class Atlas {
public:
    /// Throws an Error when the file can't be used.
    explicit Atlas(const std::string& file = "art/atlas.json", SourcePtr source = ContentSource());
    Atlas(const Atlas&) = delete;
    ~Atlas();

    /// Reads the pages on worker threads: first the one that the first picture needs, then the others, but for those
    /// that the file lists as "late".
    void ReadAhead(const std::string& firstPage = "splash");
    /// Such a page will soon be needed: the atlases that read ahead now do so with it, too. Asking again costs little.
    static void Expect(std::string_view latePage);
    /// Frees the pixels of a page of the content that has done its job. Should it be drawn again, that frame reads it.
    static void Dismiss(std::string_view usedPage);
    // The same for all pages of the bundle that an object was copied from.
    static void Expect(const SceneObject& ofBundle);
    static void Dismiss(const SceneObject& ofBundle);

    /// Reads all pages on a worker thread, and ends when none is left to read. Fails for a damaged one.
    Task<> ReadAll() const;
    /// Before it goes: the sprites that were made go on drawing, and each page stays as long as one of them.
    void LeavePagesToSprites() { pages.clear(); }

    /// The loader: it asks the latest atlas of that source.
    static AssetMaker LoadSprite(const SourcePtr& source, const std::string& name);
    /// Those that it finds in the content.
    static std::vector<std::string> SpriteNames();

private:
    class Page;
    static std::vector<std::shared_ptr<Page>> PagesFor(const SceneObject& ofBundle);
    Asset* MakeSprite(const std::string& name) const;

    std::string file;
    SourcePtr source;
    std::unique_ptr<const nlohmann::ordered_json> sprites;
    std::vector<std::shared_ptr<Page>> pages;
    bool readsAhead = false;
};

} // namespace Corvane
