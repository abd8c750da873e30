/// The leak check of GCC 12 guesses where threads store their memory. A wrong guess sometimes crashes the test.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

/// A runtime error can name a file in another copy of the project. The stack trace names the right one.
extern "C" const char* __ubsan_default_options() { return "print_stacktrace=1"; }

/// Mesa 25 leaks memory when it caches its shaders for the first time.
extern "C" const char* __lsan_default_suppressions() { return "leak:libgallium"; }
