# What a phone's browser gets: the game, its data, and the page around them.
set(PAGE ${CMAKE_BINARY_DIR}/page)
set_target_properties(ashdrift PROPERTIES SUFFIX .js RUNTIME_OUTPUT_DIRECTORY ${PAGE})
target_link_options(ashdrift PRIVATE -O3 -sENVIRONMENT=web -sFORCE_FILESYSTEM -sALLOW_MEMORY_GROWTH -sINITIAL_MEMORY=64MB
                    -sSTACK_SIZE=1MB -sGL_SUPPORT_AUTOMATIC_ENABLE_EXTENSIONS=0
                    -sEXPORTED_RUNTIME_METHODS=FS,addRunDependency,removeRunDependency)
