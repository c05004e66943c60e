# orvel_precompile(NAME HEADER...): these headers, compiled once for all targets that reuse NAME's.
function(orvel_precompile name)
    file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
    add_library(${name} STATIC ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
    target_precompile_headers(${name} PRIVATE ${ARGN})
    # The compiler's cache reads this in their place; it sees the headers themselves among each file's dependencies.
    file(CONFIGURE OUTPUT CMakeFiles/${name}.dir/cmake_pch.hxx.pch.sum CONTENT ${name})
endfunction()

set(ORVEL_STANDARD_HEADERS
    <algorithm> <array> <atomic> <charconv> <chrono> <cmath> <coroutine> <cstring> <filesystem> <functional> <map>
    <memory> <mutex> <optional> <ranges> <set> <span> <stdexcept> <string> <thread> <unordered_map> <variant> <vector>)
orvel_precompile(standard_headers ${ORVEL_STANDARD_HEADERS})
set(ORVEL_PRECOMPILED standard_headers) # what the libraries get that come next

# orvel_library(NAME [LIBRARY...]): the sources of this folder and below, linked only to what they may call.
function(orvel_library name)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
    add_library(${name} STATIC ${sources})
    set_property(GLOBAL APPEND PROPERTY ORVEL_LIBRARIES ${name})
    target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR}/src)
    target_link_libraries(${name} PUBLIC ${ARGN})
    target_precompile_headers(${name} REUSE_FROM ${ORVEL_PRECOMPILED})
endfunction()

# orvel_packages(NAME PACKAGE...): makes PkgConfig::NAME from these packages of the machine. Their definitions count,
# their other options don't: precompiled headers suit only files that are compiled with the same ones.
function(orvel_packages name)
    pkg_check_modules(${name} REQUIRED IMPORTED_TARGET ${ARGN})
    get_target_property(options PkgConfig::${name} INTERFACE_COMPILE_OPTIONS)
    list(FILTER options INCLUDE REGEX ^-D)
    set_target_properties(PkgConfig::${name} PROPERTIES INTERFACE_COMPILE_OPTIONS "${options}")
endfunction()

# orvel_loads(SOURCE LIBRARY): SOURCE uses this library's header only, and loads the library at its first use, by the
# name LOADED_LIBRARY. It is the one that linked programs ask for: "libzip.so" is there only for who builds.
function(orvel_loads source library)
    execute_process(COMMAND ${CMAKE_READELF} --dynamic ${library} OUTPUT_VARIABLE entries COMMAND_ERROR_IS_FATAL ANY)
    if(NOT entries MATCHES "soname: \\[([^]]+)\\]")
        message(FATAL_ERROR "${library} doesn't say by which name it is loaded")
    endif()
    set_source_files_properties(${source} PROPERTIES COMPILE_DEFINITIONS LOADED_LIBRARY="${CMAKE_MATCH_1}")
endfunction()
