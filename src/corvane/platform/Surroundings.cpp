/*
 * Gathers facts about the user and the machine from SDL, uname, environment variables and the
 * system's pseudo files. ThisMachine fills its fields one after another, taking text through
 * ReadLine and leaving the graphics to DescribeGraphics. A source that can't be read mostly leaves
 * an empty text or a 0, so that callers get a partial answer.
 */
#include "corvane/platform/Surroundings.h"

#include <SDL.h>
#include <cstdlib>
#include <fstream>
#include <sys/utsname.h>

namespace Corvane {

namespace fs = std::filesystem;

std::vector<std::string> UserLanguages() {
    std::vector<std::string> languages;
    SDL_Locale* locales = SDL_GetPreferredLocales();
    // SDL ends its list with an entry whose language is null. The country may be null too, which
    // gives "en" instead of "pt-BR".
    for (const SDL_Locale* each = locales; each && each->language; ++each)
        languages.push_back(each->country ? std::string(each->language) + "-" + each->country : each->language);
    SDL_free(locales);
    return languages;
}

/// What follows `start` in the first line that has it, up to the zero that ends some of the system's texts.
static std::string ReadLine(const fs::path& file, std::string_view start = "") {
    // A file that can't be opened yields no lines, so it ends in the same empty text as one
    // without a match.
    std::ifstream lines(file);
    for (std::string line; std::getline(lines, line);)
        if (line.starts_with(start)) return line.c_str() + start.size();
    return {};
}

static void DescribeGraphics(Machine& machine) {
    using GetString = const char* (*)(unsigned);
    constexpr unsigned rendererName = 0x1F01, version = 0x1F02;
    // Without a current context there is nobody to ask, and the fallback texts are used.
    const auto getString =
        SDL_GL_GetCurrentContext() ? reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString")) : nullptr;
    auto ask = [&](unsigned what, const char* otherwise) {
        const char* answer = getString ? getString(what) : nullptr;
        return answer ? answer : otherwise;
    };
    machine.graphics = ask(rendererName, "Software");
    machine.graphicsVersion = ask(version, "none");
    const std::string bytes = ReadLine("/sys/class/drm/card0/device/mem_info_vram_total");
    // From bytes to megabytes: 8589934592 becomes 8192. An empty text counts as 0.
    machine.graphicsMemory = int(std::strtoll(bytes.c_str(), nullptr, 10) >> 20);
}

Machine ThisMachine(const fs::path& root) {
    Machine machine;
    utsname system{};
    uname(&system);
    machine.system = std::string(system.sysname) + " " + system.release + " " + system.machine;
    // A PC tells the first of each, a small board the second.
    machine.model = ReadLine(root / "sys/class/dmi/id/product_name");
    if (machine.model.empty()) machine.model = ReadLine(root / "proc/device-tree/model");
    machine.processor = ReadLine(root / "proc/cpuinfo", "model name\t: ");
    if (machine.processor.empty())
        machine.processor = ReadLine(root / "sys/devices/system/cpu/cpu0/of_node/compatible");
    if (machine.processor.empty()) machine.processor = system.machine;
    machine.memory = SDL_GetSystemRAM();
    DescribeGraphics(machine);
    return machine;
}

fs::path UserDataFolder() {
    const char *chosen = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
    // A relative path is passed over, as it would depend on the working directory.
    if (chosen && fs::path(chosen).is_absolute()) return chosen;
    if (home && fs::path(home).is_absolute()) return fs::path(home) / ".local" / "share";
    return {};
}

fs::path ProgramFolder() { return fs::read_symlink("/proc/self/exe").parent_path(); }

} // namespace Corvane
