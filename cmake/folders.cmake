# What ccache keeps serves every copy of the project, in whatever folder it is. It must compare the headers
# themselves (DEPEND): preprocessed, a precompiled header looks the same after a #define in it changed. It reads that one
# once, and not for each file (INODECACHE).
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env
        CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_INODECACHE=1
        CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
    add_compile_options(-fpch-preprocess)
endif()

# In angle brackets, the precompiled header names no folder of this machine, so it is the same in every copy.
add_library(precompiled OBJECT ${CMAKE_SOURCE_DIR}/cmake/precompiled.cpp)
target_include_directories(precompiled PUBLIC ${CMAKE_SOURCE_DIR}/src)
target_link_libraries(precompiled PUBLIC outside)
target_precompile_headers(precompiled PRIVATE <precompiled.h>)

# Everything that is compiled here shares the include root and the precompiled header.
function(use_house target)
    target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR})
    target_link_libraries(${target} PUBLIC outside)
    target_precompile_headers(${target} REUSE_FROM precompiled)
endfunction()

# A library of sources that are compiled a few at a time: what they include is read once for all of them. So a name that
# only one source knows must differ from those of the others in its folder. (CMake's own UNITY_BUILD writes this
# machine's folders into what it compiles, and ccache would serve no other copy of the project.)
function(add_house_library name sources)
    add_library(${name} STATIC)
    # GCC takes the sources for headers, and warns of what no other source could name.
    target_compile_options(${name} PRIVATE -Wno-subobject-linkage)
    set(number 0)
    while(sources)
        list(SUBLIST sources 0 5 some)
        list(REMOVE_ITEM sources ${some})
        list(TRANSFORM some REPLACE "^${CMAKE_SOURCE_DIR}/(.*)$" "#include \"\\1\"\n")
        string(CONCAT text ${some})
        math(EXPR number "${number} + 1")
        set(together ${CMAKE_CURRENT_BINARY_DIR}/together/${name}${number}.cpp)
        file(CONFIGURE OUTPUT ${together} CONTENT "${text}" @ONLY)
        target_sources(${name} PRIVATE ${together})
    endwhile()
endfunction()

# One library a folder, each linked to all of the lines before its own. Folders that don't exist yet are left out.
function(app_folders)
    set(above)
    foreach(line IN LISTS ARGN)
        separate_arguments(folders UNIX_COMMAND "${line}")
        set(made)
        foreach(folder IN LISTS folders)
            file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${folder}/*.cpp)
            if(sources)
                string(REPLACE "/" "_" name ${folder})
                add_house_library(${name} "${sources}")
                use_house(${name})
                target_link_libraries(${name} PUBLIC ${above})
                list(APPEND made ${name})
            endif()
        endforeach()
        list(PREPEND above ${made})
    endforeach()
    set(APP_LIBRARIES ${above} PARENT_SCOPE)
    set(APP_FOLDERS ${ARGN} PARENT_SCOPE)
endfunction()
