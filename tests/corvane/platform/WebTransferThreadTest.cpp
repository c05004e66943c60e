/*
 * Runs Transfer against servers on this machine and compares what comes back, then checks which
 * addresses count as confidential. Every failure, even an address of the wrong kind, is returned
 * as code 0, an empty body and a reason, so the tests expect no exceptions. Ready-made replies
 * show how broken, late and oversized answers end. The path /echo sends the request itself back as
 * the body, which lets a test see the verb, headers and body that arrived, also after a redirect.
 */
#include "corvane/platform/WebTransfer.h"

#include "corvane/TemporaryFolder.h"
#include "corvane/platform/LoopbackServer.h"

#include <gmock/gmock.h>

using namespace Corvane;
using namespace std::literals;
using namespace testing;

namespace {

class WebTransferTest : public testing::Test {
protected:
    static std::string Redirect(const std::string& to) {
        return LoopbackServer::Answer(302, "moved", "Location: " + to);
    }
    WebAnswer Get(const std::string& path, WebLimits limits = {}) {
        return Transfer({.url = server.Address(path), .limits = limits});
    }

    // The paths /echo and /silent aren't listed here, yet the tests rely on them: the first
    // answers with the request it got, the second leaves the client waiting.
    const LoopbackServer server{
        {{"/page", LoopbackServer::Answer(200, "hello")},
         {"/missing", LoopbackServer::Answer(404, "sorry")},
         {"/moved", Redirect("/page")},
         {"/to-echo", Redirect("/echo")},
         {"/circle", Redirect("/circle")},
         {"/to-file", Redirect("file:///etc/passwd")},
         {"/to-ftp", Redirect("ftp://127.0.0.1:1/")},
         {"/half", "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf"},
         {"/half-of-too-much", "HTTP/1.1 200 OK\r\nContent-Length: " + std::string(30, '9') + "\r\n\r\nhalf"},
         {"/half-head", "HTTP/1.1 200 OK\r\nServer: test\r\nContent-Le"},
         {"/half-chunks", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n2\r\nha\r\n"},
         {"/endless", "HTTP/1.0 200 OK\r\n\r\n" + std::string(200'000, 'x')}}};
};

TEST_F(WebTransferTest, AWholeAnswerHasItsCodeAndBody) {
    EXPECT_THAT(Get("/page"), FieldsAre(200, "hello", ""));
    EXPECT_THAT(Get("/missing"), FieldsAre(404, "sorry", ""));
    EXPECT_THAT(Get("/moved"), FieldsAre(200, "hello", ""));
}

TEST_F(WebTransferTest, AnythingLessHasTheCodeZeroAndAReason) {
    // Four ways to stop early: fewer bytes than promised, a promised length of thirty digits that
    // no 64-bit number holds, a head cut off within a header's name, and chunks without the
    // closing one of size zero.
    for (const char* path : {"/half", "/half-of-too-much", "/half-head", "/half-chunks"})
        EXPECT_THAT(Get(path), FieldsAre(0, "", Not(IsEmpty()))) << path;
    EXPECT_THAT(Get("/circle"), FieldsAre(0, "", HasSubstr("redirects")));
    // Two separate limits, one for a time without data and one for the whole transfer; either must
    // be able to end the wait by itself.
    EXPECT_THAT(Get("/silent", {.silence = 100ms}), FieldsAre(0, "", HasSubstr("Timeout")));
    EXPECT_THAT(Get("/silent", {.whole = 100ms}), FieldsAre(0, "", HasSubstr("Timeout")));
    EXPECT_THAT(Get("/endless", {.bytes = 199'999}), FieldsAre(0, "", HasSubstr("more than 199999 bytes")));
    // Four bytes come, which is within the limit of nine, so the refusal rests on the ten that the
    // head announces.
    EXPECT_THAT(Get("/half", {.bytes = 9}), FieldsAre(0, "", HasSubstr("more than 9 bytes")));
    EXPECT_EQ(Get("/endless", {.bytes = 200'000}).code, 200);
}

TEST_F(WebTransferTest, ItSpeaksHttpOnlyWhereverItIsSent) {
    for (const char* address : {"file:///etc/passwd", "ftp://127.0.0.1:1/", "127.0.0.1", ""})
        EXPECT_THAT(Transfer({address}), FieldsAre(0, "", HasSubstr("neither http nor https"))) << address;
    for (const char* path : {"/to-file", "/to-ftp"})
        EXPECT_THAT(Get(path), FieldsAre(0, "", HasSubstr("neither http nor https"))) << path;
}

TEST_F(WebTransferTest, AServerThatSignedItsOwnCertificateIsRefused) {
    const TemporaryFolder folder;
    // The certificate is made out to the very address that is asked, so a wrong name can't be the
    // reason for the refusal.
    const std::string serveOnce = "cd '" + (folder / "").string() + R"(' && exec 2>/dev/null &&
        openssl req -x509 -newkey ed25519 -noenc -subj /CN=127.0.0.1 -addext subjectAltName=IP:127.0.0.1 \
            -keyout key -out certificate &&
        timeout 60 openssl s_server -accept 127.0.0.1:0 -naccept 1 -no_dhe -www -key key -cert certificate)";
    // The folder is declared first and so outlives this pipe, whose pclose waits for the server
    // that uses the files.
    const std::unique_ptr<FILE, int (*)(FILE*)> said(popen(serveOnce.c_str(), "r"), pclose);
    int port = 0;
    // The server prints this line once it listens, so the request below can't come too early.
    ASSERT_TRUE(said && std::fscanf(said.get(), "ACCEPT 127.0.0.1:%d", &port) == 1);
    EXPECT_THAT(Transfer({"https://127.0.0.1:" + std::to_string(port)}),
                FieldsAre(0, "", HasSubstr("peer certificate")));
}

TEST_F(WebTransferTest, VerbHeadersAndBodyArriveAsTheyWereGiven) {
    WebQuestion question{server.Address("/echo"), "PATCH"};
    question.SetHeader("X-Name", "first");
    // Names of headers are compared without regard to case: the second call replaces the value of
    // the first, and the new spelling is sent.
    question.SetHeader("x-name", "second");
    // The body holds a zero byte in its middle, which must count as content and not as the end.
    question.body = {"a\0b"s, "text/odd"};
    EXPECT_THAT(Transfer(question).body,
                AllOf(StartsWith("PATCH /echo "), HasSubstr("\nx-name: second\r"), Not(HasSubstr("first")),
                      HasSubstr("\nContent-Type: text/odd\r"), EndsWith("\r\n\r\na\0b"s)));

    // A line break within a value would begin a header of its own, so the question is refused
    // instead of sent.
    question.SetHeader("x-name", "one\r\nX-Smuggled: two");
    EXPECT_THAT(Transfer(question), FieldsAre(0, "", HasSubstr("control character")));
}

TEST_F(WebTransferTest, HeadersFollowARedirectOnlyOnTheSameServer) {
    // A second server that redirects to the first: the request still arrives there, but without
    // the header that was meant for the second.
    const LoopbackServer other{{{"/away", Redirect(server.Address("/echo"))}}};
    auto ask = [](const std::string& url) { return Transfer({url, "GET", {{"X-Secret", "sesame"}}}).body; };
    EXPECT_THAT(ask(server.Address("/to-echo")), HasSubstr("sesame"));
    EXPECT_THAT(ask(other.Address("/away")), AllOf(StartsWith("GET /echo"), Not(HasSubstr("sesame"))));
}

TEST_F(WebTransferTest, AMovedUploadIsRepeatedButAPostThatWasTakenIsNot) {
    // The redirect is a 302. PUT is sent again with its body, while POST goes on as a GET without
    // one, so what is echoed ends with the blank line after the headers.
    auto send = [&](const char* verb) { return Transfer({server.Address("/to-echo"), verb, {}, {{"load", ""}}}).body; };
    EXPECT_THAT(send("PUT"), AllOf(StartsWith("PUT"), EndsWith("load")));
    EXPECT_THAT(send("POST"), AllOf(StartsWith("GET"), EndsWith("\r\n\r\n")));
}

TEST(WebAddressTest, OnlyHttpsAndThisMachineAreConfidential) {
    // Case doesn't matter in the scheme or in localhost, and any address that begins with 127 is
    // this machine, not just 127.0.0.1.
    for (const char* url : {"https://far.example/", "HTTPS://far.example", "http://127.0.0.1:80/a", "http://127.8.0.1",
                            "http://LOCALHOST/", "http://[::1]:8080?a"})
        EXPECT_TRUE(IsConfidentialAddress(url)) << url;
    // Most of these hold a familiar name in the wrong place: what stands before an @ is a user and
    // what follows a # is a fragment, so the host is far.example in both. A number above 255 makes
    // no IPv4 address, and ftp isn't accepted even on this machine.
    for (const char* url : {"http://far.example/https://", "http://127.0.0.1.far.example/", "http://localhost.example",
                            "http://127.0.0.1:1@far.example/", "http://far.example#@127.0.0.1", "http://127.0.0.256",
                            "http://128.0.0.1", "ftp://127.0.0.1", "http://", ""})
        EXPECT_FALSE(IsConfidentialAddress(url)) << url;
}

} // namespace
