/*
 * Unpacks the variant inside a Value by std::visit, either into text or into a named cloud
 * parameter that keeps the held type; ToList does the latter for a whole map, in its order.
 */
#include "services/analytics/Parameters.h"

namespace Orvel::ToolKit::Analytics {

std::string Value::ToText() const {
    return std::visit(
        []<class T>(const T& held) {
            // Null and an empty string both give an empty text, so a caller that must tell them
            // apart asks IsNull.
            if constexpr (std::same_as<T, std::monostate>)
                return std::string();
            else
                return Corvane::FormatValue(held).ToText();
        },
        value);
}

Cloud::Parameter Value::Named(std::string name) const {
    return std::visit([&](const auto& held) { return Cloud::Parameter{std::move(name), held}; }, value);
}

std::vector<Cloud::Parameter> ToList(const Parameters& parameters) {
    std::vector<Cloud::Parameter> list;
    for (const auto& [name, value] : parameters) list.push_back(value.Named(name));
    return list;
}

} // namespace Orvel::ToolKit::Analytics
