# Turns content/ into what the game loads, in build/<preset>/content. Only what changed is made again.

add_custom_target(content ALL
    COMMAND ${CMAKE_SOURCE_DIR}/tools/build-content ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content
    USES_TERMINAL)
add_dependencies(tests content)
