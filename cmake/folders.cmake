# ccache shares its results between all copies of the project, wherever they are. DEPEND makes it compare the headers
# themselves: after preprocessing, a precompiled header looks the same even if a #define in it has changed. With
# INODECACHE, it reads the precompiled header only once and not for every source file.
find_program(CCACHE ccache)
if(CCACHE)
    # Shared results name files relative to the project. Debuggers need full paths, so their builds share nothing with
    # other copies.
    if(SANITIZE OR CMAKE_BUILD_TYPE STREQUAL "Release")
        set(SHARED CCACHE_NOHASHDIR=1)
        add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}/= -ffile-prefix-map=../../=)
    endif()
    set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env
        CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} ${SHARED} CCACHE_DEPEND=1 CCACHE_INODECACHE=1
        CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
    add_compile_options(-fpch-preprocess)
endif()

# The angle brackets keep this machine's paths out of the precompiled header, so it is identical in every copy of the
# project.
add_library(precompiled OBJECT ${CMAKE_SOURCE_DIR}/cmake/precompiled.cpp)
target_include_directories(precompiled PUBLIC ${CMAKE_SOURCE_DIR}/src)
target_link_libraries(precompiled PUBLIC external)
target_precompile_headers(precompiled PRIVATE <precompiled.h>)

# Sets the include path and the precompiled header that all targets share.
function(use_common_settings target)
    target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR})
    target_link_libraries(${target} PUBLIC external)
    target_precompile_headers(${target} REUSE_FROM precompiled)
endfunction()

# A library whose sources are compiled in groups of up to seven, because their common headers are then read only once.
# Therefore, private names must be unique within a folder. (CMake's own UNITY_BUILD writes absolute paths into the
# generated files, so ccache couldn't share the results with other copies of the project.)
function(add_unity_library name sources)
    add_library(${name} STATIC)
    # GCC treats the included sources as headers and warns if their types use private names.
    target_compile_options(${name} PRIVATE -Wno-subobject-linkage)
    list(TRANSFORM sources REPLACE "^${CMAKE_SOURCE_DIR}/" "")
    add_source_group(${name} "" "${sources}")
endfunction()

# Adds the sources whose hashes end with `bits`. If they are too many for one group, the next bit divides them. So a new
# file changes only the group that it joins.
function(add_source_group library bits sources)
    list(LENGTH sources count)
    if(count GREATER 7)
        string(LENGTH "${bits}" position)
        set(group0)
        set(group1)
        foreach(source IN LISTS sources)
            string(MD5 hash ${source})
            string(SUBSTRING ${hash} 0 8 hash)
            math(EXPR bit "(0x${hash} >> ${position}) & 1")
            list(APPEND group${bit} ${source})
        endforeach()
        add_source_group(${library} "0${bits}" "${group0}")
        add_source_group(${library} "1${bits}" "${group1}")
    elseif(sources)
        list(TRANSFORM sources REPLACE "(.+)" "#include \"\\1\"\n")
        string(CONCAT text ${sources})
        set(file ${CMAKE_CURRENT_BINARY_DIR}/together/${library}${bits}.cpp)
        file(CONFIGURE OUTPUT ${file} CONTENT "${text}" @ONLY)
        target_sources(${library} PRIVATE ${file})
    endif()
endfunction()

# Creates one library per folder and links it to the libraries of all previous lines.
function(add_app_folders)
    set(lower_libraries)
    foreach(line IN LISTS ARGN)
        separate_arguments(folders UNIX_COMMAND "${line}")
        set(level_libraries)
        foreach(folder IN LISTS folders)
            file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${folder}/*.cpp)
            string(REPLACE "/" "_" name ${folder})
            add_unity_library(${name} "${sources}")
            use_common_settings(${name})
            target_link_libraries(${name} PUBLIC ${lower_libraries})
            list(APPEND level_libraries ${name})
        endforeach()
        list(PREPEND lower_libraries ${level_libraries})
    endforeach()
    set(APP_LIBRARIES ${lower_libraries} PARENT_SCOPE)
    set(APP_FOLDERS ${ARGN} PARENT_SCOPE)
endfunction()
