#pragma once
#include <memory>
#include <string>
#include <vector>

namespace Corvane {

/// All sprites, as the build has packed them into a few large pictures (`tools/art` describes the file). While it
/// lives, `Ref<Sprite>` fields find sprites by name, and so does `Assets`. Sizes are known at once; pixels are read
/// when something is drawn, or ahead of that. It must go before the painter does, and nothing can be drawn after it.
class Atlas {
public:
    /// Throws an Error when the file can't be used.
    explicit Atlas(const std::string& file = "art/atlas.json");
    Atlas(const Atlas&) = delete;
    ~Atlas();

    /// Reads all pages on worker threads: first the one that the first picture needs, then the others.
    void ReadAhead(const std::string& firstPage = "splash");

private:
    class Page;
    std::vector<std::shared_ptr<Page>> pages;
};

} // namespace Corvane
