#include "beside.h"

#ifdef __EMSCRIPTEN__
#include <pthread.h>

extern "C" int pthread_create(pthread_t* thread, const pthread_attr_t*, void* (*)(void*), void*) {
  *thread = {};  // nobody needs to wait for it
  return 0;
}
#endif
