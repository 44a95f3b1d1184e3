# One target that carries every library the client builds on.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(Protobuf REQUIRED)
find_package(Boost 1.81 REQUIRED COMPONENTS json)
find_package(OpenSSL REQUIRED)
find_package(CURL REQUIRED)
find_package(ZLIB REQUIRED)
find_package(BZip2 REQUIRED)
find_package(fmt REQUIRED)
find_package(spdlog REQUIRED)
pkg_check_modules(SDL2 REQUIRED IMPORTED_TARGET sdl2 SDL2_ttf SDL2_image SDL2_mixer)
pkg_check_modules(VORBIS REQUIRED IMPORTED_TARGET vorbisfile)
pkg_check_modules(LUAJIT REQUIRED IMPORTED_TARGET luajit)
pkg_check_modules(LIBZIP REQUIRED IMPORTED_TARGET libzip)
pkg_check_modules(PUGIXML REQUIRED IMPORTED_TARGET pugixml)

add_library(dependencies INTERFACE)
target_compile_definitions(dependencies INTERFACE GLM_FORCE_LEFT_HANDED GLM_FORCE_RADIANS GLM_ENABLE_EXPERIMENTAL
                                                  SPDLOG_FMT_EXTERNAL)
target_link_libraries(dependencies INTERFACE
    Threads::Threads protobuf::libprotobuf Boost::headers Boost::json OpenSSL::SSL OpenSSL::Crypto CURL::libcurl
    ZLIB::ZLIB BZip2::BZip2 fmt::fmt spdlog::spdlog PkgConfig::SDL2 PkgConfig::LUAJIT PkgConfig::LIBZIP
    PkgConfig::PUGIXML PkgConfig::VORBIS mcrypt)

# The font that labels are printed with unless they name another one.
find_file(ENGINE_FONT wqy-microhei.ttc PATH_SUFFIXES ../share/fonts/truetype/wqy REQUIRED)
set_source_files_properties(src/engine/render/FontFace.cpp PROPERTIES COMPILE_DEFINITIONS ENGINE_FONT="${ENGINE_FONT}")
