/*
 * Renders a written score through a soundfont synthesizer. ScoreReader goes through the lines
 * once, so chords, sections and instruments must stand above the lines that use them. Notes are
 * kept in beats, per section and instrument. ListEvents then lays the sections out in playing
 * order and turns beats into frames, giving one sorted list of note starts and ends. RenderScore
 * alternates between synthesizing up to an event and applying it, because the synthesizer can only
 * move forward. Mixing down, closing the loop, setting the peak and fading follow in this order,
 * each working on the result of the one before.
 */
#include "sound/Score.h"

#include <algorithm>
#include <cmath>
#include <fluidsynth.h>
#include <map>
#include <memory>
#include <set>
#include <sstream>
#include <stdexcept>

#if __has_feature(address_sanitizer)
// Some releases of the synthesizer lose what its instrument library prepares for each. Only a whole list of callers
// tells that from leaks of ours.
extern "C" const char* __lsan_default_suppressions() { return "leak:ipatch_init\n"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0:fast_unwind_on_malloc=0"; }
#endif

namespace Sound {
namespace {

struct Instrument {
    int channel = 0;
    int program = 1;
    int drum = 0; // 0: no drum
    // `volume` is the velocity on the beat, 1 to 127; `pan` runs from -1, left, to 1, right;
    // `strum` is the seconds between the notes of a chord.
    double volume = 100, pan = 0, strum = 0;
};

// `start` counts from the beginning of the part, not of the score; ListEvents adds where the part
// is played.
struct Note {
    double start, length; // in beats
    int key;
    double delay; // in seconds
};

struct Part {
    Line line;
    int bars = 0;
    std::vector<Note> notes;
};

using Section = std::map<std::string, Part>;

struct Score {
    double tempo = 120, beats = 4, swing = 0.5, reverb = 0.2, peak = -6;
    bool stereo = false, loop = false;
    std::map<std::string, Instrument> instruments;
    std::map<std::string, std::vector<int>> chords;
    std::map<std::string, Section> sections;
    std::vector<std::string> order;

    // Swing moves the middle of each beat and leaves whole beats in place. At tempo 120 and swing
    // 0.6, beat 1.5 becomes 1.6, or 0.8 seconds instead of 0.75.
    double SecondsAt(double beat) const {
        double whole = std::floor(beat), part = beat - whole;
        part = part < 0.5 ? part * 2 * swing : swing + (part - 0.5) * 2 * (1 - swing);
        return (whole + part) * 60 / tempo;
    }
};

int BarCount(const Section& section) {
    int bars = 0;
    for (auto& [name, part] : section) bars = std::max(bars, part.bars);
    return bars;
}

class ScoreReader {
public:
    Score Read(const std::vector<Line>& lines) {
        for (auto& line : lines) ReadLine(line);
        if (score.order.empty()) lines.back().Refuse("the score never says what to play");
        return std::move(score);
    }

private:
    // Settings are tried before instrument names, so an instrument named like a setting can't be
    // given notes. `beats` has to stand above the notes, because ReadBar uses its value at that
    // moment and ListEvents the final one.
    void ReadLine(const Line& line) {
        auto& word = line.words[0];
        if (word == "tempo")
            ReadSetting(line, score.tempo, 20, 400);
        else if (word == "beats")
            ReadSetting(line, score.beats, 1, 12);
        else if (word == "swing")
            ReadSetting(line, score.swing, 0.3, 0.8);
        else if (word == "reverb")
            ReadSetting(line, score.reverb, 0, 1);
        else if (word == "peak")
            ReadSetting(line, score.peak, -60, 0);
        else if (word == "stereo")
            score.stereo = true;
        else if (word == "loop")
            score.loop = true;
        else if (word == "instrument")
            ReadInstrument(line);
        else if (word == "chord")
            ReadChord(line);
        else if (word == "section")
            ReadSection(line);
        else if (word == "play")
            ReadOrder(line);
        else if (score.instruments.contains(word))
            ReadBars(line);
        else
            line.Refuse("\"", word, "\" is neither a setting nor an instrument");
    }

    static void ReadSetting(const Line& line, double& setting, double min, double max) {
        line.ExpectWords(2);
        setting = line.Number(1, min, max);
    }

    void ReadInstrument(const Line& line) {
        if (line.words.size() < 3) line.Refuse("an instrument needs a name and a number");
        Instrument instrument{.channel = int(score.instruments.size())};
        // Options start after the name and one number or, for a drum, after "drum" and its key,
        // which is why `next` moves on there.
        size_t next = 3;
        if (line.words[2] == "drum")
            instrument.drum = int(line.Number(next++, 27, 87));
        else
            instrument.program = int(line.Number(2, 1, 128));
        for (; next < line.words.size(); next += 2) {
            auto& word = line.words[next];
            if (word == "volume")
                instrument.volume = line.Number(next + 1, 1, 127);
            else if (word == "pan")
                instrument.pan = line.Number(next + 1, -1, 1);
            else if (word == "strum")
                instrument.strum = line.Number(next + 1, 0, 0.2);
            else
                line.Refuse("an instrument has no \"", word, "\"");
        }
        if (!score.instruments.emplace(line.words[1], instrument).second) line.Refuse("this instrument exists");
    }

    void ReadChord(const Line& line) {
        line.ExpectWords(3);
        score.chords[line.words[1]] = ReadNotes(line, line.words[2]);
    }

    void ReadSection(const Line& line) {
        bool like = line.words.size() == 4 && line.words[2] == "like";
        if (!like) line.ExpectWords(2);
        if (score.sections.contains(line.words[1])) line.Refuse("this section exists");
        if (like && !score.sections.contains(line.words[3])) line.Refuse("no section " + line.words[3]);
        inherited.clear();
        Section lines = like ? score.sections[line.words[3]] : Section();
        for (auto& [name, part] : lines) inherited.insert(name);
        // A map's entries stay where they are when others are added, so the pointer holds until
        // the next section line. The parts are a copy: later changes here don't reach the section
        // they came from.
        section = &(score.sections[line.words[1]] = std::move(lines));
    }

    void ReadOrder(const Line& line) {
        for (size_t i = 1; i < line.words.size(); ++i) {
            auto found = score.sections.find(line.words[i]);
            if (found == score.sections.end()) line.Refuse("no section " + line.words[i]);
            int bars = BarCount(found->second);
            // A shorter part is repeated until the section is full: 2 bars fit 4, 3 don't.
            // ReadBars gives a part at least one bar, so the divisor is never 0.
            for (auto& [name, part] : found->second)
                if (bars % part.bars != 0)
                    part.line.Refuse(part.bars, " bars don't fill the ", bars, " of the section");
            score.order.push_back(line.words[i]);
        }
    }

    void ReadBars(const Line& line) {
        if (!section) line.Refuse("notes stand below a section");
        if (line.words.size() < 3 || line.words[1] != "|") line.Refuse("a line of notes looks like: tune | c4 e4 |");
        auto& instrument = score.instruments[line.words[0]];
        // The first line of an inherited instrument replaces what was copied. `erase` succeeds
        // only once per name, so further lines of it are added behind.
        if (inherited.erase(line.words[0])) section->erase(line.words[0]);
        Part& part = (*section)[line.words[0]];
        part.line = line;
        auto at = line.words.begin() + 2;
        while (at != line.words.end()) {
            auto end = std::find(at, line.words.end(), "|");
            if (at == end) line.Refuse("a bar is empty: write . for silence");
            ReadBar(line, instrument, {at, end}, part);
            at = end == line.words.end() ? end : end + 1;
        }
    }

    void ReadBar(const Line& line, const Instrument& instrument, const std::vector<std::string>& cells, Part& part) {
        double length = score.beats / double(cells.size());
        double barStart = part.bars++ * score.beats;
        for (size_t i = 0; i < cells.size(); ++i) {
            double start = barStart + double(i) * length;
            if (cells[i] == "-") {
                HoldOn(line, start, length, part);
            } else if (cells[i] != ".") {
                double delay = 0;
                for (int key : instrument.drum ? ReadBeat(line, cells[i], instrument) : ReadNotes(line, cells[i])) {
                    // With a strum of 0.02, the notes of c4+e4+g4 are delayed by 0, 0.02 and 0.04
                    // seconds.
                    part.notes.push_back({start, length, key, delay});
                    delay += instrument.strum;
                }
            }
        }
    }

    // Lengthens each note that ends where this cell starts, so a chord is held as a whole, also
    // across bar lines. The tolerance takes up rounding, as with thirds of a beat. After a rest
    // nothing ends here and the line is refused.
    static void HoldOn(const Line& line, double start, double length, Part& part) {
        bool held = false;
        for (auto& note : part.notes) {
            if (std::abs(note.start + note.length - start) > 1e-6) continue;
            note.length += length;
            held = true;
        }
        if (!held) line.Refuse("- follows no note that it could hold on");
    }

    static std::vector<int> ReadBeat(const Line& line, const std::string& cell, const Instrument& instrument) {
        if (cell != "x") line.Refuse("\"", cell, "\" is no beat: a drum plays x");
        return {instrument.drum};
    }

    // A chord's name wins over a note of the same name.
    std::vector<int> ReadNotes(const Line& line, const std::string& cell) const {
        if (auto chord = score.chords.find(cell); chord != score.chords.end()) return chord->second;
        std::vector<int> keys;
        std::istringstream names(cell);
        for (std::string name; std::getline(names, name, '+');) {
            auto key = ParseNote(name);
            if (!key) line.Refuse("\"", name, "\" is neither a note nor a chord");
            keys.push_back(*key);
        }
        return keys;
    }

    Score score;
    Section* section = nullptr;
    std::set<std::string> inherited;
};

/// Sorted, a note's end comes before the next one's start on the same key.
struct Event {
    // The comparison goes through the members in this order, so moving them changes the sorting.
    size_t frame;
    int velocity; // 0: the note ends
    int channel, key;

    friend auto operator<=>(const Event&, const Event&) = default;
};

void AddNote(const Score& score, const Instrument& instrument, const Note& note, double start,
             std::vector<Event>& events) {
    auto frame = [](double seconds) { return size_t(std::lround(seconds * SampleRate)); };
    // A hand plays what falls between the beats a little softer.
    double strength = start == std::floor(start) ? 1 : 0.85;
    // Velocity 0 would mean the end of the note, hence at least 1: a volume of 1 between beats
    // gives 0.85, cut to 0.
    int velocity = std::max(1, int(instrument.volume * strength));
    // The delay moves only the start, so a strummed chord still ends together.
    double from = score.SecondsAt(start) + note.delay;
    double to = std::max(from, score.SecondsAt(start + note.length));
    events.push_back({frame(from), velocity, instrument.channel, note.key});
    events.push_back({frame(to), 0, instrument.channel, note.key});
}

// Each part starts again after its own number of bars until the section is full, counting on
// ReadOrder's check that this comes out even. A 2-bar part in a 4-bar section is played at bars 0
// and 2.
std::vector<Event> ListEvents(const Score& score) {
    std::vector<Event> events;
    int firstBar = 0;
    for (auto& name : score.order) {
        const Section& section = score.sections.at(name);
        int bars = BarCount(section);
        for (auto& [player, part] : section)
            for (int bar = 0; bar < bars; bar += part.bars)
                for (auto& note : part.notes)
                    AddNote(score, score.instruments.at(player), note, (firstBar + bar) * score.beats + note.start,
                            events);
        firstBar += bars;
    }
    std::sort(events.begin(), events.end());
    return events;
}

class Synthesizer {
public:
    Synthesizer(const Score& score, const std::string& soundfont) {
        fluid_settings_setnum(settings.get(), "synth.sample-rate", SampleRate);
        // Channels come in groups of 16: 15 instruments ask for 16, 16 for 32.
        fluid_settings_setint(settings.get(), "synth.midi-channels", 16 * (score.instruments.size() / 16 + 1));
        fluid_settings_setint(settings.get(), "synth.chorus.active", 0);
        // The samples are compressed: unpack only those of the instruments that play.
        fluid_settings_setint(settings.get(), "synth.dynamic-sample-loading", 1);
        synth.reset(new_fluid_synth(settings.get()));
        if (!synth || fluid_synth_sfload(synth.get(), soundfont.c_str(), 0) == FLUID_FAILED)
            throw std::runtime_error("can't load the soundfont " + soundfont);
        for (auto& [name, instrument] : score.instruments) {
            int channel = instrument.channel;
            // Set for each instrument, as the synthesizer would otherwise take the tenth channel
            // for drums.
            fluid_synth_set_channel_type(synth.get(), channel,
                                         instrument.drum ? CHANNEL_TYPE_DRUM : CHANNEL_TYPE_MELODIC);
            fluid_synth_bank_select(synth.get(), channel, instrument.drum ? 128 : 0);
            fluid_synth_program_change(synth.get(), channel, instrument.drum ? 0 : instrument.program - 1);
            fluid_synth_cc(synth.get(), channel, PanControl, int(64 + 63 * instrument.pan));
            fluid_synth_cc(synth.get(), channel, ReverbControl, int(127 * score.reverb));
        }
    }

    // Takes effect from the next frame rendered, so PlayUntil has to reach the event's frame
    // first.
    void Apply(const Event& event) {
        if (event.velocity)
            fluid_synth_noteon(synth.get(), event.channel, event.key, event.velocity);
        else
            fluid_synth_noteoff(synth.get(), event.channel, event.key);
    }

    /// Appends sound until the recording has `frames` frames.
    void PlayUntil(size_t frames, Recording& stereo) {
        size_t done = stereo.samples.size() / 2;
        // Several events can share a frame, and the unsigned difference below must not go under 0.
        if (frames <= done) return;
        stereo.samples.resize(frames * 2);
        float* samples = stereo.samples.data();
        fluid_synth_write_float(synth.get(), int(frames - done), samples, int(done * 2), 2, samples, int(done * 2 + 1),
                                2);
    }

private:
    static constexpr int PanControl = 10, ReverbControl = 91;

    template<auto Delete> struct Deleter {
        void operator()(auto* object) const { Delete(object); }
    };
    // Declared before `synth` so that it is destroyed after it: members go in reverse order.
    std::unique_ptr<fluid_settings_t, Deleter<delete_fluid_settings>> settings{new_fluid_settings()};
    std::unique_ptr<fluid_synth_t, Deleter<delete_fluid_synth>> synth;
};

Recording MixToMono(const Recording& stereo) {
    Recording mono;
    for (size_t i = 0; i < stereo.samples.size(); i += 2)
        mono.samples.push_back((stereo.samples[i] + stereo.samples[i + 1]) / 2);
    return mono;
}

} // namespace

Recording RenderScore(const std::vector<Line>& lines, const std::string& soundfont) {
    Score score = ScoreReader().Read(lines);
    Synthesizer synthesizer(score, soundfont);
    Recording recording{.channels = 2, .samples = {}};
    for (auto& event : ListEvents(score)) {
        synthesizer.PlayUntil(event.frame, recording);
        synthesizer.Apply(event);
    }
    // Lets the last notes and the reverb die away before the end is trimmed or folded over the
    // start.
    constexpr size_t RingingFrames = 4 * SampleRate;
    synthesizer.PlayUntil(recording.samples.size() / 2 + RingingFrames, recording);

    if (!score.stereo) recording = MixToMono(recording);
    if (score.loop) {
        int bars = 0;
        for (auto& name : score.order) bars += BarCount(score.sections.at(name));
        // Counted from the bars, not the last note: 8 bars of 4 beats at tempo 120 loop after 16
        // seconds.
        CloseLoop(recording, score.SecondsAt(bars * score.beats));
    }
    SetPeak(recording, score.peak);
    if (!score.loop) EndInSilence(recording);
    return recording;
}

} // namespace Sound
