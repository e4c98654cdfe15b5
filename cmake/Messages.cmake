# The classes of the analytics' messages are generated. Only the source that packs them includes their heavy header.

set(folder ${CMAKE_SOURCE_DIR}/src/Model/Services/DrelleAnalytics)
set(generated ${CMAKE_BINARY_DIR}/messages)
file(MAKE_DIRECTORY ${generated})
add_custom_command(OUTPUT ${generated}/QVAnalyticsEvent.pb.cc ${generated}/QVAnalyticsEvent.pb.h
    COMMAND protobuf::protoc --proto_path=${folder} --cpp_out=${generated} QVAnalyticsEvent.proto
    DEPENDS ${folder}/QVAnalyticsEvent.proto)

add_library(Messages STATIC ${generated}/QVAnalyticsEvent.pb.cc)
target_compile_options(Messages PRIVATE -w)
target_include_directories(Messages SYSTEM PUBLIC ${generated})
target_link_libraries(Messages PUBLIC protobuf::libprotobuf)

target_link_libraries(Model PRIVATE Messages)
