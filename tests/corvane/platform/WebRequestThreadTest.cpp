/*
 * Runs WebRequest against a small server on this machine and compares the code, body and error of
 * its answers. The fixture's server holds ready-made replies by path, and Get asks for one of them
 * and waits for the answer. A complete reply keeps its HTTP code, while a broken, late or
 * oversized one ends with code 0 and a reason. An address of the wrong kind throws at once if it
 * is given directly, but becomes an error in the answer if a redirect leads there.
 */
#include "corvane/platform/WebRequest.h"

#include "corvane/TemporaryFolder.h"
#include "corvane/platform/LoopbackServer.h"

#include <gmock/gmock.h>

using namespace Corvane;
using namespace std::chrono_literals;
using testing::FieldsAre, testing::HasSubstr, testing::IsEmpty, testing::Not;

namespace {

class WebRequestTest : public testing::Test {
protected:
    static std::string Redirect(const std::string& to) {
        return LoopbackServer::Answer(302, "moved", "Location: " + to);
    }
    WebAnswer Get(const std::string& path, WebLimits limits = {}) {
        return WebRequest(server.Address(path), limits).Answer();
    }

    // Replies are sent as they stand here, so a wrong length or a missing end reaches the client
    // unmended. The path /silent isn't listed; the tests use it for a request that gets no answer
    // in time.
    const LoopbackServer server{{{"/page", LoopbackServer::Answer(200, "hello")},
                                 {"/missing", LoopbackServer::Answer(404, "sorry")},
                                 {"/moved", Redirect("/page")},
                                 {"/circle", Redirect("/circle")},
                                 {"/to-file", Redirect("file:///etc/passwd")},
                                 {"/to-ftp", Redirect("ftp://127.0.0.1:1/")},
                                 {"/half", "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf"},
                                 {"/endless", "HTTP/1.0 200 OK\r\n\r\n" + std::string(200'000, 'x')}}};
};

TEST_F(WebRequestTest, AWholeAnswerHasItsCodeAndBody) {
    EXPECT_THAT(Get("/page"), FieldsAre(200, "hello", ""));
    EXPECT_THAT(Get("/missing"), FieldsAre(404, "sorry", ""));
    EXPECT_THAT(Get("/moved"), FieldsAre(200, "hello", ""));
}

TEST_F(WebRequestTest, AnythingLessHasTheCodeZeroAndAReason) {
    // The head promises ten bytes and four come, so the four are dropped and the body stays empty.
    EXPECT_THAT(Get("/half"), FieldsAre(0, "", Not(IsEmpty())));
    EXPECT_THAT(Get("/circle"), FieldsAre(0, "", HasSubstr("redirects")));
    EXPECT_THAT(Get("/silent", {.time = 100ms}), FieldsAre(0, "", HasSubstr("Timeout")));
    // The body has 200000 bytes: a limit one below fails, and the next line shows that a limit of
    // exactly that size is enough.
    EXPECT_THAT(Get("/endless", {.bytes = 199'999}), FieldsAre(0, "", HasSubstr("more than 199999 bytes")));
    EXPECT_EQ(Get("/endless", {.bytes = 200'000}).code, 200);
}

TEST_F(WebRequestTest, ItSpeaksHttpOnlyWhereverItIsSent) {
    for (const char* address : {"file:///etc/passwd", "ftp://127.0.0.1:1/", "127.0.0.1", ""})
        EXPECT_THROW(WebRequest{address}, std::runtime_error) << address;
    // Where a redirect leads is known only once the request is under way, so the refusal comes in
    // the answer and not as an exception.
    for (const char* path : {"/to-file", "/to-ftp"})
        EXPECT_THAT(Get(path), FieldsAre(0, "", HasSubstr("Unsupported protocol"))) << path;
}

TEST_F(WebRequestTest, AServerThatSignedItsOwnCertificateIsRefused) {
    const TemporaryFolder folder;
    const std::string serveOnce = "cd '" + (folder / "").string() + R"(' && exec 2>/dev/null &&
        openssl req -x509 -newkey ed25519 -noenc -subj /CN=127.0.0.1 -addext subjectAltName=IP:127.0.0.1 \
            -keyout key -out certificate &&
        timeout 60 openssl s_server -accept 127.0.0.1:0 -naccept 1 -no_dhe -www -key key -cert certificate)";
    // Declared after the folder, so pclose waits for the server to end before its key and
    // certificate are deleted.
    const std::unique_ptr<FILE, int (*)(FILE*)> said(popen(serveOnce.c_str(), "r"), pclose);
    int port = 0;
    // Reading this line also waits until the server listens, and tells the port it was given.
    ASSERT_TRUE(said && std::fscanf(said.get(), "ACCEPT 127.0.0.1:%d", &port) == 1);
    EXPECT_THAT(WebRequest("https://127.0.0.1:" + std::to_string(port)).Answer(),
                FieldsAre(0, "", HasSubstr("peer certificate")));
}

TEST_F(WebRequestTest, OneThatGoesIsBrokenOff) {
    std::optional<WebRequest> request(std::in_place, server.Address("/silent"), WebLimits{.time = 60s});
    std::this_thread::sleep_for(200ms);
    EXPECT_FALSE(request->HasEnded());
    const auto before = std::chrono::steady_clock::now();
    // Destroying the request must end it long before its own limit of 60 seconds; the 10 allowed
    // leave room for a slow machine.
    request.reset();
    EXPECT_LT(std::chrono::steady_clock::now() - before, 10s);
}

} // namespace
