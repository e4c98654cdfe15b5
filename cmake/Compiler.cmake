# Flags that every target shares.

find_program(CCACHE ccache)
if(CCACHE)
    # Paths are cached relative to the checkout, so that several checkouts share one cache.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 ${CCACHE})
endif()

add_compile_options(
    -Wall -Wextra -Wpedantic -Werror -Wshadow-field -Wnon-virtual-dtor -Woverloaded-virtual
    # libstdc++ 12 itself calls a deprecated function in std::stable_sort.
    -Wno-deprecated-declarations
    -Wno-unused-parameter -Wno-missing-field-initializers -Wno-gnu-zero-variadic-macro-arguments
    # Sums wrap instead of being undefined, floats give the same result on every processor.
    -fwrapv -ffp-contract=off
    -fcolor-diagnostics)
add_link_options(-fuse-ld=lld)

# Line tables are all a stack trace needs, and they keep the build small.
set(CMAKE_CXX_FLAGS_DEBUG "-O1 -gline-tables-only")
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -DNDEBUG")

if(VTL_SANITIZE)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()
