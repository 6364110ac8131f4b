# The program as a browser takes it. `finish.mjs` makes the page around it.
set_target_properties(ashdrift PROPERTIES SUFFIX .js)
target_link_options(ashdrift PRIVATE -O3 -sENVIRONMENT=web -sFORCE_FILESYSTEM -sALLOW_MEMORY_GROWTH -sINITIAL_MEMORY=64MB
                    -sSTACK_SIZE=1MB -sGL_SUPPORT_AUTOMATIC_ENABLE_EXTENSIONS=0
                    -sEXPORTED_RUNTIME_METHODS=FS,addRunDependency,removeRunDependency)
