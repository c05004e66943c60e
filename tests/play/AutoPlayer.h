#pragma once
#include <functional>
#include <string>
#include <vector>

/// How somebody plays.
struct PlayPlan {
    int levels = 1;
    int firstLevel = 1;        // a later one takes the place of the stored one
    bool serves = true;        // otherwise only the play and the continue button are pressed
    float rest = 0.3f;         // seconds after each dish
    bool isSlow = false;       // looks about after each dish, and every third one is for somebody else
    bool takesGifts = false;   // taps the friend with the gift, and watches the ad to its end
    bool pauses = false;       // looks at the settings once in each level
    float wildSeconds = 0;     // first touches everything by chance
    bool knowsTheGame = false; // the introduction was passed earlier
    bool withSamples = false;  // as with --sample-storage
    bool listens = false;      // for `PlayReport::heard`
    std::string size = "1280x720";
    int seed = 1;
    std::string dataFolder{};           // empty: a new one
    std::function<void()> beforeGame{}; // called as soon as there is a world
};

struct PlayReport {
    int exitCode = -1;               // 0 only if nothing was logged as an error
    std::vector<int> stars;          // of each finished level
    float wildPlay = 0;              // seconds in which the game's time ran while everything was touched
    int wildLevels = 0;              // finished meanwhile
    int gates = 0;                   // parental gates that have opened
    int otherGames = 0;              // that a banner has led to
    int coins = 0;                   // saved at the end
    std::vector<std::size_t> memory; // in use at the end of each, in bytes
    std::vector<float> heard;        // left and right in turn, as it was mixed
};

/// Starts the whole game, without a window, and plays it by touches. The player sees only
/// what the scene shows. Gives up when a level goes on for ten minutes.
PlayReport Play(const PlayPlan& plan);
