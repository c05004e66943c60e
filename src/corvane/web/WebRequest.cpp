/*
 * Asks one question of the web on a thread of its own and hands the answer to the main thread.
 * Send starts the thread and waits in a coroutine, while Fetch fills an Outcome from the cache or
 * the network and decodes it into plain data held by a Maker. The thread owns outcome until it
 * sets hasArrived; readers get at it once isDone is set. A Take call then runs the Maker, so
 * engine objects are built in the caller's thread.
 */
#include "corvane/web/WebRequest.h"

#include "corvane/audio/AudioClip.h"
#include "corvane/bundles/AssetBundle.h"
#include "corvane/graphics/Texture2D.h"

namespace Corvane {

// This ends the wait in Send. The members then go in reverse order, so the jthread is stopped and
// joined first, while outcome, progress and hasArrived, which it writes, still exist.
WebRequest::~WebRequest() { gone.Request(); }

Task<> WebRequest::Send() {
    // Nothing joins the thread before the destructor, so it stays joinable after its work is over,
    // and a second Send throws even then.
    if (thread.joinable()) throw InvalidOperation("a request is sent only once");
    thread = std::jthread([this, asked = question](std::stop_token stop) {
        outcome = Fetch(asked, stop);
        // Set after outcome is written: whoever reads true here also sees the whole outcome.
        hasArrived = true;
        hasArrived.notify_one();
    });
    auto hasEnded = [this] {
        if (WorkerThreads::WaitsEachFrame()) hasArrived.wait(false);
        return hasArrived.load();
    };
    co_await WaitUntil(hasEnded, gone);
    isDone = true;
}

WebRequest::Outcome WebRequest::Fetch(const WebQuestion& asked, std::stop_token stop) {
    Outcome fetched;
    try {
        if (reader.fromCache) fetched.make = reader.fromCache(asked.url);
        if (fetched.make) return fetched;
        fetched.answer = Transfer(asked, stop, &progress);
        // Integer division keeps 200 to 299: 204 / 100 is 2, but 304 / 100 is 3, and such a body
        // isn't decoded.
        if (reader.fromBody && fetched.answer.code / 100 == 2)
            fetched.make = reader.fromBody(asked.url, fetched.answer.body);
    } catch (const std::exception& error) {
        (fetched.answer.code ? fetched.whyUnreadable : fetched.answer.error) = error.what();
    }
    // An exception with a code already in the answer came from reading the body and goes to
    // whyUnreadable; with code 0 it counts as a network error.
    return fetched;
}

const WebRequest::Outcome& WebRequest::Ended() const {
    if (!isDone) throw InvalidOperation("the request hasn't ended");
    return outcome;
}

std::unique_ptr<WebRequest> WebRequest::ForFile(std::string url, std::size_t mostBytes, Reader reader) {
    auto request = std::make_unique<WebRequest>(WebQuestion{.url = std::move(url), .limits = {.bytes = mostBytes}});
    request->reader = std::move(reader);
    return request;
}

static std::vector<Color32> RowsFromTheBottom(Image image) {
    // Swaps rows from the outside in: with a height of 5, row 0 with 4 and 1 with 3, while row 2
    // stays.
    for (int y = 0; y < image.height / 2; ++y)
        std::swap_ranges(&image.At(0, y), &image.At(0, y) + image.width, &image.At(0, image.height - 1 - y));
    return std::move(image.pixels);
}

std::unique_ptr<WebRequest> WebRequest::ForTexture(std::string url) {
    auto decode = [](const std::string&, std::string_view body) -> Maker {
        Image image = DecodeImage(body);
        const int width = image.width, height = image.height;
        return [width, height, pixels = RowsFromTheBottom(std::move(image))]() -> Object& {
            Texture2D& texture = *Build<Texture2D>();
            texture.Reinitialize(width, height);
            texture.SetPixels(pixels);
            return texture;
        };
    };
    return ForFile(std::move(url), WebLimits::FileBytes, {.makes = NameOf<Texture2D>(), .fromBody = decode});
}

std::unique_ptr<WebRequest> WebRequest::ForAudioClip(std::string url) {
    auto decode = [](const std::string&, std::string_view body) -> Maker {
        if (!body.starts_with("RIFF")) throw Error("this is no WAV file"); // other kinds can unpack to any size
        return [data = DecodeSound(body)]() -> Object& {
            AudioClip& clip = *Build<AudioClip>();
            clip.SetData(data);
            return clip;
        };
    };
    return ForFile(std::move(url), WebLimits::FileBytes, {.makes = NameOf<AudioClip>(), .fromBody = decode});
}

static std::optional<CachedAssetBundle> EntryOf(const BundleCacheKey& key, const std::string& url) {
    if (auto* version = std::get_if<std::uint32_t>(&key))
        return CachedAssetBundle::At(url, Hash128::OfVersion(*version));
    if (auto* hash = std::get_if<Hash128>(&key)) return CachedAssetBundle::At(url, *hash);
    if (auto* entry = std::get_if<CachedAssetBundle>(&key)) return *entry;
    return std::nullopt;
}

static std::function<Object&()> MakerOf(BundleFilePtr file, const std::string& url,
                                        const std::optional<CachedAssetBundle>& entry) {
    // An empty maker tells Fetch that the cache has nothing, so it goes on to the transfer.
    if (!file) return {};
    return [file, entry, name = CachedAssetBundle::At(url, {}).name]() -> Object& {
        return AssetBundle::Make(file, name, entry);
    };
}

std::unique_ptr<WebRequest> WebRequest::ForBundle(std::string url, BundleWish wish) {
    auto fromCache = [wish](const std::string& asked) {
        const auto entry = EntryOf(wish.cacheKey, asked);
        return MakerOf(entry ? BundleCache::Read(*entry, wish.crc) : nullptr, asked, entry);
    };
    auto fromBody = [wish](const std::string& asked, std::string_view body) {
        const auto entry = EntryOf(wish.cacheKey, asked);
        return MakerOf(entry ? BundleCache::Store(*entry, body, wish.crc) : BundleFile::Open(body, wish.crc), asked,
                       entry);
    };
    auto request = ForFile(std::move(url), BundleLimits::FileBytes, {NameOf<AssetBundle>(), fromCache, fromBody});
    request->question.limits.whole = std::chrono::minutes(2); // one that drips would hold up all that come after it
    return request;
}

template<class T> Ref<T> WebRequest::Take() {
    if (!Ended().make || reader.makes != NameOf<T>()) return nullptr;
    // Emptied before the maker runs, so a second call returns null. A call for the wrong type has
    // returned above and leaves the maker for the right one.
    return static_cast<T*>(&std::exchange(outcome.make, nullptr)());
}

Ref<Texture2D> WebRequest::TakeTexture() { return Take<Texture2D>(); }
Ref<AudioClip> WebRequest::TakeAudioClip() { return Take<AudioClip>(); }
Ref<AssetBundle> WebRequest::TakeBundle() { return Take<AssetBundle>(); }

} // namespace Corvane
