# Two more looks at the code of every target, neither of them part of a plain build:
#     alone    compiles each source and each header for itself, which finds the includes that batches hide
#     tidy     runs clang-tidy, batch by batch
# Both redo only what changed.

add_custom_target(alone)
add_custom_target(tidy)

# An object library that compiles what a target compiles, the way the target does.
function(vtl_twin twin target)
    get_target_property(sources ${target} SOURCES)
    add_library(${twin} OBJECT EXCLUDE_FROM_ALL ${sources})
    foreach(property INCLUDE_DIRECTORIES COMPILE_DEFINITIONS LINK_LIBRARIES)
        set_property(TARGET ${twin} PROPERTY ${property} $<TARGET_PROPERTY:${target},${property}>)
    endforeach()
    # Nobody runs the result.
    target_compile_options(${twin} PRIVATE -O0 -g0 -fno-sanitize=all)
endfunction()

get_property(targets DIRECTORY PROPERTY BUILDSYSTEM_TARGETS)
foreach(target ${targets})
    get_target_property(type ${target} TYPE)
    if(NOT type MATCHES "EXECUTABLE|STATIC_LIBRARY")
        continue()
    endif()
    vtl_twin(${target}Alone ${target})
    set_target_properties(${target}Alone PROPERTIES UNITY_BUILD OFF)
    add_dependencies(alone ${target}Alone)

    vtl_twin(${target}Tidy ${target})
    set_target_properties(${target}Tidy PROPERTIES CXX_CLANG_TIDY "clang-tidy-19;--quiet")
    add_dependencies(tidy ${target}Tidy)
endforeach()

# The header of a source's own name is its first include, so it needs no look of its own.
file(GLOB_RECURSE headers CONFIGURE_DEPENDS src/*.h tests/*.h)
foreach(header ${headers})
    cmake_path(REPLACE_EXTENSION header cpp OUTPUT_VARIABLE source)
    if(EXISTS ${source})
        list(REMOVE_ITEM headers ${header})
    endif()
endforeach()
set_source_files_properties(${headers} PROPERTIES LANGUAGE CXX)
add_library(HeadersAlone OBJECT EXCLUDE_FROM_ALL ${headers})
set_target_properties(HeadersAlone PROPERTIES UNITY_BUILD OFF)
target_compile_options(HeadersAlone PRIVATE -O0 -g0 -fno-sanitize=all -Wno-pragma-once-outside-header)
target_include_directories(HeadersAlone PRIVATE src tests)
target_link_libraries(HeadersAlone PRIVATE TestSupport)
add_dependencies(alone HeadersAlone)
