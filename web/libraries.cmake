# The libraries that the game asks for, from the sources of Debian's packages: only what it needs of them.
enable_language(C)
set(CMAKE_C_COMPILER_LAUNCHER ${CMAKE_CXX_COMPILER_LAUNCHER})

# library(NAME pattern... [EXCEPT pattern] [PUBLIC folder...] [PRIVATE option...])
function(library NAME)
  cmake_parse_arguments(ITS "" "EXCEPT" "PUBLIC;PRIVATE" ${ARGN})
  set(FOLDER ${TOOLS}/sources/${NAME})
  list(TRANSFORM ITS_UNPARSED_ARGUMENTS PREPEND ${FOLDER}/)
  list(TRANSFORM ITS_PUBLIC PREPEND ${FOLDER}/)
  file(GLOB FILES ${ITS_UNPARSED_ARGUMENTS})
  if(ITS_EXCEPT)
    list(FILTER FILES EXCLUDE REGEX ${ITS_EXCEPT})
  endif()
  add_library(${NAME} STATIC ${FILES})
  target_include_directories(${NAME} SYSTEM PUBLIC ${ITS_PUBLIC})
  target_compile_options(${NAME} PRIVATE -w ${ITS_PRIVATE})
endfunction()

library(zlib *.c EXCEPT "/gz" PUBLIC .)

library(libpng1.6 png*.c EXCEPT pngtest PUBLIC .)
configure_file(${TOOLS}/sources/libpng1.6/scripts/pnglibconf.h.prebuilt ${TOOLS}/sources/libpng1.6/pnglibconf.h COPYONLY)
target_link_libraries(libpng1.6 zlib)

# Of all kinds of fonts, the one that the game has.
set(MODULES ${CMAKE_BINARY_DIR}/modules.h)
file(CONFIGURE OUTPUT ${MODULES} CONTENT "
FT_USE_MODULE(FT_Driver_ClassRec, cff_driver_class)
FT_USE_MODULE(FT_Module_Class, psaux_module_class)
FT_USE_MODULE(FT_Module_Class, psnames_module_class)
FT_USE_MODULE(FT_Module_Class, pshinter_module_class)
FT_USE_MODULE(FT_Module_Class, sfnt_module_class)
FT_USE_MODULE(FT_Renderer_Class, ft_smooth_renderer_class)
")
library(freetype src/base/ftbase.c src/base/ftbitmap.c src/base/ftdebug.c src/base/ftglyph.c src/base/ftinit.c
        src/base/ftmm.c src/base/ftstroke.c src/base/ftsystem.c src/gzip/ftgzip.c src/cff/cff.c src/psaux/psaux.c src/psnames/psnames.c
        src/pshinter/pshinter.c src/sfnt/sfnt.c src/smooth/smooth.c
        PUBLIC include PRIVATE -DFT2_BUILD_LIBRARY -DFT_CONFIG_MODULES_H=<${MODULES}>)

library(libogg src/*.c PUBLIC include)
foreach(BITS 16 32 64)
  string(APPEND TYPES "typedef int${BITS}_t ogg_int${BITS}_t;\ntypedef uint${BITS}_t ogg_uint${BITS}_t;\n")
endforeach()
file(CONFIGURE OUTPUT ${TOOLS}/sources/libogg/include/ogg/config_types.h CONTENT "#include <stdint.h>\n${TYPES}")
library(libvorbis lib/*.c EXCEPT "psytune|barkmel|tone|vorbisenc" PUBLIC include)
target_link_libraries(libvorbis libogg)

library(libsdl2 src/*.c src/*/*.c src/*/dummy/*.c src/*/emscripten/*.c src/render/*/*.c src/thread/generic/*.c
        src/audio/disk/*.c src/loadso/dlopen/*.c src/timer/unix/*.c src/video/yuv2rgb/yuv_rgb_std.c
        EXCEPT "src/(hidapi|test|core|main)/|render/(metal|ps2|vitagxm|psp)"
        PUBLIC include PRIVATE -DSDL_JOYSTICK_DISABLED -DSDL_SENSOR_DISABLED)

library(box2d src/*/*.cpp PUBLIC include PRIVATE -I${TOOLS}/sources/box2d/src)
library(pugixml src/*.cpp PUBLIC src)

add_library(PkgConfig::SDL2 ALIAS libsdl2)
add_library(PkgConfig::FREETYPE ALIAS freetype)
add_library(PkgConfig::PNG ALIAS libpng1.6)
add_library(PkgConfig::VORBIS ALIAS libvorbis)
add_library(box2d::box2d ALIAS box2d)
add_library(pugixml::pugixml ALIAS pugixml)
