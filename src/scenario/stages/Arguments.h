#pragma once
#include <span>
#include <string_view>

namespace Orvel::ToolKit::Scenario {

/// The words behind a command's name. They look into a text that lasts only as long as the call that gets them.
using Arguments = std::span<const std::string_view>;

// Each gives `otherwise` for an argument that is missing or no such number. Numbers may be ranges (text/Numbers.h).

std::string_view ArgAt(Arguments args, int index, std::string_view otherwise = {});
int IntArgAt(Arguments args, int index, int otherwise);
float FloatArgAt(Arguments args, int index, float otherwise);

/// The value of the first argument "name=value".
std::string_view FindArg(Arguments args, std::string_view name, std::string_view otherwise = {});
int FindIntArg(Arguments args, std::string_view name, int otherwise);
float FindFloatArg(Arguments args, std::string_view name, float otherwise);

/// Whether one of those from `first` on is exactly this.
bool ArgsContain(Arguments args, std::string_view key, int first = 0);

} // namespace Orvel::ToolKit::Scenario
