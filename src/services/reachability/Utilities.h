#pragma once
#include <string>

namespace Orvel::ToolKit::Network::Utilities {

/// A page that everybody with a connection can reach.
inline constexpr const char* PublicAddress = "https://www.example.com/";

/// Whether the page can be read now. It blocks until that is known, so keep it off the main thread.
bool CheckForInternetConnection(const std::string& address = PublicAddress);

} // namespace Orvel::ToolKit::Network::Utilities
