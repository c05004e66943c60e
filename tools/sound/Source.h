#pragma once
#include <optional>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

namespace Sound {

/// One line of a source file, cut into words. `#` starts a comment.
struct Line {
    std::string file;
    int number = 0;
    std::vector<std::string> words;

    /// Throws an error that names the file, the line and the reason, which is put together from its parts.
    template<class... Parts> [[noreturn]] void Refuse(const Parts&... why) const {
        std::ostringstream text;
        text << file << ':' << number << ": ";
        (text << ... << why);
        throw std::runtime_error(text.str());
    }
    /// The word at `index` as a number from `min` to `max`; refuses the line if it is none.
    double Number(size_t index, double min, double max) const;
    /// Refuses the line unless it has as many words.
    void ExpectWords(size_t count) const;
};

/// The lines that say something, at least one.
std::vector<Line> ReadLines(const std::string& text, const std::string& file);

std::optional<double> ParseNumber(const std::string& text);

/// The key of a note such as "c4" (60), "f#3" or "bb5".
std::optional<int> ParseNote(const std::string& text);

} // namespace Sound
