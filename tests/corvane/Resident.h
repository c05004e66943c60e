#pragma once
#include "corvane/platform/Files.h"

/// How much of the machine's memory the program holds now.
inline double ResidentMegabytes() {
    const std::string status = Corvane::ReadFile("/proc/self/status");
    return std::stod(status.substr(status.find("VmRSS:") + 6)) / 1024;
}
