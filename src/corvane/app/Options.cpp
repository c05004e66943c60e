/*
 * Turns the command line into Options and prints the help. One table, known, serves both: it pairs
 * each name with its help and with a setter that stores the value and says whether it is good.
 * ParseOptions looks among the program's own options first, then in the table, and throws at the
 * first argument that fits neither.
 */
#include "corvane/app/Options.h"

#include "corvane/app/Script.h"
#include "corvane/core/Error.h"

#include <algorithm>
#include <array>
#include <charconv>

namespace Corvane {

namespace {

// The whole text has to be a number: "12a", an empty text and one too large for the type all give
// nothing.
template<class Number> std::optional<Number> ReadWhole(std::string_view text) {
    Number number{};
    auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    if (error != std::errc() || end != text.end()) return std::nullopt;
    return number;
}

// Stores first and then tests what was stored, so an empty value is refused.
bool SetScript(Options& options, std::string_view value) { return !(options.script = value).empty(); }
bool SetData(Options& options, std::string_view value) { return !(options.data = value).empty(); }

// "800x600" is cut at 3 into 800 and 600. Without an x the height's text is empty and becomes 0,
// as does any part that isn't a number, and 0 is refused. Both sides may be 1 to 8192.
bool SetSize(Options& options, std::string_view value) {
    constexpr int largest = 8192;
    options.hasSize = true;
    std::size_t cross = std::min(value.find('x'), value.size());
    options.width = ReadWhole<int>(value.substr(0, cross)).value_or(0);
    options.height = ReadWhole<int>(value.substr(std::min(cross + 1, value.size()))).value_or(0);
    return std::min(options.width, options.height) > 0 && std::max(options.width, options.height) <= largest;
}

bool SetSeed(Options& options, std::string_view value) {
    options.seed = ReadWhole<std::uint64_t>(value);
    return options.seed.has_value();
}

// An entry added to the table is both understood and listed in the help. The setter is a plain
// function pointer, so its lambda can't capture anything.
struct Option {
    std::string_view name, value; // no value: a switch
    std::string_view help;
    bool (*set)(Options& options, std::string_view value); // whether the value is a good one
};

constexpr std::array known{
    Option{"--headless", "", "play a script without a window, as fast as the machine can",
           [](Options& options, std::string_view) { return options.headless = true; }},
    Option{"--script", "FILE", "play the touches that this file lists", SetScript},
    Option{"--data", "DIR", "keep preferences and caches in this folder", SetData},
    Option{"--size", "WxH", "the window's size in pixels; if not given 1280x720, or what fits the screen", SetSize},
    Option{"--seed", "N", "repeat the chances of another run; without a window it is 1 if not given", SetSeed},
    Option{"--scene", "NAME", "open this scene in place of the game; only in the development build",
           [](Options& options, std::string_view value) { return !(options.scene = value).empty(); }},
    Option{"--help", "", "print this", [](Options& options, std::string_view) { return options.help = true; }},
};

// Help starts at column 22, or one blank after a longer left part: "  --seed N" has 10 characters
// and gets 12 blanks.
std::string Line(std::string_view name, std::string_view value, std::string_view help) {
    constexpr std::size_t column = 22;
    std::string line = "  " + std::string(name) + " " + std::string(value);
    line.resize(std::max(line.size() + 1, column), ' ');
    return line + std::string(help) + "\n";
}

} // namespace

Options ParseOptions(std::span<const char* const> arguments, std::span<const OwnOption> ownOptions) {
    Options options;
    // Reading doesn't stop at --help, so a wrong option after it still throws. When an option with
    // a value is repeated, the last value stays.
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        std::string name = arguments[i];
        if (auto own = std::ranges::find(ownOptions, name, &OwnOption::name); own != ownOptions.end()) {
            // Keeps pointers into the caller's list, which therefore has to outlive the Options.
            if (!std::ranges::count(options.ownOptions, &*own)) options.ownOptions.push_back(&*own);
            continue;
        }
        auto option = std::ranges::find(known, name, &Option::name);
        if (option == known.end()) throw Error("there is no option " + name + "; --help lists them all");
        bool isSwitch = option->value.empty();
        // Steps on to the value and takes it as it is, even if it looks like an option: "--script
        // --headless" names a file.
        if (!isSwitch && ++i == arguments.size()) throw Error(name + " needs " + std::string(option->value));
        if (!option->set(options, isSwitch ? "" : arguments[i]))
            throw Error(name + " needs " + std::string(option->value) + ", not \"" + arguments[i] + "\"");
    }
    return options;
}

// The steps of a script go through Line as well, so they share the options' column.
std::string HelpText(const std::string& program, std::span<const OwnOption> ownOptions) {
    std::string text = "Usage: " + program + " [OPTIONS]\n\n";
    for (const Option& option : known) text += Line(option.name, option.value, option.help);
    for (const OwnOption& own : ownOptions) text += Line(own.name, "", own.help);
    text += "\nA script has one step a line. X and Y count from 0 to 1 from the top left; # begins a comment.\n\n";
    for (const StepHelp& step : ScriptHelp()) text += Line(step.name, step.arguments, step.help);
    return text +
           "\nWithout a window the program ends with its script. It returns 0, 1 if it has logged an error, or 2 "
           "if it\ncouldn't start.\n";
}

} // namespace Corvane
