/// GCC 12's leak check guesses where threads keep their memory, and crashes now and then on a wrong guess.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
