#pragma once
#include <string>
#include <string_view>

namespace Orvel::ToolKit::Storage {
class IObjectStorageAccountProvider;
}

/// Short words for where a bundle came from, and for why it didn't.
namespace Orvel::ToolKit::CrossPromotion::CrossStorageUtils {

inline constexpr std::string_view UnknownStorage = "Unknown";
inline constexpr std::size_t MinAccountLength = 5;

/// Region and account of a request, such as "OBJ_gra_1f3c9", with the brand's word for its own account; or "Unknown".
std::string GetStorageTypeFromUrl(std::string_view url);
/// The same for where requests go now.
std::string GetCurrentStorageType(Storage::IObjectStorageAccountProvider& provider);
std::string BuildStorageString(std::string_view storage, std::string_view account);

/// The status and a word for the reason: "404NotFound", "0NoInternet".
std::string ParseErrorFromServerResponse(int statusCode, std::string_view errorMessage);

} // namespace Orvel::ToolKit::CrossPromotion::CrossStorageUtils
