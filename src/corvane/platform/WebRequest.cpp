/*
 * Fetches a web address on a thread of its own, with a libcurl that is loaded at the first
 * request. The constructor checks the address and starts Get as a packaged task, whose future
 * HasEnded looks at without waiting. Get lets a Transfer set up and drive the download until it
 * ends, fails, grows too large or is stopped. Exceptions on that thread become the error text of
 * an answer with code 0.
 */
#include "corvane/platform/WebRequest.h"

#include <curl/curl.h>
#include <dlfcn.h>
#include <memory>
#include <stdexcept>
#include <strings.h>

namespace Corvane {

namespace {

/// The library brings thirty others along. Linked, they would slow down every start, and most runs never ask the web.
class Curl {
    // Must stay the first member: the function pointers below are looked up in it as they are
    // initialised, before the constructor's body calls one of them.
    void* library = dlopen("libcurl.so.4", RTLD_LAZY);

    void* Find(const char* name) const {
        if (void* function = library ? dlsym(library, name) : nullptr) return function;
        throw std::runtime_error("libcurl can't be loaded");
    }

public:
#define CURL_FUNCTION(NAME) decltype(&curl_##NAME) NAME = reinterpret_cast<decltype(NAME)>(Find("curl_" #NAME))
    CURL_FUNCTION(global_init);
    CURL_FUNCTION(easy_init);
    CURL_FUNCTION(easy_setopt);
    CURL_FUNCTION(easy_getinfo);
    CURL_FUNCTION(easy_strerror);
    CURL_FUNCTION(easy_cleanup);
    CURL_FUNCTION(multi_init);
    CURL_FUNCTION(multi_add_handle);
    CURL_FUNCTION(multi_perform);
    CURL_FUNCTION(multi_poll);
    CURL_FUNCTION(multi_wakeup);
    CURL_FUNCTION(multi_info_read);
    CURL_FUNCTION(multi_cleanup);
#undef CURL_FUNCTION

    Curl() { Check(global_init(CURL_GLOBAL_DEFAULT)); }
    void Check(CURLcode result) const {
        if (result != CURLE_OK) throw std::runtime_error(easy_strerror(result));
    }
};

const Curl& LoadCurl() {
    // Made once, even when several threads come first together. If loading throws, the next
    // request tries again.
    static const Curl curl;
    return curl;
}

/// The work of a request's thread. It throws whatever keeps a whole answer from coming.
class Transfer {
public:
    Transfer(const std::string& address, WebLimits limits) : limits(limits) {
        if (!multi || !easy) throw std::runtime_error("libcurl can't begin a transfer");
        Set(CURLOPT_URL, address.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, 10L);
        Set(CURLOPT_TIMEOUT_MS, std::max(long(limits.time.count()), 1L)); // 0 would mean for ever
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_QUICK_EXIT, 1L); // else its end waits for a name server that doesn't answer
        Set(CURLOPT_WRITEFUNCTION, &Receive);
        Set(CURLOPT_WRITEDATA, this);
    }

    WebAnswer Run(std::stop_token stop) {
        const CURLcode result = Perform(stop);
        // Asked before curl's own result, which would only tell of a failed write.
        if (isTooLarge) throw std::runtime_error("the answer has more than " + std::to_string(limits.bytes) + " bytes");
        curl.Check(result);
        long code = 0;
        curl.Check(curl.easy_getinfo(easy.get(), CURLINFO_RESPONSE_CODE, &code));
        return {int(code), std::move(body), {}};
    }

private:
    void Set(CURLoption option, auto value) { curl.Check(curl.easy_setopt(easy.get(), option, value)); }

    CURLcode Perform(std::stop_token stop) {
        // Wakes the poll below from the stopping thread, so a stop needn't wait out its 1000
        // milliseconds.
        const std::stop_callback wake(stop, [this] { curl.multi_wakeup(multi.get()); });
        if (curl.multi_add_handle(multi.get(), easy.get()) != CURLM_OK) return CURLE_FAILED_INIT;
        while (!stop.stop_requested()) {
            int count = 0;
            if (curl.multi_perform(multi.get(), &count) != CURLM_OK) break;
            // There is just one transfer here, so the first message is its end.
            if (const CURLMsg* end = curl.multi_info_read(multi.get(), &count)) return end->data.result;
            if (curl.multi_poll(multi.get(), nullptr, 0, 1000, nullptr) != CURLM_OK) break;
        }
        return CURLE_ABORTED_BY_CALLBACK;
    }

    static std::size_t Receive(char* bytes, std::size_t, std::size_t count, void* transfer) {
        Transfer& self = *static_cast<Transfer*>(transfer);
        // Taking fewer bytes than offered makes curl give up. With a limit of 1000, 900 bytes held
        // and 200 arriving, 1100 is too many and nothing of the new part is kept.
        self.isTooLarge = self.body.size() + count > self.limits.bytes;
        if (self.isTooLarge) return 0;
        self.body.append(bytes, count);
        return count;
    }

    // Declared before the two handles, since their initialisers and deleters come from it.
    const Curl& curl = LoadCurl();
    const WebLimits limits;
    std::string body;
    bool isTooLarge = false;
    std::unique_ptr<CURLM, decltype(Curl::multi_cleanup)> multi{curl.multi_init(), curl.multi_cleanup};
    std::unique_ptr<CURL, decltype(Curl::easy_cleanup)> easy{curl.easy_init(), curl.easy_cleanup};
};

WebAnswer Get(std::stop_token stop, const std::string& address, WebLimits limits) {
    try {
        return Transfer(address, limits).Run(stop);
    } catch (const std::exception& error) {
        return {0, {}, error.what()};
    }
}

bool IsWebAddress(const std::string& address) {
    // As a C string the address would end at the zero, and curl would see only a part of it.
    if (address.find('\0') != address.npos) return false;
    return strncasecmp(address.c_str(), "http://", 7) == 0 || strncasecmp(address.c_str(), "https://", 8) == 0;
}

} // namespace

WebRequest::WebRequest(std::string address, WebLimits limits) {
    if (!IsWebAddress(address)) throw std::runtime_error("the address is neither http nor https");
    std::packaged_task<decltype(Get)> get(Get);
    // The future has to be taken before the task moves into the thread.
    answer = get.get_future();
    // A jthread passes its own stop token as the first argument, which is why Get begins with one.
    thread = std::jthread(std::move(get), std::move(address), limits);
}

bool WebRequest::HasEnded() const { return answer.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }

} // namespace Corvane
