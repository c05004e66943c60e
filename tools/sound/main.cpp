/*
 * Reads the source into lines, renders them and writes the result; the exit code tells a wrong
 * call (2) from a failure on the way (1).
 */
#include "sound/Effect.h"
#include "sound/Score.h"

#include <fstream>
#include <iostream>
#include <iterator>

/// render_sound SOUNDFONT SOURCE OUTPUT: turns a .score or an .effect into a sound file.
int main(int count, char** arguments) {
    if (count != 4) {
        std::cerr << "usage: render_sound SOUNDFONT SOURCE.score|SOURCE.effect OUTPUT.ogg|OUTPUT.wav\n";
        return 2;
    }
    std::filesystem::path source = arguments[2], output = arguments[3];
    try {
        std::ifstream input(source);
        if (!input) throw std::runtime_error("can't read " + source.string());
        auto lines = Sound::ReadLines({std::istreambuf_iterator<char>(input), {}}, source.string());
        // Any other extension, even .SCORE, is taken for an effect.
        bool score = source.extension() == ".score";
        // Rendering ends before Write is called, so a line refused there leaves the output
        // untouched.
        Sound::Write(score ? Sound::RenderScore(lines, arguments[1]) : Sound::RenderEffect(lines), output);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
