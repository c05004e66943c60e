#pragma once
#include "sound/Recording.h"
#include "sound/Source.h"

namespace Sound {

/// Plays a score with the instruments of a soundfont. Throws an error that names file and line of what it can't read.
///
///     tempo 112                   beats a minute (120)
///     beats 4                     beats a bar (4)
///     swing 0.6                   where the second half of a beat begins (0.5)
///     reverb 0.3                  how much room is heard, 0 to 1 (0.2)
///     peak -12                    the loudest sample in decibels (-6)
///     stereo                      else it is mixed to one channel
///     loop                        the end flows into the start
///
///     instrument tune 13 volume 90 pan -0.3       General MIDI number 1 to 128; volume 1 to 127; pan -1 to 1
///     instrument uke 25 strum 0.02                seconds from one note of a chord to the next
///     instrument shaker drum 70                   a key of the drum kit
///     chord Am a4+c4+e4+a4
///
///     section A                                   `section A2 like A` takes over all lines that it doesn't replace
///     tune   | c5 - e5 g5 | a5 - - . |            a bar is shared out evenly; - holds a note on, . is silence
///     uke    | . Am . Am |                        a line with fewer bars than its section starts over
///     shaker | x x x x x x x x |
///
///     play A A2 A
///
/// A line for the same instrument further down in a section goes on where the one before ended.
Recording RenderScore(const std::vector<Line>& lines, const std::string& soundfont);

} // namespace Sound
