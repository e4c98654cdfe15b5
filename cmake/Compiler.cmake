# Flags that every target shares.

set(VTL_CACHE $ENV{XDG_CACHE_HOME})
if(NOT VTL_CACHE)
    set(VTL_CACHE $ENV{HOME}/.cache)
endif()
string(APPEND VTL_CACHE /vantreel)

find_program(CCACHE ccache)
if(CCACHE)
    # Paths are cached relative to the checkout, so that several checkouts share one cache.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()

add_compile_options(
    -Wall -Wextra -Wpedantic -Werror -Wshadow-field -Wnon-virtual-dtor -Woverloaded-virtual
    # libstdc++ 12 itself calls a deprecated function in std::stable_sort.
    -Wno-deprecated-declarations
    -Wno-unused-parameter -Wno-missing-field-initializers -Wno-gnu-zero-variadic-macro-arguments
    # Sums wrap instead of being undefined, floats give the same result on every processor.
    -fwrapv -ffp-contract=off
    -pthread
    -fcolor-diagnostics)
add_link_options(-fuse-ld=lld)

# Line tables are all a stack trace needs, and they keep the build small.
set(CMAKE_CXX_FLAGS_DEBUG "-O1 -gline-tables-only")
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -DNDEBUG")
# For in between. The linker leaves out what nobody calls, so a class can be tried before all that it calls is written.
set(CMAKE_CXX_FLAGS_QUICK "-O0 -ffunction-sections -fdata-sections")
set(CMAKE_EXE_LINKER_FLAGS_QUICK "-Wl,--gc-sections,--threads=2")

# An archive only names its objects instead of copying them.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_FINISH "")

if(VTL_SANITIZE)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()

# The packages whose headers Precompiled.h holds, with their versions: only a newer one of these makes it stale.
execute_process(OUTPUT_VARIABLE VTL_HEADER_PACKAGES COMMAND_ERROR_IS_FATAL ANY
    COMMAND dpkg-query --show clang-19 libclang-common-19-dev libstdc++-*-dev libc6-dev linux-libc-dev
        libfmt-dev libgtest-dev libgmock-dev)

# Lets a target begin with Precompiled.h, and adds the flags to it. `all` makes that header for all targets, since clang-tidy
# also reads sources that nobody has compiled. The compiled header lies in the user's cache: one that lay in the build folder
# would differ from checkout to checkout, and with it every object in ccache.
function(vtl_precompile target)
    string(TOUPPER ${CMAKE_BUILD_TYPE} type)
    separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
    get_directory_property(options COMPILE_OPTIONS)
    list(APPEND flags ${options} ${ARGN} -std=c++20)

    set(header ${CMAKE_SOURCE_DIR}/cmake/Precompiled.h)
    file(READ ${header} text)
    string(SHA1 key "${flags} ${text} ${VTL_HEADER_PACKAGES}")
    set(folder ${VTL_CACHE}/precompiled/${key})
    if(NOT TARGET precompiled-${key})
        add_custom_target(precompiled-${key} ALL VERBATIM COMMAND ${CMAKE_SOURCE_DIR}/tools/precompile ${header} ${folder}
            ${CMAKE_CXX_COMPILER} ${flags} -fpch-instantiate-templates)
    endif()
    add_dependencies(${target} precompiled-${key})
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${header})
    target_compile_options(${target} PRIVATE ${ARGN} "SHELL:-include-pch \"${folder}/Precompiled.pch\"")
endfunction()
