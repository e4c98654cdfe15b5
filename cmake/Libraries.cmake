# Everything outside our own code. Each library is named in one folder of src/Engine only.

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(ICU REQUIRED COMPONENTS uc i18n)
find_package(ZLIB REQUIRED)
find_package(OpenSSL REQUIRED COMPONENTS Crypto SSL)
find_package(CURL REQUIRED)
find_package(Protobuf REQUIRED)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)
pkg_check_modules(SDL2 REQUIRED IMPORTED_TARGET sdl2)
pkg_check_modules(SDL2_IMAGE REQUIRED IMPORTED_TARGET SDL2_image)
pkg_check_modules(SDL2_MIXER REQUIRED IMPORTED_TARGET SDL2_mixer)
pkg_check_modules(VORBIS REQUIRED IMPORTED_TARGET vorbisfile)
pkg_check_modules(FREETYPE REQUIRED IMPORTED_TARGET freetype2)
pkg_check_modules(HARFBUZZ REQUIRED IMPORTED_TARGET harfbuzz)
pkg_check_modules(GLES REQUIRED IMPORTED_TARGET glesv2)
pkg_check_modules(FMT REQUIRED IMPORTED_TARGET fmt)
pkg_check_modules(PUGIXML REQUIRED IMPORTED_TARGET pugixml)
pkg_check_modules(LIBZIP REQUIRED IMPORTED_TARGET libzip)
pkg_check_modules(HTTPLIB REQUIRED IMPORTED_TARGET cpp-httplib) # tests and the stand-in server only
pkg_check_modules(SQLITE REQUIRED IMPORTED_TARGET sqlite3) # the stand-in server only

# Its definitions clash with those that the standard library has already made.
set_property(TARGET PkgConfig::SDL2_MIXER PROPERTY INTERFACE_COMPILE_OPTIONS "")

add_library(OutsideLibraries INTERFACE)
target_link_libraries(OutsideLibraries INTERFACE
    PkgConfig::SDL2 PkgConfig::SDL2_IMAGE PkgConfig::SDL2_MIXER PkgConfig::VORBIS PkgConfig::FREETYPE PkgConfig::HARFBUZZ
    PkgConfig::GLES PkgConfig::FMT PkgConfig::PUGIXML PkgConfig::LIBZIP
    ICU::i18n ICU::uc ZLIB::ZLIB OpenSSL::SSL OpenSSL::Crypto CURL::libcurl protobuf::libprotobuf
    Threads::Threads)
