#pragma once
#include "corvane/core/Fields.h"
#include "corvane/math/Rect.h"

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Corvane {

enum class Platform {
    Other = 0,
    Mac = 1,
    IPhone = 8,
    Android = 11,
    WindowsStoreX86 = 18,
    WindowsStoreX64 = 19,
    WindowsStoreArm = 20,
    AppleTv = 31
};

/// By which way the internet can be reached.
enum class Reachability { None = 0, Carrier = 1, LocalNetwork = 2 };

/// How many pixels along each edge of the screen a notch, a lens or round corners hide.
struct CutOuts {
    FIELDS(CutOuts, left, right, top, bottom)
    static constexpr FieldRange fieldRanges[] = {
        {"left", 0, 100'000}, {"right", 0, 100'000}, {"top", 0, 100'000}, {"bottom", 0, 100'000}};

    float left = 0, right = 0, top = 0, bottom = 0;

    /// What they leave of a screen of this size, perhaps nothing.
    Rect SafeAreaOf(Vector2 screen) const;
};

/// What the program knows about the device that it runs on, and about itself. The application fills it at its start,
/// where phone.json in the data folder has the last word on these fields; tests put in what they need. After that only
/// what concerns the screen changes, so any thread may read the rest.
struct Device {
    FIELDS(Device, platform, model, apiLevel, isTelevision, installedApps, reachability, networkSpeed, ping,
           dotsPerInch, resolutions, cutOuts, safeArea, languages, applicationId, applicationName, version, buildNumber,
           isDevelopmentBuild, link, operatingSystem, processor, graphics, graphicsVersion, memory, graphicsMemory)
    static constexpr FieldRange fieldRanges[] = {{"reachability", 0, 2}, {"networkSpeed", 0, 1e9}, {"ping", 0, 1e9}};

    Platform platform = Platform::Android;
    std::string model; // as its maker calls it, such as "iPhone12,1"; empty when it doesn't tell
    int apiLevel = 34; // the version of its system
    bool isTelevision = false;
    std::vector<std::string> installedApps; // their identifiers

    // For people who look for a fault. Texts are empty and sizes 0 when it doesn't tell.
    std::string operatingSystem, processor, graphics, graphicsVersion;
    int memory = 0, graphicsMemory = 0; // megabytes
    static constexpr char engineVersion[] = "1.0.0";

    Reachability reachability = Reachability::LocalNetwork;
    int networkSpeed = 50'000; // kilobits a second
    int ping = 20;             // milliseconds

    float dotsPerInch = 0;            // 0 when the screen doesn't tell
    std::vector<Vector2> resolutions; // those that the screen can show; empty when it doesn't tell
    CutOuts cutOuts;
    Rect safeArea; // the pixels that they leave, from the lower left

    std::vector<std::string> languages; // tags such as "pt-BR", the user's favourite first

    std::string applicationId, applicationName, version;
    int buildNumber = 0;
    bool isDevelopmentBuild = false;
    std::string link;       // the address by which the program was opened; else empty
    std::string sceneToTry; // what a developer wants to see in place of the game; else empty

    std::filesystem::path dataFolder;       // where the program keeps its files; empty when it keeps none
    std::filesystem::path sharedDataFolder; // the same for what it shares with the user's other programs

    /// Bytes that are left in the data folder now; 0 when that can't be told.
    std::int64_t FreeDiskSpace() const;
};

Device& ThisDevice();

} // namespace Corvane
