# One library per folder of src/, one test program and one benchmark program per row of folders that has any.
# Sources are found by name, so nobody edits a list to add a class.

# A batch takes neighbouring folders until it has this many bytes of sources. Reading the headers and compiling what
# they hold is most of the work for a small batch, so a build from nothing is done in half the time with large ones. The
# quick build has one for each folder, since it is there to compile what has just changed.
set(VTL_BATCH_SIZE 100000)
if(CMAKE_BUILD_TYPE STREQUAL Quick)
    set(VTL_BATCH_SIZE 0)
endif()

# The sources of the folders below ROOT/PATH, compiled as batches. A batch names them from ROOT on, so that it reads the
# same in every checkout.
function(vtl_batches result root path)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/${root} ${root}/${path}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/[Mm]ain.cpp$")
    set(folders)
    foreach(source ${sources})
        cmake_path(GET source PARENT_PATH folder)
        string(REPLACE / - folder ${root}/${folder})
        if(NOT folder IN_LIST folders)
            list(APPEND folders ${folder})
            set(size_${folder} 0)
        endif()
        string(APPEND text_${folder} "#include \"${source}\"\n")
        file(SIZE ${CMAKE_SOURCE_DIR}/${root}/${source} size)
        math(EXPR size_${folder} "${size_${folder}} + ${size}")
    endforeach()

    set(batches)
    set(size ${VTL_BATCH_SIZE}) # so that the first folder begins a batch
    foreach(folder ${folders})
        if(size GREATER_EQUAL VTL_BATCH_SIZE)
            # By this word in its name the path analysis of clang-tidy knows a batch, and looks into its sources.
            set(batch ${CMAKE_BINARY_DIR}/batches/${folder}-UnifiedSource.cpp)
            list(APPEND batches ${batch})
            set(size 0)
        endif()
        string(APPEND text_${batch} "${text_${folder}}")
        math(EXPR size "${size} + ${size_${folder}}")
    endforeach()
    foreach(batch ${batches})
        file(CONFIGURE OUTPUT ${batch} CONTENT "${text_${batch}}")
    endforeach()
    set(${result} ${batches} PARENT_SCOPE)
endfunction()

function(vtl_folder name)
    vtl_batches(batches src ${name})
    add_library(${name} STATIC ${batches})
    target_include_directories(${name} PUBLIC src)
    target_link_libraries(${name} PUBLIC ${ARGN} OutsideLibraries)
    if(name STREQUAL Engine AND CMAKE_BUILD_TYPE STREQUAL Quick)
        vtl_precompile(${name} -O1) # it seldom changes, and every frame runs through it
    else()
        vtl_precompile(${name})
    endif()
endfunction()

file(RELATIVE_PATH build ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR})
set(VTL_BUILT_CONTENT /proc/self/cwd/${build}/content) # so that checkouts can share what they compile

# The engine's interface is tried with the game's own templates.
function(vtl_link_support program)
    set(support TestSupport)
    if(program MATCHES "^(Engine|Views|App)")
        set(support ScreenSupport)
    endif()
    target_link_libraries(${program} PRIVATE ${support})
endfunction()

# tests/Storage becomes StorageTests; the large ones have a program for each row, such as ModelWorldTests.
function(vtl_tests)
    set(flags -O0 -DVTL_TESTS -DGTEST_HAS_PTHREAD=1) # optimising them takes longer than it saves

    # What tests of several folders share (set clocks, a played game) lives in tests/Support. What also needs the views
    # lives in tests/ScreenSupport, so that no test of the model waits for them.
    vtl_batches(batches tests Support)
    add_library(TestSupport STATIC ${batches} tests/Support/Main.cpp)
    set_property(SOURCE tests/Support/Main.cpp PROPERTY COMPILE_DEFINITIONS VTL_CHECKOUT="${CMAKE_SOURCE_DIR}")
    target_include_directories(TestSupport PUBLIC tests)
    target_compile_definitions(TestSupport PUBLIC
        VTL_TEST_DATA="/proc/self/cwd/tests/data" VTL_CONTENT="${VTL_BUILT_CONTENT}")
    target_link_libraries(TestSupport PUBLIC StandInServer GTest::gtest GTest::gmock PRIVATE Messages PkgConfig::HTTPLIB)
    vtl_precompile(TestSupport ${flags})
    vtl_batches(batches tests ScreenSupport)
    add_library(ScreenSupport STATIC ${batches})
    target_link_libraries(ScreenSupport PUBLIC App TestSupport)
    vtl_precompile(ScreenSupport ${flags})

    add_custom_target(tests)
    add_dependencies(tests content rival-cities)
    file(GLOB rows CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/tests tests/Model/* tests/Views/*)
    foreach(row Engine Foundation Storage Definitions ${rows} App)
        vtl_batches(batches tests ${row})
        if(batches)
            string(REPLACE / "" program ${row}Tests)
            add_executable(${program} ${batches})
            vtl_link_support(${program})
            vtl_precompile(${program} ${flags})
            add_dependencies(tests ${program})
        endif()
    endforeach()
endfunction()

function(vtl_benchmarks)
    add_custom_target(benchmarks)
    foreach(folder Engine Foundation Storage Definitions Model Views App)
        vtl_batches(batches benchmarks ${folder})
        if(batches)
            add_executable(${folder}Benchmarks EXCLUDE_FROM_ALL ${batches})
            target_include_directories(${folder}Benchmarks PRIVATE benchmarks)
            target_link_libraries(${folder}Benchmarks PRIVATE benchmark::benchmark_main)
            vtl_link_support(${folder}Benchmarks)
            vtl_precompile(${folder}Benchmarks -DGTEST_HAS_PTHREAD=1)
            add_dependencies(benchmarks ${folder}Benchmarks)
        endif()
    endforeach()
endfunction()

# The stand-in for the maker's servers, which tests use too, and the program that starts it beside the game.
function(vtl_server)
    vtl_batches(batches tools server)
    add_library(StandInServer STATIC ${batches})
    target_include_directories(StandInServer PUBLIC tools)
    target_link_libraries(StandInServer PUBLIC Model PRIVATE PkgConfig::HTTPLIB PkgConfig::SQLITE)
    vtl_precompile(StandInServer)

    add_executable(with-server tools/server/main.cpp)
    target_link_libraries(with-server PRIVATE StandInServer App)
    vtl_precompile(with-server)
endfunction()

# The game and its tools. A tool is one source file under tools/.
function(vtl_programs)
    add_executable(vantreel src/App/main.cpp)
    target_link_libraries(vantreel PRIVATE App)
    vtl_precompile(vantreel)

    file(GLOB tools CONFIGURE_DEPENDS tools/*.cpp)
    list(FILTER tools EXCLUDE REGEX /make-rival-cities) # has been added
    foreach(source ${tools})
        cmake_path(GET source STEM tool)
        add_executable(${tool} ${source})
        target_link_libraries(${tool} PRIVATE App)
        vtl_precompile(${tool})
    endforeach()
    foreach(tool make-full-city play-weeks read-save)
        target_link_libraries(${tool} PRIVATE ScreenSupport) # they play or spoil cities as the tests do
    endforeach()
endfunction()
