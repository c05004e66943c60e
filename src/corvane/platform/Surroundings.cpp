#include "corvane/platform/Surroundings.h"

#include <SDL.h>
#include <cstdlib>

namespace Corvane {

namespace fs = std::filesystem;

std::vector<std::string> UserLanguages() {
    std::vector<std::string> languages;
    SDL_Locale* locales = SDL_GetPreferredLocales();
    for (const SDL_Locale* each = locales; each && each->language; ++each)
        languages.push_back(each->country ? std::string(each->language) + "-" + each->country : each->language);
    SDL_free(locales);
    return languages;
}

fs::path UserDataFolder() {
    const char *chosen = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
    if (chosen && fs::path(chosen).is_absolute()) return chosen;
    if (home && fs::path(home).is_absolute()) return fs::path(home) / ".local" / "share";
    return {};
}

fs::path ProgramFolder() { return fs::read_symlink("/proc/self/exe").parent_path(); }

} // namespace Corvane
