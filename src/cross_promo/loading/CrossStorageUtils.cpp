/*
 * Makes short labels for logs and events out of storage addresses and server errors. A storage
 * label joins a region and an account, each cut to a few characters; if either can't be found, the
 * whole label is UnknownStorage. Both ways in, from a URL or from the account provider, meet in
 * Label.
 */
#include "cross_promo/loading/CrossStorageUtils.h"

#include "corvane/system/Device.h"
#include "corvane/system/Format.h"
#include "foundation/text/StringExtensions.h"
#include "services/app_config/AppConfig.h"
#include "services/app_config/PrjSettings.h"
#include "storage/objects/IObjectStorageAccountProvider.h"
#include "storage/rest/HttpStatus.h"

namespace Orvel::ToolKit::CrossPromotion::CrossStorageUtils {

using namespace Corvane;

constexpr std::size_t Nowhere = std::string_view::npos, RegionLength = 5;
constexpr std::string_view AccountMark = "AUTH_";

static bool IsOneWord(std::string_view text) { return !text.empty() && text.find_first_of(" \t\r\n\v\f") == Nowhere; }

static std::string_view BrandWord() {
    using enum App::ZomaAppBrand;
    const App::ZomaAppBrand brand = App::PrjSettings::instance().brand;
    return brand == ORVEL || brand == LUMORA || brand == DRUMLO ? "Orvel" : "Sovanto";
}

// An account that is empty or contains white space gives nothing. One longer than MinAccountLength
// is cut to that length, unless it is the app's own, which the brand word replaces.
static std::string_view Shortened(std::string_view account) {
    if (!IsOneWord(account)) return {};
    if (account.size() <= MinAccountLength) return account;
    return account == App::AppConfig::ObjectStorageAccount() ? BrandWord() : account.substr(0, MinAccountLength);
}

static std::string_view RegionOf(std::string_view url) {
    constexpr std::string_view scheme = "//", service = "storage.";
    if (!IsOneWord(url) || !Contains(url, AccountMark)) return {};
    const std::string_view base = url.substr(0, url.find(AccountMark));
    if (!Contains(base, scheme)) return {};
    const std::string_view before = Contains(base, service) ? service : scheme;
    // The region starts after "storage.", or after the slashes if that is missing, and ends before
    // ".cloud.", but has five characters at most: "storage.abcdefg.cloud." gives "abcde", and
    // "storage.ab.cloud." gives "ab".
    const std::size_t begin = base.find(before) + before.size(), end = base.find(".cloud.");
    return base.substr(begin, std::min(end > begin ? end - begin : Nowhere, RegionLength));
}

static std::string Label(std::string_view url, std::string_view wholeAccount) {
    const std::string_view region = RegionOf(url), account = Shortened(wholeAccount);
    return region.empty() || account.empty() ? std::string(UnknownStorage) : BuildStorageString(region, account);
}

std::string GetStorageTypeFromUrl(std::string_view url) {
    // Without the mark, the search for the slash starts at npos and finds nothing either, so one
    // test covers both cases. From "AUTH_abc/" the account "abc" remains.
    const std::size_t mark = url.find(AccountMark), end = url.find('/', mark);
    if (end == Nowhere) return std::string(UnknownStorage);
    return Label(url, url.substr(0, end).substr(mark + AccountMark.size()));
}

std::string GetCurrentStorageType(Storage::IObjectStorageAccountProvider& provider) {
    return Label(provider.PrimaryEndpoint(), provider.Account());
}

std::string BuildStorageString(std::string_view storage, std::string_view account) {
    return Format("OBJ_{0}_{1}", storage, account);
}

// The order matters: a device that is offline gives NoInternet whatever the code says, and a known
// status code goes before the message. With code 0 and no connection the result is "0NoInternet".
static std::string_view GetFailureReason(int statusCode, std::string_view errorMessage) {
    if (ThisDevice().reachability == Reachability::None) return "NoInternet";
    if (const std::string_view known = Storage::HttpStatus::Name(statusCode); !known.empty()) return known;
    if (errorMessage.empty()) return "Unknown";
    if (Contains(errorMessage, "Exception message: ")) return "Exception";
    return errorMessage == "Response has empty body" ? "EmptyResponceBody" : "UnidentifiedError";
}

std::string ParseErrorFromServerResponse(int statusCode, std::string_view errorMessage) {
    return Format("{0}{1}", statusCode, GetFailureReason(statusCode, errorMessage));
}

} // namespace Orvel::ToolKit::CrossPromotion::CrossStorageUtils
