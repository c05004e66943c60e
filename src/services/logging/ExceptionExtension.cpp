#include "services/logging/ExceptionExtension.h"

#include "corvane/core/Error.h"

namespace Orvel::ToolKit {

namespace {

void AddLine(std::string& text, std::string_view message) {
    static constexpr std::string_view blanks = " \t\r\n\v\f";
    std::size_t begin = message.find_first_not_of(blanks);
    if (begin == message.npos) return;
    if (!text.empty()) text += '\n';
    text += message.substr(begin, message.find_last_not_of(blanks) + 1 - begin);
}

void AddAll(std::string& text, const std::exception_ptr& exception) {
    try {
        std::rethrow_exception(exception);
    } catch (const Corvane::AggregateError& error) {
        AddLine(text, error.what());
        for (const std::exception_ptr& inner : error.errors) AddAll(text, inner);
    } catch (const std::exception& error) {
        AddLine(text, error.what());
        try {
            std::rethrow_if_nested(error);
        } catch (...) {
            AddAll(text, std::current_exception());
        }
    } catch (...) {
        AddLine(text, "an exception of an unknown type");
    }
}

} // namespace

std::string ToFormattedString(const std::exception_ptr& exception) {
    std::string text;
    AddAll(text, exception);
    return text;
}

} // namespace Orvel::ToolKit
