#include "storage/rest/RestClient.h"

#include "corvane/core/PerWorld.h"

#include <regex>

namespace Orvel::ToolKit::Storage {

namespace {

struct CertificateCheck {
    RestClient* client = nullptr;
};
RestClient*& Checker() { return Corvane::PerWorld<CertificateCheck>().client; }

std::regex Pattern(const char* text) { return std::regex(text, std::regex::icase); }

} // namespace

RestClient::RestClient(bool forceHttps) : forceHttps(forceHttps) { Checker() = this; }

RestClient::~RestClient() {
    if (Checker() == this) Checker() = nullptr;
}

const std::string& RestClient::Url() {
    if (!url.empty()) return url;
    url = GetUrl();
    if (!forceHttps) return url;
    url = std::regex_replace(url, Pattern("^http://"), "https://");
    return url.erase(url.find_last_not_of('/') + 1);
}

std::string RestClient::DomainName() {
    std::smatch match;
    const bool isFound = std::regex_search(Url(), match, Pattern(R"(^https?://(www\.)?([a-z0-9_-]+\.[a-z]+))"));
    return isFound ? match.str(2) : Url();
}

bool RestClient::AcceptsCertificate(std::string_view subject, bool isValidForPlatform) {
    return isValidForPlatform && (!Checker() || subject.find(Checker()->DomainName()) != subject.npos);
}

} // namespace Orvel::ToolKit::Storage
