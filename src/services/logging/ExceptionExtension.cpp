/*
 * Flattens an error and the errors inside it into a list, the outer before the inner, and makes
 * text for the log from it. WithReason is the entry for log targets and the one place here that
 * accepts a null exception.
 */
#include "services/logging/ExceptionExtension.h"

#include "corvane/core/Error.h"

namespace Orvel::ToolKit {

namespace {

// The type behind the pointer shows only when it is thrown again, so each level is rethrown and
// caught. It must not be null, as rethrowing null is undefined.
void AddAll(std::vector<std::exception_ptr>& all, const std::exception_ptr& exception) {
    all.push_back(exception);
    try {
        std::rethrow_exception(exception);
    } catch (const Corvane::AggregateError& error) {
        for (const std::exception_ptr& inner : error.errors) AddAll(all, inner);
    } catch (const std::exception& error) {
        try {
            // Does nothing if no error is nested, which ends the recursion; otherwise the inner
            // one lands in the catch below.
            std::rethrow_if_nested(error);
        } catch (...) {
            AddAll(all, std::current_exception());
        }
    } catch (...) {
    }
}

std::string MessageOf(const std::exception_ptr& exception) {
    try {
        std::rethrow_exception(exception);
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "an exception of an unknown type";
    }
}

} // namespace

std::vector<std::exception_ptr> GetAllExceptions(const std::exception_ptr& exception) {
    std::vector<std::exception_ptr> all;
    AddAll(all, exception);
    return all;
}

std::string ToFormattedString(const std::exception_ptr& exception) {
    static constexpr const char* blanks = " \t\r\n\v\f";
    std::string text;
    for (const std::exception_ptr& each : GetAllExceptions(exception)) {
        std::string message = MessageOf(each);
        std::size_t begin = message.find_first_not_of(blanks);
        if (begin == message.npos) continue;
        if (!text.empty()) text += '\n';
        // For "  disk full\n" the text begins at 2 and its last letter is at 10, so 10 + 1 - 2 = 9
        // characters are kept.
        text += message.substr(begin, message.find_last_not_of(blanks) + 1 - begin);
    }
    return text;
}

std::string WithReason(std::string message, const std::exception_ptr& exception) {
    if (!exception) return message;
    if (!message.empty()) message += ": ";
    return message + ToFormattedString(exception);
}

} // namespace Orvel::ToolKit
