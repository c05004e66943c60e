#pragma once
#include "services/logging/LoggerFilters.h"

#include <span>

namespace Orvel::ToolKit {

/// What all loggers write to. A line goes to every target if every filter accepts it; without targets it goes to a
/// CorvaneLogTarget. Any thread may call this, from inside a filter or target, too.
namespace LoggerKernel {

// What is registered counts once, and stays until it is removed, which must be before it goes.

/// After the present ones.
void RegisterTarget(ILoggerTarget& target);
void RegisterTargets(std::span<ILoggerTarget* const> targets);
void RemoveTarget(ILoggerTarget& target);

/// It is asked after the present ones.
void RegisterFilter(ILoggerFilter& filter);
/// They are asked before the present ones.
void RegisterFilters(std::span<ILoggerFilter* const> filters);
void RemoveFilter(ILoggerFilter& filter);

// For loggers, in this order. A filter or target that throws is reported and changes nothing for the others.
bool AcceptedByFilter(LogLevel level, SourceType source, std::string_view tag, const std::exception_ptr& exception);
void LogToTargets(LogLevel level, SourceType source, std::string_view tag, const std::string& message,
                  const std::exception_ptr& exception);

} // namespace LoggerKernel

} // namespace Orvel::ToolKit
