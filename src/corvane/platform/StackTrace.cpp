#include "corvane/platform/StackTrace.h"

#include <algorithm>
#include <cstdlib>
#include <cxxabi.h>
#include <execinfo.h>
#include <fcntl.h>
#include <link.h>
#include <memory>
#include <span>
#include <sys/mman.h>
#include <unistd.h>

namespace Corvane {

namespace {

/// The table of names that the linker leaves in the program's file anyway. Unlike exported names it costs no time when
/// linking, and has the functions that are local to a file, too.
class Symbols {
public:
    Symbols() {
        const char* file = MapProgram();
        if (!file) return;
        const auto& header = *reinterpret_cast<const ElfW(Ehdr)*>(file);
        std::span sections(reinterpret_cast<const ElfW(Shdr)*>(file + header.e_shoff), header.e_shnum);
        for (const auto& section : sections) {
            if (section.sh_type != SHT_SYMTAB) continue;
            table = {reinterpret_cast<const ElfW(Sym)*>(file + section.sh_offset), section.sh_size / sizeof table[0]};
            names = file + sections[section.sh_link].sh_offset;
        }
        auto noteFirst = [](dl_phdr_info* program, std::size_t, void* to) {
            *static_cast<std::uintptr_t*>(to) = program->dlpi_addr;
            return 1;
        };
        dl_iterate_phdr(noteFirst, &loadedAt);
    }

    /// As the linker spells it; empty for a place outside of the program.
    std::string_view FunctionAt(std::uintptr_t address) const {
        for (const auto& symbol : table)
            if (address - loadedAt - symbol.st_value < symbol.st_size && ELF64_ST_TYPE(symbol.st_info) == STT_FUNC)
                return names + symbol.st_name;
        return {};
    }

private:
    static const char* MapProgram() {
        int file = open("/proc/self/exe", O_RDONLY | O_CLOEXEC);
        if (file < 0) return nullptr;
        void* bytes = mmap(nullptr, std::size_t(lseek(file, 0, SEEK_END)), PROT_READ, MAP_PRIVATE, file, 0);
        close(file);
        return bytes == MAP_FAILED ? nullptr : static_cast<const char*>(bytes);
    }

    std::span<const ElfW(Sym)> table;
    const char* names = nullptr;
    std::uintptr_t loadedAt = 0;
};

std::string Demangled(std::string_view symbol) {
    std::string whole(symbol.substr(0, symbol.find('.'))); // the parts of a coroutine have endings
    std::unique_ptr<char, decltype(&std::free)> text(abi::__cxa_demangle(whole.c_str(), nullptr, nullptr, nullptr),
                                                     std::free);
    return text ? text.get() : whole;
}

/// Without result, arguments and template arguments. What wraps a lambda is named for the lambda's function, since the
/// compiler mostly makes one of both.
std::string BareName(std::string full) {
    for (std::string_view noise : {"(anonymous namespace)::", " const"})
        for (std::size_t at; (at = full.find(noise)) != full.npos;) full.erase(at, noise.size());
    std::size_t end = std::min({full.find("::$_"), full.find("::{lambda"), full.size()});
    std::string name;
    for (int depth = 0; end-- > 0;) {
        char letter = full[end];
        if (letter == ')' || letter == '>' || letter == ']')
            ++depth;
        else if (letter == '(' || letter == '<' || letter == '[')
            --depth;
        else if (depth == 0 && letter != ' ')
            name.insert(name.begin(), letter);
        if (depth < 0 || (depth == 0 && letter == ' ')) break;
    }
    return name;
}

} // namespace

std::vector<std::string> StackTrace() {
    static const Symbols symbols;
    void* calls[64];
    std::vector<std::string> functions;
    for (void* returnsTo : std::span(calls, std::size_t(backtrace(calls, std::size(calls))))) {
        std::string name = BareName(Demangled(symbols.FunctionAt(reinterpret_cast<std::uintptr_t>(returnsTo) - 1)));
        if (name.empty() || name.starts_with("std::") || name.starts_with('_') || name == "Corvane::StackTrace")
            continue;
        if (functions.empty() || functions.back() != name) functions.push_back(std::move(name));
    }
    return functions;
}

} // namespace Corvane
