# Turns content/ into what the game loads, in build/<preset>/content. Only what changed is made again.

add_custom_target(content ALL
    COMMAND ${CMAKE_SOURCE_DIR}/tools/build-content ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content
    USES_TERMINAL)
add_dependencies(tests content)

# The cities of the stand-in server's rivals are built by the game's own model, so they always fit its islands and kinds.
file(GLOB city_sources CONFIGURE_DEPENDS content/balance/* content/islands/*)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/content/cities/1.txt
    COMMAND make-rival-cities ${CMAKE_BINARY_DIR}/content/cities
    DEPENDS make-rival-cities ${city_sources})
add_custom_target(rival-cities ALL DEPENDS ${CMAKE_BINARY_DIR}/content/cities/1.txt)
add_dependencies(rival-cities content)
add_dependencies(tests rival-cities)
