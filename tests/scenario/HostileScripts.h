#pragma once
#include "corvane/system/Format.h"

#include <string>
#include <vector>

/// Scripts that try to hang the game or to fill its memory, for the tests and for the figures. Their object 0 is the
/// player's own, which has 500 below it; all others are nowhere.
namespace HostileScripts {

using Lines = std::vector<std::string>;

struct Script {
    const char* name;
    Lines lines;
    const char* limit; // that ends it
};

/// The line so many times, with its number for {0}.
inline Lines Numbered(int count, const std::string& line) {
    Lines lines;
    for (int i = 0; i < count; ++i) lines.push_back(Corvane::Format(line, i));
    return lines;
}
inline Lines operator+(Lines lines, const Lines& more) {
    lines.insert(lines.end(), more.begin(), more.end());
    return lines;
}
inline std::string Times(int count, const std::string& text) {
    std::string all;
    while (count-- > 0) all += text;
    return all;
}

/// Macros that call each other in tens, so that the line is reached a thousand million times in one frame.
inline Lines InTens(const std::string& line) {
    Lines lines{"macro m0", "\t" + line};
    for (int level = 1; level <= 9; ++level)
        lines = lines + Lines{Corvane::Format("macro m{0}", level)} + Lines(10, Corvane::Format("\tm{0}", level - 1));
    return lines + Lines{"m9"};
}

inline std::vector<Script> All() {
    const char *work = "1,000,000 characters looked at in one frame", *length = "4,096 characters in a line or value",
               *threads = "64 threads in a player";
    Lines stairs;
    for (int level = 0; level < 70; ++level) stairs.push_back(Times(level, " ") + "nested");
    Lines hoard{"[big] :==" + Times(4'000, "x"), "macro hoard"};
    for (const std::string& line : Numbered(200, "\t[{0}]$ :==[big]"))
        hoard = hoard + Lines{line, "\tnested 2", "\t\t;"};

    return {{"Calls", InTens(";"), work},
            {"Sums", InTens("x :=" + Times(350, " + 1.:2")), work},
            {"Words", InTens("if" + Times(2'000, " 1")), work},
            {"LongKeys", Lines{Times(2'000, "a") + "b := 1"} + InTens(";" + Times(4'000, "a")), work},
            {"ManyKeys", Numbered(900, "a{0} :=") + InTens(";" + Times(200, "a")), work},
            {"Parameters", Lines{"macro p a b c d e f g h i j k l"} + InTens("p"), work},
            {"LogLines", InTens("unknown"), work},
            {"Searches", InTens("\3&object=0\2{x} := Nowhere"), work},
            {"LostObjects", Numbered(9'000, "\3&object={0}\2"), work},
            {"MuchText", Lines(300, Times(4'000, ";")), work},
            {"MuchSpace", Lines(300, Times(4'000, " ")), work},
            {"MuchMeta", Lines(300, Times(2'000, "\3\2")), work},
            {"Doubling", {"[a] := x", "nested -1", "\t[a] := [a][a]"}, length},
            {"Expansion", {"[a] :==" + Times(1'000, "[b]"), "[b] :==" + Times(4'000, "x"), "; [a]"}, length},
            {"LongLine", {Times(4'097, ";")}, length},
            {"ManyLines", Lines(10'001), "10,000 lines in a script"},
            {"Stairs", stairs, "64 levels of indentation"},
            {"Recursion", {"macro m", "\tm", "m"}, "64 blocks and macro calls within each other"},
            {"ThreadEachFrame", {"nested -1", "\tnested -1 thread=t", "\t\t;"}, threads},
            {"ThreadOfThread", {"macro m", "\tnested thread=t", "\t\tm", "m"}, threads},
            {"Variables", Numbered(1'001, "v{0}$ :="), "1,000 variables in one map"},
            {"Macros", {"nested -1", "\t[n] := [n] + 1", "\tmacro m[n]"}, "1,000 macros"},
            {"Hoard", hoard + Lines{"\tnested -1", "\t\t;", "nested 60", "\tnested thread=t", "\t\thoard"},
             "32,000,000 bytes in all scripts and variables"}};
}

} // namespace HostileScripts
