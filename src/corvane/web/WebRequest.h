#pragma once
#include "corvane/bundles/BundleCache.h"
#include "corvane/core/Waits.h"
#include "corvane/platform/WebTransfer.h"

#include <thread>
#include <variant>

namespace Corvane {

class AssetBundle;
class AudioClip;
class Texture2D;

/// Under what the cache keeps a bundle: not at all; by its address, with a version or a hash; or as this entry.
using BundleCacheKey = std::variant<std::monostate, std::uint32_t, Hash128, CachedAssetBundle>;
struct BundleWish {
    BundleCacheKey cacheKey{};
    std::uint32_t crc = 0; // 0 checks nothing
};

/// One question to the web, for the main thread.
///
///     WebRequest request({.url = address});
///     co_await request.Send();
///     if (request.Answer().code == 200) ...
///
/// It is asked, and the answer decoded, on a thread of its own, so a slow one keeps no worker from its work. A request
/// that goes is broken off at once, so none holds up the end of the program.
class WebRequest {
public:
    /// For text or bytes.
    explicit WebRequest(WebQuestion question) : question(std::move(question)) {}
    /// For a PNG, JPEG or WebP file.
    static std::unique_ptr<WebRequest> ForTexture(std::string url);
    /// For a WAV file.
    static std::unique_ptr<WebRequest> ForAudioClip(std::string url);
    /// A bundle that the cache has is taken from there: with the code 0, and no error. One that it hasn't, or can't
    /// read any more, is fetched, and kept if it is a bundle.
    static std::unique_ptr<WebRequest> ForBundle(std::string url, BundleWish wish = {});
    ~WebRequest();

    /// It counts as it is at Send.
    WebQuestion question;

    /// Once. The task ends in a later frame, also when no answer comes; where frames wait for the worker threads, in
    /// the next one. It is cancelled when the request or the world goes first.
    Task<> Send();
    bool IsDone() const { return isDone; }
    /// From 0 to 1.
    float Progress() const { return isDone ? 1 : progress.load(); }

    // All below throws InvalidOperation until it is done.
    const WebAnswer& Answer() const { return Ended().answer; }
    bool IsNetworkError() const { return !Answer().error.empty(); }
    bool IsHttpError() const { return Answer().code >= 400; }

    // What was asked for, made in this call, once: the caller destroys or unloads it. Null without a good answer.
    Ref<Texture2D> TakeTexture();
    Ref<AudioClip> TakeAudioClip();
    Ref<AssetBundle> TakeBundle();
    /// Why the body of a good answer isn't what was asked for; else empty.
    const std::string& WhyUnreadable() const { return Ended().whyUnreadable; }

private:
    // As with an asset's loader, the first half works on plain data, and the second makes the object of it.
    using Maker = std::function<Object&()>;
    struct Reader {
        std::string_view makes{};
        std::function<Maker(const std::string& url)> fromCache{}; // empty when that has nothing
        std::function<Maker(const std::string& url, std::string_view body)> fromBody{};
    };
    struct Outcome {
        WebAnswer answer{};
        Maker make{};
        std::string whyUnreadable{};
    };

    static std::unique_ptr<WebRequest> ForFile(std::string url, std::size_t mostBytes, Reader reader);
    Outcome Fetch(const WebQuestion& asked, std::stop_token stop);
    const Outcome& Ended() const;
    template<class T> Ref<T> Take();

    Reader reader;
    Outcome outcome; // the thread's until it has arrived
    std::atomic<float> progress = 0;
    std::atomic<bool> hasArrived = false;
    bool isDone = false;
    Cancellation gone;
    std::jthread thread;
};

} // namespace Corvane
