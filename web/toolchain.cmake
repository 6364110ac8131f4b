# Compiles for a web page. Debian's own clang does it, with the headers and libraries that tools/phone.sh has put into
# build/emscripten; only the last step is Emscripten's.
get_filename_component(TOOLS ${CMAKE_CURRENT_LIST_DIR}/../build/emscripten ABSOLUTE)
set(EMSCRIPTEN_ROOT ${TOOLS}/usr/share/emscripten)
set(LLVM /usr/lib/llvm-19/bin)

set(CMAKE_SYSTEM_NAME Generic)
set(EMSCRIPTEN ON)
set(CMAKE_SYSROOT ${EMSCRIPTEN_ROOT}/cache/sysroot)
set(CMAKE_C_COMPILER ${LLVM}/clang)
set(CMAKE_CXX_COMPILER ${LLVM}/clang++)
set(CMAKE_AR ${LLVM}/llvm-ar)
set(CMAKE_RANLIB ${LLVM}/llvm-ranlib)
set(CMAKE_TRY_COMPILE_TARGET_TYPE STATIC_LIBRARY)
set(CMAKE_C_COMPILER_TARGET wasm32-unknown-emscripten)
set(CMAKE_CXX_COMPILER_TARGET wasm32-unknown-emscripten)
set(CMAKE_C_FLAGS_INIT "-fwasm-exceptions -mllvm -wasm-enable-sjlj")
set(CMAKE_CXX_FLAGS_INIT "-fwasm-exceptions -fexperimental-library -Xclang -fno-pch-timestamp")  # std::jthread; ccache
set(CMAKE_CXX_LINK_EXECUTABLE "${CMAKE_COMMAND} -E env EM_BINARYEN_ROOT=${TOOLS} ${EMSCRIPTEN_ROOT}/em++ -fwasm-exceptions \
  <LINK_FLAGS> <OBJECTS> -o <TARGET> <LINK_LIBRARIES>")
