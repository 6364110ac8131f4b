#include "beside.h"

#ifdef __EMSCRIPTEN__
#include <pthread.h>

/// Stands in for the system's: a web page without threads has none, and `std::thread` would end the program there.
extern "C" int pthread_create(pthread_t* thread, const pthread_attr_t*, void* (*)(void*), void*) {
  *thread = {};  // none, so nobody waits for its end
  return 0;
}
#endif
