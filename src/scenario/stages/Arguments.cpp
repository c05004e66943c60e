/*
 * Reads a command's arguments by position or by name. The int and float forms fetch the text
 * through ArgAt or FindArg and parse it, and fall back to `otherwise` when there is no number in
 * it.
 */
#include "scenario/stages/Arguments.h"

#include "scenario/text/Numbers.h"

#include <algorithm>

namespace Orvel::ToolKit::Scenario {

static bool Has(Arguments args, int index) { return index >= 0 && index < std::ssize(args); }

std::string_view ArgAt(Arguments args, int index, std::string_view otherwise) {
    return Has(args, index) ? args[std::size_t(index)] : otherwise;
}
int IntArgAt(Arguments args, int index, int otherwise) { return ParseIntDefault(ArgAt(args, index), otherwise); }
float FloatArgAt(Arguments args, int index, float otherwise) {
    return ParseFloatDefault(ArgAt(args, index), otherwise);
}

std::string_view FindArg(Arguments args, std::string_view name, std::string_view otherwise) {
    // The name must be followed directly by '=': looking for "speed" in "speedup=3 speed=2" passes
    // over the first and gives "2".
    for (std::string_view arg : args)
        if (arg.starts_with(name) && arg.substr(name.size()).starts_with('=')) return arg.substr(name.size() + 1);
    return otherwise;
}
int FindIntArg(Arguments args, std::string_view name, int otherwise) {
    return ParseIntDefault(FindArg(args, name), otherwise);
}
float FindFloatArg(Arguments args, std::string_view name, float otherwise) {
    return ParseFloatDefault(FindArg(args, name), otherwise);
}

bool ArgsContain(Arguments args, std::string_view key, int first) {
    // Has comes first, so begin() + first never lies outside the arguments.
    return Has(args, first) && std::find(args.begin() + first, args.end(), key) != args.end();
}

} // namespace Orvel::ToolKit::Scenario
