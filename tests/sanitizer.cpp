/// The leak check of GCC 12 guesses where threads store their memory. A wrong guess sometimes crashes the test.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

/// Mesa 25 leaks memory when it caches its shaders for the first time.
extern "C" const char* __lsan_default_suppressions() { return "leak:libgallium"; }
