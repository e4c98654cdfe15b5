# One library per folder of src/, one test program and one benchmark program per folder that has any.
# Sources are found by name, so nobody edits a list to add a class.

function(vtl_folder name)
    set(folder ${CMAKE_SOURCE_DIR}/src/${name})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
    if(sources)
        add_library(${name} STATIC ${sources})
        set(scope PUBLIC)
    else()
        add_library(${name} INTERFACE)
        set(scope INTERFACE)
    endif()
    target_include_directories(${name} ${scope} ${CMAKE_SOURCE_DIR}/src)
    target_link_libraries(${name} ${scope} ${ARGN} OutsideLibraries)

    # What tests of several folders share (set clocks, a test server) lives in tests/Support.
    file(GLOB_RECURSE tests CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${name}/*.cpp)
    if(tests)
        add_executable(${name}Tests ${tests})
        target_include_directories(${name}Tests PRIVATE ${CMAKE_SOURCE_DIR}/tests)
        target_compile_options(${name}Tests PRIVATE -O0) # optimising them takes longer than it saves
        target_link_libraries(${name}Tests PRIVATE TestSupport ${name})
        set_property(GLOBAL APPEND PROPERTY VTL_TESTS ${name}Tests)
    endif()

    file(GLOB_RECURSE benchmarks CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/benchmarks/${name}/*.cpp)
    if(benchmarks)
        add_executable(${name}Benchmarks EXCLUDE_FROM_ALL ${benchmarks})
        target_compile_definitions(${name}Benchmarks PRIVATE VTL_CONTENT="${CMAKE_BINARY_DIR}/content")
        target_link_libraries(${name}Benchmarks PRIVATE ${name} benchmark::benchmark_main)
        set_property(GLOBAL APPEND PROPERTY VTL_BENCHMARKS ${name}Benchmarks)
    endif()
endfunction()

# The game, its tools, and the targets that build every test or benchmark at once.
function(vtl_executables)
    file(GLOB_RECURSE support CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/Support/*.cpp)
    add_library(TestSupport STATIC ${support})
    target_include_directories(TestSupport PUBLIC ${CMAKE_SOURCE_DIR}/tests)
    target_compile_definitions(TestSupport PUBLIC
        VTL_TEST_DATA="${CMAKE_SOURCE_DIR}/tests/data" VTL_CONTENT="${CMAKE_BINARY_DIR}/content")
    target_link_libraries(TestSupport PUBLIC Engine GTest::gtest GTest::gmock PRIVATE PkgConfig::HTTPLIB)

    file(GLOB_RECURSE app CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/App/*.cpp)
    add_executable(vantreel ${app})
    target_link_libraries(vantreel PRIVATE CityLife Features Services)

    # A tool is one source file under tools/.
    file(GLOB tools CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/*.cpp)
    foreach(source ${tools})
        cmake_path(GET source STEM tool)
        add_executable(${tool} ${source})
        target_link_libraries(${tool} PRIVATE Features Services)
    endforeach()

    get_property(tests GLOBAL PROPERTY VTL_TESTS)
    add_custom_target(tests DEPENDS ${tests})
    get_property(benchmarks GLOBAL PROPERTY VTL_BENCHMARKS)
    add_custom_target(benchmarks DEPENDS ${benchmarks})
endfunction()
