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
