# Turns content/ into what the game loads, in build/<preset>/content. Only what changed is made again.

# A command of the target itself would stand last in Ninja's list, and Ninja begins with what stands first.
add_custom_target(content ALL)
add_custom_command(TARGET content POST_BUILD
    COMMAND ${CMAKE_SOURCE_DIR}/tools/build-content ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content)

# The cities of the stand-in server's rivals are built by the game's own model, so they always fit its islands and kinds.
function(vtl_rival_cities)
    # Of the tests' support only what plays without a screen.
    set(batch ${CMAKE_BINARY_DIR}/batches/tests-Mayor-UnifiedSource.cpp)
    foreach(source Mayor TestApplication TestAudio TestNetwork TownPlanner Tutorials)
        string(APPEND text "#include \"Support/${source}.cpp\"\n")
    endforeach()
    file(CONFIGURE OUTPUT ${batch} CONTENT "${text}")
    add_executable(make-rival-cities tools/make-rival-cities.cpp ${batch})
    target_include_directories(make-rival-cities PRIVATE tests)
    target_link_libraries(make-rival-cities PRIVATE StandInServer GTest::gtest)
    target_compile_definitions(make-rival-cities PRIVATE VTL_CONTENT="${VTL_BUILT_CONTENT}")
    vtl_precompile(make-rival-cities)

    file(GLOB city_sources CONFIGURE_DEPENDS content/balance/* content/islands/*)
    set(parts 16)
    foreach(part RANGE 1 ${parts})
        set(scores ${CMAKE_BINARY_DIR}/content/cities/scores-${part}.txt)
        list(APPEND city_scores ${scores})
        add_custom_command(OUTPUT ${scores}
            COMMAND ${CMAKE_SOURCE_DIR}/tools/rival-cities $<TARGET_FILE:make-rival-cities>
                ${CMAKE_BINARY_DIR}/content/cities ${part} ${parts}
            DEPENDS make-rival-cities tools/rival-cities content/server/rivals.txt ${city_sources})
    endforeach()
    add_custom_target(rival-cities ALL DEPENDS ${city_scores})
    add_dependencies(rival-cities content)
endfunction()
