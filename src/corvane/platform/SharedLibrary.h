#pragma once
#include <dlfcn.h>
#include <stdexcept>
#include <string>

namespace Corvane {

/// A library of the machine that is loaded only when it is needed: linked, it would slow down every start. It stays.
class SharedLibrary {
public:
    explicit SharedLibrary(const std::string& file) : file(file), library(dlopen(file.c_str(), RTLD_LAZY)) {}

    /// Throws std::runtime_error when the library or the function isn't there.
    template<class Function> Function* Find(const char* name) const {
        if (void* function = library ? dlsym(library, name) : nullptr) return reinterpret_cast<Function*>(function);
        throw std::runtime_error(file + " can't be loaded");
    }

private:
    std::string file;
    void* library;
};

} // namespace Corvane
