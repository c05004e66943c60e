/*
 * Probes a web address with a single request and turns the outcome into one log line, with a
 * refused address logged as an error before anything is sent.
 */
#include "services/debug_tools/tools/RequestSender.h"

#include "corvane/web/WebRequest.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;

// Both texts are taken by value because the coroutine still reads them after it was suspended at
// the send.
Task<> RequestSender::CheckConnection(std::string url, std::string caption) {
    ILog& log = LogFactory::CreateFor<RequestSender>();
    if (!IsWebAddress(url)) {
        log.Error("{0} fail, for {1}\nthe address is neither http nor https", caption, url);
        co_return;
    }
    WebRequest request({.url = url, .limits = {.whole = WebLimits::ConnectionCheck}});
    co_await request.Send();
    if (const int code = request.Answer().code; code == 200)
        log.Debug("{0} status: OK, for {1}", caption, url);
    else
        log.Error("{0} fail response code: {1}, for {2}", caption, code, url);
}

} // namespace Orvel::ToolKit::DebugConsole
