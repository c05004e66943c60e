/*
 * Puts a question to a web server and blocks the calling thread until an answer, a failure or a
 * stop. Transfer builds a new Exchange for each address: its constructor turns the question into
 * libcurl options, and Run drives the transfer while two callbacks gather head and body in the
 * Exchange. Follow then rewrites the question for the next round, if there is a redirect. Failures
 * inside are exceptions, which Transfer turns into the error of a WebAnswer. Threads share only
 * the loaded library.
 */
#include "corvane/platform/WebTransfer.h"

#include "corvane/platform/SharedLibrary.h"

#include <algorithm>
#include <arpa/inet.h>
#include <curl/curl.h>
#include <memory>
#include <stdexcept>
#include <strings.h>
#include <utility>

namespace Corvane {

namespace {

using std::chrono::milliseconds, std::chrono::steady_clock;

constexpr int MostRedirects = 10;

/// The library brings thirty others along. Linked, they would slow down every start, and most runs never ask the web.
class Curl {
    // It stands before the function pointers because members begin in order, and each pointer is
    // looked up in it.
    const SharedLibrary library{LOADED_LIBRARY};

public:
// decltype takes the type from curl's header without calling for the symbol, so nothing here needs
// linking.
#define CURL_FUNCTION(NAME) decltype(&curl_##NAME) NAME = library.Find<decltype(curl_##NAME)>("curl_" #NAME)
    CURL_FUNCTION(global_init);
    CURL_FUNCTION(easy_init);
    CURL_FUNCTION(easy_setopt);
    CURL_FUNCTION(easy_getinfo);
    CURL_FUNCTION(easy_strerror);
    CURL_FUNCTION(easy_cleanup);
    CURL_FUNCTION(slist_append);
    CURL_FUNCTION(slist_free_all);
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

// The first call loads the library, and threads that come meanwhile wait for it. If loading
// throws, the next call tries again.
const Curl& LoadCurl() {
    static const Curl curl;
    return curl;
}

/// Scheme, host and port in lower case: "https://example.org:8443". Empty for what has no scheme.
std::string OriginOf(std::string_view url) {
    const std::size_t scheme = url.find("://");
    if (scheme == url.npos) return {};
    std::string origin(url.substr(0, url.find_first_of("/?#", scheme + 3)));
    for (char& c : origin) c = char(std::tolower(static_cast<unsigned char>(c)));
    return origin;
}

/// Only the plainest spellings count: "http://127.0.0.1:1@example.org" leads far away.
bool IsThisMachine(std::string_view url) {
    if (!IsWebAddress(url)) return false;
    std::string host = OriginOf(url);
    host.erase(0, host.find("://") + 3);
    if (const std::size_t colon = host.find_last_not_of("0123456789"); colon != host.npos && host[colon] == ':')
        host.erase(colon);
    in_addr address{};
    if (inet_pton(AF_INET, host.c_str(), &address) == 1) return ntohl(address.s_addr) >> 24 == IN_LOOPBACKNET;
    return host == "localhost" || host == "[::1]";
}

std::string WithoutBlanks(std::string_view url) {
    std::string escaped;
    for (const char& c : url) escaped += c == ' ' ? "%20" : std::string_view(&c, 1);
    return escaped;
}

/// One question to one server. It throws whatever keeps a whole answer from coming.
class Exchange {
public:
    Exchange(const WebQuestion& question, steady_clock::time_point begin) : limits(question.limits), begin(begin) {
        if (!multi || !easy) throw std::runtime_error("libcurl can't begin a transfer");
        // libcurl copies the strings of such options, so a temporary will do. The body in SetBody
        // is the exception.
        Set(CURLOPT_URL, WithoutBlanks(question.url).c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        if (IsThisMachine(question.url)) Set(CURLOPT_PROXY, "");
        // This changes only the word sent. Whether a body goes along depends on SetBody.
        Set(CURLOPT_CUSTOMREQUEST, OneLine(question.verb).c_str());
        Set(CURLOPT_CONNECTTIMEOUT_MS, std::max(long(limits.connecting.count()), 1L)); // 0 would mean five minutes
        Set(CURLOPT_MAXFILESIZE_LARGE, curl_off_t(limits.bytes)); // else a length beyond all numbers counts as none
        // Transfers may run on several threads, and signals would strike the whole process.
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_QUICK_EXIT, 1L); // else its end waits for a name server that doesn't answer
        // A proxy's reply to CONNECT would otherwise reach ReceiveHead, and its blank line would
        // pass for the end of the server's head.
        Set(CURLOPT_SUPPRESS_CONNECT_HEADERS, 1L);
        Set(CURLOPT_HEADERFUNCTION, &ReceiveHead);
        // libcurl keeps this pointer, so an Exchange must not move once it is built.
        Set(CURLOPT_HEADERDATA, this);
        Set(CURLOPT_WRITEFUNCTION, &ReceiveBody);
        Set(CURLOPT_WRITEDATA, this);
        for (const auto& [name, value] : question.headers) AddHeader(name, value);
        if (question.body) SetBody(*question.body);
    }

