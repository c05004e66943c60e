/*
 * Cuts source text into numbered lines of words and turns single words into numbers or note keys.
 * ReadLines drops rows without words, so each line it returns has the first word that Number and
 * ExpectWords quote when they refuse it. The parsers return nothing on bad text.
 */
#include "sound/Source.h"

#include <charconv>
#include <cmath>
#include <sstream>

namespace Sound {

double Line::Number(size_t index, double min, double max) const {
    if (index >= words.size()) Refuse("\"", words.back(), "\" lacks a number");
    auto value = ParseNumber(words[index]);
    if (!value || *value < min || *value > max) Refuse("\"", words[index], "\" is no number from ", min, " to ", max);
    return *value;
}

void Line::ExpectWords(size_t count) const {
    if (words.size() != count) Refuse("\"", words[0], "\" takes ", count - 1, " words after it");
}

std::vector<Line> ReadLines(const std::string& text, const std::string& file) {
    std::vector<Line> lines;
    std::istringstream input(text);
    std::string row;
    for (int number = 1; std::getline(input, row); ++number) {
        Line line{file, number, {}};
        std::istringstream words(row);
        // Only a # at the start of a word begins a comment, so a note such as f#3 stays whole.
        for (std::string word; words >> word && word[0] != '#';) line.words.push_back(word);
        if (!line.words.empty()) lines.push_back(line);
    }
    if (lines.empty()) Line{file, 1, {}}.Refuse("the file says nothing");
    return lines;
}

std::optional<double> ParseNumber(const std::string& text) {
    double value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // from_chars stops at the first character it can't use, so the check of end turns down "12x";
    // it also reads "inf" and "nan", which isfinite keeps out.
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(value)) return {};
    return value;
}

std::optional<int> ParseNote(const std::string& text) {
    constexpr std::string_view names = "c.d.ef.g.a.b";
    if (text.size() < 2) return {};
    size_t step = text[0] == '.' ? names.npos : names.find(text[0]);
    char octave = text.back();
    if (step == names.npos || octave < '0' || octave > '8') return {};
    std::string sign = text.substr(1, text.size() - 2);
    if (!sign.empty() && sign != "#" && sign != "b") return {};
    // The position in names is the number of semitones above c: "bb5" gives 12 * 6 + 11 - 1 = 82.
    return 12 * (octave - '0' + 1) + int(step) + (sign == "#") - (sign == "b");
}

} // namespace Sound
