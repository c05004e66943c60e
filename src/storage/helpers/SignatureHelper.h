#pragma once
#include <string>

namespace Orvel::ToolKit::Storage::SignatureHelper {

/// HMAC-SHA-256, as Base64 text.
std::string Sign(std::string_view key, std::string_view stringToSign);

} // namespace Orvel::ToolKit::Storage::SignatureHelper
