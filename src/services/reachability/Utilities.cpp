#include "services/reachability/Utilities.h"

#include "corvane/platform/WebRequest.h"

namespace Orvel::ToolKit::Network::Utilities {

bool CheckForInternetConnection(const std::string& address) {
    try {
        return Corvane::WebRequest(address).Answer().code / 100 == 2;
    } catch (const std::exception&) {
        return false;
    }
}

} // namespace Orvel::ToolKit::Network::Utilities
