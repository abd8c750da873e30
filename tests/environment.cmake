# ctest reads this file before it starts the tests. Their results must not depend on the environment.

# Draw off-screen even if there is a screen. SDL's X11 driver leaks memory if there is no D-Bus session.
unset(ENV{DISPLAY})
unset(ENV{WAYLAND_DISPLAY})
# Tests connect only to servers in their own process, and look up names in the domain "test". A proxy knows neither.
set(ENV{no_proxy} 127.0.0.1,localhost,test)
# Libraries that "stdbuf" and some desktops load into all programs would come before the address sanitizer's.
unset(ENV{LD_PRELOAD})
# With this variable, glibc leaks memory.
unset(ENV{LOCPATH})
