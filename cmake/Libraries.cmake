# Everything the engine layer hides behind its own headers. Only src/engine and the test support link these directly.
find_package(Threads REQUIRED)
find_package(PkgConfig REQUIRED)
pkg_check_modules(CURL REQUIRED IMPORTED_TARGET libcurl)
pkg_check_modules(OPENSSL REQUIRED IMPORTED_TARGET openssl)
pkg_check_modules(LZ4 REQUIRED IMPORTED_TARGET liblz4)
pkg_check_modules(SDL2 REQUIRED IMPORTED_TARGET sdl2)
find_library(SDL2_MIXER SDL2_mixer REQUIRED) # its package file would bring the compiler flags of all its decoders
pkg_check_modules(FONTS REQUIRED IMPORTED_TARGET freetype2 harfbuzz)
pkg_check_modules(PNG REQUIRED IMPORTED_TARGET libpng)
pkg_check_modules(SVG REQUIRED librsvg-2.0) # for tools/media only

set(ENGINE_LIBRARIES Threads::Threads PkgConfig::CURL PkgConfig::OPENSSL PkgConfig::LZ4 PkgConfig::SDL2 PkgConfig::FONTS
    PkgConfig::PNG ${SDL2_MIXER})

pkg_check_modules(IBUS REQUIRED IMPORTED_TARGET dbus-1 x11) # packages that libsdl2-dev needs
list(APPEND ENGINE_LIBRARIES PkgConfig::IBUS)

find_library(BOX2D box2d REQUIRED)
list(APPEND ENGINE_LIBRARIES ${BOX2D})

pkg_check_modules(GLES REQUIRED IMPORTED_TARGET glesv2 egl)
list(APPEND ENGINE_LIBRARIES PkgConfig::GLES)

find_library(RECAST Recast REQUIRED)
find_library(DETOUR Detour REQUIRED)
list(APPEND ENGINE_LIBRARIES ${RECAST} ${DETOUR})
