#include "services/debug_tools/tools/RequestSender.h"

#include "corvane/core/Waits.h"
#include "corvane/platform/WebRequest.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;

Task<> RequestSender::CheckConnection(std::string url, std::string caption) {
    ILog& log = LogFactory::CreateFor<RequestSender>();
    std::optional<WebRequest> request;
    try {
        request.emplace(url);
    } catch (const std::exception& error) {
        log.Error("{0} fail, for {1}\n{2}", caption, url, error.what());
        co_return;
    }
    co_await WaitUntil([&] { return request->HasEnded(); });
    if (const int code = request->Answer().code; code == 200)
        log.Debug("{0} status: OK, for {1}", caption, url);
    else
        log.Error("{0} fail response code: {1}, for {2}", caption, code, url);
}

} // namespace Orvel::ToolKit::DebugConsole
