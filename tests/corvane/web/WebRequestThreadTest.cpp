/*
 * Sends web requests to a small server in the same process and checks how they end, how they are
 * given up and what progress they tell. Tests that leave WaitEachFrame alone count on a frame that
 * waits for the workers, so a single Frame after Send settles the request. Those whose requests
 * are to stay open switch the waiting off first, as a frame would otherwise wait for them.
 */
#include "corvane/web/WebRequest.h"

#include "corvane/ContentFixture.h"
#include "corvane/platform/LoopbackServer.h"

using namespace Corvane;
using namespace std::chrono_literals;
using std::chrono::steady_clock;

namespace {

class WebRequestTest : public ContentTest {
protected:
    void Frame() { world.Frame(1 / 60.0f); }
    // The answer of /half promises 10 bytes and has only 4, so it breaks off in the middle.
    const LoopbackServer server{{{"/page", LoopbackServer::Answer(200, "hello")},
                                 {"/missing", LoopbackServer::Answer(404)},
                                 {"/half", "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf"}}};
};

TEST_F(WebRequestTest, WhereFramesWaitEachEndsInTheNextOneWhateverBecomesOfIt) {
    const struct {
        std::string url;
        int code;
        bool isNetworkError, isHttpError;
    } cases[] = {{server.Address("/page"), 200, false, false},
                 {server.Address("/missing"), 404, false, true},
                 {server.Address("/half"), 0, true, false},
                 {"file:///etc/passwd", 0, true, false}};
    // A broken-off answer has the code 0 although its status line said 200, and so does an address
    // that isn't http. A 404 is a complete answer and counts as an HTTP error only.
    for (const auto& [url, code, isNetworkError, isHttpError] : cases) {
        SCOPED_TRACE(url);
        WebRequest request({url});
        const Task<> sent = request.Send();
        EXPECT_TRUE(sent.IsRunning());
        // Until a frame has run there is no answer, whatever the address, and asking for it
        // throws.
        EXPECT_THROW(request.Answer(), InvalidOperation);
        Frame();
        ASSERT_EQ(sent.Status(), TaskStatus::Done);
        EXPECT_EQ(request.Answer().code, code);
        EXPECT_EQ(request.IsNetworkError(), isNetworkError);
        EXPECT_EQ(request.IsHttpError(), isHttpError);
    }
}

TEST_F(WebRequestTest, SlowOnesHoldNeitherTheWorkersNorTheEnd) {
    WorkerThreads::WaitEachFrame(false);
    const auto before = steady_clock::now();
    std::vector<std::unique_ptr<WebRequest>> requests;
    std::vector<Task<>> sent;
    for (int i = 0; i < 6; ++i)
        sent.push_back(requests.emplace_back(WebRequest::ForTexture(server.Address("/silent")))->Send());
    // Gives the requests time to get under way, so that they would be holding the workers by now
    // if they used them.
    std::this_thread::sleep_for(200ms);

    const Task<int> work = OnWorkerThread([] { return 1; });
    // This would wait for the silent requests too if they sat on the worker threads, and the time
    // checked at the end would show it.
    WorkerThreads::Finish();
    Frame();
    EXPECT_EQ(work.Status(), TaskStatus::Done);
    EXPECT_TRUE(std::ranges::all_of(sent, &Task<>::IsRunning));

    // Destroying a request cancels its task, and the end of the world does the same for the
    // others. The tasks are held apart from the requests, so their status can still be read.
    requests.pop_back();
    EXPECT_EQ(sent.back().Status(), TaskStatus::Cancelled);
    EndWorld();
    EXPECT_EQ(sent.front().Status(), TaskStatus::Cancelled);
    requests.clear();
    // One request alone would need the whole silence limit to time out, so nothing above can have
    // waited for that.
    EXPECT_LT(steady_clock::now() - before, WebLimits().silence / 3);
}

TEST_F(WebRequestTest, ABundleThatDoesNotEndIsGivenUpHoweverLongTheServerTalks) {
    const auto request = WebRequest::ForBundle(server.Address("/silent"));
    // Here value() throws if there is no limit, so the test also needs ForBundle to set one for
    // the whole transfer.
    request->question.limits.whole.value() /= 1000; // else the test would take minutes
    request->Send().Forget();
    Frame();
    EXPECT_THAT(request->Answer().error, testing::HasSubstr("Timeout"));
}

TEST_F(WebRequestTest, ProgressIsTheShareOfThePromisedLength) {
    WorkerThreads::WaitEachFrame(false);
    const LoopbackServer stalling({{"/", "HTTP/1.1 200 OK\r\nContent-Length: 16\r\n\r\nhalf"}},
                                  LoopbackServer::StaysOpen);
    WebRequest request({stalling.Address("/")});
    request.Send().Forget();
    // The connection stays open after 4 of 16 bytes, so the progress stops at 4 / 16 = 0.25.
    // Frames don't wait here, hence the loop, which gives up after 20 seconds.
    for (const auto end = steady_clock::now() + 20s; request.Progress() == 0 && steady_clock::now() < end;) Frame();
    EXPECT_EQ(request.Progress(), 0.25f);
}

} // namespace