    WebAnswer Run(std::stop_token stop, std::atomic<float>* progress) {
        // The size is checked before the result: a callback that refuses bytes makes libcurl
        // report a mere write error, which would hide the reason.
        const CURLcode result = Perform(stop, progress);
        if (isTooLarge || result == CURLE_FILESIZE_EXCEEDED)
            throw std::runtime_error("the answer has more than " + std::to_string(limits.bytes) + " bytes");
        curl.Check(result);
        if (!hasWholeHead) throw std::runtime_error("the answer breaks off in its head"); // libcurl doesn't mind
        return {int(Info<long>(CURLINFO_RESPONSE_CODE)), std::move(body)};
    }
    /// Where the answer sends the client on to, or null.
    const char* Redirect() const { return Info<char*>(CURLINFO_REDIRECT_URL); }

private:
    // easy_setopt is variadic and converts nothing, so the value needs the exact type of its
    // option: long, curl_off_t or a pointer. Hence 1L instead of 1.
    void Set(CURLoption option, auto value) { curl.Check(curl.easy_setopt(easy.get(), option, value)); }
    template<class T> T Info(CURLINFO what) const {
        T value{};
        curl.Check(curl.easy_getinfo(easy.get(), what, &value));
        return value;
    }

    static std::string OneLine(std::string text) {
        // A line break in a value would begin another header. As unsigned char, bytes from 128 up
        // pass.
        if (std::ranges::any_of(text, [](unsigned char c) { return c < ' ' && c != '\t'; }))
            throw std::runtime_error("a header holds a control character");
        return text;
    }
    void AddHeader(const std::string& name, const std::string& value) {
        const std::string line = OneLine(value.empty() ? name + ";" : name + ": " + value); // ":" alone would drop it
        curl_slist* first = curl.slist_append(headers.get(), line.c_str());
        if (!first) throw std::bad_alloc();
        // Appending leaves the first node in place, so only the first call has something to take
        // over. libcurl doesn't copy the list; it must outlive the transfer.
        if (!headers) headers.reset(first);
        Set(CURLOPT_HTTPHEADER, first);
    }
    void SetBody(const WebQuestion::Body& sent) {
        AddHeader("Content-Type", sent.contentType.empty() ? "application/octet-stream" : sent.contentType);
        // The explicit size lets the body hold null bytes. libcurl reads the data where it lies,
        // so the question must stay unchanged until Run is over.
        Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(sent.bytes.size()));
        Set(CURLOPT_POSTFIELDS, sent.bytes.data());
    }

    CURLcode Perform(std::stop_token stop, std::atomic<float>* progress) {
        // A stop from another thread ends the sleep in multi_poll at once. If it was requested
        // before, the loop below never starts.
        const std::stop_callback wake(stop, [this] { curl.multi_wakeup(multi.get()); });
        if (curl.multi_add_handle(multi.get(), easy.get()) != CURLM_OK) return CURLE_FAILED_INIT;
        while (!stop.stop_requested()) {
            int count = 0;
            if (curl.multi_perform(multi.get(), &count) != CURLM_OK) break;
            // There is just one transfer, so the first message is its end. It is looked for before
            // the deadline, so an answer that is complete still counts.
            if (const CURLMsg* end = curl.multi_info_read(multi.get(), &count)) return end->data.result;
            if (const auto length = Info<curl_off_t>(CURLINFO_CONTENT_LENGTH_DOWNLOAD_T); progress && length > 0)
                *progress = float(body.size()) / float(length);
            const milliseconds left = TimeLeft();
            if (left.count() <= 0) return CURLE_OPERATION_TIMEDOUT;
            if (curl.multi_poll(multi.get(), nullptr, 0, int(left.count()), nullptr) != CURLM_OK) break;
        }
        return CURLE_ABORTED_BY_CALLBACK;
    }
    milliseconds TimeLeft() {
        const auto now = steady_clock::now();
        // Bytes sent count as well as bytes received, so a long upload is no silence.
        const curl_off_t moved =
            Info<curl_off_t>(CURLINFO_SIZE_UPLOAD_T) + Info<long>(CURLINFO_HEADER_SIZE) + std::ssize(body);
        if (std::exchange(bytesMoved, moved) != moved) lastMove = now;
        auto end = lastMove + limits.silence;
        // With 30 s of silence allowed, 60 s for the whole and the last move at 50 s, the end is
        // at 60 s, not 80 s.
        if (limits.whole) end = std::min(end, begin + *limits.whole);
        // Rounded up, since 0.4 ms left would otherwise become 0 and count as a timeout too early.
        return std::chrono::ceil<milliseconds>(end - now);
    }

