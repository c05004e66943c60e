#pragma once
#include "sound/Recording.h"
#include "sound/Source.h"

namespace Sound {

/// Synthesizes a short sound out of layers. Throws an error that names file and line of what it can't read.
///
///     peak -12                    the loudest sample in decibels (-6)
///     loop 2                      the end flows into the start after as many seconds
///
///     sine at 0.1                 begins a layer: sine, triangle, saw or noise; its first second (0)
///         volume 0:0 0.01:1 0.3:0         where it ends, the layer ends
///         pitch 0:c5 0.1:700              in hertz or as a note (440)
///         vowel 0:u 0.2:a                 spoken by a small animal: a, e, i, o or u
///         lowpass 2000                    takes away what is higher
///         highpass 0:300 0.2:900          takes away what is lower
///         vibrato 0.5 6                   semitones up and down, times a second
///         repeat 20 0.1                   so often, seconds from one start to the next
///         vary 0.3                        how far each repetition strays in start, pitch and volume, 0 to 1
///
/// A curve is a list of SECONDS:VALUE, held before the first and after the last; a single value stands for all of it.
Recording RenderEffect(const std::vector<Line>& lines);

} // namespace Sound
