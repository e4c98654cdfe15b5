# Turns content/ into what the game loads, in build/<preset>/content. Only what changed is made again.

add_custom_target(content ALL
    COMMAND ${CMAKE_SOURCE_DIR}/tools/build-content ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content
    USES_TERMINAL)
add_dependencies(tests content)

# The cities of the stand-in server's rivals are built by the game's own model, so they always fit its islands and kinds.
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
add_dependencies(tests rival-cities)