    static std::size_t ReceiveHead(char* bytes, std::size_t, std::size_t count, void* exchange) {
        Exchange& self = *static_cast<Exchange*>(exchange);
        const std::string_view line(bytes, count);
        if (line.starts_with("HTTP/")) self.hasWholeHead = false; // after "100 Continue" another one begins
        if (line == "\r\n" || line == "\n") self.hasWholeHead = true;
        // The head has this limit of its own, whatever limits.bytes says, and interim heads add to
        // the same sum. Returning 0 breaks the transfer off.
        self.isTooLarge = (self.headBytes += count) > WebLimits::TextBytes;
        return self.isTooLarge ? 0 : count;
    }
    static std::size_t ReceiveBody(char* bytes, std::size_t, std::size_t count, void* exchange) {
        Exchange& self = *static_cast<Exchange*>(exchange);
        // Checked before appending, so the body never outgrows the limit: with 90 of 100 bytes
        // held, 10 more fit and 11 don't.
        self.isTooLarge = self.body.size() + count > self.limits.bytes;
        if (self.isTooLarge) return 0;
        self.body.append(bytes, count);
        return count;
    }

    // The order of these members matters: the handles below are made through curl, and they go in
    // reverse, easy before the header list it points to.
    const Curl& curl = LoadCurl();
    const WebLimits limits;
    // When the whole Transfer began, not this exchange, so redirects share one time limit.
    const steady_clock::time_point begin;
    steady_clock::time_point lastMove = steady_clock::now();
    curl_off_t bytesMoved = 0;
    std::size_t headBytes = 0;
    std::string body;
    bool hasWholeHead = false, isTooLarge = false;
    std::unique_ptr<curl_slist, decltype(Curl::slist_free_all)> headers{nullptr, curl.slist_free_all};
    std::unique_ptr<CURLM, decltype(Curl::multi_cleanup)> multi{curl.multi_init(), curl.multi_cleanup};
    std::unique_ptr<CURL, decltype(Curl::easy_cleanup)> easy{curl.easy_init(), curl.easy_cleanup};
};

/// libcurl could follow redirects by itself, but would tell each host all headers that it doesn't know.
void Follow(WebQuestion& question, int code, std::string url) {
    // Compared before the address is replaced. Headers once dropped don't return, even if a later
    // redirect leads back.
    if (OriginOf(url) != OriginOf(question.url)) question.headers.clear();
    question.url = std::move(url);
    // 303 turns every verb into GET, 301 and 302 only POST. A PUT stays a PUT after 301, and 307
    // and 308 keep verb and body.
    if (code != 303 && (code > 303 || question.verb != "POST")) return;
    question.verb = "GET";
    question.body.reset();
}

} // namespace

void WebQuestion::SetHeader(std::string name, std::string value) {
    std::erase_if(headers, [&](const Header& other) { return strcasecmp(other.name.c_str(), name.c_str()) == 0; });
    headers.push_back({std::move(name), std::move(value)});
}

WebAnswer Transfer(WebQuestion question, std::stop_token stop, std::atomic<float>* progress) try {
    const auto begin = steady_clock::now();
    // Ten redirects make eleven requests at most; if the last one redirects too, the loop ends in
    // the error below.
    for (int redirects = 0; redirects <= MostRedirects; ++redirects) {
        // Inside the loop, so that the target of each redirect is checked too.
        if (!IsWebAddress(question.url)) return {.error = "the address is neither http nor https"};
        Exchange exchange(question, begin);
        WebAnswer answer = exchange.Run(stop, progress);
        const char* next = exchange.Redirect();
        if (!next) return answer;
        // The text of next belongs to the exchange's handle; Follow gets a copy of it.
        Follow(question, answer.code, next);
    }
    return {.error = "too many redirects"};
} catch (const std::exception& error) {
    return {.error = error.what()};
}

bool IsWebAddress(std::string_view url) {
    const std::string origin = OriginOf(url);
    // A null character would end the address early for libcurl, which would then ask for another
    // one than was checked here.
    return url.find('\0') == url.npos && (origin.starts_with("http://") || origin.starts_with("https://"));
}

bool IsConfidentialAddress(std::string_view url) { return OriginOf(url).starts_with("https://") || IsThisMachine(url); }

} // namespace Corvane
