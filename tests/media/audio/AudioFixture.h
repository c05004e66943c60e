#pragma once
#include "corvane/audio/ListeningFixture.h"
#include "media/MediaTypes.h"

/// With the mixer, its settings and the click that the program has.
class AudioTest : public ListeningTest {
protected:
    AudioTest() {
        namespace fs = std::filesystem;
        Orvel::ToolKit::RegisterMediaTypes();
        fs::copy(ORVEL_ASSETS "/AudioMixers", folder / "AudioMixers");
        fs::create_directories(folder / "sound");
        fs::copy(ORVEL_CONTENT "/sound/UI", folder / "sound/UI", fs::copy_options::recursive);
    }
};
