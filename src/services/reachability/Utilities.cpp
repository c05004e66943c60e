/*
 * Tests the connection by requesting a page and looking at the status code.
 */
#include "services/reachability/Utilities.h"

#include "corvane/platform/WebTransfer.h"

namespace Orvel::ToolKit::Network::Utilities {

bool CheckForInternetConnection(const std::string& address) {
    const Corvane::WebLimits limits{.whole = Corvane::WebLimits::ConnectionCheck};
    // Integer division: 204 gives 2 and passes, 404 gives 4.
    return Corvane::Transfer({.url = address, .limits = limits}).code / 100 == 2;
}

} // namespace Orvel::ToolKit::Network::Utilities
