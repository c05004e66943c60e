#include "storage/rest/UrlHelper.h"

#include "corvane/platform/Opener.h"

namespace Orvel::ToolKit::Storage {

static std::string QueryOf(const TextPairs& pairs) {
    std::string query;
    for (const auto& [key, value] : pairs) query += (query.empty() ? "?" : "&") + key + "=" + value;
    return query;
}

std::string QueryParams::ToString() const {
    TextPairs escaped;
    for (const auto& [key, value] : parameters)
        escaped.emplace_back(Corvane::EscapeForAddress(key), Corvane::EscapeForAddress(value));
    return QueryOf(escaped);
}

std::string UrlHelper::BuildQuery(std::string baseUrl, std::string_view queryString,
                                  const std::vector<std::string>& paths) {
    std::string url = std::move(baseUrl);
    if (!url.ends_with('/')) url += '/';
    for (const std::string& path : paths) url += path.ends_with('/') ? path + '/' : path;
    return url.append(queryString);
}

std::string UrlHelper::BuildQuery(std::string baseUrl, const TextPairs& queryParams,
                                  const std::vector<std::string>& paths) {
    return BuildQuery(std::move(baseUrl), QueryOf(queryParams), paths);
}

} // namespace Orvel::ToolKit::Storage
