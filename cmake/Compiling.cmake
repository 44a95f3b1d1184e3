# What makes compiling fast: one cache for all work trees, one precompiled header for all our code. INODECACHE: the cache
# reads that header, which is large, once and not again for each file.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER
        env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_INODECACHE=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD AND NOT CMAKE_SYSTEM_PROCESSOR STREQUAL aarch64) # there, Debian 12's can't link the client
    # Where segments share a page, one program in a thousand can't be started: its first thread-local variable then lies
    # at the end of a page that isn't there.
    add_link_options(-fuse-ld=mold LINKER:-z,separate-loadable-segments)
endif()
# A change inside a shared library links nothing but the library.
set(CMAKE_LINK_DEPENDS_NO_SHARED ON)

# Programs compile with the libraries' options, or they couldn't use the same precompiled header.
set(CMAKE_CXX_COMPILE_OPTIONS_PIE -fPIC)

# Only headers of the system, and only by <name>: the cache then has one precompiled header for all work trees. With each
# change it gets a new name, for where an old one lies, compiler and cache would begin with that.
set(headers
    <algorithm> <array> <atomic> <chrono> <cmath> <cstdint> <deque> <functional> <iterator> <limits> <map> <memory>
    <mutex> <optional> <ranges> <set> <sstream> <stdexcept> <string> <string_view> <tuple> <type_traits> <unordered_map>
    <unordered_set> <utility> <variant> <vector>
    <fmt/format.h>
    <glm/glm.hpp> <glm/gtc/quaternion.hpp>)
get_directory_property(options COMPILE_OPTIONS)
string(MD5 version "${headers} ${CMAKE_CXX_FLAGS} ${options}")
string(SUBSTRING ${version} 0 6 version)
set(SYSTEM_HEADERS system_headers_${version})
add_library(${SYSTEM_HEADERS} OBJECT ${CMAKE_CURRENT_LIST_DIR}/system_headers.cpp)
target_link_libraries(${SYSTEM_HEADERS} PRIVATE dependencies)
target_precompile_headers(${SYSTEM_HEADERS} PRIVATE ${headers})

# Halves a build from nothing. Eight files of a folder compile together, so names in their anonymous namespaces differ.
function(compile_by_folder target)
    set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
    target_compile_options(${target} PRIVATE -Wno-subobject-linkage) # of anonymous types, as if they stood in headers
    get_target_property(sources ${target} SOURCES)
    foreach(source ${sources})
        get_filename_component(folder ${source} DIRECTORY)
        file(RELATIVE_PATH folder ${CMAKE_SOURCE_DIR} ${folder})
        string(MAKE_C_IDENTIFIER ${folder} folder)
        math(EXPR count_${folder} "${count_${folder}} + 1")
        math(EXPR group "${count_${folder}} / 8")
        set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${folder}_${group})
    endforeach()
endfunction()
