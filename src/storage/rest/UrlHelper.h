#pragma once
#include <string>
#include <utility>
#include <vector>

namespace Orvel::ToolKit::Storage {

/// Names with their values, in the order in which they are sent.
using TextPairs = std::vector<std::pair<std::string, std::string>>;

struct QueryParams {
    TextPairs parameters;

    /// "?a=1&b=x%20y", escaped; empty without any.
    std::string ToString() const;
};

namespace UrlHelper {

/// The base with a "/" at its end, the paths, and the query. Nothing comes between two paths, but one that ends with
/// "/" gets a second.
std::string BuildQuery(std::string baseUrl, std::string_view queryString, const std::vector<std::string>& paths);
/// The same with pairs, which aren't escaped.
std::string BuildQuery(std::string baseUrl, const TextPairs& queryParams, const std::vector<std::string>& paths);

} // namespace UrlHelper

} // namespace Orvel::ToolKit::Storage
